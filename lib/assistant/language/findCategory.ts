/*
 * Finds the category in a question by three tries, from the names in use to looser ones: the
 * defaults and those of the user's own entries and budgets, then the hints, then the remaining
 * expense categories.
 */
import { kept } from '@/lib/data/kept';
import { norm } from '@/lib/fala/words/norm';
import { CAT_DESPESA, OTHERS } from '@/lib/pessoal/categories';
import { hintedCategory } from '@/lib/pessoal/hints';

import type { AssistantContext } from '../records';

import { findNamed } from './findNamed';

type Lists = Pick<AssistantContext, 'txs' | 'budgets'>;

/** The category that a question speaks of. */
export function findCategory(text: string, { txs, budgets }: Lists): string | null {
  const named = findNamed(categories(txs, budgets), text);
  // A match on `OTHERS` says nothing definite, so it counts as no match and the hints are asked.
  // When all tries fail, the result is null.
  return named && named !== OTHERS ? named : (hintedCategory(norm(text)) ?? findNamed(ALSO_KNOWN, text));
}

const DEFAULT_CATEGORIES = [
  'Moradia',
  'Mercado',
  'Alimentação',
  'Transporte',
  'Combustível',
  'Saúde',
  'Educação',
  'Lazer',
  'Contas da casa',
  'Assinaturas',
  'Roupas',
  'Impostos',
  'DAS MEI',
  'Fornecedores',
  'Tarifas bancárias',
  OTHERS,
];

/** Not "Cartão de crédito": that asks how something was paid. */
const ALSO_KNOWN = CAT_DESPESA.filter((name) => name !== 'Cartão de crédito' && name !== OTHERS);

/**
 * The defaults come first, which matters because `findNamed` settles ties by place. The set drops
 * repeats, and an empty category becomes an empty list that `flatMap` removes.
 */
const categories = kept((txs: Lists['txs'], budgets: Lists['budgets']): string[] => [
  ...new Set([...DEFAULT_CATEGORIES, ...[...txs, ...budgets].flatMap(({ category }) => category || [])]),
]);
