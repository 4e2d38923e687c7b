/*
 * Three replies that concern the assistant and the day as a whole: a numbered plan for today, a
 * summary of what can be asked, and an answer to a greeting or thanks. Each intent has a score,
 * which sums separate signals from the question and stays 0 when none fits, and an answer, which
 * builds its text anew from the context. None of them changes any data.
 */
import { brl } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';

import { list } from './language/list';
import { has, hasBusiness, holds, isOpen } from './language/query';
import { awayClients, debts } from './measures';
import type { AssistantIntent } from './records';

export const fazer: AssistantIntent = {
  id: 'fazer',
  title: 'O que fazer hoje?',
  // "Fazer" counts only beside one of the listed words, so alone it scores 0. The phrases of the
  // second line need no such company and give 3, or 7 with both.
  score: (q) =>
    (has(q, 'fazer') && holds(q, 'hoje', 'agora', 'negocio', 'dia', 'o que') ? 4 : 0) +
    (holds(q, 'me de uma dica', 'me da uma dica', 'por onde comeco', 'prioridade') ? 3 : 0),
  answer({ d }) {
    const { today } = d;
    // Overdue bills count as well as those due today, while inactive ones are left out.
    const due = d.bills.filter(({ active, nextDue }) => active && nextDue <= today);
    const business = hasBusiness(d);
    const owed = business ? debts(d).total : 0;
    // With that module closed, or nobody away, `away` is undefined and its step drops out below.
    const [away] = isOpen(d, 'servicos') ? awayClients(d) : [];
    const names = due.map(({ name }) => name);
    // False steps are removed before numbering, so the numbers have no gaps: with no bill due,
    // collecting debts becomes "1)". The last step is always a text, so the list is never empty.
    const steps = [
      due.length > 0 && `pagar ${counted(due.length, 'conta')} (${list(names, 2)})`,
      owed > 0 && `cobrar ${brl(owed)} em aberto`,
      away && `chamar ${firstName(away.client.name)}, que sumiu há ${away.since} dias`,
      business ? 'postar a ideia de Marketing da semana' : 'lançar os gastos do dia',
    ].filter(Boolean);
    const other = business ? '/marketing' : '/pessoal/lancamento/novo';
    // The link follows the first step that has a page here: bills, then debts, then `other`. A
    // client who is away gets a step but never changes the link.
    return {
      q: 'Para hoje',
      a: `Sugestão: ${steps.map((step, place) => `${place + 1}) ${step}`).join('; ')}.`,
      tone: 'info',
      href: due.length > 0 ? '/contas' : owed > 0 ? '/cobrancas' : other,
      cta: 'Começar',
    };
  },
  next: ['Quem vem hoje?', 'Quanto posso gastar por semana?'],
};

export const ajuda: AssistantIntent = {
  id: 'ajuda',
  title: 'O que você sabe responder?',
  score: (q) =>
    (has(q, 'ajuda') ? 4 : 0) +
    (holds(
      q,
      'o que sabe',
      'o que voce sabe',
      'o que faz',
      'o que voce faz',
      'como uso',
      'como te uso',
      'exemplo',
    )
      ? 3
      : 0),
  // The business topics sit between two fixed parts, and the full stop opens the last part so that
  // the sentence closes with or without them.
  answer: ({ d }) => ({
    q: 'O que eu sei fazer',
    a:
      'Pergunte do seu jeito, com erro de digitação mesmo: saldo, quanto gastei (por categoria, semana, mês), ' +
      'contas a vencer ou atrasadas, orçamento, metas e reserva' +
      (hasBusiness(d)
        ? ', faturamento, lucro, quem vem hoje, horário livre, quem deve, clientes sumidos, aniversários, ' +
          'melhores clientes, ticket médio, estoque'
        : '') +
      '. E para lançar, escreva "gastei 30 no mercado" ou "recebi 80 da Dora no Pix"; para lembrar, ' +
      '"me lembra de pagar a luz amanhã às 9". Tudo é calculado no aparelho, até sem internet.',
    tone: 'info',
  }),
  next: ['Qual é o meu saldo?', 'Quanto gastei este mês?', 'Quanto faturei este mês?'],
};

export const oi: AssistantIntent = {
  id: 'oi',
  title: 'Oi',
  // A greeting counts among at most three concepts, so a longer question that merely begins with
  // one gets no points. Thanks must open the text.
  score: ({ c, text }) =>
    (c.includes('oi') && c.length <= 3 ? 4 : 0) + (/^(obrigad[oa]|valeu|brigad[oa])/.test(text) ? 4 : 0),
  answer: ({ text }) => ({
    q: 'Olá!',
    a: /brigad|valeu/.test(text)
      ? 'Por nada! Estou aqui quando precisar.'
      : 'Olá! Pergunte sobre seu dinheiro, contas ou negócio, ou lance um gasto: "gastei 20 no almoço".',
    tone: 'good',
  }),
  next: ['O que fazer hoje?', 'Qual é o meu saldo?'],
};
