/*
 * Loads whose reception this is and then goes round between two views: the form, and the answer to
 * the client who sent it. `checkin.result` decides which one is drawn, and `checkin.reset` leads
 * back to the form.
 */
import { useCheckin, useReception } from '@/lib/publico/useCheckin';
import { useBrand } from '@/lib/publico/usePageStyle';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { CheckinForm } from './CheckinForm';
import { Found } from './Found';

/** /checkin/<slug>: stays open at the reception, where each client says that they have come. */
export default function CheckinPublico({ id }: PageProps) {
  useBrand(id);
  const { record, found: info, retry } = useReception(id);
  // Held by the page and not by the form, which is taken away while an answer shows and couldn't
  // keep this state itself.
  const checkin = useCheckin(id);
  return (
    <PublicPage title={CLIENT_PAGES.checkin.title()}>
      <Missing record={record} retry={retry} title="Check-in indisponível">
        Fale com o profissional na recepção.
      </Missing>
      {info &&
        (checkin.result ? (
          <Found result={checkin.result} onNext={checkin.reset} />
        ) : (
          <CheckinForm professional={info.professional} checkin={checkin} />
        ))}
    </PublicPage>
  );
}
