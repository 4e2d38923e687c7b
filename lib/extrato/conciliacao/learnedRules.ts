import type { Content } from '@/lib/data/documents/documentOperations';
import { uid } from '@/lib/data/ids';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import type { Scope } from '@/lib/pessoal/records';

import { norm } from '../leitura/text';

import { learnKey } from './learnKey';

/** What the person has said about a line. */
interface Lesson {
  row: { description: string };
  category: string;
  scope: Scope;
}

/** What the person has taught by hand, where no rule for these words is there yet. */
export function learnedRules(
  lessons: readonly Lesson[],
  rules: readonly AutoRule[],
): (Content<AutoRule> & { id: string })[] {
  const known = new Set(rules.filter(({ kind }) => kind === 'categoria').map(({ match }) => norm(match)));
  return lessons.flatMap(({ row, category, scope }) => {
    const match = learnKey(row.description);
    if (match.length < 3 || known.has(match)) return [];
    known.add(match);
    return {
      id: uid(),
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
