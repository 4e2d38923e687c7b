import { isActive } from '@/lib/agenda/isActive';
import { packageChanges } from '@/lib/clientes/pacotes/sessions';
import { indexVisits } from '@/lib/clientes/visits';
import { clubChanges } from '@/lib/cobrancas/clube/visits';
import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';

import { ALWAYS, isWithin, type Period } from './period';
import { amounts, type Amounts, type MoneyRecords, type MoneyRow } from './records';
import { leftToPay, visitMoney } from './visitMoney';

/** What booked visits are still to bring, past days that nobody marked included. */
export function expectedIn(records: MoneyRecords, period: Period): Amounts {
  const booked = records.appointments.filter((visit) => isActive(visit) && isWithin(period, visit.date));
  const covered = booked.length > 0 ? toBeCovered(records) : new Set();
  return amounts(
    booked
      .filter(({ id }) => !covered.has(id))
      .map((record) => {
        const { date, clientId } = record;
        return { kind: 'visit', record, date, amount: visitMoney(record).toCome, clientId };
      }),
  );
}

/** What is left to pay of each booked visit, the next one first: clients may pay ahead, also bit by bit. */
export const payableAhead = (records: MoneyRecords): MoneyRow[] =>
  amounts(
    expectedIn(records, ALWAYS).rows.map((row) =>
      row.kind === 'visit' ? { ...row, amount: leftToPay(row.record) } : row,
    ),
  ).rows.sort((a, b) => compare(a.date, b.date));

type Bought = Pick<MoneyRecords, 'appointments' | 'packages' | 'club' | 'today'>;

/** The booked visits that their client's club or package will pay for, by their ids. */
export const toBeCovered = (records: Bought): ReadonlySet<string> =>
  new Set(coveredLater(records).map(({ id }) => id));

/**
 * The same visits with what pays for them: those that would be covered if all were done, each on its own day. The client's
 * page has the same rule in SQL, held to the same cases.
 */
export function coveredLater({ appointments, packages, club, today }: Bought): Appointment[] {
  const index = indexVisits(appointments);
  const owners = new Set([...packages, ...club].map(({ clientId }) => clientId));
  const visits = [...owners].flatMap((owner) => index.get(owner) ?? []);
  const booked = new Set(visits.filter(isActive).map(({ id }) => id));
  if (booked.size === 0) return [];

  const done = visits.map((visit): Appointment =>
    booked.has(visit.id) ? { ...visit, status: 'Realizado', updatedAt: Infinity } : visit,
  );
  const byClub = clubChanges(club, done);
  const left = new Map(byClub.map((visit) => [visit.id, visit]));
  const byPackage = packageChanges(
    packages,
    done.map((visit) => left.get(visit.id) ?? visit),
    today,
    ({ id, date }) => (booked.has(id) ? date : today),
  );
  return [...byClub, ...byPackage].filter(({ id }) => booked.has(id));
}
