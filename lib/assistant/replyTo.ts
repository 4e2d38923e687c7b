import { brl } from '@/lib/format/money';
import type { LifeAnswer } from '@/lib/life/records';
import type { PaidDebt } from '@/lib/negocio/receber/waysToPay';
import type { FinBill } from '@/lib/pessoal/records';

import { askV2 } from './askV2';
import { billPaidBy } from './launch/billPaidBy';
import { debtsPaidBy, isForQuote } from './launch/debtsPaidBy';
import { moneySaid } from './launch/moneySaid';
import type { AssistantAnswer, AssistantContext, LaunchCommand } from './records';
import { closest } from './suggestions';

/** What the screen answers. */
export interface Reply {
  /** An entry to be confirmed, and the client's debts, maybe less than it, or the bill that it pays. */
  launch?: LaunchCommand;
  pays?: PaidDebt[];
  /** The debts of a client whose name is only near: the entry comes first. */
  mayPay?: PaidDebt[];
  bill?: FinBill;
  /** It is paid ahead for a quote that has no visit yet. */
  isForQuote?: boolean;
  /** Null when nothing fits; absent when nothing was asked. */
  answer?: AssistantAnswer | LifeAnswer | null;
  /** What to ask next. */
  next: string[];
}

export const SILENCE: Reply = { next: [] };

/** What isn't understood gets the questions that are nearest to it. */
export function replyTo(text: string, context: AssistantContext): Reply {
  if (!text.trim()) return SILENCE;
  const answer = askV2(text, context);
  const launch = answer?.launch;
  if (launch) {
    return {
      launch,
      pays: debtsPaidBy(launch, context),
      mayPay: debtsPaidBy({ ...launch, clientId: launch.nearlyId }, context),
      bill: billPaidBy(launch, context),
      isForQuote: isForQuote(launch, context),
      next: [],
    };
  }
  return { answer, next: answer ? answer.next : closest(text, context) };
}

/** A reply for someone who listens. */
export function replyAloud({ launch, answer }: Reply): string {
  if (launch) return `Entendi: ${moneySaid(launch, brl)} Confirme para lançar.`;
  return answer?.a ?? 'Não entendi. Tente uma das sugestões.';
}
