/*
 * Shows one appointment, looked up by the id in the route, as a column of panels that all work on
 * the same record. The client is looked up from the record and passed to the panels that need
 * both. Most panels are mounted without a condition here, so whether they have anything to show is
 * up to them; only the policy line and the video panel are decided in this place.
 */
import { useLocalSearchParams } from 'expo-router';

import { useActions } from '@/components/agenda/ActionsProvider';
import { ClientResponsePanel } from '@/components/agenda/detail/ClientResponsePanel';
import { CouponPanel } from '@/components/agenda/detail/CouponPanel';
import { BeforeVisit, UnpaidVisit } from '@/components/agenda/detail/NextSteps';
import { OnlineBanner } from '@/components/agenda/detail/OnlineBanner';
import { PixPanel } from '@/components/agenda/detail/PixPanel';
import { RatingPanel } from '@/components/agenda/detail/RatingPanel';
import { ReceiptButton } from '@/components/agenda/detail/ReceiptButton';
import { VisitDetails } from '@/components/agenda/detail/VisitDetails';
import { VisitHead } from '@/components/agenda/detail/VisitHead';
import { VisitMedia } from '@/components/agenda/detail/VisitMedia';
import { VisitState } from '@/components/agenda/detail/VisitState';
import { VideoPanel } from '@/components/agenda/VideoPanel';
import { DepositBox } from '@/components/cobrancas/DepositBox';
import { NoShowFee } from '@/components/cobrancas/NoShowFee';
import { PaymentsPanel } from '@/components/cobrancas/Payments';
import { GiftRedeem } from '@/components/cobrancas/vales/GiftRedeem';
import { EmptyState, Screen, SkeletonList, T } from '@/components/ui';
import { useVisit } from '@/lib/agenda/atendimento/useVisit';
import { isActive } from '@/lib/agenda/isActive';
import { useData } from '@/lib/data/records/DataProvider';
import { fmtLong, fmtMoment } from '@/lib/format/dates';

export default function AgendamentoDetalhe() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { ready, clientById } = useData();
  const { charge } = useActions();
  const a = useVisit(id);
  // No visit can mean two things. While ready is false the records may simply not be read yet, so
  // a skeleton shows; only once they are ready is the visit said to be missing. Without that test,
  // opening a link directly would flash "não encontrado" before the data arrives.
  if (!a) {
    return (
      <Screen title="Agendamento" back>
        {ready ? (
          <EmptyState icon="calendar-outline" title="Agendamento não encontrado" />
        ) : (
          <SkeletonList n={5} />
        )}
      </Screen>
    );
  }

  // Has to come after the check above, as it reads clientId from the visit. The result is not
  // tested here; the panels get it as it is.
  const cl = clientById(a.clientId);
  // The video panel shows for an active visit, and also for one no longer active that has a
  // videoUrl, so an existing link stays within reach. PaymentsPanel takes the visit tagged with
  // its kind, unlike its neighbours, which take the bare record. The policy line needs a stored
  // acceptance time, which is turned into a Date before it is formatted.
  return (
    <Screen title="Agendamento" subtitle={fmtLong(a.date)} back>
      <VisitHead a={a} />
      <VisitDetails a={a} cl={cl} />
      <BeforeVisit a={a} />
      <DepositBox a={a} />
      <GiftRedeem a={a} />
      <NoShowFee a={a} onCharge={charge} />
      {a.acceptedPolicyAt && (
        <T size={13} tone="muted">
          {`Cliente aceitou a política de cancelamento em ${fmtMoment(new Date(a.acceptedPolicyAt))}.`}
        </T>
      )}
      <PaymentsPanel of={{ kind: 'visit', record: a }} />
      <UnpaidVisit a={a} cl={cl} />
      <PixPanel a={a} />
      <ReceiptButton a={a} cl={cl} />
      <OnlineBanner a={a} />
      <ClientResponsePanel a={a} cl={cl} />
      <RatingPanel a={a} cl={cl} />
      <CouponPanel a={a} />
      {(isActive(a) || a.videoUrl) && <VideoPanel a={a} cl={cl} />}
      <VisitMedia a={a} />
      <VisitState a={a} />
    </Screen>
  );
}
