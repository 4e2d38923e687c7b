/*
 * Puts together the page of one visit from the single state that `useVisit` keeps. Each card reads
 * the same `visit`, and answers and the report of a deposit go back through that state, so
 * headline, cards and buttons change together. Most cards decide for themselves whether they have
 * something to show. `LoyaltyPoints` stands apart: it gets just the token and loads its own
 * record.
 */
import { T } from '@/components/ui/T';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { useVisit } from '@/lib/publico/useVisit';
import { headlineOf } from '@/lib/publico/visit';
import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

import { BusinessHero } from '../frame/BusinessHero';
import { ErrorLine } from '../frame/ErrorLine';
import { Missing } from '../frame/Missing';
import { PublicPage } from '../frame/PublicPage';

import { AnswerArea } from './AnswerArea';
import { DepositCard } from './DepositCard';
import { LoyaltyPoints } from './LoyaltyPoints';
import { PaymentCard } from './PaymentCard';
import { RefundCard } from './RefundCard';
import { VideoCard } from './VideoCard';
import { VisitCard } from './VisitCard';

/** Where a client sees one visit and answers for it. */
export function ClientConfirm({ token, ps }: { token: string; ps?: PageStyle | null }) {
  const state = useVisit(token);
  // `error` is shown beside the visit and does not replace it, so a refused answer leaves the page
  // usable.
  const { record, found: visit, error } = state;
  return (
    <PublicPage title={CLIENT_PAGES.c.title()} ps={ps}>
      <Missing record={record} retry={state.retry} title="Link inválido">
        Não encontramos este agendamento. Confira o link recebido ou fale com o profissional.
      </Missing>
      {visit && (
        <>
          <BusinessHero compact style={ps} business={visit.professional} />
          <Greeting name={visit.client_first_name} headline={headlineOf(visit)} />
          <VisitCard token={token} visit={visit} answered={state.answered} />
          <VideoCard visit={visit} />
          <DepositCard visit={visit} busy={state.busy} onPaid={() => void state.reportDeposit()} />
          <RefundCard visit={visit} />
          <AnswerArea visit={visit} state={state} />
          {error && <ErrorLine centered text={error} />}
          <PaymentCard visit={visit} />
          <LoyaltyPoints token={token} />
          <T size={13} tone="muted" style={{ textAlign: 'center' }}>
            Link pessoal deste agendamento. Não compartilhe.
          </T>
        </>
      )}
    </PublicPage>
  );
}

/**
 * The headline changes with the state of the visit; as a polite live region it is then read out by
 * a screen reader without interrupting. With an empty name the line above it reads "SEU HORÁRIO".
 */
function Greeting({ name, headline }: { name: string; headline: string }) {
  return (
    <>
      <T size={13} weight="700" tone="muted" style={{ letterSpacing: 1, marginBottom: -12 }}>
        {name ? `OLÁ, ${name.toUpperCase()}` : 'SEU HORÁRIO'}
      </T>
      <T size={28} weight="800" heading={1} accessibilityLiveRegion="polite">
        {headline}
      </T>
    </>
  );
}
