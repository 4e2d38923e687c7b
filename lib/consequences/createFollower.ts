import type { LastKnown } from './lastKnown';
import { newsSince } from './newsSince';
import type { WhatFollows, Known, Lists } from './records';
import { AFTER_SYNC, AT_ONCE, OFFLINE } from './rules';
import { whatFollows } from './whatFollows';

/** What follows now. `ended` tells of a sync that has just ended: with all that others have done, or without a network. */
export type Follower = (known: Known, ended?: 'complete' | 'failed') => Required<WhatFollows> & Settled;

interface Settled {
  /** To be called once all of it is saved. Until then what was new stays so: somebody may have changed a visit meanwhile. */
  settle(): void;
}

/**
 * Remembers the records as they were after the last complete sync, for the rules that look at what is new. `opened` are
 * those that were read before the first sync of this session could change them, and the others may be read later. What a
 * phone gets with the first sync of all is no news: then there is no `asLastKnown`.
 */
export function createFollower(asLastKnown: LastKnown | null, opened: Partial<Lists> = {}): Follower {
  let before: Lists | null = null;
  return (known, ended) => {
    if (asLastKnown) before ??= asLastKnown({ ...known, ...opened });
    // Looked for only then: it takes a pass over all records.
    const news = newsSince(ended === 'complete' && before ? before : known, known);
    const rules = ended === 'complete' ? AFTER_SYNC : ended ? OFFLINE : [];
    const settle = () => {
      if (ended === 'complete') before = known;
    };
    return { ...whatFollows([...rules, ...AT_ONCE], known, news), settle };
  };
}
