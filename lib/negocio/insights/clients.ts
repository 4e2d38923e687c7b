/*
 * Looks at clients instead of single visits: who is drifting away, who is due, who came back after
 * a first visit, and whose birthday or other date is near. Visits are indexed by client first, and
 * the last or first one is then measured against today. The list of clients who are due is a plain
 * function, because the rule about an empty day in the agenda needs its length as well.
 */
import { upcomingDates } from '@/lib/clientes/datas/upcoming';
import { recordedInterval } from '@/lib/clientes/returnInterval';
import { indexVisits, lastVisit, nextVisit } from '@/lib/clientes/visits';
import type { Client } from '@/lib/data/records';
import { addDays, diffDays } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { counted, wholePct } from '@/lib/format/words';
import { isGivenUp } from '@/lib/life/whoToContact';

import type { InsightInput } from './records';
import { rule } from './rule';
import { isDone, realVisits } from './visits';
import { someOf } from './words';

// Who stays away, who came back, and who has something to celebrate.

export const drifting = rule(['clients', 'appts', 'services'], ({ clients, appts, services, today }) => {
  const visits = indexVisits(appts);
  // A client without a past visit, or with one already booked, is not at risk.
  const atRisk = clients.filter((client) => {
    const last = lastVisit(visits, client.id, today);
    if (!last || nextVisit(visits, client.id, today)) return false;
    // Without a recorded interval, 30 days are taken as usual.
    const usual = recordedInterval(client, last.service, services) || 30;
    const away = diffDays(today, last.date);
    // For a usual 40 days the limit is 60; for 15 days it is 30 and not 22.5. Clients who count as
    // given up are left out, judged by the days left, which are below zero here: 40 usual and 70
    // away make -30.
    return away > Math.max(30, 1.5 * usual) && !isGivenUp({ daysLeft: usual - away });
  });
  if (atRisk.length < 3) return null;
  return {
    id: 'risco',
    area: 'servicos',
    tone: 'warn',
    title: `${atRisk.length} clientes podem estar indo embora`,
    text:
      'Passaram 50% do prazo de velmora sem agendar. ' +
      `Valor médio em jogo: ${brl(sum(atRisk.map(({ avgValue }) => avgValue || 0)))}.`,
    href: '/campanhas',
    score: 72,
  };
});

type Known = Pick<InsightInput, 'clients' | 'appts' | 'services' | 'today'>;

/** Whose time to come again has come, booked or not. */
export function dueBack({ clients, appts, services, today }: Known): Client[] {
  const visits = indexVisits(appts);
  return clients.filter((client) => {
    const last = lastVisit(visits, client.id, today);
    // Unlike the rule above, no interval is assumed here: clients without a recorded one are never
    // due.
    const usual = last ? recordedInterval(client, last.service, services) : 0;
    return last && usual > 0 && diffDays(today, last.date) >= usual;
  });
}

export const birthdays = rule(['clients'], ({ clients, today }) => {
  // Today and the seven days after it, as month and day only, so a week across the new year works
  // too. The birthday is cut to its last five characters in the same way, whatever year stands
  // before them.
  const days = new Set(Array.from({ length: 8 }, (_, later) => addDays(today, later).slice(5)));
  const names = clients
    .filter(({ birthday }) => birthday && days.has(birthday.slice(-5)))
    .map(({ name }) => firstName(name));
  if (names.length === 0) return null;
  return {
    id: 'aniversarios',
    area: 'servicos',
    tone: 'info',
    title: `${counted(names.length, 'aniversariante')} nesta semana`,
    text: `${someOf(names)}. Mande parabéns com um mimo para voltar.`,
    href: '/campanhas',
    score: 62,
  };
});

/** New clients are those who came for the first time between four months and one month ago. */
export const comingBack = rule(['appts'], ({ appts, today }) => {
  const [from, to] = [addDays(today, -120), addDays(today, -30)];
  // The first completed visit decides who is new, so the visits of a client must be ordered from
  // the oldest on.
  const fresh = [...indexVisits(realVisits(appts)).values()].filter((own) => {
    const first = own.find(isDone)?.date;
    return first && first >= from && first <= to;
  });
  if (fresh.length < 5) return null;
  // A second completed visit at any time counts as a return.
  const returned = fresh.filter((own) => own.filter(isDone).length > 1).length;
  const pct = wholePct(returned / fresh.length);
  // Three of six clients make 50%, which is already good; the tone, the advice and the score all
  // follow from this.
  const isGood = pct >= 50;
  return {
    id: 'retencao',
    area: 'servicos',
    tone: isGood ? 'good' : 'warn',
    title: `${pct}% dos clientes novos voltaram`,
    text:
      `${returned} de ${fresh.length} clientes que vieram pela 1ª vez há 1–4 meses já voltaram.` +
      (isGood ? ' Ótima fidelização.' : ' Use “Marcar o próximo?” ao concluir e um cupom de velmora.'),
    href: '/velmoras',
    score: isGood ? 34 : 63,
  };
});

export const specialDates = rule(['clients', 'appts'], ({ clients, appts, today }) => {
  // Birthdays have a rule of their own and would be told twice.
  const dates = upcomingDates(clients, realVisits(appts), today, 7).filter(
    ({ kind }) => kind !== 'aniversario',
  );
  if (dates.length === 0) return null;
  return {
    id: 'datas',
    area: 'servicos',
    tone: 'info',
    title: `${counted(dates.length, 'data especial', 'datas especiais')} nesta semana`,
    text:
      `${someOf(dates.map(({ client, label }) => `${firstName(client.name)} (${label})`))}. ` +
      'Uma mensagem lembra que você se importa.',
    href: '/campanhas',
    score: 58,
  };
});
