import type { Content } from '@/lib/data/records/index';
import { stableIds } from '@/lib/data/stableUuid';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import type { Scope } from '@/lib/pessoal/records';

import { norm } from '../../leitura/text';

import { learnKey } from './learnKey';

/** What the person has said about a line. */
interface Lesson {
  row: { description: string };
  category: string;
  scope: Scope;
}

/**
 * What the person has taught by hand, where no rule for these words is there yet. The same lesson on two phones is one.
 */
export function learnedRules(
  lessons: readonly Lesson[],
  rules: readonly AutoRule[],
): (Content<AutoRule> & { id: string })[] {
  const known = new Set(rules.filter(({ kind }) => kind === 'categoria').map(({ match }) => norm(match)));
  const newId = stableIds(rules);
  return lessons.flatMap(({ row, category, scope }) => {
    const match = learnKey(row.description);
    if (match.length < 3 || known.has(match)) return [];
    known.add(match);
    return {
      id: newId(`categoria|${match}`),
      kind: 'categoria' as const,
      match,
      category,
      scope,
      goalId: null,
      pct: null,
      enabled: true,
    };
  });
}
