/*
 * Matches a question to one of the user's bills and words the answer about the DAS. The match goes
 * from the bill's own name, to another word its name is known by, to the tax itself, and ends in
 * null. The reply takes settings, costs and bills from the context, has dasStatus work out amount
 * and due date, and lets the days left decide both wording and tone.
 */
import { norm } from '@/lib/fala/words/norm';
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { withCosts } from '@/lib/negocio/dinheiro/spentOf';
import { namesMeiTax } from '@/lib/pessoal/hints';
import { dasStatus } from '@/lib/pessoal/mei/das';
import { isDasBill } from '@/lib/pessoal/mei/tax';
import type { FinBill } from '@/lib/pessoal/records';
import { DEFAULT_SETTINGS } from '@/lib/pessoal/settings';
import { alsoCalled } from '@/lib/pessoal/suppliers';

import { findNamed } from '../language/findNamed';
import type { AssistantContext, AssistantReply } from '../records';

import { dueText, dueTone } from './dueText';

/** The bill that a text speaks of. No name tells "das", which is also an everyday word. */
export const billNamed = (bills: readonly FinBill[], text: string): FinBill | null =>
  findNamed(bills, text) ??
  bills.find(({ name }) => alsoCalled(norm(name)).some((word) => word.test(norm(text)))) ??
  (namesMeiTax(norm(text)) ? (bills.find(isDasBill) ?? null) : null);

/** The monthly tax of a MEI, for someone who has no bill for it. */
export function dasReply(d: AssistantContext): AssistantReply {
  const q = 'DAS do MEI';
  const link = { href: '/pessoal/mei', cta: 'Ver MEI' } as const;
  const { bills, today, settings = null } = d;
  const mei = settings ?? DEFAULT_SETTINGS;
  if (!mei.meiEnabled) {
    // Only an explicit false is taken as a no. A value that was never set also stops here, but
    // gets the text that asks to check the data.
    const a =
      mei.meiEnabled === false
        ? 'Não acompanho o DAS: está marcado que você não é MEI.'
        : 'Ainda não acompanho o DAS: confira os dados do MEI, se você for um.';
    return { q, a, tone: 'info', ...link };
  }
  const { due, daysLeft, value } = dasStatus(mei, withCosts(d), bills, today);
  const a = `${q}: ${brl(value)}, ${dueText(daysLeft, fmtShort(due), 'atrasado')}.`;
  return { q, a, tone: dueTone(daysLeft), ...link };
}
