import { useState } from 'react';

import { Sheet } from '@/components/ui';
import type { Day } from '@/lib/format/dates';

import { RequestList, requestsTitle, useOpenRequests } from '../OnlineRequests';

import { Banner } from './Banner';

/** The requests for a day. The timeline has only what is settled: without this line their time would look free. */
export function DayRequests({ date }: { date: Day }) {
  const [open, setOpen] = useState(false);
  const requests = useOpenRequests().filter((visit) => visit.date === date);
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
