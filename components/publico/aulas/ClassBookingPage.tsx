/*
 * Looks up one class booking by the token in its address and shows the card that fits: offline,
 * loading, not found or the booking itself. useClassBooking holds the record and supplies both the
 * retry and the cancelling.
 */
import { useClassBooking } from '@/lib/publico/useClassBooking';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { ClosedCard } from '../frame/ClosedCard';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { BookingCard } from './BookingCard';

/** /aula/<token>: a place in a class, or in the wait for one. */
export default function ClassBookingPage({ id: token }: PageProps) {
  // found is undefined until an answer has come, and null when there is no such booking; the two
  // must not be treated alike.
  const { found, offline, retry, cancel } = useClassBooking(token);
  // Being offline hides only the loading card, so a booking that is already there stays in view
  // below the notice.
  return (
    <PublicPage title={CLIENT_PAGES.aula.title()}>
      {offline && <OfflineCard onRetry={retry} />}
      {!offline && found === undefined && <LoadingCard />}
      {found === null && (
        <ClosedCard title="Reserva não encontrada">
          Confira o link recebido ou fale com o profissional.
        </ClosedCard>
      )}
      {found && <BookingCard booking={found} onCancel={cancel} />}
    </PublicPage>
  );
}
