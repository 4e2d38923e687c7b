/*
 * Shows the money of one month, day by day under a filter, or its expenses. The month selects the
 * statement through useSums, the filter picks one of its row lists, paging cuts that list, and
 * byDay groups what remains. Expenses take another path: the rows stay empty and their panel is
 * drawn as the footer. The footer also holds the skeleton while there is no statement.
 */
import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';

import { ExpensesPanel } from '@/components/negocio/financeiro/ExpensesPanel';
import { MoneyOfDay } from '@/components/negocio/financeiro/MoneyOfDay';
import { MonthActions } from '@/components/negocio/financeiro/MonthActions';
import { MonthArrows } from '@/components/negocio/financeiro/MonthArrows';
import { MonthCard } from '@/components/negocio/financeiro/MonthCard';
import { SoldPackages } from '@/components/negocio/financeiro/SoldPackages';
import {
  Button,
  ChipBar,
  Choices,
  EmptyState,
  Fab,
  Screen,
  ScreenTip,
  ShowMore,
  SkeletonList,
  usePaged,
} from '@/components/ui';
import { useOperations } from '@/lib/data/records/DataProvider';
import { byDay } from '@/lib/format/byDay';
import { dayLabel } from '@/lib/format/dates';
import { monthCaption } from '@/lib/format/months';
import { useMonth } from '@/lib/format/useMonth';
import { useToday } from '@/lib/format/useNow';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useDebts } from '@/lib/negocio/dinheiro/useDebts';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { dayTotals, monthStatement, type StatementFilter } from '@/lib/negocio/monthStatement';

/**
 * The literal names matter for the types: "Despesas" is handled apart, and the others are keys
 * into statement.rows.
 */
const FILTERS = ['Todos', 'Recebido', 'Pendente', 'Despesas'] as const;
const PAGE = 60;

/** What a month of the services brought in and cost. */
export default function Financeiro() {
  const { push } = useRouter();
  const { refresh } = useOperations();
  const today = useToday();
  const [month, setMonth] = useMonth();
  const [filter, setFilter] = useState<StatementFilter | 'Despesas'>('Todos');
  // Undefined while the debts aren't there, which MonthActions can tell from 0.
  const open = useDebts()?.rows.length;
  // The callback changes only with the month, so useSums isn't handed a new function at each
  // render.
  const statement = useSums(useCallback((records: MoneyRecords) => monthStatement(records, month), [month]));

  const rows = !statement || filter === 'Despesas' ? [] : statement.rows[filter];
  // The key differs for each pair of month and filter, so usePaged can tell that it has been given
  // another list.
  const { shown, rest } = usePaged(rows, PAGE, month + filter);
  // Summed over rows, not over shown: if the page ends in the middle of a day, that day still gets
  // its full total. With the 60th and 61st entries on one day, the 61st counts before it is
  // visible.
  const totals = dayTotals(rows);
  // False while the statement is missing and under "Despesas", where rows is empty for other
  // reasons. When true, the floating button gives way to the same action inside the empty state.
  const isEmpty = statement !== null && filter !== 'Despesas' && rows.length === 0;
  const add = { label: 'Despesa', onPress: () => push('/despesa/nova') };

  return (
    <Screen
      title="Financeiro"
      subtitle={monthCaption(month)}
      right={<MonthArrows month={month} onChange={setMonth} />}
      onRefresh={refresh}
      fab={!isEmpty && <Fab {...add} />}
      list={{
        data: byDay(shown),
        keyOf: ({ date }) => date,
        render: ({ date, items }) => (
          <MoneyOfDay label={dayLabel(date, today)} rows={items} total={totals.get(date) ?? 0} />
        ),
        footer: !statement ? (
          <SkeletonList />
        ) : filter === 'Despesas' ? (
          <ExpensesPanel list={statement.expenses} today={today} />
        ) : isEmpty ? (
          <EmptyState
            icon="wallet-outline"
            title="Sem lançamentos"
            text="Quando você marcar um atendimento como Feito, ele aparece aqui."
            action={<Button icon="add" {...add} />}
          />
        ) : (
          <ShowMore {...rest} noun="lançamentos" />
        ),
      }}
    >
      <ScreenTip id="financeiro" />
      <MonthCard month={statement} />
      <MonthActions open={open} />
      {statement && <SoldPackages list={statement.packages} />}
      <ChipBar>
        <Choices options={FILTERS.map((name) => [name, name] as const)} value={filter} onChange={setFilter} />
      </ChipBar>
    </Screen>
  );
}
