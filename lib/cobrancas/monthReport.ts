import { atRisk } from '@/lib/clientes/followUp';
import type { ReturnInfo } from '@/lib/clientes/returnInfo';
import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { sum } from '@/lib/format/money';
import { monthOf, type Month } from '@/lib/format/months';

import { amountDue, besideGift, depositPaid } from './deposit';
import { isFeeCharge } from './noShowFee';

export interface MonthFigures {
  /** Visits done. */
  total: number;
  /** Still to come. */
  scheduled: number;
  noShows: number;
  cancelled: number;
  /** In reais, like what is pending. */
  received: number;
  pending: number;
  /** Of those who were expected and are over, the share that did not come: 0 to 1. */
  noShowRate: number;
  /** Clients who may not come back, the latest first. They are those of today, whatever the month. */
  atRisk: ReturnInfo[];
}

/** The figures of a month. `extra` is what came in beside its visits: `useExtraReceived` gives it. */
export function monthReport(
  returns: readonly ReturnInfo[],
  appointments: readonly Appointment[],
  month: Month,
  extra = 0,
): MonthFigures {
  const visits = appointments.filter(({ date }) => monthOf(date) === month);
  const count = (...statuses: Appointment['status'][]) =>
    visits.filter(({ status }) => statuses.includes(status)).length;
  const [total, noShows] = [count('Realizado'), count('No-show')];
  return {
    total,
    scheduled: count('Agendado', 'Confirmado'),
    noShows,
    cancelled: count('Cancelado'),
    received: sum([extra, ...visits.map(receivedFor)]),
    pending: sum(pendingCharges(visits).map((a) => (isFeeCharge(a) ? a.value : amountDue(a)))),
    noShowRate: noShows && noShows / (total + noShows),
    atRisk: returns.filter(atRisk).sort((a, b) => (a.daysLeft ?? 0) - (b.daysLeft ?? 0)),
  };
}

/** What is still to be charged, the oldest first. */
export const pendingCharges = (appointments: readonly Appointment[]): Appointment[] =>
  appointments.filter((a) => a.payment === 'Pendente' && isCharge(a)).sort((a, b) => compare(a.date, b.date));

/** What the missed visits of a month would have brought. Those with a fee are counted, but not lost. */
export function noShowLoss(appointments: readonly Appointment[], month: Month) {
  const missed = appointments.filter(
    ({ date, status, sample }) => monthOf(date) === month && status === 'No-show' && !sample,
  );
  const lost = missed.filter((a) => !isFeeCharge(a)).map((a) => Math.max(0, a.value - depositPaid(a)));
  return { count: missed.length, lost: sum(lost) };
}

const isCharge = (a: Appointment): boolean => a.status === 'Realizado' || isFeeCharge(a);

function receivedFor(a: Appointment): number {
  if (a.payment === 'Pago') return isCharge(a) && !isPaidAhead(a) ? besideGift(a) : 0;
  // The fee of a missed visit takes in its deposit, and counts whole once it is paid.
  return isFeeCharge(a) ? 0 : depositPaid(a);
}

/** Paid by the package or the month of the club that it belongs to: that money counts where it came in. */
const isPaidAhead = ({ packageId, clubMemberId }: Appointment): boolean => Boolean(packageId || clubMemberId);
