import type { Appointment } from '@/lib/data/records';
import { toMillis } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';
import { coveredLater } from '@/lib/negocio/dinheiro/expectedIn';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import type { Service } from '@/lib/perfil/records';
import { underAllNames } from '@/lib/perfil/serviceKey';

import { isActive } from '../isActive';

type Moment = Pick<Appointment, 'date' | 'time'>;

export const hasBegun = ({ date, time }: Moment, now = Date.now()): boolean => toMillis(date, time) <= now;

type Bought = Pick<MoneyRecords, 'appointments' | 'packages' | 'club' | 'today'>;

/**
 * The visit with the package or the club that pays for it once it is done: of those that nobody has marked yet, only what
 * comes before it takes something away.
 */
export function coveredVisit(visit: Appointment, records: Bought, now = Date.now()): Appointment | undefined {
  const others = records.appointments.filter(
    (one) =>
      one.id !== visit.id &&
      one.clientId === visit.clientId &&
      !(isActive(one) && (hasBegun(visit, now) || hasBegun(one, now))),
  );
  const booked: Appointment = { ...visit, status: 'Agendado', payment: 'Pendente' };
  return coveredLater({ ...records, appointments: [...others, booked] }).find(({ id }) => id === visit.id);
}

/** The same, or null: what is named after other services of the price list is not meant for this one. */
export function whatPays(
  visit: Appointment,
  records: Bought,
  services: readonly Service[],
  now?: number,
): Appointment | null {
  const link = coveredVisit(visit, records, now);
  if (!link) return null;

  const member = records.club.find(({ id }) => id === link.clubMemberId);
  const text = member
    ? `${member.planName} ${member.services ?? ''}`
    : records.packages.find(({ id }) => id === link.packageId)!.name;
  const named = underAllNames(services).filter(({ name }) => says(text, name));
  return named.length === 0 || named.some(({ name }) => says(visit.service, name)) ? link : null;
}

/** Whole words, one or several of a thing: "Clube 4 Barbas" says "barba". */
const says = (text: string, name: string): boolean => wordsOf(text).includes(wordsOf(name));

const wordsOf = (text: string): string => ` ${(fold(text).match(/[a-z0-9]+/g) ?? []).map(one).join(' ')} `;

const one = (word: string): string => word.replace(/s$/, '');
