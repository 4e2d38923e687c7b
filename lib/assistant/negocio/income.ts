import { brl, roundCents, sum } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { wholePct, counted } from '@/lib/format/words';
import { costOf } from '@/lib/loja/cart';
import { METHOD_LABEL, type Sale } from '@/lib/loja/records';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { monthForecast, type MonthForecast } from '@/lib/negocio/monthForecast';
import { daysBetween } from '@/lib/pessoal/days';
import { amountOf, isNota } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';
import { scopeIn } from '@/lib/pessoal/whose';

import { list } from '../language/list';
import { has, holds } from '../language/query';
import {
  bizIn,
  expenseSum,
  liveSales,
  moneyOf,
  monthEnd,
  monthToDate,
  receivedIn,
  wholePeriod,
  within,
} from '../measures';
import type { AssistantContext, AssistantIntent, AssistantQuery } from '../records';

import { totals } from './totals';

const toFinance = { href: '/financeiro', cta: 'Ver financeiro' } as const;

/** "Quanto entrou no Pix?" */
const asksForMethod = (q: AssistantQuery): boolean =>
  has(q, 'pix', 'cartao') > 0 || (has(q, 'faturei', 'recebi') > 0 && /\b(no|em) dinheiro\b/.test(q.s));

export const faturamento: AssistantIntent = {
  id: 'faturamento',
  title: 'Quanto faturei este mês?',
  area: 'negocio',
  score: (q) =>
    (has(q, 'faturei') ? 3 : 0) +
    // "Quanto vendi no mês passado?" compares nothing.
    (has(q, 'faturei', 'quanto') === 2 ? 1 : 0) +
    (has(q, 'recebi', 'cliente') === 2 ? 2 : 0) +
    (/\bquanto (eu )?(ja )?(fiz|fizemos)\b|\b(fiz|fizemos) quanto\b/.test(q.s) ? 4 : 0) +
    ((has(q, 'recebi') || /\b(fez|fiz|rendeu)\b/.test(q.s)) &&
    holds(q, 'negocio', 'loja', 'salao', 'empresa', 'servico')
      ? 4
      : 0) -
    ((has(q, 'produto', 'servico') || holds(q, 'o que')) && has(q, 'mais', 'melhor') ? 3 : 0) -
    (has(q, 'lucro') ? 2 : 0) -
    (holds(q, 'dia da semana', 'mais vend') ? 5 : 0) -
    (asksForMethod(q) ? 1 : 0),
  answer({ d, p }) {
    const { appts, apptTotal, sales, salesTotal, total } = bizIn(d, p);
    const parts = [
      appts > 0 && `${counted(appts, 'atendimento')} (${brl(apptTotal)})`,
      sales > 0 && `${counted(sales, 'venda')} (${brl(salesTotal)})`,
    ].filter(Boolean);
    const income = total
      ? `Você faturou ${brl(total)} ${p.label}: ${parts.join(' e ')}.`
      : `Nenhum atendimento realizado ou venda ${p.label}.`;
    const { other } = receivedIn(d, p);
    const besides = other ? ` Outras receitas do negócio: ${brl(other)}.` : '';
    const goal = d.monthlyGoal ?? 0;
    const missing = goal > 0 ? roundCents(goal - outlook(d).received) : 0;
    const state = missing <= 0 ? 'batida!' : `faltam ${brl(missing)}.`;
    return {
      ...toFinance,
      q: `Faturamento ${p.label}`,
      a: income + besides + (p.key === 'mes' && goal > 0 ? ` A meta do mês é ${brl(goal)}: ${state}` : ''),
      tone: total ? 'good' : 'info',
    };
  },
  next: ['Qual é o meu ticket médio?', 'Quem são meus melhores clientes?', 'Quem está me devendo?'],
};

export const lucro: AssistantIntent = {
  id: 'lucro',
  title: 'Qual foi o lucro das vendas?',
  area: 'negocio',
  // "Sobrou dinheiro no negócio?"
  score: (q) => (has(q, 'lucro') ? 4 : 0) + (has(q, 'sobra') && scopeIn(q.text) === 'negocio' ? 6 : 0),
  answer({ d, p }) {
    const days = wholePeriod(p, d.today);
    const { total } = receivedIn(d, days);
    const sold = liveSales(d).filter((sale) => sale.paid && within(days)(sale));
    const goods = costOf(sold.flatMap(({ items }) => items));
    const spent = expenseSum(d, days, undefined, 'negocio');
    const profit = sum([total, -goods, -spent]);
    const a = [
      `Entrou ${brl(total)}`,
      goods !== 0 && `, custo das mercadorias ${brl(goods)}`,
      spent !== 0 && `, despesas do negócio ${brl(spent)}`,
      `: lucro estimado de ${brl(profit)}`,
      total !== 0 && ` (${wholePct(profit / total)}%)`,
      '.',
      sold.length > 0 && goods === 0 && ' Cadastre o custo dos produtos para um lucro mais certo.',
    ];
    return {
      ...toFinance,
      q: `Lucro ${p.label}`,
      a: a.filter(Boolean).join(''),
      tone: profit >= 0 ? 'good' : 'bad',
    };
  },
  next: ['Quanto faturei este mês?', 'Qual produto mais vende?'],
};

