import { fmtBR, timeOf } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { paymentsOf } from '@/lib/negocio/dinheiro/paymentsOf';
import { salesTotal } from '@/lib/negocio/dinheiro/worthOf';

import { METHODS, type CashSession, type Method, type Sale } from './records';

/** Amounts in reais. */
export interface SessionSummary {
  /** Sales that were not canceled, paid or not. */
  count: number;
  total: number;
  by: Record<Method, number>;
  /** What should be in the drawer. */
  expected: number;
  /** What was found beyond that, below zero when money is missing. Null until it was counted. */
  diff: number | null;
}

/** The session that new sales belong to: of several, as two phones may open them, the one opened last. */
export const openSession = (sessions: readonly CashSession[]): CashSession | undefined =>
  sessions.filter(({ closedAt }) => !closedAt).sort((a, b) => b.openedAt - a.openedAt)[0];

/** 08:02 de 05/03/2027 */
export const openedSince = ({ openedAt, date }: CashSession): string =>
  `${timeOf(new Date(openedAt))} de ${fmtBR(date)}`;

/** The sessions that are over, the last one first. */
export const closings = (sessions: readonly CashSession[]): CashSession[] =>
  sessions.filter(({ closedAt }) => closedAt).sort((a, b) => b.closedAt! - a.closedAt!);

export function cashExpected(session: CashSession, sales: readonly Sale[]): number {
  const sold = salesOf(session, sales).filter(({ paid, method }) => paid && method === 'dinheiro');
  const moved = session.moves.map(({ kind, amount }) => (kind === 'sangria' ? -amount : amount));
  return sum([session.opening, salesTotal(sold), ...moved]);
}

/** "Fiado" that was paid since the day of opening, maybe in cash: no session expects it. */
export const creditReceived = ({ date }: CashSession, sales: readonly Sale[]): number =>
  sum(
    sales
      .filter(({ method }) => method === 'fiado')
      .flatMap((record) => paymentsOf({ kind: 'sale', record }))
      .filter(({ on }) => on >= date)
      .map(({ amount }) => amount),
  );

export function sessionSummary(session: CashSession, sales: readonly Sale[]): SessionSummary {
  const sold = salesOf(session, sales);
  const expected = cashExpected(session, sales);
  const by = METHODS.map((method) => [method, salesTotal(sold.filter((sale) => sale.method === method))]);
  return {
    count: sold.length,
    total: salesTotal(sold),
    by: Object.fromEntries(by) as Record<Method, number>,
    expected,
    diff: session.counted === null ? null : roundCents(session.counted - expected),
  };
}

const salesOf = ({ id }: CashSession, sales: readonly Sale[]): Sale[] =>
  sales.filter(({ sessionId, canceled }) => sessionId === id && !canceled);
