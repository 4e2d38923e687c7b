/*
 * Tells how much the owner can still take out of the business in a month. The month's unified
 * figures, the settings and the costs go into monthPay, which returns the profit, what is left to
 * take and what was already taken. Without stored settings the defaults supply the percentage.
 */
import { brl } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { withCosts } from '@/lib/negocio/dinheiro/spentOf';
import { monthPay } from '@/lib/pessoal/mei/monthPay';
import { DEFAULT_SETTINGS } from '@/lib/pessoal/settings';
import { unifiedMonth } from '@/lib/pessoal/unifiedMonth';

import { moneyOf } from '../measures';
import type { AssistantIntent } from '../records';

/**
 * The verbs for taking money count only when a place of business follows: "tirar dinheiro do
 * caixa" matches, "tirar ferias" does not.
 */
const PAY =
  /\bpro ?-?labore\b|\b(tirar|retirar|sacar|pegar)\b.*\b(loja|negocio|empresa|salao|caixa)\b|\bme pagar\b.*\bsalario\b/;

/** What the business may pay its owner: the money of the household doesn't tell. */
export const prolabore: AssistantIntent = {
  id: 'prolabore',
  title: 'Quanto posso tirar do negócio?',
  area: 'negocio',
  score: ({ s }) => (PAY.test(s) ? 8 : 0),
  answer({ d, p }) {
    const records = moneyOf(d);
    // Pay is worked out for one month. A longer period is answered for the month it starts in.
    const month = monthOf(p.from);
    const settings = d.settings ?? DEFAULT_SETTINGS;
    const { profit, left, taken } = monthPay(month, unifiedMonth(records, month), settings, withCosts(d));
    const already = taken > 0 ? ` Você já retirou ${brl(taken)}.` : '';
    return {
      q: 'Quanto posso tirar do negócio',
      a:
        profit > 0
          ? `${left > 0 ? `Até ${brl(left)}` : 'Nada mais'}: são ${settings.prolaborePct}% do lucro do mês, que é de ${brl(profit)}.${already}`
          : `Nada por enquanto: o negócio ainda não deu lucro no mês.${already}`,
      tone: left > 0 ? 'good' : 'warn',
      href: '/pessoal/mei',
      cta: 'Ver pró-labore',
    };
  },
  next: ['Qual o lucro do negócio?', 'Quanto posso gastar?'],
};
