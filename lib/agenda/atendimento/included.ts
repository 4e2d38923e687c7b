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

/**
 * The visit with the package or the club that pays for it once it is done, or null: of those that nobody has marked yet,
 * only what comes before it takes something away. What is named after other services of the price list is not meant for this
 * one.
 */
export function whatPays(
  visit: Appointment,
  { appointments, packages, club, today }: Pick<MoneyRecords, 'appointments' | 'packages' | 'club' | 'today'>,
  services: readonly Service[],
  now = Date.now(),
): Appointment | null {
  const others = appointments.filter(
    (one) =>
      one.id !== visit.id &&
      one.clientId === visit.clientId &&
      !(isActive(one) && (hasBegun(visit, now) || hasBegun(one, now))),
  );
  const booked: Appointment = { ...visit, status: 'Agendado', payment: 'Pendente' };
  const covered = coveredLater({ appointments: [...others, booked], packages, club, today });
  const link = covered.find(({ id }) => id === visit.id);
  if (!link) return null;

  const member = club.find(({ id }) => id === link.clubMemberId);
  const text = member
    ? `${member.planName} ${member.services ?? ''}`
    : packages.find(({ id }) => id === link.packageId)!.name;
  const named = underAllNames(services).filter(({ name }) => says(text, name));
  return named.length === 0 || named.some(({ name }) => says(visit.service, name)) ? link : null;
}

/** Whole words, one or several of a thing: "Clube 4 Barbas" says "barba". */
const says = (text: string, name: string): boolean => wordsOf(text).includes(wordsOf(name));

const wordsOf = (text: string): string => ` ${(fold(text).match(/[a-z0-9]+/g) ?? []).map(one).join(' ')} `;

const one = (word: string): string => word.replace(/s$/, '');
