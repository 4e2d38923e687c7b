import type { AccountKeys } from '@/lib/data/account';
import type { Day } from '@/lib/format/dates';

import type { LocalStarts } from '../atendimento/status';

export const startsKey = (date: Day): string => `painel_inicio:${date}`;

/** Null when what is kept can't be read. */
export function readStarts(keys: AccountKeys, date: Day): LocalStarts | null {
  try {
    const starts: unknown = JSON.parse(keys.get(startsKey(date)) ?? '{}');
    return typeof starts === 'object' ? (starts as LocalStarts) : null;
  } catch {
    return null;
  }
}

/** The map with a visit's start put in, or taken out when there is none. */
export function withStart(starts: LocalStarts, id: string, at: number | undefined): LocalStarts {
  const { [id]: _, ...others } = starts;
  return at ? { ...others, [id]: at } : others;
}
