/*
 * Runs rules over one piece of news and gathers what they change, tell and remove. Two states grow
 * side by side through the same merge by id: the full lists that the next rule reads, and the
 * partial lists that hold just what the rules touched.
 */
import type { Stamped } from '@/lib/data/records';
import { counted } from '@/lib/format/words';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { WhatFollows, Known, Lists, News, Rule, Told } from './records';

/** Asks one rule after the other; each sees what those before it have changed. */
export function whatFollows(rules: readonly Rule[], known: Known, news: News): Required<WhatFollows> {
  const told: Told[] = [];
  const gone: FinTransaction[] = [];
  let now = known;
  let changes: Partial<Lists> = {};
  for (const rule of rules) {
    const follows = rule(now, news);
    now = lay(follows.changes, now);
    changes = lay(follows.changes, changes);
    told.push(...(follows.told ?? []));
    gone.push(...(follows.gone ?? []));
  }
  return { changes, told, gone };
}

/**
 * A changed record takes the place of the one with its id, and one with a new id goes to the end:
 * ids [a, b] with changes [b, c] give [a, new b, c]. Lists that get no records keep their
 * identity.
 */
function lay<L extends Partial<Lists>>(changes: Partial<Lists> = {}, lists: L): L {
  const filled = Object.entries(changes).filter(([, changed]) => changed.length > 0);
  if (filled.length === 0) return lists;
  const laid = filled.map(([name, changed]) => {
    const records: readonly Stamped[] = lists[name as keyof Lists] ?? [];
    const news = new Map(changed.map((record) => [record.id, record as Stamped]));
    const known = records.map((record) => {
      const next = news.get(record.id) ?? record;
      // What is still in the map after this pass is new to the list and gets appended.
      news.delete(record.id);
      return next;
    });
    return [name, [...known, ...news.values()]] as const;
  });
  return { ...lists, ...Object.fromEntries(laid) };
}

/** So many sentences fit into a message. */
const SHOWN = 2;

/** One message for all that changed. */
export function toldText(told: readonly Told[]): string {
  const texts = [...new Set(told.map(({ text }) => text))];
  const more = texts.length - SHOWN;
  return [...texts.slice(0, SHOWN), more > 0 ? `E mais ${counted(more, 'mudança')}.` : ''].join(' ').trim();
}
