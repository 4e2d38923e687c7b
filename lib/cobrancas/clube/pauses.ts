import { iso, type Day } from '@/lib/format/dates';

import type { ClubMember, ClubPause } from './records';

type Paused = Pick<ClubMember, 'pauses' | 'status' | 'updatedAt'>;

/** Whether nothing falls due on a day: it lies in a pause, or the membership has not gone on since. */
export const isPaused = ({ pauses = [] }: Pick<ClubMember, 'pauses'>, day: Day): boolean =>
  pauses.some(({ from, to }) => day >= from && (!to || day < to));

export const pausedFrom = ({ pauses = [] }: Paused, today: Day): ClubPause[] => [
  ...pauses.filter(({ from }) => from !== today),
  { from: today, to: null },
];

/** Where another phone has ended the same pause meanwhile, the membership has paused since its last change. */
export function resumedOn({ pauses = [], status, updatedAt }: Paused, today: Day): ClubPause[] {
  const isKept = status !== 'pausado' || pauses.some(({ to }) => !to);
  const all = isKept ? pauses : [...pauses, { from: iso(new Date(updatedAt)), to: null }];
  return all.map((pause) => (pause.to ? pause : { ...pause, to: today }));
}
