import { atRisk } from '@/lib/clientes/followUp';
import type { ReturnInfo } from '@/lib/clientes/returnInfo';
import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';
import { monthOf, type Month } from '@/lib/format/months';

import { isWithin, type Period } from '../dinheiro/period';
import type { MoneyRecords } from '../dinheiro/records';
import { shownDebts, shownIncome } from '../dinheiro/shownMoney';
import { visitMoney } from '../dinheiro/visitMoney';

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
  /** Clients who may not come back, the latest first. They are those of today, whatever the period. */
  atRisk: ReturnInfo[];
}

/** The figures of the services in a month, or in some days of it. */
export function monthReport(
  returns: readonly ReturnInfo[],
  records: MoneyRecords,
  period: Period,
): MonthFigures {
  const visits = records.appointments.filter(({ date }) => isWithin(period, date));
  const count = (...statuses: Appointment['status'][]) =>
    visits.filter(({ status }) => statuses.includes(status)).length;
  const [total, noShows] = [count('Realizado'), count('No-show')];
  return {
    total,
    scheduled: count('Agendado', 'Confirmado'),
    noShows,
    cancelled: count('Cancelado'),
    received: shownIncome(records, period).total,
    pending: shownDebts(records, period).total,
    noShowRate: noShows && noShows / (total + noShows),
    atRisk: returns.filter(atRisk).sort((a, b) => (a.daysLeft ?? 0) - (b.daysLeft ?? 0)),
  };
}

/** What the missed visits of a month would have brought. Those with a fee are counted, but not lost. */
export function noShowLoss(appointments: readonly Appointment[], month: Month) {
  const missed = appointments.filter(
    ({ date, status, sample }) => monthOf(date) === month && status === 'No-show' && !sample,
  );
  return { count: missed.length, lost: sum(missed.map((visit) => visitMoney(visit).lost)) };
}
