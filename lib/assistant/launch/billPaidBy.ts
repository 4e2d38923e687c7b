import { dayIn } from '@/lib/fala/day';
import { bareText, without, wordsOf } from '@/lib/fala/sentence';
import { norm } from '@/lib/fala/words/norm';
import { billsDue } from '@/lib/pessoal/bills';
import { OTHERS } from '@/lib/pessoal/categories';
import type { FinBill } from '@/lib/pessoal/records';

import { billNamed } from '../casa/das';
import type { AssistantContext, LaunchCommand } from '../records';

import { asks, denies } from './verbs';

/** Whoever pays earlier than this speaks of the month before. */
const AHEAD = 15;

/**
 * "Paguei 180 da luz" pays the bill that waits, whatever it came to this time. One that is shared is paid on its own
 * screen, which also notes what the others owe.
 */
export function billPaidBy(
  { type, text }: Pick<LaunchCommand, 'type' | 'text'>,
  { bills, today }: Pick<AssistantContext, 'bills' | 'today'>,
): FinBill | undefined {
  if (type !== 'despesa' || !/\bpag(uei|amos|o|ar)\b/.test(norm(text))) return undefined;
  const due = billsDue(bills, today, AHEAD).filter(({ split }) => !split?.length);
  return billNamed(due, text) ?? undefined;
}

/** "Paguei a conta de luz" pays what it asks for. */
export function wholeBill(text: string, context: AssistantContext): LaunchCommand | null {
  const words = wordsOf(text);
  const said = bareText(words);
  const day = dayIn(words, { today: context.today, ahead: false, roughly: true });
  const hasAmount = /\d/.test(bareText(without(words, day?.used)));
  if (!PAID.test(said) || hasAmount || text.includes('?') || asks(said) || denies(said)) return null;
  const bill = billPaidBy({ type: 'despesa', text }, context);
  if (!bill) return null;
  const { amount, name: description, category, scope } = bill;
  const date = day && day.value < context.today ? day.value : undefined;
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

/** Not "vou pagar". */
const PAID = /\bpag(uei|amos)\b/;
