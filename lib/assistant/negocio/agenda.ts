/*
 * Answers questions about the appointment book: who comes, who is next, which times are free and
 * how many visits were missed or cancelled. Each intent pairs a score, which weighs the words of
 * the question, with an answer built from the context. Visits are read through a helper that drops
 * the examples, so these enter no count or sum. The days asked for are parsed first, then moved to
 * last year or stretched to the end of the month or year where an answer needs it, and only then
 * matched against the visits.
 */
import { openSlotsByDay, slotRules } from '@/lib/agenda/horarios/openSlots';
import { isActive } from '@/lib/agenda/isActive';
import { fromDay } from '@/lib/agenda/onDay';
import type { DayQuery } from '@/lib/agenda/slots';
import { NO_CLASSES } from '@/lib/agenda/turmas/ownClasses';
import { addDays, diffDays, fmtShort, type Day } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { dayIn, monthOf, shiftMonth } from '@/lib/format/months';
import { counted } from '@/lib/format/words';
import { expectedIn } from '@/lib/negocio/dinheiro/expectedIn';
import { totalOf } from '@/lib/negocio/dinheiro/records';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import { visitsWorth } from '@/lib/negocio/dinheiro/worthOf';

import { clientOf, nameOf } from '../clientNames';
import { dayWord } from '../dayWord';
import { dayPart, isDuring } from '../language/dayPart';
import { list } from '../language/list';
import { parsePeriod } from '../language/parsePeriod';
import { has, holds } from '../language/query';
import { moneyOf, visits, wholePeriod, within } from '../measures';
import type { AssistantContext, AssistantIntent, AssistantQuery, QueryPeriod } from '../records';

import { servicesAsked } from './servicesAsked';

/**
 * Spliced into the three patterns below, each time inside a group of its own, so a bare
 * alternation is enough. The words carry no accents, and neither may the text they are tested on.
 * "Depois de" stands for "depois de amanha".
 */
const DAY = 'hoje|amanha|depois de|segunda|terca|quarta|quinta|sexta|sabado|domingo|dia';
/** "O que tenho amanhã?", "quais encomendas tenho pra sábado?", "onde vou na sexta?" */
const ASKS_FOR_DAY = new RegExp(
  String.raw`\b(encomendas?|entregas?|pedidos?)\b|\b(que|preciso|vou|tenho) (de |pra |para )?entregar\b|` +
    String.raw`\b(o que (eu )?(tenho|tem)( marcado)?|a?onde (eu )?(vou|tenho (que|de) ir)) (pr[ao] |para |n[ao] |d[ao] )?(n?ess[ae]|n?est[ae]|semana|${DAY})\b`,
);
/**
 * The first half needs a question word before the clients, as in "quais clientes tenho amanha".
 * The second does without one, but only at the start of the sentence: "meus clientes de sexta".
 */
const WHOSE_DAY = new RegExp(
  String.raw`\b(quais|quem|que)\b.*\b(clientes|pacientes|alunos) (de|d[ao]|pr[ao]|para|(eu )?(tenho|atendo|vou atender)) (${DAY})\b|` +
    String.raw`^(os |meus )*(clientes|pacientes|alunos) d[aeo]s? (proxim[ao]s? |semana\b|(${DAY})\b)`,
);

/** "Quantos clientes atendi hoje?", "quem é meu primeiro cliente amanhã?" */
export const asksForVisits = (q: AssistantQuery): boolean =>
  /\bhorarios?\b.*\bocupad|\b(vou )?atend(i|emos|er|o)\b|\b(primeir|ultim)[oa] (cliente|horario|atendimento)|\b(tem|tenho) (algum |alguma )?cliente\b|\btem (alguem|gente) (hoje|amanha|marcad)|\bquem (marcou|e [ao] primeir[oa])\b/.test(
    q.s,
  ) ||
  ASKS_FOR_DAY.test(q.s) ||
  WHOSE_DAY.test(q.s) ||
  (has(q, 'quantos', 'cliente') === 2 &&
    !has(q, 'sumiu', 'falta', 'cancelou', 'deve', 'aniversario') &&
    !/\b(pagou|pagaram|nov[oa]s)\b/.test(q.s) &&
    (q.p.key !== 'mes' || hasPassed(q)));

