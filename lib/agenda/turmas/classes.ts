import { addDays, parse, type Day } from '@/lib/format/dates';

import type { ClassGroup } from './records';

/** Places that no member has. */
export const spots = ({ capacity, members }: ClassGroup): number => Math.max(0, capacity - members.length);

export type Enrolment = 'ja' | 'espera' | 'inscrito';

/** Gives a client a place, or without a free one the last in the wait. */
export function enroll(group: ClassGroup, clientId: string): { group: ClassGroup; status: Enrolment } {
  const { members, wait } = group;
  if (members.includes(clientId) || wait.includes(clientId)) return { group, status: 'ja' };
  if (spots(group) === 0) return { group: { ...group, wait: [...wait, clientId] }, status: 'espera' };
  return { group: { ...group, members: [...members, clientId] }, status: 'inscrito' };
}

/** Takes a client out; the first who waits gets the place that this frees. */
export function unenroll(group: ClassGroup, clientId: string): { group: ClassGroup; promoted?: string } {
  const without = (ids: string[]) => ids.filter((id) => id !== clientId);
  if (!group.members.includes(clientId)) return { group: { ...group, wait: without(group.wait) } };
  const left = { ...group, members: without(group.members) };
  const [next, ...wait] = group.wait;
  if (next === undefined || spots(left) === 0) return { group: left };
  return { group: { ...left, members: [...left.members, next], wait }, promoted: next };
}

/** More places go to those who wait; fewer send nobody away. */
export function setCapacity(group: ClassGroup, places: number): ClassGroup {
  const capacity = Math.max(1, Math.trunc(places) || 1);
  const free = spots({ ...group, capacity });
  return {
    ...group,
    capacity,
    members: [...group.members, ...group.wait.slice(0, free)],
    wait: group.wait.slice(free),
  };
}

export function toggleAttendance(group: ClassGroup, date: Day, clientId: string): ClassGroup {
  const present = group.attendance[date] ?? [];
  const marked = present.includes(clientId)
    ? present.filter((id) => id !== clientId)
    : [...present, clientId];
  return { ...group, attendance: { ...group.attendance, [date]: marked } };
}

const FARTHEST = 400;

/** The next days on which the class meets, the first one included. */
export function nextSessions({ days }: Pick<ClassGroup, 'days'>, from: Day, count = 4): Day[] {
  const found: Day[] = [];
  for (let ahead = 0; ahead < FARTHEST && found.length < count; ahead++) {
    const day = addDays(from, ahead);
    if (days.includes(parse(day).getDay())) found.push(day);
  }
  return found;
}

/** How many of today's members came on average, in percent; null while there is nothing to tell. */
export function attendanceRate({ attendance, members }: ClassGroup): number | null {
  const marked = Object.values(attendance);
  if (marked.length === 0 || members.length === 0) return null;
  const came = marked.reduce((sum, present) => sum + members.filter((id) => present.includes(id)).length, 0);
  return Math.round((came / (marked.length * members.length)) * 100);
}
