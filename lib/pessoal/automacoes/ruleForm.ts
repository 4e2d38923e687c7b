import type { FormRead } from '@/lib/form/read';
import { numStr, toNum } from '@/lib/format/numbers';

import { CAT_DESPESA, CAT_RECEITA } from '../categories';
import type { FinGoal, Scope } from '../records';

import type { AutoRule } from './records';

/** A rule as it is typed. */
export interface RuleForm {
  kind: AutoRule['kind'];
  match: string;
  /** Empty for any income. */
  category: string;
  scope: Scope;
  /** Empty while there is none to choose. */
  goalId: string;
  pct: string;
}

const FIRST_CATEGORY = 'Transporte';

/** What a description can mean: all categories, each once. */
export const RULE_CATEGORIES = [...new Set([...CAT_DESPESA, ...CAT_RECEITA])];

export const newForm = (goals: FinGoal[]): RuleForm => ({
  kind: 'categoria',
  match: '',
  category: FIRST_CATEGORY,
  scope: 'pessoal',
  goalId: goals.find(({ done }) => !done)?.id ?? '',
  pct: '10',
});

export const formOf = (rule: AutoRule): RuleForm => ({
  kind: rule.kind,
  match: rule.match ?? '',
  category: rule.category ?? '',
  scope: rule.scope ?? 'pessoal',
  goalId: rule.goalId ?? '',
  pct: numStr(rule.pct),
});

/** To put a part of the incomes aside begins with all of them; a description always means something. */
export function ofKind(kind: AutoRule['kind'], { kind: before, category }: RuleForm): Partial<RuleForm> {
  // Its chip was pressed again: what was chosen below it stays.
  if (kind === before) return {};
  return { kind, category: kind === 'guardar' ? '' : category || FIRST_CATEGORY };
}

type RuleFields = Pick<AutoRule, 'kind' | 'match' | 'category' | 'scope' | 'goalId' | 'pct'>;

export function readRuleForm(form: RuleForm): FormRead<RuleForm, RuleFields> {
  const category = form.category || null;
  if (form.kind === 'categoria') {
    const match = form.match.trim();
    if (match.length < 2) return { errors: { match: 'Informe a palavra a procurar (mín. 2 letras).' } };
    return { value: { kind: form.kind, match, category, scope: form.scope, goalId: null, pct: null } };
  }
  const pct = Math.min(toNum(form.pct) || 0, 100);
  if (!form.goalId || pct <= 0) return { errors: { pct: 'Escolha a meta e a porcentagem.' } };
  return { value: { kind: form.kind, match: null, category, scope: null, goalId: form.goalId, pct } };
}

/** A rule in one line. */
export function ruleText({ kind, match, category, scope, goalId, pct }: AutoRule, goals: FinGoal[]): string {
  if (kind === 'categoria')
    return `Contém “${match}” → ${category}${scope === 'negocio' ? ' · Negócio' : ''}`;
  const goal = goals.find(({ id }) => id === goalId);
  return `Guardar ${numStr(pct)}% de ${category || 'toda receita'} em ${goal?.name ?? 'meta removida'}`;
}