/** What was done, without what is still to come today. */
const hasPassed = ({ s }: AssistantQuery): boolean =>
  /\b(atendi|atendemos|veio|vieram|fiz|fizemos|feit[oa]s?|realizad[oa]s?|entreguei|tive|tivemos|dei|demos)\b/.test(
    s,
  );

/** "A agenda da próxima terça" and "o próximo horário livre" ask for no client. */
const asksForNext = ({ s }: AssistantQuery): boolean => NEXT_CLIENT.test(s);
/**
 * The lookahead refuses "proximo" before a day, a span or a free time: "proximos 3 dias" and
 * "proximo horario livre" fail, while "proximo cliente" and a plain "proximo horario" pass.
 */
const NEXT_CLIENT = new RegExp(
  String.raw`\bproxim[oa]s?\b(?! (?:\d+ )?(?:${DAY}|dias|semanas?|mes|meses|ano|fim|final|feriado|vagas?|(?:horarios? )?(?:livres?|vagos?|disponive(?:l|is)))\b)`,
);

const toAgenda = { href: '/agenda', cta: 'Abrir agenda' } as const;

export const agenda: AssistantIntent = {
  id: 'agenda',
  title: 'Quem vem hoje?',
  area: 'servicos',
  // Visits and services share one term, so a question that fits both gets 5 and not 9.5. The
  // deductions leave room for the intents that fit better: whoever asks for the next client costs
  // 2 here and earns 5 in proximo.
  score: (q) =>
    (has(q, 'agenda') ? 3 : 0) +
    (holds(q, 'quem vem', 'quem vai vir', 'tem cliente', 'tenho cliente', 'tenho horario', 'tenho agenda')
      ? 2
      : 0) +
    (holds(q, 'quem veio') ? 3 : 0) +
    // "Quantos bolos vendi?" asks for a product.
    (asksForVisits(q) ? 5 : servicesAsked(q) ? 4.5 : 0) -
    (holds(q, 'quem nao vem') ? 3 : 0) -
    (has(q, 'livre') ? 3 : 0) -
    (asksForNext(q) ? 2 : 0) -
    // "Quanto custa a consulta?" asks for a price, "dei 2 aulas" for nothing.
    (/\b(custam?|preco|cobro)\b|^(eu |hoje |ontem )*(dei|demos)\b/.test(q.s) ? 3 : 0) -
    (has(q, 'falta', 'cancelou') ? 3 : 0),
  answer(query) {
    const { d } = query;
    const asked = servicesAsked(query);
    const isPast = hasPassed(query) || !!asked?.isEarned;
    // A service asked about in the past keeps the period already parsed with the query. Any other
    // question is parsed anew with today as the fallback, so a bare "quem vem?" means today.
    const p = withVisits(asked && isPast ? query.p : daysAsked(query), query);
    const part = dayPart(query.text);
    const label = p.label + part.label;
    // Today counts as over too, so its list shows the visits already done beside those still
    // active. If the period ends later, the done ones are left out, unless the question is about
    // the past.
    const isOver = p.to <= d.today;
    const days = wholePeriod(p, d.today);
    const booked = fromDay(visits(d), days.from).filter(
      (visit) =>
        within(days)(visit) &&
        (!asked || asked.isOne(visit)) &&
        isDuring(part)(visit.time) &&
        (isPast ? visit.status === 'Realizado' : isActive(visit) || (isOver && visit.status === 'Realizado')),
    );
    const items = booked.map(({ date, time, clientId, service }) => {
      const day = p.from < p.to ? `${fmtShort(date)} ` : '';
      return `${day}${time} ${nameOf(d, clientId)} (${service})`;
    });
    const ids = new Set(booked.map(({ id }) => id));
    // What is expected is worked out for all of the days, so the ids cut it down to the visits
    // listed. Without them, a question about the morning would also sum the afternoon.
    const toCome = expectedIn(moneyOf(d), days).rows.filter(({ record }) => ids.has(record.id));
    const value = sum([totalOf(toCome), visitsWorth(booked)]);
    return {
      ...toAgenda,
      q: `${asked?.name ?? 'Agenda'} ${label}`,
      a: items.length
        ? `${counted(items.length, 'atendimento')} ${label} (${brl(value)}): ${list(items, 5)}.`
        : `Nenhum atendimento ${label}.${isPast || p.to < d.today ? '' : ' Divulgue um horário livre no status.'}`,
      tone: items.length ? 'good' : 'info',
    };
  },
  next: ['Tenho horário livre amanhã?', 'Quem é o próximo cliente?', 'Quem sumiu e eu devo chamar?'],
};

