/*
 * Lays out the start screen of the household's money. The month's figures, the quick entries and
 * the import of a statement are there at once, while the panels below wait for ready and appear
 * together. Most of them take no props, so this component mainly settles their order and the
 * moment they are mounted.
 */
import { useRouter } from 'expo-router';

import { PlanOfNow } from '@/components/escola/PlanOfNow';
import { AreaHeader } from '@/components/home/AreaHeader';
import { InsightsCard } from '@/components/home/cards/InsightsCard';
import { SeparationCard } from '@/components/home/cards/SeparationCard';
import { LifeHealthCard } from '@/components/home/life/LifeHealthCard';
import { LifeTodayCard } from '@/components/home/life/LifeTodayCard';
import { SpendRoomCard } from '@/components/home/life/SpendRoomCard';
import { BillsDueCard } from '@/components/pessoal/BillsDueCard';
import { DasCard } from '@/components/pessoal/DasCard';
import { AccountsPanel } from '@/components/pessoal/inicio/AccountsPanel';
import { BudgetsPanel } from '@/components/pessoal/inicio/BudgetsPanel';
import { FirstAccount } from '@/components/pessoal/inicio/FirstAccount';
import { GoalsPanel } from '@/components/pessoal/inicio/GoalsPanel';
import { LimitOutlook } from '@/components/pessoal/inicio/LimitOutlook';
import { MonthFigures } from '@/components/pessoal/inicio/MonthFigures';
import { MorePanel } from '@/components/pessoal/inicio/MorePanel';
import { QuickEntries } from '@/components/pessoal/inicio/QuickEntries';
import { Button, Screen, SkeletonList } from '@/components/ui';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useLife } from '@/lib/life/useLife';
import { useSumsReady } from '@/lib/negocio/dinheiro/useSums';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The household's money at a glance. */
export default function Pessoal() {
  // The import is told its area and that a PDF is meant through the route; parameters travel there
  // as text, hence "1" and not true.
  const { push } = useRouter();
  const { sp } = useTheme();
  const { refresh } = useOperations();
  // Both hooks run while the array is built, before every looks at the values. Joined by &&, the
  // second would be skipped whenever the first is false, and React needs the same hooks at each
  // render.
  const ready = [useSumsReady(), usePessoal().ready].every(Boolean);
  // Not covered by ready, so the three cards that need it are checked one by one and may come
  // after their neighbours.
  const life = useLife();
  return (
    <Screen onRefresh={refresh} bottomPad={32}>
      <AreaHeader current="pessoal" />
      <SeparationCard />
      <MonthFigures />
      <QuickEntries />
      <Button
        variant="secondary"
        icon="document-attach-outline"
        label="Importar extrato (PDF)"
        onPress={() => push({ pathname: '/extrato/importar', params: { area: 'pessoal', pdf: '1' } })}
        style={{ marginBottom: sp(14) }}
      />
      {!ready && <SkeletonList />}
      {ready && (
        <>
          <FirstAccount />
          {life && <SpendRoomCard life={life} />}
          <BillsDueCard horizon={7} />
          <GoalsPanel />
          {life && <LifeTodayCard life={life} ws="pessoal" excludeIds={['sobra']} />}
          <InsightsCard area="pessoal" />
          <DasCard />
          <LimitOutlook />
          <BudgetsPanel />
          {life && <LifeHealthCard life={life} />}
          <PlanOfNow />
          <AccountsPanel />
          <MorePanel />
        </>
      )}
    </Screen>
  );
}
