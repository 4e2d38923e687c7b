import { useMemo } from 'react';

import { FreedSlotsCard } from '@/components/agenda/espera/FreedSlotsCard';
import { OnlineRequests } from '@/components/agenda/OnlineRequests';
import { BirthdaysCard } from '@/components/home/cards/BirthdaysCard';
import { EndingPackagesCard } from '@/components/home/cards/EndingPackagesCard';
import { GoalCard } from '@/components/home/cards/GoalCard';
import { NoShowCostCard } from '@/components/home/cards/NoShowCostCard';
import { SeparationCard } from '@/components/home/cards/SeparationCard';
import { DueBack } from '@/components/home/inicio/DueBack';
import { FirstSteps } from '@/components/home/inicio/FirstSteps';
import { HomeHeader } from '@/components/home/inicio/HomeHeader';
import { MonthHero } from '@/components/home/inicio/MonthHero';
import { RecentActivity } from '@/components/home/inicio/RecentActivity';
import { RescheduleRequests } from '@/components/home/inicio/RescheduleRequests';
import { Shortcuts } from '@/components/home/inicio/Shortcuts';
import { TodayPanel } from '@/components/home/inicio/TodayPanel';
import { ToReceive } from '@/components/home/inicio/ToReceive';
import { KitCard } from '@/components/perfil/KitCard';
import { Screen, ScreenTip, SkeletonList } from '@/components/ui';
import { returnBuckets } from '@/lib/clientes/followUp';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { pendingCharges } from '@/lib/cobrancas/monthReport';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useSetup } from '@/lib/home/useSetup';

/** The day of the services at a glance, and the way to everything else. */
export default function Inicio() {
  const { ready, clients, appointments, refresh } = useData();
  const today = useToday();
  const returns = useReturnInfo();
  const due = useMemo(() => returnBuckets(returns, today).hoje, [returns, today]);
  const charges = useMemo(() => pendingCharges(appointments), [appointments]);
  const setup = useSetup();

  return (
    <Screen onRefresh={refresh} bottomPad={32}>
      <HomeHeader news={due.length + charges.length > 0} />
      <SeparationCard />
      {!setup.show && <ScreenTip id="inicio" />}
      <MonthHero today={today} />
      <TodayPanel today={today} />
      {/* All that needs every record comes below what is there at once, and moves nothing. */}
      {!ready && <SkeletonList n={4} />}
      {ready && (
        <>
          <NoShowCostCard today={today} />
          <FirstSteps {...setup} />
          <Shortcuts today={today} badges={{ cobrar: charges.length, velmoras: due.length }} />
          <KitCard />
          <OnlineRequests />
          <FreedSlotsCard />
          <RescheduleRequests today={today} />
          <GoalCard today={today} />
          <BirthdaysCard today={today} />
          <EndingPackagesCard />
          <DueBack due={due} hasClients={clients.length > 0} />
          <ToReceive charges={charges} />
          <RecentActivity today={today} />
        </>
      )}
    </Screen>
  );
}