/** "Quantos atendimentos em janeiro?", asked in February: where nothing is booked for the next one, it is the last. */
function withVisits(p: QueryPeriod, { d, s }: AssistantQuery): QueryPeriod {
  // Only a month that starts after today can move back, and only if the sentence has no digit and
  // no verb such as "vem" or "vou". Asked in February 2025, "janeiro" gives 2026-01, and twelve
  // months less make 2025-01.
  const isOpen = p.key.startsWith('m2') && p.from > d.today && !/\d|\b(vem|vai|vou|vamos|tenho)\b/.test(s);
  const month = shiftMonth(monthOf(p.from), -12);
  const last = { ...p, from: dayIn(month, 1), to: dayIn(month, 31) };
  const isBooked = visits(d).some((visit) => within(p)(visit) && isActive(visit));
  // One active visit ahead is enough to keep the coming month; a cancelled one is not. Last year's
  // month needs some visit of whatever status, or the period stays as it was.
  return isOpen && !isBooked && visits(d).some(within(last)) ? last : p;
}

/** Orders are asked for ahead, as is the next free time: "quais encomendas tenho?" */
function daysAsked(query: AssistantQuery): QueryPeriod {
  const { today } = query.d;
  const period = parsePeriod(query, today, 'hoje');
  const isOpen =
    period.key === 'hoje' && !query.c.includes('hoje') && /\b(encomenda|entrega|pedido|proxim)/.test(query.s);
  // Reached when today was only the fallback and not said. Both ends count, so this spans eight
  // dates: from the 10th to the 17th.
  return isOpen ? { from: today, to: addDays(today, 7), label: 'nos próximos 7 dias', key: 'dias' } : period;
}

export const proximo: AssistantIntent = {
  id: 'proximo',
  title: 'Quem é o próximo cliente?',
  area: 'servicos',
  // "O próximo horário da Lívia" is not that of whoever comes first.
  score: (q) =>
    asksForNext(q) && (has(q, 'cliente', 'agenda', 'horario') || holds(q, 'quem e')) && !q.who.length ? 5 : 0,
  answer({ d }) {
    const { today, now = '00:00' } = d;
    // Takes the first match, so the visits must come in order of date and time. A visit that
    // starts this very minute still counts as next, one that began earlier today does not. Without
    // a clock, all of today is ahead.
    const next = visits(d).find(
      (visit) => isActive(visit) && (visit.date > today || (visit.date === today && visit.time >= now)),
    );
    const q = 'Próximo atendimento';
    if (!next) return { ...toAgenda, q, a: 'Nenhum atendimento marcado daqui para frente.', tone: 'info' };
    const { id, clientId, date, time, service, value, status, clientResponse } = next;
    const confirmed = status === 'Confirmado' || clientResponse === 'confirmado';
    return {
      q,
      a:
        `${clientOf(d, clientId)?.name ?? 'Cliente'}, ${dayWord(date, today)} às ${time}: ${service} ` +
        `(${brl(value)}), ${confirmed ? 'já confirmado' : 'ainda sem confirmação'}.`,
      tone: 'info',
      href: `/agendamento/${id}`,
      cta: 'Ver atendimento',
    };
  },
  next: ['Quem vem hoje?', 'Tenho horário livre amanhã?'],
};

