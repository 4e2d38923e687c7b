import { bareText, without, wordsOf } from '@/lib/fala/sentence';
import { iDid, plainly } from '@/lib/fala/verbs';
import { MONTH_WORDS } from '@/lib/fala/words/lists';
import { norm } from '@/lib/fala/words/norm';
import { addDays } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { billsDue } from '@/lib/pessoal/bills';
import { OTHERS } from '@/lib/pessoal/categories';
import type { FinBill } from '@/lib/pessoal/records';
import { isBusiness } from '@/lib/pessoal/whose';

import { billNamed } from '../casa/das';
import type { AssistantContext, LaunchCommand } from '../records';

import { dueIn, movedOn } from './onCredit';
import { asks, denies, isExpense } from './phrases';

/** Whoever pays earlier than this speaks of the month before. */
const AHEAD = 15;

/** "Paguei 180 da luz" pays the bill that waits, whatever it came to this time. */
export function billPaidBy(
  { type, date, text, part = text }: Paid,
  { bills, today }: Bills,
): FinBill | undefined {
  const said = norm(part);
  if (type !== 'despesa' || (isExpense(said) && !PAYS.test(said))) return undefined;
  // "Mês passado paguei 300 de luz" was for another one than that of this month.
  const isAnother = ({ nextDue }: FinBill) =>
    !!date &&
    monthOf(date) < monthOf(nextDue) &&
    (said.includes('mes passado') || addDays(date, AHEAD) < nextDue);
  // "Aluguel da oficina" is not the rent of the home, nor is "aluguel da kitnet".
  const rented = RENTED.exec(said)?.[1] ?? '';
  const isOurs = ({ scope, name }: FinBill) =>
    isBusiness(said) ? scope === 'negocio' || isBusiness(norm(name)) : norm(name).includes(rented);
  const due = billsDue(bills, today, AHEAD).filter((bill) => isOurs(bill) && !isAnother(bill));
  return billNamed(due, part) ?? undefined;
}

const RENTED = new RegExp(
  String.raw`\baluguel d[aeo] (?!(?:casa|ap|ape|apto|apartamento|mes|dia|${MONTH_WORDS.join('|')})\b)([a-z]+)`,
);

type Paid = Pick<LaunchCommand, 'type' | 'date' | 'text' | 'part'>;
type Bills = Pick<AssistantContext, 'bills' | 'today'>;

/** "Paguei a conta de luz" pays what it asks for. */
export function wholeBill(text: string, context: AssistantContext): LaunchCommand | null {
  const typed = wordsOf(plainly(text));
  const words = without(typed, dueIn(typed, context.today));
  const said = bareText(words);
  const moved = movedOn(words, context.today);
  const hasAmount = /\d/.test(bareText(without(words, moved?.used)));
  if (!moved || !PAID.test(said) || hasAmount || text.includes('?') || asks(said) || denies(said))
    return null;
  const { date } = moved;
  const bill = billPaidBy({ type: 'despesa', date, text }, context);
  if (!bill) return null;
  const { amount, name: description, category, scope } = bill;
  return {
    kind: 'lancar',
    type: 'despesa',
    amount,
    description,
    category: category ?? OTHERS,
    scope,
    date,
    text,
  };
}

const PAYS = new RegExp(String.raw`\b(?:${iDid('settle')}|pago|pagar)\b`);
/** Not "vou pagar". */
const PAID = new RegExp(String.raw`\b(?:${iDid('settle')})\b`);