export const ticket: AssistantIntent = {
  id: 'ticket',
  title: 'Qual é o meu ticket médio?',
  area: 'negocio',
  score: (q) =>
    (has(q, 'ticket') ? 5 : 0) + (has(q, 'media') && has(q, 'cliente', 'faturei', 'agenda') ? 3 : 0),
  answer({ d, p }) {
    const { appts, sales, total } = bizIn(d, p);
    const count = appts + sales;
    const unit = [appts > 0 && 'atendimento', sales > 0 && 'venda'].filter(Boolean).join(' ou ');
    return {
      ...toFinance,
      q: `Ticket médio ${p.label}`,
      a: count
        ? `${brl(total / count)} por ${unit} (${brl(total)} em ${count}). ` +
          'Para subir, ofereça um adicional ou um pacote.'
        : `Sem atendimentos ou vendas ${p.label}.`,
      tone: 'info',
    };
  },
  next: ['Qual serviço eu mais faço?', 'Quanto faturei este mês?'],
};

export const metodo: AssistantIntent = {
  id: 'metodo',
  title: 'Quanto entrou no Pix este mês?',
  area: 'negocio',
  // "Quanto devo no cartão?" asks for no sales.
  score: (q) => (asksForMethod(q) && has(q, 'recebi', 'faturei', 'quanto') && !holds(q, 'devo') ? 4 : 0),
  answer(query) {
    const { d, p } = query;
    const paid = incomeOf(moneyOf(d), p).store.rows.flatMap((row) => (row.kind === 'sale' ? row : []));
    const sold = totals(paid, ({ record, amount }) => [record.method, amount]);
    const methods = [...sold]
      .sort(([, a], [, b]) => b.total - a.total)
      .map(([method, { total }]) => `${METHOD_LABEL[method] ?? method} ${brl(total)}`);
    const answer = { ...toFinance, q: `Por forma de pagamento ${p.label}`, tone: 'info' } as const;
    if (!has(query, 'pix')) {
      const a = methods.length ? `Vendas ${p.label}: ${list(methods, 5)}.` : `Nenhuma venda ${p.label}.`;
      return { ...answer, a };
    }
    const sales = sold.get('pix')?.total ?? 0;
    const isOfSale = linesOf(liveSales(d).filter(({ method }) => method === 'pix'));
    const entered = d.txs.filter(
      (entry) =>
        entry.type === 'receita' &&
        cameByPix(entry) &&
        within(p)(entry) &&
        !isNota(entry) &&
        !isOfSale(entry),
    );
    const entries = sum(entered.map(amountOf));
    const parts = entries ? ` (${brl(sales)} em vendas e ${brl(entries)} lançados como Pix recebido)` : '';
    const all = methods.length > 1 ? ` Todas as formas: ${list(methods, 5)}.` : '';
    return { ...answer, a: `No Pix entraram ${brl(sum([sales, entries]))} ${p.label}${parts}.${all}` };
  },
  next: ['Quanto faturei este mês?', 'Quem está me devendo?'],
};

/** The line with which a client paid is "Serviços" once it is known: that it was a Pix, only the bank says. */
const cameByPix = ({ category, scope, importId, description }: FinTransaction): boolean =>
  category === 'Pix recebido' || (scope === 'negocio' && !!importId && /\bpix\b/i.test(description));

/** Tells the bank lines of some sales, which count with them. */
function linesOf(sold: readonly Sale[]): (entry: FinTransaction) => boolean {
  const lines = new Set(
    sold.flatMap(({ id, parts }) => [`sale:${id}`, ...(parts ?? []).map((part) => part.id)]),
  );
  return ({ id, matchRef }) => lines.has(id) || lines.has(matchRef ?? '');
}

export const metaNegocio: AssistantIntent = {
  id: 'meta_negocio',
  title: 'Vou bater a meta do mês?',
  area: 'negocio',
  score: (q) =>
    has(q, 'meta') &&
    (has(q, 'faturei') || holds(q, 'bater', 'bateu', 'bati a meta', 'atingir', 'alcancar', 'meta do mes'))
      ? 5
      : 0,
  answer({ d }) {
    const { today } = d;
    const goal = d.monthlyGoal ?? 0;
    const { received, pending, scheduled, forecast } = outlook(d);
    if (goal <= 0) {
      return {
        q: 'Meta do mês',
        a:
          `Você faturou ${brl(bizIn(d, monthToDate(today)).total)} este mês e tem ${brl(scheduled)} agendados. ` +
          'Defina uma meta mensal no perfil para eu acompanhar.',
        tone: 'info',
        href: '/ajustes/meta',
        cta: 'Definir meta',
      };
    }
    const toCome = pending
      ? `, há ${brl(pending)} a receber e ${brl(scheduled)} agendados`
      : ` e há ${brl(scheduled)} agendados`;
    const missing = roundCents(goal - forecast);
    const days = daysBetween(today, monthEnd(today)) + 1;
    const outcome =
      missing <= 0
        ? 'Vai bater!'
        : `Faltam ${brl(missing)} em ${counted(days, 'dia')}: cerca de ${brl(missing / days)} por dia.`;
    return {
      ...toFinance,
      q: 'Meta do mês',
      a:
        `Meta ${brl(goal)}: já entrou ${brl(received)} (${wholePct(received / goal)}%)${toCome}, ` +
        `total previsto ${brl(forecast)}. ${outcome}`,
      tone: missing <= 0 ? 'good' : 'warn',
    };
  },
  next: ['Tenho horário livre amanhã?', 'Quem sumiu e eu devo chamar?'],
};

/** The month as the card of its goal shows it. A shop alone has no visits: there it is what was sold. */
function outlook(
  d: AssistantContext,
): Pick<MonthForecast, 'received' | 'pending' | 'scheduled' | 'forecast'> {
  if (d.areas.includes('servicos') && !d.locked?.includes('servicos')) {
    return monthForecast(moneyOf(d), monthOf(d.today));
  }
  const received = incomeOf(moneyOf(d), monthOf(d.today)).store.total;
  return { received, pending: 0, scheduled: 0, forecast: received };
}
