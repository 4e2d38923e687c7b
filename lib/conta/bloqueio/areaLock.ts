import { fieldsOf, readJson } from '@/lib/format/json';
import type { WorkArea } from '@/lib/theme/areas';

import type { PinLock } from './pin';

/** How an area is opened. Of a finger or a face nothing is kept: the phone knows them. */
export type AreaLockEntry = PinLock | { mode: 'bio' };
export type LockMode = 'off' | AreaLockEntry['mode'];

/** The locks that one account has on this device. */
export interface AreaLockState {
  v: 1;
  /** Only locked areas are in it. */
  areas: Partial<Record<WorkArea, AreaLockEntry>>;
  /** Minutes that an open area may be left before it asks again; 0 asks every time. */
  afterMin: number;
  /** Wrong PINs in a row, over all areas, and when the last one was typed. */
  fails: number;
  failAt: number;
}

export const LOCK_AREAS: readonly WorkArea[] = ['pessoal', 'servicos', 'loja'];

export const AFTER_OPTIONS = [
  [0, 'Sempre'],
  [1, '1 min'],
  [5, '5 min'],
  [15, '15 min'],
] as const;

const MINUTE = 60_000;

export const emptyLock = (): AreaLockState => ({ v: 1, areas: {}, afterMin: 1, fails: 0, failAt: 0 });

export const modeOf = ({ areas }: AreaLockState, area: WorkArea): LockMode => areas[area]?.mode ?? 'off';

export const anyLock = (state: AreaLockState): boolean =>
  LOCK_AREAS.some((area) => modeOf(state, area) !== 'off');

/** Without an entry, or with one that is off, the area has no lock any more. */
export function setArea(
  state: AreaLockState,
  area: WorkArea,
  entry?: AreaLockEntry | { mode: 'off' } | null,
): AreaLockState {
  const { [area]: _, ...others } = state.areas;
  return { ...state, areas: entry && entry.mode !== 'off' ? { ...others, [area]: entry } : others };
}

export const clearFails = (state: AreaLockState): AreaLockState => ({ ...state, fails: 0, failAt: 0 });

export const registerFail = (state: AreaLockState, now: number): AreaLockState => ({
  ...state,
  fails: state.fails + 1,
  failAt: now,
});

/** How long no PIN may be typed: from the fifth wrong one on, twice as long each time, up to a quarter of an hour. */
export function waitMs({ fails, failAt }: AreaLockState, now: number): number {
  if (fails < 5) return 0;
  const span = Math.min(15 * MINUTE, 30_000 * 2 ** (fails - 5));
  // A clock that was set back must not make the wait longer.
  return Math.min(span, Math.max(0, failAt + span - now));
}

/** Does the area ask now? `opened` and `left` are the moments of its last unlocking and of being left since. */
export function needsUnlock(
  state: AreaLockState,
  area: WorkArea,
  opened: number | undefined,
  left: number | undefined,
  now: number,
): boolean {
  if (modeOf(state, area) === 'off') return false;
  if (!opened) return true;
  return left !== undefined && now - left >= state.afterMin * MINUTE;
}

/** Whatever was stored gives a record: what can't be understood locks nothing. */
export function parseLock(text: string | null): AreaLockState {
  const stored = fieldsOf(readJson(text));
  const areas = fieldsOf(stored.areas);
  const entries = LOCK_AREAS.map((area) => [area, entryOf(areas[area])] as const);
  return {
    v: 1,
    areas: Object.fromEntries(entries.filter(([, entry]) => entry !== null)),
    afterMin: AFTER_OPTIONS.find(([minutes]) => minutes === stored.afterMin)?.[0] ?? 1,
    fails: Number(stored.fails) || 0,
    failAt: Number(stored.failAt) || 0,
  };
}

function entryOf(value: unknown): AreaLockEntry | null {
  const { mode, pinHash, salt, len } = fieldsOf(value);
  if (mode === 'bio') return { mode };
  if (mode !== 'pin' || typeof pinHash !== 'string' || typeof salt !== 'string') return null;
  const known = typeof len === 'number' && len >= 4 && len <= 6;
  return { mode, pinHash, salt, ...(known && { len }) };
}
