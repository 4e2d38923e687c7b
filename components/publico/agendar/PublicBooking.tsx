import { useCallback } from 'react';

import { T } from '@/components/ui/T';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { referralOf } from '@/lib/publico/agenda';
import type { PublicAgenda } from '@/lib/publico/answers';
import { ask } from '@/lib/publico/ask';
import { useBrand } from '@/lib/publico/usePageStyle';
import { useRecord } from '@/lib/publico/useRecord';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { Card } from '../frame/Card';
import { LoadingCard } from '../frame/LoadingCard';
import { OfflineCard } from '../frame/OfflineCard';
import { PublicPage } from '../frame/PublicPage';
import type { PageQuery } from '../pageProps';

import { BookingForm } from './BookingForm';
import { ReferralLine } from './ReferralLine';

type Props = {
  slug: string;
  query: PageQuery;
  ps?: PageStyle | null;
  /** The professional's own preview: nothing is loaded or sent. */
  demo?: PublicAgenda | null;
};

/** Where clients book a service by themselves. */
export function PublicBooking({ slug, query, ps, demo = null }: Props) {
  useBrand(slug);
  const load = useCallback(
    () => (demo ? Promise.resolve(demo) : ask('get_public_agenda', { p_slug: slug })),
    [demo, slug],
  );
  const { record, retry } = useRecord(load);
  const agenda = typeof record === 'object' ? record.found : null;
  const referral = referralOf(query.ref);
  const link = { slug, service: query.servico || null, member: query.profissional || null, referral };
  return (
    <PublicPage title={CLIENT_PAGES.agendar.title(agenda)} ps={ps}>
      {record === 'offline' && <OfflineCard onRetry={retry} />}
      {record === 'loading' && (
        <>
          {referral && <ReferralLine />}
          <LoadingCard />
        </>
      )}
      {typeof record === 'object' && !agenda && (
        <Card>
          <T size={20} weight="800" heading={1}>
            Agenda indisponível
          </T>
          <T tone="muted">Este link não está ativo. Fale com o profissional pelo WhatsApp.</T>
        </Card>
      )}
      {agenda && <BookingForm link={link} agenda={agenda} ps={ps} isPreview={demo !== null} />}
    </PublicPage>
  );
}
