import { randomHex } from '@/lib/data/randomText';

import type { WalkIn, WalkInStatus } from './records';

/** Whoever came longer ago than this has gone home, whatever the record says. */
export const QUEUE_WINDOW_MS = 16 * 3_600_000;

export const STATUS_LABEL: Record<WalkInStatus, string> = {
  fila: 'Aguardando',
  chamado: 'Chamado',
  atendido: 'Atendido',
  saiu: 'Saiu',
};

const isOpen = ({ status }: WalkIn): boolean => status === 'fila' || status === 'chamado';

/** Who is in the queue now, in the order in which they came. The backend has the same rule, in `private.queue`. */
export const activeQueue = (walkIns: readonly WalkIn[], now = Date.now()): WalkIn[] =>
  walkIns
    .filter((walkIn) => isOpen(walkIn) && walkIn.joinedAt > now - QUEUE_WINDOW_MS)
    .sort((a, b) => a.joinedAt - b.joinedAt);

/** Expected minutes until each one's turn, by their ids: the services of all before them. */
export function waits(queue: readonly WalkIn[]): Map<string, number> {
  let ahead = 0;
  return new Map(
    queue.map((walkIn) => {
      const wait = walkIn.status === 'fila' ? ahead : 0;
      if (isOpen(walkIn)) ahead += walkIn.durationMin;
      return [walkIn.id, wait];
    }),
  );
}

/** The secret by which a person follows their place in the queue. */
export const newToken = (): string => randomHex();

interface QueueStats {
  served: number;
  left: number;
  /** Minutes from joining to being called; null while nobody was served. */
  avgWaitMin: number | null;
}

/** How the day goes, over those who came today. */
export function todayStats(walkIns: readonly WalkIn[], now = Date.now()): QueueStats {
  const midnight = new Date(now).setHours(0, 0, 0, 0);
  const ofToday = walkIns.filter(({ joinedAt }) => joinedAt >= midnight);
  const served = ofToday.filter(({ status }) => status === 'atendido');
  const waited = served.flatMap(({ joinedAt, calledAt, doneAt }) =>
    calledAt && doneAt ? (calledAt - joinedAt) / 60_000 : [],
  );
  return {
    served: served.length,
    left: ofToday.filter(({ status }) => status === 'saiu').length,
    avgWaitMin:
      waited.length > 0
        ? Math.round(waited.reduce((sum, minutes) => sum + minutes, 0) / waited.length)
        : null,
  };
}
