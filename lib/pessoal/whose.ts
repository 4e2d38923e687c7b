import { norm } from '@/lib/fala/words/norm';
import { wordIn } from '@/lib/fala/words/wordIn';

import { isMeiTax } from './mei/tax';
import type { Scope } from './records';

const BUSINESS = 'negocio|empresa|loja|salao|barbearia|consultorio|oficina|atelie';

const SCOPES: [scope: Scope, words: string][] = [
  ['negocio', BUSINESS],
  // "Contas da casa" and "compras de casa" are categories.
  ['pessoal', 'pessoal|pessoais|familia|(?<!(?:contas|compras) d[ae] )casa'],
];

/** Whose money a normalised question is about, where it says so. */
export const scopeIn = (text: string): Scope | undefined =>
  SCOPES.find(([, words]) => new RegExp(`\\b(?:${words})\\b`).test(text))?.[0];

/** "Gastos da casa" names no category. */
export const withoutScope = (text: string): string =>
  SCOPES.reduce((left, [, words]) => left.replace(new RegExp(`\\b(?:${words})\\b`, 'g'), ' '), text);

export const isBusiness = wordIn(`${BUSINESS}|cliente|fornecedor|mercadoria|estoque`);
/** What a business spends on, where nobody says that it was for the home. */
export const isCost = wordIn(
  String.raw`(?!.*\b(?:pr?a|para|d[ae]) (?:minha |a )?casa\b)(?:comiss(?:ao|oes)|revend(?:a|er)|materia(?:l|is)(?! (?:escolar|d[aeo] (?:escola|limpeza|construcao|obra|reforma|faculdade|curso)\b)))`,
);

/** Whether a business pays for what is described so, where it stands for itself. */
export function isSpentByBusiness(description: string): boolean {
  const said = norm(description);
  return isMeiTax(description) || isBusiness(said) || isCost(said);
}
