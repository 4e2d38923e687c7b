/*
 * Puts the state of the reconciliation above the money of the month, the balances and the card
 * machine payouts. The reconciliation figures are worked out from the entries that useSums
 * delivers, whereas the month and balance panels take the imported ones from useImport. Both
 * sources must be there before the panels are drawn; the shortcuts are shown straight away.
 */
import { useMemo } from 'react';

import { BalancesPanel } from '@/components/extrato/painel/BalancesPanel';
import { LimitLeft } from '@/components/extrato/painel/LimitLeft';
import { MonthMoney } from '@/components/extrato/painel/MonthMoney';
import { MorePanel } from '@/components/extrato/painel/MorePanel';
import { PayoutsPanel } from '@/components/extrato/painel/PayoutsPanel';
import { ReconPanel } from '@/components/extrato/painel/ReconPanel';
import { Shortcuts } from '@/components/extrato/painel/Shortcuts';
import { DasCard } from '@/components/pessoal/DasCard';
import { MonthNav, Screen, SkeletonList } from '@/components/ui';
import { reconStatus } from '@/lib/extrato/conciliacao/words/reconStatus';
import { useImport } from '@/lib/extrato/useImport';
import { useMonth } from '@/lib/format/useMonth';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';

/** How much of the imported money is explained, and what the month, the accounts and the card machine say. */
export default function Extrato() {
  const { ready, txs, batches, accounts, cardSales } = useImport();
  // Decides on LimitLeft alone; DasCard is rendered either way.
  const { meiEnabled } = usePessoal().settings;
  const [month, setMonth] = useMonth();
  // Null until the sums are there. The selector is defined outside the component, so the hook gets
  // the same function on every render.
  const live = useSums(entriesOf);
  // Covers all months, and its pending count also goes to the shortcuts. While nothing is loaded
  // it is worked out from an empty list.
  const overall = useMemo(() => reconStatus(live ?? []), [live]);
  // The same entries limited to the shown month. Changing the month recomputes this one and leaves
  // the overall status alone.
  const ofMonth = useMemo(() => reconStatus(live ?? [], month), [live, month]);
  return (
    <Screen
      title="Extrato e conciliação"
      subtitle="Importe o extrato e as vendas da maquininha — sem senha do banco"
      back
      bottomPad={24}
    >
      <Shortcuts pending={overall.pending} />
      {ready && live ? (
        <>
          <ReconPanel month={ofMonth} overall={overall} batches={batches} />
          <MonthNav month={month} onChange={setMonth} />
          <MonthMoney month={month} entries={txs} />
          {meiEnabled && <LimitLeft />}
          <DasCard />
          <BalancesPanel accounts={accounts} entries={txs} />
          <PayoutsPanel cardSales={cardSales} />
          <MorePanel />
        </>
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}

/** As they count now: what a line had settled may be gone. */
const entriesOf = ({ txs }: MoneyRecords) => txs;
