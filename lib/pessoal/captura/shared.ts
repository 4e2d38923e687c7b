import { cut } from '@/lib/format/cut';
import type { Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';

import { OTHERS } from '../categories';
import { guessCategory } from '../guessCategory';
import type { FinTransaction } from '../records';

import { learnCategories, predictCategory } from './learner';
import { parseReceiptText } from './receipt';

/** An entry as a shared text or picture suggests it. The person looks at it before anything is saved. */
export interface SharedSuggestion {
  type: 'receita' | 'despesa';
  /** In reais; absent when none was found. */
  amount?: number;
  description: string;
  date: Day;
  category: string;
}

/** Reads a payment out of a text that was shared, or was found in a shared picture. */
export function suggestFromShared(shared: string, today: Day, { fromImage = false } = {}): SharedSuggestion {
  const text = shared.replace(/\u00a0/g, ' ').trim();
  const receipt = parseReceiptText(text, today);
  const isIncome = INCOME.test(text);
  const firstAmount = parseMoney(REAIS.exec(text)?.[1] ?? '') || undefined;
  const firstLine = text.split(/[\r\n]/)[0];
  const place = fromImage ? undefined : PLACE.exec(text)?.[1];
  const named = (place || receipt.merchant || firstLine || '').replace(/\s+/g, ' ').trim();
  const description = cut(named, 60) || (isIncome ? 'Recebimento' : 'Despesa');
  // The words of receipts are those of expenses.
  const guesses = [
    !isIncome && receipt.category,
    guessCategory(description, isIncome),
    guessCategory(text, isIncome),
  ];
  return {
    type: isIncome ? 'receita' : 'despesa',
    amount: fromImage ? (receipt.value ?? firstAmount) : (firstAmount ?? receipt.value),
    description,
    date: receipt.date ?? today,
    category: guesses.find((guess) => guess && guess !== OTHERS) || OTHERS,
  };
}

/** The same, in the category that the person has given to such entries before. */
export function sortedAsBefore(suggestion: SharedSuggestion, entries: FinTransaction[]): SharedSuggestion {
  const { type, description } = suggestion;
  const guess = predictCategory(learnCategories(entries, type), description, type);
  return guess?.from === 'learned' ? { ...suggestion, category: guess.category } : suggestion;
}

/** Opens the entry form with a suggestion in it. */
export const launchParams = ({ type, amount, description, date, category }: SharedSuggestion) => ({
  tipo: type,
  ...(amount && { valor: String(amount) }),
  desc: description,
  data: date,
  cat: category,
  sugestao: '1',
});

const INCOME =
  /voc[eê]\s+recebeu|pix\s+recebido|recebeu\s+um\s+pix|transfer[eê]ncia\s+recebida|dep[oó]sito\s+recebido|cr[eé]dito\s+em\s+conta/i;
const REAIS = /R\$\s*(\d+(?:[.,]\d+)*)/i;

/** Names begin with a capital letter or a digit, and end before a date, a time or a full stop. */
const PLACE =
  /\b(?:em|no|na|para|de)\s+([A-ZÀ-Ú\d][\wÀ-ú&*.' -]{2,40}?)\s*(?:[,.;\r\n]|em\s*\d|no dia|às|as\s*\d|$)/;
