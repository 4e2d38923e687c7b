import { GIVEN_BACK, LOAN } from '@/lib/extrato/leitura/bankWords';
import { norm } from '@/lib/fala/words/norm';
import { fold } from '@/lib/format/search';

import { DAS, OTHERS, PROLABORE, type CAT_DESPESA, type CAT_RECEITA } from './categories';
import { hintedCategory } from './hints';
import { isMeiTax } from './mei/tax';
import { SHOPS } from './shops';

/** Services and other things that are sold may have such letters: "Corte da Brenda", "Renda extra". */
const INCOMES: [category: (typeof CAT_RECEITA)[number], words: RegExp][] = [
  ['Salário', /salario/],
  ['Rendimentos', /\b(rendimentos?|rendeu|juros)\b/],
];

/** What people sort otherwise than their bank's lines are sorted. */
const TYPED: [category: (typeof CAT_DESPESA)[number], words: RegExp][] = [
  ['Mercado', /padaria/],
  ['Transporte', /(?<!im|com|ex|dis|su)posto|combust|\bshell\b|ipiranga/],
  ['Assinaturas', /\bprime\b/],
  ['Moradia', /\biptu\b/],
];

/** What people call that comes in without being earned anew. A long text may say so of something else. */
const TOLD: typeof INCOMES = [
  ['Empréstimo ou saque no cartão', LOAN],
  ['Reembolso', GIVEN_BACK],
  [PROLABORE, /\bpro-? ?labore\b/],
];

/** The category of what somebody types or says, in a few words of their own. */
export function guessTold(text: string, isIncome: boolean): string {
  const category = guessCategory(text, isIncome);
  if (category !== OTHERS) return category;
  const [told] = (isIncome && TOLD.find(([, words]) => words.test(fold(text)))) || [];
  return told ?? (isIncome ? null : hintedCategory(norm(text))) ?? OTHERS;
}

/** The category that a description points to: the first whose words are in it. */
export function guessCategory(text: string, isIncome: boolean): string {
  const folded = fold(text);
  if (!isIncome && isMeiTax(text)) return DAS;
  const known = isIncome ? INCOMES : [...TYPED, ...SHOPS];
  return known.find(([, words]) => words.test(folded))?.[0] ?? OTHERS;
}
