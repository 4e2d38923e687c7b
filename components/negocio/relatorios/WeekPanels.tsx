/*
 * Shows one week of the business and of the household next to what came before or comes next.
 * BusinessWeek takes a finished report and leaves out rows of locked areas; HouseholdWeek takes
 * its own summary and knows nothing of locks, so whether to show it is up to the caller.
 * SHORT_DAYS is exported so that other code can use the same day names.
 */
import { useRouter } from 'expo-router';

import { BarChart, ListItem, Panel, Row, Stat } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import type { WeekLifeSummary } from '@/lib/life/week';
import type { WeeklyReport } from '@/lib/negocio/relatorios/weeklyReport';
import { signed } from '@/lib/negocio/relatorios/weeklyText';
import type { WorkArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** From Monday on. */
export const SHORT_DAYS = ['Seg', 'Ter', 'Qua', 'Qui', 'Sex', 'Sáb', 'Dom'];

/**
 * isRunning tells that the week is not over, which changes only how the comparison is coloured.
 */
type Props = { report: WeeklyReport; locked: readonly WorkArea[]; isRunning: boolean };

/**
 * Revenue and the daily chart are drawn whatever is locked; the locks act on the rows of the
 * summary panel.
 */
export function BusinessWeek({ report, locked, isRunning }: Props) {
  const { sp } = useTheme();
  const money = useMoney();
  // byDay is matched to SHORT_DAYS by place, so it has to start on Monday and hold no more than
  // seven entries; the exclamation mark only quiets the compiler. A revenueDelta of 0 in a
  // finished week counts as good and is green.
  const { cur, prev, revenueDelta, byDay } = report;
  // An area is open unless it is listed. Services rows stand on both sides of the shop row, hence
  // the check is made twice for them. The absences row is marked as last only if no personal rows
  // follow.
  const isOpen = (area: WorkArea) => !locked.includes(area);
  return (
    <>
      <Row gap={10} style={{ marginBottom: sp(14) }}>
        <Stat label="Faturamento" value={money(cur.revenue)} />
        <Stat
          label="vs semana anterior"
          value={signed(revenueDelta)}
          // Some days are no bad week.
          tone={isRunning ? 'muted' : revenueDelta < 0 ? 'danger' : 'green'}
        />
      </Row>
      <Panel title="Por dia">
        <BarChart
          data={byDay.map(({ value }, place) => ({ label: SHORT_DAYS[place]!, value }))}
          format={money}
        />
      </Panel>
      <Panel title="Resumo">
        {isOpen('servicos') && (
          <ListItem
            title="Atendimentos"
            subtitle={`Antes: ${prev.attended}`}
            right={`${cur.attended}`}
            rightSub={money(cur.services)}
          />
        )}
        {isOpen('loja') && (
          <ListItem
            title="Vendas da loja"
            subtitle={`Lucro bruto ${money(cur.storeProfit)}`}
            right={`${cur.sales}`}
            rightSub={money(cur.store)}
          />
        )}
        {isOpen('servicos') && (
          <>
            <ListItem title="Clientes novos" right={`${cur.newClients}`} />
            <ListItem title="Faltas" right={`${cur.noShow}`} last={!isOpen('pessoal')} />
          </>
        )}
        {isOpen('pessoal') && (
          <>
            <ListItem title="Gastos pessoais" right={money(cur.spentPersonal)} />
            <ListItem title="Gastos do negócio" right={money(cur.spentBusiness)} last />
          </>
        )}
      </Panel>
    </>
  );
}

/**
 * Mixes two spans: bills paid and money saved belong to the week, while the last row looks at the
 * next seven days.
 */
export function HouseholdWeek({ week }: { week: WeekLifeSummary }) {
  const { push } = useRouter();
  const money = useMoney();
  // One name is enough to turn the row to danger. Several are joined with commas, and an empty
  // list gives a green "Nenhum".
  const isOver = week.overBudget.length > 0;
  return (
    <Panel title="Casa e metas">
      <ListItem
        title="Contas pagas na semana"
        right={`${week.billsPaid}`}
        rightSub={money(week.billsPaidAmount)}
      />
      <ListItem title="Guardado nas metas" right={money(week.saved)} onPress={() => push('/pessoal/metas')} />
      <ListItem
        title="Orçamento estourado"
        right={isOver ? week.overBudget.join(', ') : 'Nenhum'}
        rightTone={isOver ? 'danger' : 'green'}
      />
      <ListItem
        title="Contas nos próximos 7 dias"
        right={`${week.nextBills}`}
        rightSub={money(week.nextBillsAmount)}
        onPress={() => push('/contas')}
      />
    </Panel>
  );
}
