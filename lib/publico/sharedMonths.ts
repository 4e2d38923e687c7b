/*
 * Rebuilds an accountant's months from data of unknown shape, copying only what passes a check.
 * Each entry needs a valid month to stay; its figures, payment methods, rows and closing date are
 * then checked one by one, so a bad part doesn't cost the whole month.
 */
import { fieldsOf, listOf } from '@/lib/format/json';
import type { AccountantSummary } from '@/lib/negocio/contador/report';
import type { AccountantRow } from '@/lib/negocio/contador/rows';
import type { SharedMonth } from '@/lib/negocio/contador/share';

/**
 * Only figures named here reach the result. The type check refuses a wrong name but doesn't notice
 * one left out, so a new figure has to be added by hand.
 */
const FIGURES = [
  'services',
  'servicesOpen',
  'attended',
  'store',
  'storeOpen',
  'salesCount',
  'cogs',
  'otherIncome',
  'revenue',
  'expenses',
  'profit',
  'das',
  'personalIn',
  'personalOut',
  'ytd',
  'meiLimit',
  'meiPct',
] as const satisfies (keyof AccountantSummary)[];

/**
 * The months behind an accountant's link. A device wrote them, perhaps with another version of the app: what is no
 * number counts as 0, and what is no month is left out.
 */
export function sharedMonths(data: unknown): SharedMonth[] {
  return listOf(fieldsOf(data).months).flatMap((given) => {
    const { summary, rows, closedAt, isCut } = fieldsOf(given);
    const { month, byMethod, ...figures } = fieldsOf(summary);
    // An empty list makes `flatMap` drop the entry: '2026-13' goes, '2026-03' stays.
    if (typeof month !== 'string' || !/^\d{4}-(0[1-9]|1[0-2])$/.test(month)) return [];
    const amounts = Object.fromEntries(FIGURES.map((name) => [name, numberIn(figures[name])]));
    const methods = Object.entries(fieldsOf(byMethod)).map(([name, total]) => [name, numberIn(total)]);
    return {
      summary: { month, byMethod: Object.fromEntries(methods), ...amounts } as AccountantSummary,
      rows: listOf(rows).filter(isRow),
      closedAt: typeof closedAt === 'string' && Date.parse(closedAt) ? closedAt : null,
      ...(isCut === true && { isCut }),
    };
  });
}

/**
 * `Number.isFinite` converts nothing, so the text '50' gives 0, as do NaN and null.
 */
const numberIn = (value: unknown): number => (Number.isFinite(value) ? (value as number) : 0);

/**
 * Six texts and then a finite amount; any other row is left out whole.
 */
function isRow(row: unknown): row is AccountantRow {
  if (!Array.isArray(row) || row.length !== 7 || !Number.isFinite(row[6])) return false;
  return row.slice(0, 6).every((cell) => typeof cell === 'string');
}
