/*
 * Puts together the report for one month and offers the same figures as a PDF. Money figures come
 * from a single useSums call, while rebooking and service goals are worked out from the
 * appointments. The return info goes into monthReport, and the clients at risk come back out of it
 * for the last panel. For the current month the comparison with the year before gets today's day
 * of the month as its limit; other months pass null.
 */
import { useCallback, useMemo } from 'react';

import { Button, SkeletonList } from '@/components/ui';
import { rebookRate } from '@/lib/agenda/atendimento/rebookRate';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { dayOfMonth, monthCaption, monthOf, type Month } from '@/lib/format/months';
import { useToday } from '@/lib/format/useNow';
import { monthReportHtml } from '@/lib/impressos/monthReport';
import { shareHtml } from '@/lib/impressos/share';
import { A4 } from '@/lib/impressos/sheet';
import { useLetterhead } from '@/lib/impressos/useLetterhead';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { serviceGoalProgress } from '@/lib/negocio/meta/serviceGoals';
import { receivedByWeek, yearBefore } from '@/lib/negocio/relatorios/monthOverview';
import { monthReport } from '@/lib/negocio/relatorios/monthReport';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ClientsAtRisk } from './ClientsAtRisk';
import { GoalsByService } from './GoalsByService';
import { Absences, MonthStats, MonthSummary, Rebooked, ReceivedByWeek } from './MonthPanels';
import { YearBefore } from './YearBefore';

/** How a month of the services went. */
export function MonthReport({ month }: { month: Month }) {
  const { sp } = useTheme();
  const today = useToday();
  const letterhead = useLetterhead();
  const { services, serviceGoals } = useProfile().profile;
  const { appointments } = useData();
  const returns = useReturnInfo();
  // All three results come from the same records, so the figures, the weeks and the year before
  // match one another. The callback is renewed only when the returns, the month or the day
  // changes.
  const sums = useSums(
    useCallback(
      (records: MoneyRecords) => ({
        figures: monthReport(returns, records, month),
        before: yearBefore(records, month, today),
        weeks: receivedByWeek(records, month),
      }),
      [returns, month, today],
    ),
  );
  // The bounds are text, and every month ends in 31, even a shorter one. They suit a comparison as
  // text, not parsing into calendar dates.
  const rebooked = useMemo(
    () => rebookRate(appointments, `${month}-01`, `${month}-31`),
    [appointments, month],
  );
  // The empty fallback is made inside the memo. Made outside, it would be a new object on each
  // render and the memo would never hold.
  const goals = useMemo(
    () => serviceGoalProgress(serviceGoals ?? {}, services, appointments, month),
    [serviceGoals, services, appointments, month],
  );
  // Comes after the memos above because hooks may not be skipped between renders.
  if (!sums) return <SkeletonList />;

  const { figures, before, weeks } = sums;
  // Reads the figures already on screen, so the PDF is not worked out a second time.
  const print = () => {
    // The label follows the spread, so the month's caption wins over a label in the letterhead.
    const html = monthReportHtml(figures, { ...letterhead, label: monthCaption(month), weeks });
    shareHtml(html, `relatorio-${month}`, A4).catch(() => undefined); // the sheet was closed again
  };
  return (
    <>
      <MonthSummary month={month} figures={figures} />
      <Button
        small
        variant="secondary"
        icon="document-text-outline"
        label="Gerar PDF do mês"
        onPress={print}
        style={{ alignSelf: 'flex-start', marginBottom: sp(14) }}
      />
      <MonthStats {...figures} />
      <Rebooked {...rebooked} />
      <ReceivedByWeek weeks={weeks} received={figures.received} />
      <YearBefore
        month={month}
        figures={figures}
        before={before}
        untilDay={month === monthOf(today) ? dayOfMonth(today) : null}
      />
      <GoalsByService goals={goals} />
      <Absences {...figures} />
      <ClientsAtRisk returns={figures.atRisk} />
    </>
  );
}
