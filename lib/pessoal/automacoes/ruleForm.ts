import type { FormRead } from '@/lib/form/read';
import { cut } from '@/lib/format/cut';
import { numStr } from '@/lib/format/numbers';
import { readQty } from '@/lib/format/quantity';

import type { FinGoal, Scope } from '../records';

import type { AutoRule } from './records';

/** A rule as it is typed. */
export interface RuleForm {
  kind: AutoRule['kind'];
  match: string;
  /** Empty for any income. */
  category: string;
  /** Null leaves it as it is. */
  scope: Scope | null;
  /** Empty while there is none to choose. */
  goalId: string;
  pct: string;
}

const FIRST_CATEGORY = 'Transporte';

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
  scope: rule.scope ?? null,
  goalId: rule.goalId ?? '',
  pct: numStr(rule.pct),
});

/** To put a part of the incomes aside begins with all of them; a description always means something. */
export function ofKind(kind: AutoRule['kind'], now: RuleForm): Partial<RuleForm> {
  // Its chip was pressed again: what was chosen below it stays.
  if (kind === now.kind) return {};
  const category = kind === 'guardar' ? '' : now.category || FIRST_CATEGORY;
  return { kind, category, scope: now.scope ?? 'pessoal' };
}

type RuleFields = Pick<AutoRule, 'kind' | 'match' | 'category' | 'scope' | 'goalId' | 'pct'>;

export function readRuleForm(form: RuleForm): FormRead<RuleForm, RuleFields> {
  const category = form.category || null;
  if (form.kind === 'categoria') {
    const match = form.match.trim();
    if (match.length < 2) return { errors: { match: 'Informe a palavra a procurar (mín. 2 letras).' } };
    return { value: { kind: form.kind, match, category, scope: form.scope, goalId: null, pct: null } };
  }
  const pct = Math.min(readQty(form.pct) || 0, 100);
  if (!form.goalId || pct <= 0) return { errors: { pct: 'Escolha a meta e a porcentagem.' } };
  return { value: { kind: form.kind, match: null, category, scope: null, goalId: form.goalId, pct } };
}

/** The same for lines of a statement, whose words are kept in small letters. */
export function readLineRule(form: RuleForm): FormRead<RuleForm, RuleFields> {
  const match = cut(form.match.trim().toLowerCase(), 60);
  const missing = match.length < 2 ? 'match' : !form.category && 'category';
  return missing
    ? { errors: { [missing]: 'Informe a palavra e a categoria.' } }
    : readRuleForm({ ...form, match });
}
