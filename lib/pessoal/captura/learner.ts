import { roundCents } from '@/lib/format/money';
import { fold } from '@/lib/format/search';

import { OTHERS } from '../categories';
import { guessTold } from '../guessCategory';
import type { FinTransaction } from '../records';

type EntryType = FinTransaction['type'];
type Counts = Map<string, number>;

/** How the person has sorted entries so far: in how many there was a category, and a word with a category. */
export interface CategoryModel {
  /** Entries that it learned from. */
  n: number;
  cats: Counts;
  words: Map<string, Counts>;
}

export interface CategoryGuess {
  category: string;
  /** 0 to 1. */
  confidence: number;
  /** "rule" goes by words that mean the same to everyone. */
  from: 'learned' | 'rule';
}

const FEWEST_ENTRIES = 3;
const SURE_ENOUGH = 0.55;

export function learnCategories(
  entries: Pick<FinTransaction, 'type' | 'category' | 'description'>[],
  type: EntryType,
): CategoryModel {
  const model: CategoryModel = { n: 0, cats: new Map(), words: new Map() };
  for (const { type: other, category, description } of entries) {
    if (other !== type || !category || category === OTHERS) continue;
    const words = new Set(tokens(description));
    if (words.size === 0) continue;
    model.n += 1;
    count(model.cats, category);
    for (const word of words) {
      const counts = model.words.get(word) ?? new Map<string, number>();
      model.words.set(word, counts);
      count(counts, category);
    }
  }
  return model;
}

/** The category that fits a description: as the person has sorted its words before, else by common words. */
export function predictCategory(
  model: CategoryModel,
  description: string,
  type: EntryType,
): CategoryGuess | null {
  const learned = predictLearned(model, tokens(description));
  if (learned) return learned;
  const category = guessTold(description, type === 'receita');
  return category === OTHERS ? null : { category, confidence: 0.5, from: 'rule' };
}

/** The same for whoever asks at each letter typed: it learns once, when it is first asked. */
export function categoryGuesser(
  entries: FinTransaction[],
  type: EntryType,
): (description: string) => CategoryGuess | null {
  let model: CategoryModel | undefined;
  return (description) => predictCategory((model ??= learnCategories(entries, type)), description, type);
}

/** Naive Bayes: each word speaks for the categories that it stood with, whatever its neighbours are. */
function predictLearned({ n, cats, words }: CategoryModel, said: string[]): CategoryGuess | null {
  const known = said.flatMap((word) => words.get(word) ?? []);
  if (n < FEWEST_ENTRIES || known.length === 0) return null;
  const unseen = 0.5 * Math.max(2, words.size);
  const scores = [...cats].map(([category, size]) => {
    const chances = known.map((counts) => Math.log(((counts.get(category) ?? 0) + 0.5) / (size + unseen)));
    return { category, score: chances.reduce((total, chance) => total + chance, Math.log(size / n)) };
  });
  const best = scores.reduce((first, other) => (other.score > first.score ? other : first));
  const confidence = 1 / scores.reduce((total, { score }) => total + Math.exp(score - best.score), 0);
  if (confidence < SURE_ENOUGH || !known.some((counts) => counts.has(best.category))) return null;
  return { category: best.category, confidence: roundCents(confidence), from: 'learned' };
}

/** The words of a description that tell one from another. */
export const tokens = (text: string): string[] =>
  fold(text)
    .split(/[^a-z]+/)
    .filter((word) => word.length >= 3 && !COMMON.has(word));

const COMMON = new Set('das dos para pra com uma pix compra pagamento pag deb cred ltda eireli'.split(' '));

const count = (counts: Counts, name: string): void => void counts.set(name, (counts.get(name) ?? 0) + 1);
