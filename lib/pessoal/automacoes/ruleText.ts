import { compare } from '@/lib/format/compare';
import { numStr } from '@/lib/format/numbers';
import { fold } from '@/lib/format/search';

import type { FinGoal } from '../records';

import type { AutoRule } from './records';

interface RuleText {
  title: string;
  subtitle?: string;
}

/** A rule on its row. */
export function ruleText(rule: AutoRule, goals: FinGoal[]): RuleText {
  const { kind, match, category, scope, goalId, pct, enabled } = rule;
  const goal = goals.find(({ id }) => id === goalId)?.name ?? 'meta removida';
  return {
    title:
      kind === 'categoria'
        ? `Contém “${match}” → ${category}${scope === 'negocio' ? ' · Negócio' : ''}`
        : `Guardar ${numStr(pct)}% de ${category || 'toda receita'} em ${goal}`,
    ...(!enabled && { subtitle: 'Pausada' }),
  };
}

/** The same for lines of a statement, which all get a category: there its word comes first. */
export function lineRuleText({ match, category, scope, enabled }: AutoRule): RuleText {
  const whose = scope ? { negocio: 'Negócio', pessoal: 'Pessoal' }[scope] : 'Escopo da conta';
  return { title: `“${match ?? ''}” → ${category ?? ''}`, subtitle: enabled ? whose : `${whose} · pausada` };
}

/** The rules that give lines of a statement their category, by their word. */
export const lineRules = (rules: readonly AutoRule[]): AutoRule[] =>
  rules
    .filter(({ kind }) => kind === 'categoria')
    .map((rule) => [fold(rule.match), rule] as const)
    .sort(([a], [b]) => compare(a, b))
    .map(([, rule]) => rule);