export const livre: AssistantIntent = {
  id: 'livre',
  title: 'Tenho horário livre amanhã?',
  area: 'servicos',
  // "Tenho horario livre amanha" collects 4 + 1 + 2 = 7 here, while the agenda intent gives 2 for
  // "tenho horario" and takes 3 for "livre".
  score: (q) =>
    (has(q, 'livre') || holds(q, 'brecha') ? 4 : 0) +
    (has(q, 'horario') ? 1 : 0) +
    (holds(q, 'tem horario', 'tenho horario') ? 2 : 0) +
    (/\bencaix|\bda (pra|para) (marcar|atender)/.test(q.s) ? 5 : 0),
  answer(query) {
    const { d } = query;
    const p = daysAsked(query);
    const part = dayPart(query.text);
    const label = p.label + part.label;
    const from = p.from < d.today ? d.today : p.from;
    // Both ends count, hence the 1 added. From the 10th to the 17th that makes 8 days, cut to 7.
    const count = Math.min(MOST_DAYS, diffDays(wholePeriod(p, d.today).to, from) + 1);
    const free = (taken: Taken) =>
      freeTimes(d, from, count, taken)
        .map(({ date, slots }) => ({ date, slots: slots.filter(isDuring(part)) }))
        .filter(({ slots }) => slots.length > 0);
    const parts = free({ appts: visits(d), classes: d.classes ?? NO_CLASSES })
      .slice(0, 3)
      .map(({ date, slots }) => `${count > 1 ? `${fmtShort(date)}: ` : ''}${list(slots, 5)}`);
    // With nothing free, the same days are tried again with no visits and no classes. If times
    // turn up now, the book is full; if not, there are no hours to book at all.
    const works = parts.length > 0 || free({ appts: [], classes: NO_CLASSES }).length > 0;
    return {
      q: `Horários livres ${label}`,
      a: parts.length
        ? `${parts.join('; ')}. Divulgue no status do WhatsApp.`
        : `${works ? 'Agenda cheia' : 'Sem horário de atendimento'} ${label}.`,
      tone: 'info',
      href: '/horarios-vagos',
      cta: 'Divulgar horários',
    };
  },
  next: ['Quem vem amanhã?', 'Quem sumiu e eu devo chamar?'],
};

const MOST_DAYS = 7;

type Taken = Pick<DayQuery, 'appts' | 'classes'>;

/** The times that clients could book. */
function freeTimes(d: AssistantContext, from: Day, days: number, taken: Taken) {
  // The first day asked for is passed on as today. If it really is today, the clock and the notice
  // time apply; a later day starts at midnight without notice. No limit is set here, because the
  // reply itself cuts the list to three days and five times each.
  const rules = slotRules(d.profile ?? { services: [] });
  const isToday = from === d.today;
  return openSlotsByDay({
    ...rules,
    ...taken,
    today: from,
    days,
    now: isToday ? (d.now ?? '00:00') : '00:00',
    noticeHours: isToday ? rules.noticeHours : 0,
    limit: Infinity,
  });
}

export const faltas: AssistantIntent = {
  id: 'faltas',
  title: 'Quantas faltas e cancelamentos tive?',
  area: 'servicos',
  // "Falta" also says that something is lacking, so words of stock or of a goal void the 4 points,
  // and "quanto" together with "sobra" takes 3 away.
  score: (q) =>
    (has(q, 'falta', 'cancelou') && !has(q, 'acabando', 'estoque', 'meta') ? 4 : 0) -
    (has(q, 'quanto', 'sobra') === 2 ? 3 : 0),
  answer({ d, p }) {
    const ofPeriod = visits(d).filter(within(p));
    const missed = ofPeriod.filter(({ status }) => status === 'No-show');
    const cancelled = ofPeriod.filter(({ status }) => status === 'Cancelado');
    // Both kinds count towards the money lost, but only those who missed a visit without
    // cancelling are named, and only they turn the tone to a warning.
    const both = [...missed, ...cancelled];
    return {
      ...toAgenda,
      q: `Faltas ${p.label}`,
      a: both.length
        ? `${counted(missed.length, 'falta')} e ${counted(cancelled.length, 'cancelamento')} ${p.label} ` +
          `(${brl(sum(both.map((visit) => visitMoney(visit).lost)))} que deixou de entrar). ` +
          `${
            missed.length
              ? `Quem faltou: ${list(
                  missed.map(({ clientId }) => nameOf(d, clientId)),
                  4,
                )}. `
              : ''
          }` +
          'Envie a confirmação 1 dia antes pelo WhatsApp.'
        : `Nenhuma falta ou cancelamento ${p.label}.`,
      tone: missed.length ? 'warn' : 'good',
    };
  },
  next: ['Quem vem amanhã?', 'Quanto faturei este mês?'],
};
