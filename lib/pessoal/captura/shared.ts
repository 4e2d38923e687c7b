import { cut } from '@/lib/format/cut';
import type { Day } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';

import { categoriesOf, DAS, OTHERS } from '../categories';
import { guessCategory, guessTold } from '../guessCategory';
import type { FinTransaction } from '../records';

import { learnCategories, predictCategory } from './learner';
import { isDeclined, namedIn, parcelsIn, saysIncome } from './notice';
import { aboutOf, linesOf } from './paperWords';
import { parseReceiptText, receiptCategory } from './receipt';
import { isSamePerson, partiesOf } from './voucher';

/** An entry as a shared text or picture suggests it. The person looks at it before anything is saved. */
export interface SharedSuggestion {
  type: 'receita' | 'despesa';
  /** In reais; absent when none was found. */
  amount?: number;
  description: string;
  date: Day;
  category: string;
  /** In how many parts a credit card pays it; absent for what no card pays. */
  parcels?: number;
  /** Nothing was paid: there is nothing to enter. */
  isDeclined?: boolean;
  /** What a bank has written of it, as its statement would. */
  said?: string;
}

interface SharedFrom {
  fromImage?: boolean;
  /** How banks call the person. */
  ownName?: string;
}

/** Reads a payment out of a text that was shared, or was found in a shared picture. */
export function suggestFromShared(
  shared: string,
  today: Day,
  { fromImage = false, ownName = '' }: SharedFrom = {},
): SharedSuggestion {
  const text = shared
    .normalize('NFC')
    .replace(/\u00a0/g, ' ')
    .trim();
  const lines = linesOf(text);
  const receipt = parseReceiptText(text, today);
  const { payer, payee } = partiesOf(lines);
  const isOwn = (name = '') => isSamePerson(name, ownName);
  const isIncome = !isOwn(payer) && (isOwn(payee) || saysIncome(text));
  const party = isIncome ? payer : payee;
  // A picture may show a notice, too.
  const notice = fromImage ? lines.filter((line) => SENTENCE.test(line)).join('\n') : text;
  const who = party ?? namedIn(notice, isIncome);
  const title = payer || payee ? '' : receipt.merchant || lines[0] || '';
  const named = (who ?? title).replace(/\s+/g, ' ').trim();
  const description = cut(named, 60) || (isIncome ? 'Recebimento' : 'Despesa');
  // The words of receipts are those of expenses.
  const guesses = [
    !isIncome && receiptCategory(description),
    guessCategory(description, isIncome),
    !isIncome && receipt.category,
    guessCategory(aboutOf(lines, party), isIncome),
  ];
  const firstAmount = parseMoney(REAIS.exec(text)?.[1] ?? '') || undefined;
  const told = linesOf(notice).find((line) => REAIS.test(line));
  const said = party ? `Pix ${isIncome ? 'recebido' : 'enviado'} ${party}` : told;
  return {
    type: isIncome ? 'receita' : 'despesa',
    amount: fromImage ? receipt.value : (firstAmount ?? receipt.value),
    description,
    date: receipt.date ?? today,
    category: guesses.find((guess) => guess && guess !== OTHERS) || OTHERS,
    parcels: isIncome ? undefined : parcelsIn(notice),
    ...(isDeclined(notice) && { isDeclined: true }),
    said: said && cut(said, 140),
  };
}

/** The same, in the category that the person has given to such entries before. */
export function sortedAsBefore(suggestion: SharedSuggestion, entries: FinTransaction[]): SharedSuggestion {
  const { type, description } = suggestion;
  const guess = predictCategory(learnCategories(entries, type), description, type);
  return guess?.from === 'learned' ? { ...suggestion, category: guess.category } : suggestion;
}

/** Opens the entry form with a suggestion in it. A household has no "Produtos" or "Material". */
export const launchParams = ({ type, description, category, ...found }: SharedSuggestion) => ({
  tipo: type,
  ...(found.amount && { valor: String(found.amount) }),
  desc: description,
  data: found.date,
  cat: categoriesOf(type).includes(category) ? category : guessTold(description, type === 'receita'),
  ...(category === DAS && { escopo: 'negocio' }),
  ...(found.parcels && { cartao: 'sim', parcelas: String(found.parcels) }),
  ...(found.said && { dito: found.said }),
  sugestao: '1',
});

const REAIS = /\bR[$S]\s*(\d+(?:[.,]\d+)*)/i;
const SENTENCE = /^(?:Voc[eê]|Compra|Pix)\s.*R\$.*\s(?:em|n[oa]|para|de|a)\s+\p{Lu}/u;
