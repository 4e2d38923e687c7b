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

/** It begins again on the day on which it goes on, unless that is the day on which it had ended: then by a slip. */
export const takenUp = (member: Paused, today: Day) => {
  const { status, pauses = [] } = member;
  const isNew = status === 'cancelado' && !pauses.some(({ from, to }) => from === today && !to);
  return { status: 'ativo', pauses: resumedOn(member, today), ...(isNew && { startDate: today }) } as const;
};

/** Where another phone has ended the same pause meanwhile, the membership has paused since its last change. */
function resumedOn({ pauses = [], status, updatedAt }: Paused, today: Day): ClubPause[] {
  const isKept = status !== 'pausado' || pauses.some(({ to }) => !to);
  const all = isKept ? pauses : [...pauses, { from: iso(new Date(updatedAt)), to: null }];
  return all.map((pause) => (pause.to ? pause : { ...pause, to: today }));
}
