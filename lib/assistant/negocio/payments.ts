import { othersDid } from '@/lib/fala/verbs';
import { anyOf } from '@/lib/format/anyOf';
import { brl, sum } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';
import { debtorsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { expectedIn } from '@/lib/negocio/dinheiro/expectedIn';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { amounts, type MoneyRow } from '@/lib/negocio/dinheiro/records';

import { list } from '../language/list';
import { has } from '../language/query';
import { debts, wholePeriod, moneyOf, paidLater, receivedIn } from '../measures';
import type { AssistantContext, AssistantIntent, AssistantReply } from '../records';

const toCharges = { href: '/cobrancas', cta: 'Cobrar' } as const;

const named = ({ name, total }: { name: string; total: number }): string =>
  `${firstName(name) || 'Sem nome'} ${brl(total)}`;

const PAID = othersDid('settle');
const HAS_NOT_PAID = anyOf([
  new RegExp(String.raw`\bnao (me )?(${PAID})\b`),
  /\b(a|pra|para) receber\b|\bme pagar\b|\b(quem|clientes|pacientes|alunos)\b.*\b(atrasad[oa]s?|atraso)\b/,
]);

export const devendo: AssistantIntent = {
  id: 'devendo',
  title: 'Quem está me devendo?',
  area: 'negocio',
  score(q) {
    const fits = (has(q, 'deve') ? 4 : 0) + (HAS_NOT_PAID.test(q.s) ? 4 : 0);
    if (q.who.length === 0) return fits;
    // Brother and sister owe together. What one client owes is told with the rest about them.
    const areSeveral = new Set(q.who.map(({ name }) => firstName(name))).size > 1;
    return areSeveral && fits > 0 ? 6 : Math.min(fits, 3);
  },
  answer({ d, s, who }) {
    if (/mensalidade|clube/.test(s)) return monthsDue(d);
    const isCredit = /\bfiado\b/.test(s);
    const isAsked = (row: MoneyRow) =>
      (!isCredit || (row.kind === 'sale' && row.record.method === 'fiado')) &&
      (who.length === 0 || who.some(({ id }) => id === row.clientId));
    const owed = amounts(debts(d).rows.filter(isAsked));
    const debtors = debtorsOf(owed, d.clients);
    const items = debtors.map(named);
    const what = isCredit ? ' de fiado' : '';
    const nobody =
      who.length > 0
        ? `${list(
            who.map(({ name }) => firstName(name)),
            3,
          )} não deve nada.`
        : '';
    const charge = d.areas.includes('servicos')
      ? ' Toque em Cobrar: a mensagem com o Pix abre pronta no WhatsApp para você enviar.'
      : '';
    return {
      q: isCredit ? 'Fiado' : 'A receber',
      a: debtors.length
        ? `${counted(debtors.length, 'cliente deve', 'clientes devem')} ${brl(owed.total)}${what}: ` +
          `${list(items, 4)}.${charge}`
        : nobody || (isCredit ? 'Nenhum fiado em aberto.' : 'Ninguém está devendo. Tudo recebido!'),
      tone: debtors.length ? 'warn' : 'good',
      ...toCharges,
    };
  },
  next: ['Quanto faturei este mês?', 'Quanto entrou no Pix este mês?'],
};

/** Who pays by the month is asked by the month. */
function monthsDue(d: AssistantContext): AssistantReply {
  const due = amounts(debts(d).rows.filter(({ kind }) => kind === 'club'));
  const members = debtorsOf(due, d.clients);
  const q = 'Mensalidades';
  if (members.length === 0) {
    const a = d.club?.length ? 'Nenhuma mensalidade em aberto.' : 'Ninguém está no clube de assinatura.';
    return { q, a, tone: d.club?.length ? 'good' : 'info', href: '/clube', cta: 'Ver clube' };
  }
  const count = counted(members.length, 'cliente não pagou', 'clientes não pagaram');
  const a = `${count} a mensalidade (${brl(due.total)}): ${list(members.map(named), 4)}.`;
  return { q, a, tone: 'warn', ...toCharges };
}

const WHO_PAID = new RegExp(
  String.raw`\b(quem|quant[oa]s? (os |meus )?(clientes|pacientes|alunos)) (foi )?(que )?(ja )?(me )?(${PAID})\b`,
);

export const quemPagou: AssistantIntent = {
  id: 'quem_pagou',
  title: 'Quem me pagou hoje?',
  area: 'negocio',
  score: ({ s }) => (WHO_PAID.test(s) ? 5 : 0),
  answer({ d, p }) {
    const { services, ahead, store } = incomeOf(moneyOf(d), p);
    const paid = amounts(
      [services, ahead, store, paidLater(d, p)].flatMap(({ rows }) =>
        rows.filter(({ clientId }) => clientId),
      ),
    );
    const payers = debtorsOf(paid, d.clients);
    return {
      q: `Quem pagou ${p.label}`,
      a: payers.length
        ? `${counted(payers.length, 'cliente pagou', 'clientes pagaram')} ${brl(paid.total)} ${p.label}: ` +
          `${list(payers.map(named), 5)}.`
        : `Nenhum cliente pagou ${p.label}.`,
      tone: payers.length ? 'good' : 'info',
      href: '/financeiro',
      cta: 'Ver financeiro',
    };
  },
  next: ['Quem está me devendo?', 'Quanto faturei este mês?'],
};

export const previsto: AssistantIntent = {
  id: 'previsto',
  title: 'Quanto vou ganhar esta semana?',
  area: 'servicos',
  score: (q) =>
    q.who.length === 0 &&
    (/\bvou (ganhar|receber|tirar)\b|\bvai (entrar|cair)\b/.test(q.text) ||
      (has(q, 'recebi') > 0 && q.p.from > q.d.today))
      ? 6
      : 0,
  answer({ d, p }) {
    const days = { from: p.from > d.today ? p.from : d.today, to: wholePeriod(p, d.today).to };
    const { rows, total } = expectedIn(moneyOf(d), days);
    // Deposits of visits to come are in; what is paid ahead in full counts among these.
    const { total: received, ahead } = receivedIn(d, { from: p.from, to: days.to });
    const before = sum([received, -ahead]);
    const booked = rows.length
      ? `${counted(rows.length, 'atendimento marcado deve', 'atendimentos marcados devem')} trazer ${brl(total)}`
      : 'Nada marcado ainda';
    return {
      q: `Previsto ${p.label}`,
      a: `${booked} ${p.label}${before ? `; já entraram ${brl(before)}, total ${brl(sum([before, total]))}` : ''}.`,
      tone: rows.length ? 'good' : 'info',
      href: '/agenda',
      cta: 'Abrir agenda',
    };
  },
  next: ['Quem está me devendo?', 'Vou bater a meta do mês?'],
};
