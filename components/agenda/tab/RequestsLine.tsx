import { useState } from 'react';

import { Sheet } from '@/components/ui';

import { RequestList, requestsTitle, useOpenRequests } from '../OnlineRequests';

import { Banner } from './Banner';

/** The requests of every day: whoever asks for next month waits for an answer too. */
export function RequestsLine() {
  const [open, setOpen] = useState(false);
  const requests = useOpenRequests();
  const title = requestsTitle(requests.length);
  // A request that comes later does not open the sheet by itself.
  if (open && requests.length === 0) setOpen(false);
  return (
    <>
      {requests.length > 0 && (
        <Banner icon="agenda" area="velmoras" title={title} onPress={() => setOpen(true)} />
      )}
      <Sheet visible={open} title={title} onClose={() => setOpen(false)}>
        <RequestList requests={requests} onLeave={() => setOpen(false)} />
      </Sheet>
    </>
  );
}
