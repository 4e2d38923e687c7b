import { fold } from '@/lib/format/search';

import { DAS, OTHERS, type CAT_DESPESA, type CAT_RECEITA } from './categories';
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

/** The category that a description points to: the first whose words are in it. */
export function guessCategory(text: string, isIncome: boolean): string {
  const folded = fold(text);
  if (!isIncome && isMeiTax(text)) return DAS;
  const known = isIncome ? INCOMES : [...TYPED, ...SHOPS];
  return known.find(([, words]) => words.test(folded))?.[0] ?? OTHERS;
}
