import type { FormRead } from '@/lib/form/read';
import { compare } from '@/lib/format/compare';
import { cut } from '@/lib/format/cut';
import { fold } from '@/lib/format/search';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import { CAT_DESPESA, CAT_RECEITA } from '@/lib/pessoal/categories';
import type { Scope } from '@/lib/pessoal/records';

/** A rule that gives lines of a statement their category, as it is typed. */
export interface CategoryRuleForm {
  match: string;
  category: string;
  /** Null leaves it to the import. */
  scope: Scope | null;
}

/** All categories, each once, those of incomes first. */
export const CATEGORIES = [...new Set([...CAT_RECEITA, ...CAT_DESPESA])];

/** The rules for categories, by their word. */
export const categoryRules = (rules: readonly AutoRule[]): AutoRule[] =>
  rules
    .filter(({ kind }) => kind === 'categoria')
    .map((rule) => [fold(rule.match), rule] as const)
    .sort(([a], [b]) => compare(a, b))
    .map(([, rule]) => rule);

export const formOf = (rule?: AutoRule): CategoryRuleForm => ({
  match: rule?.match ?? '',
  category: rule?.category ?? '',
  scope: rule ? (rule.scope ?? null) : 'negocio',
});

export function readCategoryRule({
  match,
  category,
  scope,
}: CategoryRuleForm): FormRead<CategoryRuleForm, CategoryRuleForm> {
  const word = cut(match.trim().toLowerCase(), 60);
  if (word.length < 2) return { errors: { match: MISSING } };
  return category ? { value: { match: word, category, scope } } : { errors: { category: MISSING } };
}

const MISSING = 'Informe a palavra e a categoria.';

/** Whose money it is, and whether the rule rests. */
export function aboutRule({ scope, enabled }: AutoRule): string {
  const whose = scope ? { negocio: 'Negócio', pessoal: 'Pessoal' }[scope] : 'Escopo da conta';
  return enabled ? whose : `${whose} · pausada`;
}
