import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import { daysBetween } from '../days';

import type { MeiRevenue } from './revenue';

/** What a MEI declares once a year (DASN-SIMEI). Amounts are in reais. */
export interface DasnInfo {
  /** The year that it covers. */
  ref: number;
  due: Day;
  /** Below zero when it is late. */
  daysLeft: number;
  late: boolean;
  /** The year still runs: the amounts will grow. */
  preview: boolean;
  comercio: number;
  servicos: number;
  total: number;
}

/** From July on, when the last declaration should be delivered, the next one is of interest. */
export function dasnRefYear(today: Day): number {
  const [year = 0, month = 1] = today.split('-').map(Number);
  return month <= 6 ? year - 1 : year;
}

/** `revenue` is that of the year `ref`. */
export function dasnInfo(
  today: Day,
  { services, store, other }: Omit<MeiRevenue, 'total'>,
  ref = dasnRefYear(today),
): DasnInfo {
  const due = `${ref + 1}-05-31`;
  const daysLeft = daysBetween(today, due);
  return {
    ref,
    due,
    daysLeft,
    late: daysLeft < 0,
    preview: ref >= Number(today.slice(0, 4)),
    comercio: store,
    servicos: sum([services, other]),
    total: sum([store, services, other]),
  };
}

/** Where the device keeps that a declaration was delivered. */
export const dasnKey = (userId: string | null | undefined, year: number): string =>
  `dasn:${userId || 'local'}:${year}`;

/** What is copied to be typed into the declaration. */
export const dasnSummary = (
  { ref, comercio, servicos, total }: DasnInfo,
  money: (amount: number) => string,
): string =>
  [
    `DASN-SIMEI ${ref}`,
    `Receita bruta de comércio/indústria: ${money(comercio)}`,
    `Receita bruta de serviços: ${money(servicos)}`,
    `Total: ${money(total)}`,
    `Prazo: 31/05/${ref + 1}`,
  ].join('\n');
