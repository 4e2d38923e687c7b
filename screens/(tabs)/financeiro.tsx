import { useRouter } from 'expo-router';
import { useMemo, useState } from 'react';

import { ExpensesPanel } from '@/components/negocio/financeiro/ExpensesPanel';
import { MonthActions } from '@/components/negocio/financeiro/MonthActions';
import { MonthArrows } from '@/components/negocio/financeiro/MonthArrows';
import { MonthCard } from '@/components/negocio/financeiro/MonthCard';
import { SoldPackages } from '@/components/negocio/financeiro/SoldPackages';
import { VisitsOfDay } from '@/components/negocio/financeiro/VisitsOfDay';
import { ChipBar, Choices, EmptyState, Fab, Screen, ScreenTip, ShowMore, usePaged } from '@/components/ui';
import { packages } from '@/lib/clientes/pacotes/stores';
import { pendingCharges } from '@/lib/cobrancas/monthReport';
import { useExtraReceived } from '@/lib/cobrancas/useExtraReceived';
import { useData } from '@/lib/data/records/DataProvider';
import { byDay } from '@/lib/format/byDay';
import { dayLabel } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { monthCaption, monthOf } from '@/lib/format/months';
import { useToday } from '@/lib/format/useNow';
import { monthStatement, type VisitFilter } from '@/lib/negocio/monthStatement';
import { expenses } from '@/lib/negocio/stores';

const FILTERS = ['Todos', 'Recebido', 'Pendente', 'Despesas'] as const;
const PAGE = 60;

/** What a month of the services brought in and cost. */
export default function Financeiro() {
  const { push } = useRouter();
  const { appointments, refresh } = useData();
  const [{ items: sold }, { items: spent }] = [packages.use(), expenses.use()];
  const today = useToday();
  const [month, setMonth] = useState(() => monthOf(today));
  const [filter, setFilter] = useState<VisitFilter | 'Despesas'>('Todos');
  const open = useMemo(() => pendingCharges(appointments).length, [appointments]);
  const extra = useExtraReceived(month);
  const statement = useMemo(
    () => monthStatement(month, appointments, sold, spent, extra),
    [month, appointments, sold, spent, extra],
  );

  const visits = filter === 'Despesas' ? [] : statement.visits[filter];
  const { shown, more, showMore } = usePaged(visits, PAGE, month + filter);
  const totals = new Map(
    byDay(visits).map(({ date, items }) => [date, sum(items.map(({ value }) => value))]),
  );

  return (
    <Screen
      title="Financeiro"
      subtitle={monthCaption(month)}
      right={<MonthArrows month={month} onChange={setMonth} />}
      onRefresh={refresh}
      fab={<Fab label="Despesa" onPress={() => push('/despesa/nova')} />}
      list={{
        data: byDay(shown),
        keyOf: ({ date }) => date,
        render: ({ date, items }) => (
          <VisitsOfDay label={dayLabel(date, today)} visits={items} total={totals.get(date) ?? 0} />
        ),
        footer:
          filter === 'Despesas' ? (
            <ExpensesPanel list={statement.expenses} today={today} />
          ) : visits.length === 0 ? (
            <EmptyState
              icon="wallet-outline"
              title="Sem lançamentos"
              text="Quando você marcar um atendimento como Feito, ele aparece aqui."
            />
          ) : (
            <ShowMore noun="lançamentos" more={more} page={PAGE} onPress={showMore} />
          ),
      }}
    >
      <ScreenTip id="financeiro" />
      <MonthCard month={statement} />
      <MonthActions open={open} />
      <SoldPackages list={statement.packages} />
      <ChipBar>
        <Choices options={FILTERS.map((name) => [name, name] as const)} value={filter} onChange={setFilter} />
      </ChipBar>
    </Screen>
  );
}
