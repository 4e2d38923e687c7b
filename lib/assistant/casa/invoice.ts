/*
 * Answers two kinds of questions about card invoices: how to pay one, and how much is owed. The
 * same paysInvoice test ranks the question in score and picks the branch in answer, so the two
 * must stay in step.
 */
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { addMonths } from '@/lib/format/months';
import { invoicesToPay } from '@/lib/pessoal/invoicesToPay';
import type { FinCard } from '@/lib/pessoal/records';

import { findNamed } from '../language/findNamed';
import { list } from '../language/list';
import { paysInvoice } from '../launch/parseLaunch';
import type { AssistantIntent } from '../records';

const CARDS = { href: '/cartoes', cta: 'Ver cartões' } as const;

/** "Quanto devo no cartão?", or by the name of one. */
const owes = (text: string, cards: readonly FinCard[] = []): boolean =>
  /\bquanto\b.*\bdev(o|endo)\b/.test(text) && (/\bcartao\b/.test(text) || !!findNamed(cards, text));

export const invoice: AssistantIntent = {
  id: 'fatura',
  title: 'Como pago a fatura do cartão?',
  area: 'casa',
  // Paying scores 8, just above the 7 for an amount. Asking for the value of a "fatura" needs at
  // least one card, while "quanto devo no cartão" counts even without cards.
  score: ({ text, d }) =>
    paysInvoice(text)
      ? 8
      : (d.cards?.length && /\b(quanto|valor|proxima)\b.*\bfatura\b/.test(text)) || owes(text, d.cards)
        ? 7
        : 0,
  answer({ text, d }) {
    const q = 'Fatura do cartão';
    if (!paysInvoice(text)) {
      // Looks two months ahead of today, so invoices that are not due yet are told too.
      const next = invoicesToPay(d, addMonths(d.today, 2));
      const each = next.map(({ name, amount, nextDue }) => `${name} ${brl(amount)} (${fmtShort(nextDue)})`);
      const a = each.length > 0 ? `${list(each, 4)}.` : 'Nenhuma fatura em aberto.';
      return { q, a, tone: 'info', ...CARDS };
    }
    const a = 'Marque o pagamento em Cartões: as compras já contam como gasto, e a fatura não conta de novo.';
    return { q, a, tone: 'info', ...CARDS };
  },
  next: ['Quais contas vencem esta semana?', 'Quanto gastei este mês?'],
};
