/*
 * Turns the visits into short hints about the agenda: strong and weak weekdays, absences, the
 * service that earns most, late payments, a free day ahead and the busiest hour. A rule names the
 * lists it reads, narrows the visits to its own span of days and gives null when there are too few
 * of them or nothing to tell. Otherwise it returns one insight with its texts, a link and a score.
 */
import { hoursOn } from '@/lib/agenda/horarios/daysOff';
import { fromDay, onDay } from '@/lib/agenda/onDay';
import { groupBy } from '@/lib/data/groupBy';
import { addDays, parse } from '@/lib/format/dates';
import { brl, sum } from '@/lib/format/money';
import { weekdayName } from '@/lib/format/weekdays';
import { capital, counted, wholePct } from '@/lib/format/words';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import { visitsWorth } from '@/lib/negocio/dinheiro/worthOf';

import { dueBack } from './clients';
import { rule } from './rule';
import { doneFrom, realVisits, visitMonths } from './visits';

// What the visits of the last weeks show, and what is missing in the agenda.

/** In days: what is usual at present. */
const LATELY = 90;
/** As many of each weekday. */
const WHOLE_WEEKS = 13 * 7;

/**
 * The span runs from 91 days ago to yesterday, so each weekday occurs exactly 13 times and the
 * sums can be compared.
 */
export const strongestDay = rule(['appts'], ({ appts, today }) => {
  // Today has hardly begun, and would always be the weakest.
  const done = doneFrom(appts, addDays(today, -WHOLE_WEEKS)).filter(({ date }) => date < today);
  // All visits of a group share their weekday, so the first one can name it. The order by weekday
  // decides ties later, because sorting by value keeps equal days as they stand.
  const days = [...groupBy(done, ({ date }) => parse(date).getDay())]
    .sort(([a], [b]) => a - b)
    .map(([number, visits]) => ({ number, name: weekdayName(visits[0].date), value: visitsWorth(visits) }))
    .filter(({ value }) => value > 0);
  // Sorting works in place, hence the copy.
  const [strongest] = [...days].sort((a, b) => b.value - a.value);
  // With only one weekday that earned anything, the weakest is the same object as the strongest,
  // or is absent on a Sunday, and the text names no weak day.
  if (done.length < 12 || !strongest) return null;
  // Few work on Sundays, so a weak one is no news.
  const [weakest] = days.filter(({ number }) => number !== 0).sort((a, b) => a.value - b.value);
  return {
    id: 'diasemana',
    area: 'servicos',
    tone: 'info',
    title: `${capital(strongest.name)} é seu dia mais forte`,
    text:
      weakest && weakest !== strongest
        ? `${capital(weakest.name)} é o mais fraco: bom dia para promoções ou folga.`
        : 'Mantenha os horários desse dia bem divulgados.',
    href: '/relatorio',
    score: 40,
  };
});

export const absences = rule(['appts'], ({ appts, today }) => {
  // Booked visits of the coming days are cut off here, and only those that took place or were
  // missed enter the share.
  const recent = fromDay(appts, addDays(today, -60)).filter(({ date }) => date <= today);
  const missed = recent.filter(({ status }) => status === 'No-show').length;
  const expected = missed + recent.filter(({ status }) => status === 'Realizado').length;
  // One absence in ten visits is exactly 0.1 and is reported; one in eleven is not. The minimum of
  // ten also rules out a division by zero.
  if (expected < 10 || missed / expected < 0.1) return null;
  return {
    id: 'noshow',
    area: 'servicos',
    tone: 'bad',
    title: `${wholePct(missed / expected)}% de faltas nos últimos 60 dias`,
    text: 'Peça confirmação pelo link e cobre um sinal no Pix para horários disputados.',
    href: '/ajustes/notificacoes',
    score: 75,
  };
});

