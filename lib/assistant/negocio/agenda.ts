import { isActive } from '@/lib/agenda/isActive';
import { openSlotsByDay, slotRules } from '@/lib/agenda/openSlots';
import { diffDays, fmtShort, type Day } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { counted } from '@/lib/life/words';

import { clientOf, nameOf } from '../clientNames';
import { dayWord } from '../dayWord';
import { list } from '../language/list';
import { parsePeriod } from '../language/parsePeriod';
import { has, holds } from '../language/query';
import { monthEnd, visits, within } from '../measures';
import type { AssistantContext, AssistantIntent, QueryPeriod } from '../records';

const toAgenda = { href: '/agenda', cta: 'Abrir agenda' };

export const agenda: AssistantIntent = {
  id: 'agenda',
  title: 'Quem vem hoje?',
  area: 'servicos',
  score: (q) =>
    (has(q, 'agenda') ? 3 : 0) +
    (holds(q, 'quem vem', 'quem vai vir', 'tenho cliente', 'tenho horario', 'tenho agenda') ? 2 : 0) +
    (holds(q, 'quem veio') ? 3 : 0) -
    (has(q, 'livre') ? 3 : 0) -
    (has(q, 'proximo') ? 2 : 0) -
    (has(q, 'falta', 'cancelou') ? 3 : 0),
  answer({ c, d }) {
    const p = parsePeriod(c, d.today, 'hoje');
    const isOver = p.to <= d.today;
    const days = { from: p.from, to: lastDay(p, d.today) };
    const booked = visits(d).filter(
      (visit) => within(days)(visit) && (isActive(visit) || (isOver && visit.status === 'Realizado')),
    );
    const items = booked.map(({ date, time, clientId, service }) => {
      const day = p.from < p.to ? `${fmtShort(date)} ` : '';
      return `${day}${time} ${nameOf(d, clientId)} (${service})`;
    });
    const value = sum(booked.map((visit) => visit.value));
    return {
      ...toAgenda,
      q: `Agenda ${p.label}`,
      a: items.length
        ? `${counted(items.length, 'atendimento')} ${p.label} (${brl(value)}): ${list(items, 5)}.`
        : `Nenhum atendimento ${p.label}.${p.to < d.today ? '' : ' Divulgue um horário livre no status.'}`,
      tone: items.length ? 'good' : 'info',
    };
  },
  next: ['Tenho horário livre amanhã?', 'Quem é o próximo cliente?', 'Quem sumiu e eu devo chamar?'],
};

export const proximo: AssistantIntent = {
  id: 'proximo',
  title: 'Quem é o próximo cliente?',
  area: 'servicos',
  score: (q) => (has(q, 'proximo') && has(q, 'cliente', 'agenda', 'horario') ? 5 : 0),
  answer({ d }) {
    const { today, now = '00:00' } = d;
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
  score: (q) => (has(q, 'livre') ? 4 : 0) + (has(q, 'horario') ? 1 : 0),
  answer({ c, d }) {
    const p = parsePeriod(c, d.today, 'hoje');
    const from = p.from < d.today ? d.today : p.from;
    const count = Math.min(MOST_DAYS, diffDays(lastDay(p, d.today), from) + 1);
    const parts = freeTimes(d, from, count, visits(d))
      .slice(0, 3)
      .map(({ date, slots }) => `${count > 1 ? `${fmtShort(date)}: ` : ''}${list(slots, 5)}`);
    const works = parts.length > 0 || freeTimes(d, from, count, []).length > 0;
    return {
      q: `Horários livres ${p.label}`,
      a: parts.length
        ? `${parts.join('; ')}. Divulgue no status do WhatsApp.`
        : `${works ? 'Agenda cheia' : 'Sem horário de atendimento'} ${p.label}.`,
      tone: 'info',
      href: '/horarios-vagos',
      cta: 'Divulgar horários',
    };
  },
  next: ['Quem vem amanhã?', 'Quem sumiu e eu devo chamar?'],
};

const MOST_DAYS = 7;

/** Who asks for what is booked means this month, or this year, until its end. */
function lastDay({ to, key }: QueryPeriod, today: Day): Day {
  if (key === 'mes') return monthEnd(today);
  return key === 'ano' ? `${today.slice(0, 4)}-12-31` : to;
}

/** The times that clients could book. */
function freeTimes(d: AssistantContext, from: Day, days: number, appts: ReturnType<typeof visits>) {
  const rules = slotRules(d.profile ?? { services: [] });
  const isToday = from === d.today;
  return openSlotsByDay({
    ...rules,
    appts,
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
  score: (q) =>
    (has(q, 'falta', 'cancelou') && !has(q, 'acabando', 'estoque') ? 4 : 0) -
    (has(q, 'quanto', 'sobra') === 2 ? 3 : 0),
  answer({ d, p }) {
    const ofPeriod = visits(d).filter(within(p));
    const missed = ofPeriod.filter(({ status }) => status === 'No-show');
    const cancelled = ofPeriod.filter(({ status }) => status === 'Cancelado');
    const both = [...missed, ...cancelled];
    return {
      ...toAgenda,
      q: `Faltas ${p.label}`,
      a: both.length
        ? `${counted(missed.length, 'falta')} e ${counted(cancelled.length, 'cancelamento')} ${p.label} ` +
          `(${brl(sum(both.map(({ value }) => value)))} que deixou de entrar). ` +
          'Envie a confirmação 1 dia antes pelo WhatsApp.'
        : `Nenhuma falta ou cancelamento ${p.label}.`,
      tone: missed.length ? 'warn' : 'good',
    };
  },
  next: ['Quem vem amanhã?', 'Quanto faturei este mês?'],
};
