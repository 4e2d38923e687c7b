/*
 * Builds the detail line under a client or date by joining the parts that apply with a dot, so an
 * absent part leaves no stray separator.
 */
import type { UpcomingDate } from '@/lib/clientes/datas/upcoming';
import type { MissingClient } from '@/lib/clientes/missingClients';
import { fmtShort, type Day } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';

import type { SegmentRow } from './segments';

const joined = (...parts: (string | false | undefined)[]): string => parts.filter(Boolean).join(' · ');

export const segmentLine = (
  { visits, spent, last }: SegmentRow,
  money: (amount: number) => string,
  sent: boolean,
  today: Day,
): string =>
  joined(`${visits} visita(s)`, money(spent), last && `última ${fmtShort(last, today)}`, sent && 'enviada');

export const missingLine = ({ last, since }: MissingClient, sent: boolean): string =>
  joined(`Última visita ${fmtShort(last)}`, `há ${since} dias`, sent && 'mensagem enviada');

export function dateLine({ label, years, date, inDays }: UpcomingDate): string {
  // Today's date gives way to "hoje"; with inDays 3 the line has the date and then "em 3 dias".
  const day = inDays === 0 ? ['hoje 🎉'] : [fmtShort(date), `em ${counted(inDays, 'dia')}`];
  // Zero or unknown years are left out.
  return joined(label, years ? counted(years, 'ano') : undefined, ...day);
}
