import type { Appointment } from '@/lib/data/records';
import { toMillis, type Day, type Time } from '@/lib/format/dates';
import type { RotationConfig } from '@/lib/perfil/areaSettings';

import { beganAt } from './atendimento/tookPlace';
import { lengthOf, toMin } from './horarios/minutes';
import { onDay } from './onDay';
import { takesTime } from './slots';
import { isAway } from './team';

export type { RotationConfig } from '@/lib/perfil/areaSettings';

/** Someone who attends clients. The owner's id is null. */
export interface Participant {
  id: string | null;
  name: string;
}

export interface TurnEntry extends Participant {
  /** Visits of today that have begun. */
  served: number;
  /** The minute of the day at which the last of them began. */
  lastAt: number | null;
  /** Attends someone now, or is about to. */
  busy: boolean;
  away: boolean;
}

/** Who takes part, in the order that breaks ties. */
export function participants(
  { ownerIn, order = [] }: RotationConfig,
  members: readonly Participant[],
  ownerName = 'Você',
): Participant[] {
  const people = ownerIn === false ? [...members] : [{ id: null, name: ownerName }, ...members];
  const place = ({ id }: Participant) => (order.includes(id) ? order.indexOf(id) : order.length);
  return people.sort((a, b) => place(a) - place(b));
}

/** Today's order: whoever has waited longest for a client is first, whoever can't take one comes behind the others. */
export function turnQueue(
  cfg: RotationConfig,
  people: readonly Participant[],
  appointments: readonly Appointment[],
  today: Day,
  time: Time,
  windowMin = 30,
): TurnEntry[] {
  const { mode } = cfg;
  const now = toMin(time);
  const visits = onDay(appointments, today).filter(takesTime);
  const queue = people.map((person): TurnEntry => {
    const own = visits
      .filter(({ memberId }) => (memberId || null) === person.id)
      .map((visit) => {
        const start = toMin(beganAt(visit));
        return { start, end: isOver(visit) ? 0 : start + lengthOf(visit) };
      });
    const begun = own.map(({ start }) => start).filter((start) => start <= now);
    return {
      ...person,
      served: begun.length,
      lastAt: begun.length > 0 ? Math.max(...begun) : null,
      busy: own.some(({ start, end }) => start < now + windowMin && end > now),
      away: isAway(cfg, person.id, today),
    };
  });
  return queue.sort(
    (a, b) =>
      Number(!isAvailable(a, mode)) - Number(!isAvailable(b, mode)) ||
      (a.lastAt ?? -1) - (b.lastAt ?? -1) ||
      a.served - b.served,
  );
}

/** Done before its planned end. Who comes without a booking is noted as served when they sit down. */
const isOver = ({ status, createdAt, date, time }: Appointment): boolean =>
  status === 'Realizado' && createdAt < toMillis(date, time);

export const nextTurn = (queue: readonly TurnEntry[], mode?: RotationConfig['mode']): TurnEntry | null =>
  queue.find((entry) => isAvailable(entry, mode)) ?? null;

/**
 * Who takes a client that comes now, also while all are busy: then the owner, unless she takes no turns or is away. Hers is
 * null.
 */
export function takerOf(queue: readonly TurnEntry[], mode?: RotationConfig['mode']): string | null {
  const here = queue.filter(({ away }) => !away);
  const taker = nextTurn(here, mode) ?? here.find(({ id }) => id === null) ?? here[0];
  return taker?.id ?? null;
}

/** Moves a person up (-1) or down (1) in the fixed order. */
export function moveInOrder(
  cfg: RotationConfig,
  people: readonly Participant[],
  id: string | null,
  delta: -1 | 1,
): RotationConfig {
  const order = people.map((person) => person.id);
  const from = order.indexOf(id);
  const to = from + delta;
  if (from < 0 || to < 0 || to >= order.length) return cfg;
  [order[from], order[to]] = [order[to]!, order[from]!];
  return { ...cfg, order };
}

/** Marks a person as away for one day, or as back. Marks of another day no longer count. */
export function toggleAway(cfg: RotationConfig, id: string | null, date: Day): RotationConfig {
  const marked = cfg.awayDate === date ? (cfg.away ?? []) : [];
  const away = marked.includes(id) ? marked.filter((other) => other !== id) : [...marked, id];
  return { ...cfg, away, awayDate: date };
}

/** By turn, someone who is attending can still be the next; otherwise only who is free. */
const isAvailable = ({ away, busy }: TurnEntry, mode: RotationConfig['mode'] = 'vez'): boolean =>
  !away && !(mode === 'livre' && busy);
