import type { Change, Rule } from '@/lib/consequences/records';
import type { Appointment } from '@/lib/data/records';
import { byDate } from '@/lib/data/records/lists';
import { fmtShort } from '@/lib/format/dates';

import { isActive } from '../isActive';

import { visitsDuring } from './conflicts';

/**
 * Two phones, or a phone and a client by the link, have given away the same hour of one person. Both visits stay: only the
 * professional can say whom to call.
 */
export const clashes: Rule = ({ appointments, team, today, nameOf }, news) => {
  const placed = new Set(news.appointments.filter(isPlaced).map(({ now }) => now?.id));
  if (placed.size < 2) return {};
  const both = appointments
    .filter(({ id, date }) => placed.has(id) && date >= today)
    .flatMap((visit) =>
      visitsDuring(appointments, visit, team)
        .filter((other) => placed.has(other.id) && byDate(visit, other) < 0)
        .map((other) => [visit, other] as const),
    );
  const when = ({ clientId, time }: Appointment) => `${nameOf(clientId)} às ${time}`;
  const textOf = (one: Appointment, other: Appointment) =>
    one.clientId === other.clientId
      ? `Marcado duas vezes em ${fmtShort(one.date)}: ${when(one)}${one.time === other.time ? '' : ` e às ${other.time}`}.`
      : `Conflito de horário em ${fmtShort(one.date)}: ${when(one)} e ${when(other)}.`;
  return { told: both.map(([one, other]) => ({ text: textOf(one, other) })) };
};

/** Booked, or moved to another time or person. */
const isPlaced = ({ now, was }: Change<Appointment>): boolean =>
  now !== undefined && isActive(now) && !(was && isActive(was) && placeOf(was) === placeOf(now));

const placeOf = ({ date, time, memberId }: Appointment): string => `${date} ${time} ${memberId ?? ''}`;
