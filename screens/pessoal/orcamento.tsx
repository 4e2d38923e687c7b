/*
 * Compares one month's spending with the limits set by category, and lets the user add or edit a
 * limit on the same page. The stored budgets and transactions and the chosen month go through
 * budgetMonth, whose result feeds the subtitle, the rows and the list of categories without a
 * limit. A single value, open, decides whether the button, a blank form or the form of a stored
 * budget stands above the rows.
 */
import { useMemo } from 'react';

import { BudgetPanel } from '@/components/pessoal/orcamento/BudgetPanel';
import { BudgetRow } from '@/components/pessoal/orcamento/BudgetRow';
import { useTopForm } from '@/components/pessoal/useTopForm';
import {
  Button,
  EmptyState,
  InSight,
  MonthNav,
  Panel,
  Screen,
  SkeletonList,
  TotalLine,
} from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { useMoney } from '@/lib/format/useMoney';
import { useMonth } from '@/lib/format/useMonth';
import { budgetMonth } from '@/lib/pessoal/budgets';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What the household may spend in a month, category by category, and what it has spent. */
export default function Orcamento() {
  const { ready, budgets, txs } = useLists('budgets', 'txs');
  const { sp } = useTheme();
  const money = useMoney();
  const [month, setMonth] = useMonth();
  // open is either 'novo' for a blank form or the id of a stored budget. It also keys the form's
  // frame, so going from one budget to another mounts a fresh form instead of carrying over what
  // was typed.
  const { scroller, open, setOpen, edit, close } = useTopForm();
  const { usage, spent, planned, unlimited } = useMemo(
    () => budgetMonth(budgets, txs, month),
    [budgets, txs, month],
  );
  // Looked up on each render, so the form gets the budget as it is stored now. 'novo' finds
  // nothing and leaves the form blank; an id that is no longer stored finds nothing either, and
  // the button comes back.
  const edited = budgets.find(({ id }) => id === open);

  // Hooks must stay above this return, or their order would change once the lists are ready.
  if (!ready) {
    return (
      <Screen title="Orçamento" subtitle=" " back>
        <SkeletonList />
      </Screen>
    );
  }
  return (
    <Screen
      title="Orçamento"
      subtitle={`${money(spent)} de ${money(planned)} planejados`}
      back
      bottomPad={32}
      scroller={scroller}
    >
      <MonthNav month={month} onChange={setMonth} />
      {open === 'novo' || edited ? (
        <InSight key={open}>
          <BudgetPanel budget={edited} onClose={close} />
        </InSight>
      ) : (
        <Button
          icon="add"
          label="Novo limite"
          onPress={() => setOpen('novo')}
          style={{ marginBottom: sp(14) }}
        />
      )}
      <Panel title="Por categoria">
        {usage.map((use) => (
          <BudgetRow key={use.budget.id} use={use} onEdit={() => edit(use.budget.id)} />
        ))}
        {usage.length === 0 && (
          <EmptyState
            inPanel
            icon="pie-chart-outline"
            title="Sem limites ainda"
            text="Escolha as categorias que mais pesam e defina um teto mensal."
          />
        )}
      </Panel>
      {unlimited.length > 0 && (
        <Panel title="Gastos sem limite">
          {unlimited.map(({ category, total }) => (
            <TotalLine key={category} label={category} value={money(total)} />
          ))}
        </Panel>
      )}
    </Screen>
  );
}