export const topService = rule(['appts'], ({ appts, today }) => {
  // The share is taken from the same visits that are grouped: 600 out of 1,000 reais gives 60%.
  const done = doneFrom(appts, addDays(today, -LATELY));
  const services = [...groupBy(done, ({ service }) => service)]
    .map(([name, visits]) => ({ name, count: visits.length, value: visitsWorth(visits) }))
    .sort((a, b) => b.value - a.value);
  const [top] = services;
  // With a single service the share would always be 100%, which tells nothing. A top value above
  // zero also avoids dividing zero by zero.
  if (done.length < 8 || services.length < 2 || !top || top.value <= 0) return null;
  return {
    id: 'topservico',
    area: 'servicos',
    tone: 'good',
    title: `“${top.name}” traz ${wholePct(top.value / visitsWorth(done))}% do faturamento`,
    text: `${counted(top.count, 'atendimento')} em 90 dias, média de ${brl(top.value / top.count)}.`,
    href: '/ajustes/servicos',
    score: 35,
  };
});

export const unpaid = rule(['appts'], ({ appts, today }) => {
  const until = addDays(today, -7);
  // The months are joined into one list, so a debt counts however old it is.
  const late = visitMonths(appts).flatMap((month) => month.unpaid.filter(({ date }) => date <= until));
  // What was paid ahead may have been all.
  const owed = late.map((visit) => visitMoney(visit).due).filter((due) => due > 0);
  if (owed.length === 0) return null;
  return {
    id: 'areceber',
    area: 'servicos',
    tone: 'warn',
    title: `${brl(sum(owed))} a receber há mais de 7 dias`,
    text: `${counted(owed.length, 'atendimento')} sem pagamento. Cobre pelo WhatsApp com o Pix pronto.`,
    href: '/cobrancas',
    score: 78,
  };
});

export const emptyTomorrow = rule(['appts', 'clients', 'services', 'hours', 'timeOff'], (known) => {
  const { appts, today } = known;
  const tomorrow = addDays(today, 1);
  // A canceled visit leaves the day free; any other status takes it.
  const isTaken = onDay(appts, tomorrow).some(({ status }) => status !== 'Cancelado');
  const done = sum(visitMonths(appts).map((month) => month.done));
  // The hint needs a working day, as no hours tomorrow means a day off, and at least five visits
  // done in all.
  if (isTaken || done < 5 || hoursOn(known, tomorrow).length === 0) return null;
  const due = dueBack(known).length;
  if (due < 3) return null;
  return {
    id: 'amanha',
    area: 'servicos',
    tone: 'info',
    title: 'Amanhã ainda está livre',
    text: `${due} clientes já passaram da data de voltar. Chame alguns e preencha a agenda.`,
    href: '/velmoras',
    score: 66,
  };
});

export const busiestHour = rule(['appts'], ({ appts, today }) => {
  // Only times that begin with two digits and a colon pass, so the first two characters can be
  // read as a number: "14:30" counts for 14.
  const done = doneFrom(realVisits(appts), addDays(today, -LATELY)).filter(({ time }) => /^\d\d:/.test(time));
  // Of hours with equally many visits, the earliest wins.
  const [top] = [...groupBy(done, ({ time }) => Number(time.slice(0, 2)))]
    .map(([hour, visits]) => ({ hour, count: visits.length }))
    .sort((a, b) => b.count - a.count || a.hour - b.hour);
  // With 20 visits, the top hour needs at least 3 of them, which is 15%.
  if (done.length < 20 || !top || top.count / done.length < 0.15) return null;
  return {
    id: 'horario',
    area: 'servicos',
    tone: 'info',
    title: `${top.hour}h é o horário mais procurado`,
    text:
      `${wholePct(top.count / done.length)}% dos atendimentos dos últimos 90 dias. ` +
      'Se lota, cobre sinal nesse horário ou abra mais vagas perto dele.',
    href: '/ajustes/agenda-online',
    score: 33,
  };
});
