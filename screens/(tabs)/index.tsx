/*
 * Composes the home of the services from cards. Header, month and today's panel are drawn at once;
 * the longer part follows as one block when isFilled turns true. What is worked out here is mostly
 * what several parts share: the same returns and debts feed the header's mark, the badges of the
 * shortcuts and the cards further down, so these agree with each other.
 */
import { useMemo } from 'react';

import { FreedSlotsCard } from '@/components/agenda/espera/FreedSlotsCard';
import { OnlineRequests, useOpenRequests } from '@/components/agenda/OnlineRequests';
import { BirthdaysCard } from '@/components/home/cards/BirthdaysCard';
import { EndingPackagesCard } from '@/components/home/cards/EndingPackagesCard';
import { GoalCard } from '@/components/home/cards/GoalCard';
import { InsightsCard } from '@/components/home/cards/InsightsCard';
import { NoShowCostCard } from '@/components/home/cards/NoShowCostCard';
import { SeparationCard } from '@/components/home/cards/SeparationCard';
import { TodayForYouCard } from '@/components/home/cards/TodayForYouCard';
import { DueBack } from '@/components/home/inicio/DueBack';
import { FirstSteps } from '@/components/home/inicio/FirstSteps';
import { HomeHeader } from '@/components/home/inicio/HomeHeader';
import { InvitesDue } from '@/components/home/inicio/InvitesDue';
import { MonthHero } from '@/components/home/inicio/MonthHero';
import { RecentActivity } from '@/components/home/inicio/RecentActivity';
import { RescheduleRequests } from '@/components/home/inicio/RescheduleRequests';
import { Shortcuts } from '@/components/home/inicio/Shortcuts';
import { TodayPanel } from '@/components/home/inicio/TodayPanel';
import { ToReceive } from '@/components/home/inicio/ToReceive';
import { LifeHealthCard } from '@/components/home/life/LifeHealthCard';
import { LifeTodayCard } from '@/components/home/life/LifeTodayCard';
import { MarketingCard } from '@/components/home/life/MarketingCard';
import { KitCard } from '@/components/perfil/KitCard';
import { Screen, ScreenTip, SkeletonList } from '@/components/ui';
import { unmarkedVisits } from '@/lib/agenda/avisos/alerts';
import { fromDay } from '@/lib/agenda/onDay';
import { awaitsAnswer } from '@/lib/agenda/onlineRequests';
import { returnBuckets } from '@/lib/clientes/followUp';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { useToday } from '@/lib/format/useNow';
import { useFilled } from '@/lib/home/useFilled';
import { useSetup } from '@/lib/home/useSetup';
import { useLife } from '@/lib/life/useLife';
import { useDebts } from '@/lib/negocio/dinheiro/useDebts';

/** The day of the services at a glance, and the way to everything else. */
export default function Inicio() {
  const { ready, clients, appointments, refresh } = useData();
  const today = useToday();
  const returns = useReturnInfo();
  // Only the bucket "hoje" is used. Its length marks the header and a shortcut, and the list
  // itself fills DueBack.
  const due = useMemo(() => returnBuckets(returns, today).hoje, [returns, today]);
  const debts = useDebts();
  // Missing debts count as 0 here, so the header and the badge can be drawn before they are read;
  // ToReceive waits for the debts themselves.
  const owed = debts?.rows.length ?? 0;
  const requests = useOpenRequests();
  // Looks only from today on. When an appointment awaits an answer, LifeTodayCard is told to hide
  // if it is empty, as OnlineRequests stands in the same block.
  const isAwaited = fromDay(appointments, today).some(awaitsAnswer);
  // Has no card of its own on this screen and only counts towards the header's mark: with no
  // returns, debts or requests and 2 unmarked visits the sum is 2, and news is true.
  const unmarked = unmarkedVisits(appointments, today);
  // Passed on whole to FirstSteps. Its show flag also holds back the screen tip, so a newcomer
  // doesn't get both kinds of guidance.
  const setup = useSetup();
  // Can still be missing when the block below appears, so each card that needs it checks for
  // itself and the others don't wait.
  const life = useLife();
  // The cards of the lower block aren't mounted before this is true, so their hooks don't run
  // during the first draw either. Moving a card above the block adds its work to that draw.
  const isFilled = useFilled(useIsWhole(ready));

  return (
    <Screen onRefresh={refresh} bottomPad={32}>
      <HomeHeader news={due.length + owed + requests.length + unmarked.length > 0} />
      <SeparationCard />
      {!setup.show && <ScreenTip id="inicio" />}
      <MonthHero today={today} />
      <TodayPanel today={today} />
      {/* What takes longer comes below what is there at once, and all together: nothing moves under a finger. */}
      {!isFilled && <SkeletonList n={4} />}
      {isFilled && (
        <>
          {life && <LifeTodayCard life={life} ws="servicos" hideEmpty={isAwaited} />}
          <NoShowCostCard today={today} />
          <InsightsCard area="servicos" />
          <FirstSteps {...setup} />
          <Shortcuts today={today} badges={{ cobrar: owed, velmoras: due.length }} />
          <KitCard />
          <OnlineRequests />
          <TodayForYouCard today={today} />
          <FreedSlotsCard />
          {life && <LifeHealthCard life={life} />}
          {life && <MarketingCard life={life} />}
          <RescheduleRequests today={today} />
          <GoalCard today={today} />
          <BirthdaysCard today={today} />
          <EndingPackagesCard today={today} />
          <DueBack due={due} hasClients={clients.length > 0} />
          <InvitesDue today={today} />
          {debts && <ToReceive debts={debts} />}
          <RecentActivity today={today} />
        </>
      )}
    </Screen>
  );
}
