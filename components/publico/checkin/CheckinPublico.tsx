import { useCheckin, useReception } from '@/lib/publico/useCheckin';
import { useBrand } from '@/lib/publico/usePageStyle';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { ClosedCard } from '../frame/ClosedCard';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageProps } from '../pageProps';

import { CheckinForm } from './CheckinForm';
import { Found } from './Found';

/** /checkin/<slug>: stays open at the reception, where each client says that they have come. */
export default function CheckinPublico({ id }: PageProps) {
  useBrand(id);
  const { record, retry } = useReception(id);
  const checkin = useCheckin(id);
  const info = typeof record === 'object' ? record.found : null;
  return (
    <PublicPage title={CLIENT_PAGES.checkin.title()}>
      {record === 'offline' && <OfflineCard onRetry={retry} />}
      {record === 'loading' && <LoadingCard />}
      {typeof record === 'object' && !info && (
        <ClosedCard title="Check-in indisponível">Fale com o profissional na recepção.</ClosedCard>
      )}
      {info &&
        (checkin.result ? (
          <Found result={checkin.result} onNext={checkin.reset} />
        ) : (
          <CheckinForm professional={info.professional} checkin={checkin} />
        ))}
    </PublicPage>
  );
}
