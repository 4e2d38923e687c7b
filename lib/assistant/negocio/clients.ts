import { isActive } from '@/lib/agenda/isActive';
import { upcomingBirthdays } from '@/lib/clientes/datas/upcoming';
import { indexVisits } from '@/lib/clientes/visits';
import { keepLast } from '@/lib/data/keepLast';
import type { Appointment } from '@/lib/data/records';
import { addDays, fmtShort, type Day } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { monthOf } from '@/lib/format/months';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';
import type { Sale } from '@/lib/loja/records';
import { debtorsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { totalOf } from '@/lib/negocio/dinheiro/records';
import { visitsWorth, worthOf } from '@/lib/negocio/dinheiro/worthOf';
import { daysBetween } from '@/lib/pessoal/days';

import { namedClient, nameOf } from '../clientNames';
import { dayWord } from '../dayWord';
import { list } from '../language/list';
import { has, holds } from '../language/query';
import { awayClients, debts, done, liveSales, visits } from '../measures';
import type { AssistantIntent } from '../records';

import { totals } from './totals';

const toClients = { href: '/clientes', cta: 'Ver clientes' };

export const devendo: AssistantIntent = {
  id: 'devendo',
  title: 'Quem está me devendo?',
  area: 'negocio',
  score(q) {
    const fits =
      (has(q, 'deve') ? 4 : 0) + (holds(q, 'a receber', 'me pagar', 'nao pagou', 'nao pagaram') ? 3 : 0);
    // What one client owes is told with the rest about them.
    return namedClient(q) ? Math.min(fits, 3) : fits;
  },
  answer({ d }) {
    const debtors = debtorsOf(debts(d), d.clients);
    const items = debtors.map(({ name, total }) => `${firstName(name) || 'Sem nome'} ${brl(total)}`);
    return {
      q: 'A receber',
      a: debtors.length
        ? `${counted(debtors.length, 'cliente deve', 'clientes devem')} ${brl(debts(d).total)}: ` +
          `${list(items, 4)}. Toque em Cobrar: a mensagem com o Pix abre pronta no WhatsApp para você enviar.`
        : 'Ninguém está devendo. Tudo recebido!',
      tone: debtors.length ? 'warn' : 'good',
      href: '/cobrancas',
      cta: 'Cobrar',
    };
  },
  next: ['Quanto faturei este mês?', 'Quanto entrou no Pix este mês?'],
};

export const cliente: AssistantIntent = {
  id: 'cliente',
  title: 'Quando a cliente veio pela última vez?',
  area: 'servicos',
  // "Gastou" is what a client did, "gastei" what I did, though both are the same concept.
  score: (q) =>
    (namedClient(q) && (!has(q, 'recebi', 'gastei') || q.text.includes('gastou')) ? 4 : 0) +
    (holds(q, 'veio', 'vem', 'gastou', 'deve', 'ultimo', 'quando', 'quanto') ? 1 : 0),
  answer(query) {
    const { d } = query;
    const client = namedClient(query);
    const own = indexVisits(visits(d)).get(client?.id ?? '') ?? [];
    const came = own.filter(({ status }) => status === 'Realizado');
    const last = came.at(-1);
    const next = own.find((visit) => visit.date >= d.today && isActive(visit));
    const owed = totalOf(debts(d).rows.filter(({ clientId }) => clientId === client?.id));
    const parts = [
      last
        ? `veio pela última vez em ${fmtShort(last.date)} (${last.service}, ` +
          `há ${counted(daysBetween(last.date, d.today), 'dia')})`
        : 'ainda não tem atendimento realizado',
      came.length > 0 && `${counted(came.length, 'visita')}, total ${brl(visitsWorth(came))}`,
      next ? `próximo: ${fmtShort(next.date)} às ${next.time}` : 'sem horário marcado',
      owed > 0 && `deve ${brl(owed)}`,
    ];
    return {
      q: client?.name ?? 'Cliente',
      a: `${firstName(client?.name ?? 'Cliente')} ${parts.filter(Boolean).join('; ')}.`,
      tone: owed ? 'warn' : 'info',
      href: `/cliente/${client?.id}`,
      cta: 'Abrir cliente',
    };
  },
  next: ['Quem está me devendo?', 'Quem sumiu e eu devo chamar?'],
};

export const sumidos: AssistantIntent = {
  id: 'sumidos',
  title: 'Quem sumiu e eu devo chamar?',
  area: 'servicos',
  score: (q) =>
    (has(q, 'sumiu') ? 4 : 0) +
    (holds(q, 'quem chamar', 'quem devo chamar', 'quem mandar mensagem', 'quem nao vem', 'quem nao voltou')
      ? 3
      : 0),
  answer({ d }) {
    const away = awayClients(d);
    const items = away.map(({ client, since }) => `${firstName(client.name)} (${since} dias)`);
    return {
      q: 'Clientes para chamar',
      a: away.length
        ? `${counted(away.length, 'cliente sumiu', 'clientes sumiram')}: ${list(items, 4)}. ` +
          'A mensagem abre pronta no WhatsApp; você revisa e envia.'
        : 'Ninguém sumido. Seus clientes estão voltando em dia.',
      tone: away.length ? 'warn' : 'good',
      href: '/velmoras',
      cta: 'Quem volta',
    };
  },
  next: ['Quem faz aniversário esta semana?', 'Tenho horário livre amanhã?'],
};

export const aniversario: AssistantIntent = {
  id: 'aniversario',
  title: 'Quem faz aniversário esta semana?',
  area: 'servicos',
  score: (q) => (has(q, 'aniversario') ? 4 : 0),
  answer(query) {
    const { clients, today } = query.d;
    const days = has(query, 'mes') ? 30 : has(query, 'hoje') ? 0 : 7;
    const label = days ? `nos próximos ${days} dias` : 'hoje';
    const items = upcomingBirthdays(clients, today, days).map(
      ({ client, date }) => `${firstName(client.name)} (${dayWord(date, today)})`,
    );
    return {
      q: `Aniversários ${label}`,
      a: items.length
        ? `${list(items, 5)}. Mande um parabéns com um mimo.`
        : `Ninguém faz aniversário ${label}.`,
      tone: 'info',
      href: '/campanhas',
      cta: 'Ver aniversários',
    };
  },
  next: ['Quem sumiu e eu devo chamar?', 'Quem são meus melhores clientes?'],
};

const ALWAYS = { from: '0000-01-01', to: '9999-12-31', label: 'desde o início' };

/** Three, with what they brought. */
const bestClients = keepLast((appointments: Appointment[], sales: Sale[], from: Day, to: Day) => {
  const { services, store } = worthOf({ appointments, sales }, { from, to });
  const spent = [...services.rows, ...store.rows].filter(({ clientId }) => clientId);
  return [...totals(spent, ({ clientId, amount }) => [clientId, amount])]
    .sort(([, a], [, b]) => b.total - a.total)
    .slice(0, 3);
});

export const melhores: AssistantIntent = {
  id: 'melhores',
  title: 'Quem são meus melhores clientes?',
  area: 'negocio',
  score: (q) => (has(q, 'cliente') && (has(q, 'melhor', 'mais') || holds(q, 'vip', 'fiel', 'fieis')) ? 5 : 0),
  answer(query) {
    const { d } = query;
    const p = has(query, 'mes', 'semana', 'ano', 'passado') ? query.p : ALWAYS;
    const best = bestClients(done(d), liveSales(d), p.from, p.to).map(
      ([id, { total, count }], place) =>
        `${place + 1}º ${nameOf(d, id)}: ${brl(total)} em ${counted(count, 'visita')}`,
    );
    return {
      ...toClients,
      q: `Melhores clientes ${p.label}`,
      a: best.length
        ? `${best.join('; ')}. Que tal um agradecimento especial?`
        : `Sem atendimentos ${p.label}.`,
      tone: 'good',
    };
  },
  next: ['Qual é o meu ticket médio?', 'Quem faz aniversário esta semana?'],
};

export const qtdClientes: AssistantIntent = {
  id: 'qtd_clientes',
  title: 'Quantos clientes eu tenho?',
  area: 'negocio',
  score: (q) => (has(q, 'quantos', 'cliente') === 2 ? 5 : 0),
  answer({ d }) {
    const since = addDays(d.today, -90);
    const month = monthOf(d.today);
    const came = done(d);
    const recent = new Set(came.filter(({ date }) => date >= since).map(({ clientId }) => clientId)).size;
    const first = new Map<string, string>();
    for (const { clientId, date } of came) {
      if (date < (first.get(clientId) ?? '9')) first.set(clientId, date);
    }
    const fresh = [...first.values()].filter((date) => monthOf(date) === month).length;
    return {
      ...toClients,
      q: 'Clientes',
      a:
        `Você tem ${counted(d.clients.length, 'cliente cadastrado', 'clientes cadastrados')}; ` +
        `${recent} vieram nos últimos 90 dias e ${counted(fresh, 'é novo', 'são novos')} este mês.`,
      tone: 'info',
    };
  },
  next: ['Quem são meus melhores clientes?', 'Quem sumiu e eu devo chamar?'],
};
