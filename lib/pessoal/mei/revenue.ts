import type { Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { goodsOf } from '@/lib/loja/sales';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import type { Period } from '@/lib/negocio/dinheiro/period';
import type { MoneyRecords, MoneyRow } from '@/lib/negocio/dinheiro/records';
import { hasShop } from '@/lib/negocio/dinheiro/shownMoney';

import { daysBetween } from '../days';

/** What counts towards the yearly limit of a MEI, in reais. */
export interface MeiRevenue {
  services: number;
  store: number;
  other: number;
  total: number;
}

export interface MeiLimitStatus {
  limit: number;
  total: number;
  /** Below zero once the limit is passed. */
  left: number;
  /** With one decimal. */
  pct: number;
  /** The year's revenue if it goes on like this. Days of January tell nothing of it: null. */
  projection: number | null;
  /** "desenquadrado" from more than 20 % over the limit: the person is no MEI any more. */
  level: 'ok' | 'atencao' | 'excedido' | 'desenquadrado';
  /** What may still be earned in each month that is left, this one included. */
  monthlyRoom: number;
}

/** The declaration asks for services apart: without Loja, a Pix code or the sale of a card machine was for one. */
export function meiRevenue(records: MoneyRecords, period: Period): MeiRevenue {
  const { services, ahead, store, other, total } = incomeOf(records, period);
  const isCommerce = (row: MoneyRow): boolean =>
    hasShop(records) || (row.kind === 'sale' && goodsOf([row.record]).length > 0);
  const commerce = sum(store.rows.filter(isCommerce).map(({ amount }) => amount));
  return {
    services: sum([services.total, ahead.total, store.total, -commerce]),
    store: commerce,
    other: other.total,
    total,
  };
}

export function meiLimitStatus(total: number, annualLimit: number, today: Day): MeiLimitStatus {
  const [year = 0, month = 1] = today.split('-').map(Number);
  const newYear = `${year}-01-01`;
  const daysGone = daysBetween(newYear, today) + 1;
  const ofYear = roundCents((total / daysGone) * daysBetween(newYear, `${year + 1}-01-01`));
  const projection = month === 1 ? null : ofYear;

  const limit = roundCents(annualLimit);
  const left = roundCents(limit - total);
  const pct = limit > 0 ? Math.round((total / limit) * 1000) / 10 : 0;
  return {
    limit,
    total,
    left,
    pct,
    projection,
    level: levelOf(total, limit, pct >= 80 || (projection ?? 0) > limit),
    monthlyRoom: roundCents(Math.max(0, left) / (13 - month)),
  };
}

function levelOf(total: number, limit: number, isNear: boolean): MeiLimitStatus['level'] {
  if (total > roundCents(limit * 1.2)) return 'desenquadrado';
  if (total > limit) return 'excedido';
  return isNear ? 'atencao' : 'ok';
}
