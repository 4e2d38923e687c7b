/*
 * Turns a week's report into plain text to share, one fact to a line. The lines are built as an
 * array in which an entry that doesn't apply comes out false or nullish; those are filtered out
 * before the rest is joined.
 */
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { weekdayName } from '@/lib/format/weekdays';

import type { WeeklyReport } from './weeklyReport';

/** The report of a week, to share. `name` is that of the business, `extra` are lines to end with. */
export function weeklyText(
  { weekStart, end, cur, revenueDelta, best }: WeeklyReport,
  name = '',
  extra: readonly string[] = [],
): string {
  // The filter also drops empty strings, so an '' in `extra` makes no blank line. With noShow at 0
  // its entry is false and no "Faltas: 0" is written.
  return [
    `📊 Resumo da semana ${fmtShort(weekStart)}–${fmtShort(end)}${name && ` · ${name}`}`,
    `Faturamento: ${brl(cur.revenue)} (${signed(revenueDelta)} vs semana anterior)`,
    `Atendimentos: ${cur.attended} · Vendas na loja: ${cur.sales} (${brl(cur.store)})`,
    cur.noShow > 0 && `Faltas: ${cur.noShow}`,
    cur.newClients > 0 && `Clientes novos: ${cur.newClients}`,
    `Gastos: pessoal ${brl(cur.spentPersonal)} · negócio ${brl(cur.spentBusiness)}`,
    best && `Melhor dia: ${weekdayName(best.date)} (${brl(best.value)})`,
    ...extra,
  ]
    .filter(Boolean)
    .join('\n');
}

/** +12%, 0%, -3% */
export const signed = (percent: number): string => `${percent > 0 ? '+' : ''}${percent}%`;
