/*
 * Answers questions about the clients as a group: who stopped coming, whose birthday is near, who
 * brings the most and how many there are. As in the agenda, a score weighs the question and an
 * answer builds the reply. Visits come from shared helpers that leave out the examples, and
 * canceled sales are dropped as well. Counting clients steps back when the agenda's own test
 * claims the question, so the two do not compete for it.
 */
import { upcomingBirthdays } from '@/lib/clientes/datas/upcoming';
import { kept } from '@/lib/data/kept';
import type { Appointment, Client } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';
import type { Sale } from '@/lib/loja/records';
import { worthOf } from '@/lib/negocio/dinheiro/worthOf';

import { nameOf } from '../clientNames';
import { dayWord } from '../dayWord';
import { list } from '../language/list';
import { has, holds } from '../language/query';
import { awayClients, done, lateClients, liveSales, within } from '../measures';
import type { AssistantIntent, AssistantReply } from '../records';

import { asksForVisits } from './agenda';
import { totals } from './totals';

const toClients = { href: '/clientes', cta: 'Ver clientes' } as const;

export const sumidos: AssistantIntent = {
  id: 'sumidos',
  title: 'Quem sumiu e eu devo chamar?',
  area: 'servicos',
  // The parts add up: "quem nao vem ha muito tempo" gets 5 for the pattern and 3 for "quem nao
  // vem", while the agenda intent loses 3 for the same words.
  score: (q) =>
    (has(q, 'sumiu') ? 4 : 0) +
    (/\bnao (vem|veio)\b.*\btempo\b/.test(q.s) ? 5 : 0) +
    (holds(
      q,
      'quem chamar',
      'quem devo chamar',
      'quem mandar mensagem',
      'quem nao vem',
      'quem nao voltou',
      'nao volta',
      'nao aparece',
    )
      ? 3
      : 0),
  answer({ d }) {
    const away = awayClients(d);
    const items = away.map(({ client, since }) => `${firstName(client.name)} (${since} dias)`);
    // Named only when nobody is away for long: these clients are due or a little late, so the tone
    // stays good.
    const late = lateClients(d).map(({ name }) => firstName(name));
    return {
      q: 'Clientes para chamar',
      a: away.length
        ? `${counted(away.length, 'cliente sumiu', 'clientes sumiram')}: ${list(items, 4)}. ` +
          'A mensagem abre pronta no WhatsApp; você revisa e envia.'
        : late.length
          ? `Ninguém sumiu de vez. Para chamar: ${list(late, 4)}.`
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
  ofClient: true,
  // A named client lifts the score from 4 to 6; a second name adds nothing, and the answer takes
  // just the first.
  score: (q) => (has(q, 'aniversario') ? 4 + 2 * Math.min(1, q.who.length) : 0),
  answer(query) {
    const { clients, today } = query.d;
    const [client] = query.who;
    if (client) return birthdayOf(client);
    // "Mes" is looked for before "hoje" and means 30 days from today, not the calendar month. Zero
    // days means today alone, which is why the label can test the number itself.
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

function birthdayOf({ id, name, birthday }: Client): AssistantReply {
  // The last five characters hold month and day, with or without a year before them: "1990-03-07"
  // leaves "03-07" and is told as 07/03. A missing or empty birthday leaves the day undefined, and
  // the reply says that it is not known.
  const [month, day] = birthday?.slice(-5).split('-') ?? [];
  return {
    q: name,
    a: day
      ? `${firstName(name)} faz aniversário em ${day}/${month}.`
      : `Não sei o aniversário de ${firstName(name)}.`,
    tone: 'info',
    href: `/cliente/${id}`,
    cta: 'Abrir cliente',
  };
}

/**
 * Dates are compared as text, so these bounds take in every four-digit year.
 */
const ALWAYS = { from: '0000-01-01', to: '9999-12-31', label: 'desde o início' };

/** Three, with what they brought. */
const bestClients = kept((appointments: Appointment[], sales: Sale[], from: Day, to: Day) => {
  // The period comes in as two strings, not as an object, since a new object on each call would
  // have the result worked out anew. The lists passed in are kept ones too, for the same reason.
  const { services, store } = worthOf({ appointments, sales }, { from, to });
  // A sale may have no client; such rows would otherwise add up to one nameless best client.
  const spent = [...services.rows, ...store.rows].filter(({ clientId }) => clientId);
  return [...totals(spent, ({ clientId, amount }) => [clientId, amount])]
    .sort(([, a], [, b]) => b.total - a.total)
    .slice(0, 3);
});

export const melhores: AssistantIntent = {
  id: 'melhores',
  title: 'Quem são meus melhores clientes?',
  area: 'negocio',
  // Either way of asking gives 5, never both. A "nao" rules out only the first way.
  score: (q) =>
    (has(q, 'cliente') &&
      !holds(q, 'nao') &&
      (has(q, 'melhor', 'mais') || holds(q, 'vip', 'fiel', 'fieis'))) ||
    /\bquem (e |sao )?(que |os que |as que )?mais (gast|ve[im]|compr)|\bquem (gastou|veio|comprou) mais\b/.test(
      q.text,
    )
      ? 5
      : 0,
  answer(query) {
    const { d } = query;
    // The month without the word for it is just the fallback period, so the ranking then covers
    // the whole history.
    const p = query.p.key === 'mes' && !has(query, 'mes') ? ALWAYS : query.p;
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
  // "Quantos clientes atendi hoje?" asks for a day, "quantos me devem?" for what they owe.
  score: (q) => (has(q, 'quantos', 'cliente') === 2 && !asksForVisits(q) ? 3.5 : 0),
  answer({ d, p }) {
    const since = addDays(d.today, -90);
    const came = done(d);
    // The set counts a client once, however many visits fall into the 90 days; the first of these
    // days is included.
    const recent = new Set(came.filter(({ date }) => date >= since).map(({ clientId }) => clientId)).size;
    const first = new Map<string, string>();
    for (const { clientId, date } of came) {
      // "9" sorts after any date that starts with a lower digit, so a client's first date found is
      // stored, and later only an earlier one replaces it. The visits need no order.
      if (date < (first.get(clientId) ?? '9')) first.set(clientId, date);
    }
    // New means that the very first visit done falls into the period: with visits in January and
    // March, a client is not new in March.
    const fresh = [...first.values()].filter((date) => within(p)({ date })).length;
    return {
      ...toClients,
      q: 'Clientes',
      a:
        `Você tem ${counted(d.clients.length, 'cliente cadastrado', 'clientes cadastrados')}; ` +
        `${counted(recent, 'veio', 'vieram')} nos últimos 90 dias e ` +
        `${counted(fresh, 'é novo', 'são novos')} ${p.key === 'mes' ? 'este mês' : p.label}.`,
      tone: 'info',
    };
  },
  next: ['Quem são meus melhores clientes?', 'Quem sumiu e eu devo chamar?'],
};
