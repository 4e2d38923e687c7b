/*
 * Checks the pure functions behind the notices against fixed days and times: the news of clients,
 * the visits that need a look, the plans of the coming week, and the table that leads from a
 * notice to its screen and area. News from visits, classes and the queue meets in `clientNews`,
 * which drops what is too old and sorts the rest. The visits stand in order of time where a
 * function relies on it.
 */
import type { Appointment } from '@/lib/data/records';
import { toMillis } from '@/lib/format/dates';
import { DEFAULT_AUTO } from '@/lib/pessoal/automacoes/settings';

import type { WalkIn } from '../fila/records';
import { DECLINED } from '../onlineRequests';
import { visit } from '../testing/visit';
import type { ClassBooking, ClassGroup } from '../turmas/records';

import { comingState, soonVisits, unmarkedVisits } from './alerts';
import { clientNews } from './clientNews';
import { dayPlans } from './dayPlans';
import { bookingNews, queueNews } from './doorNews';
import { areaOfNotice, screenOfNotice } from './noticeTable';

/**
 * One hour before `NOW`, so well within the week of news, while `LONG_AGO` lies 16 days before it
 * and is kept only for a request that still waits.
 */
const TODAY = '2027-03-08T11:00:00Z';
const NOW = Date.parse('2027-03-08T12:00:00Z');
const LONG_AGO = '2027-02-20T12:00:00Z';

test('answers count for a week, the latest first', () => {
  const answer = (id: string, respondedAt?: string) =>
    visit({ id, clientResponse: 'confirmado', respondedAt });
  // "old" is exactly seven days before `now` and drops out, because the limit itself no longer
  // counts. "never" has no time of answer, which is read as 0. "unanswered" has a time but no
  // answer, so it yields nothing.
  const visits = [
    answer('old', '2027-03-01T12:00:00Z'),
    answer('new', '2027-03-08T09:00:00Z'),
    answer('newest', '2027-03-08T10:00:00Z'),
    answer('never'),
    visit({ id: 'unanswered', respondedAt: '2027-03-08T10:00:00Z' }),
  ];
  const now = Date.parse('2027-03-08T12:00:00Z');
  expect(clientNews(visits, [], now).map(({ href }) => href)).toEqual([
    '/agendamento/newest',
    '/agendamento/new',
  ]);
});

// The first two cases differ only in the status: an active visit keeps its request for another
// time beyond the week, a cancelled one loses that exception. In the last two a single millisecond
// decides, since an arrival is news only if it is later than the last edit.
test.each<[string, Partial<Appointment>, string[]]>([
  [
    'asked for another time long ago',
    { clientResponse: 'remarcar', respondedAt: LONG_AGO },
    ['pediu para remarcar'],
  ],
  [
    'was called off after that',
    { clientResponse: 'remarcar', respondedAt: LONG_AGO, status: 'Cancelado' },
    [],
  ],
  ['was booked online', { source: 'online', createdAt: NOW }, ['agendou']],
  ['was declined', { source: 'online', createdAt: NOW, ...DECLINED }, []],
  [
    'was booked and cancelled online',
    {
      source: 'online',
      createdAt: NOW,
      status: 'Cancelado',
      clientResponse: 'cancelado',
      respondedAt: TODAY,
    },
    ['agendou', 'cancelou'],
  ],
  ['waits for an answer', { source: 'online', createdAt: NOW, pendingApproval: true }, ['pediu um horário']],
  ['has a deposit on its way', { depositReportedAt: TODAY }, ['avisou que pagou o sinal']],
  ['was rated', { ratedAt: TODAY, rating: 1, status: 'Realizado' }, ['deu 1 estrela']],
  ['has begun by the link', { checkedInAt: TODAY, updatedAt: Date.parse(TODAY) - 1 }, ['chegou']],
  ['has begun by a tap of the professional', { checkedInAt: TODAY, updatedAt: Date.parse(TODAY) }, []],
])('the client of a visit that %s', (_, fields, did) => {
  expect(clientNews([visit(fields)], [], NOW).map((news) => news.did)).toEqual(did);
});

test('classes and the queue bring news by their links alone', () => {
  // Each item gets its own offset from this moment, 0 to 3 milliseconds, so the expected order,
  // latest first, is unambiguous.
  const at = Date.parse(TODAY);
  const yoga = { id: 'yoga', name: 'Yoga', time: '18:00' } as ClassGroup;
  // The last edit is at `at`. The cancellation at `at + 2` is later and counts as the client's;
  // the one at `TODAY` equals the edit and is left out.
  const booking = (status: ClassBooking['status'], fields: Partial<ClassBooking> = {}) =>
    ({
      id: status,
      groupId: 'yoga',
      date: '2027-03-12',
      name: 'Bia',
      status,
      updatedAt: at,
      ...fields,
    }) as ClassBooking;
  const bookings = [
    booking('confirmado', { createdAt: at }),
    booking('espera', { createdAt: at + 1 }),
    booking('cancelado', { canceledAt: new Date(at + 2).toISOString() }),
    booking('cancelado', { id: 'by the professional', canceledAt: TODAY }),
    booking('confirmado', { id: 'of a class that is gone', groupId: 'gone', createdAt: at }),
  ];
  // Of the three only the one that came by the link and still has the status "fila" is news.
  const walkIn = (source: WalkIn['source'], status: WalkIn['status']) =>
    ({ id: `${source} ${status}`, name: 'Caio', source, status, joinedAt: at + 3 }) as WalkIn;
  const queue = [walkIn('link', 'fila'), walkIn('app', 'fila'), walkIn('link', 'atendido')];
  const others = [...bookingNews(bookings, [yoga]), ...queueNews(queue, NOW)];
  expect(clientNews([], [], NOW, others).map(({ name, did }) => `${name} ${did}`)).toEqual([
    'Caio entrou na fila',
    'Bia cancelou a reserva',
    'Bia espera uma vaga',
    'Bia reservou uma vaga',
  ]);
});

test('today and tomorrow show who is still to come', () => {
  // No clock is passed in, only the day, so the visit of 07:00 counts for the whole of today. A
  // request that is not yet accepted is left out, and so is the day after tomorrow.
  const visits = [
    visit({ id: 'today', date: '2027-03-08', time: '07:00' }),
    visit({ id: 'done', date: '2027-03-08', status: 'Realizado' }),
    visit({ id: 'tomorrow', date: '2027-03-09', status: 'Confirmado' }),
    visit({ id: 'asked', date: '2027-03-09', pendingApproval: true }),
    visit({ id: 'later', date: '2027-03-10' }),
  ];
  expect(soonVisits(visits, '2027-03-08').map(({ id }) => id)).toEqual(['today', 'tomorrow']);
});

// The question starts at the very minute of the visit: 10:59 still suggests the reminder, 11:00 no
// longer does. A confirmation is looked at before the time, so it holds at 15:00 too.
test.each([
  ['10:59', {}, 'Ainda não confirmou — envie o lembrete'],
  ['11:00', {}, 'Não confirmou — veio ou faltou?'],
  ['15:00', { status: 'Confirmado' }, 'Confirmado'],
] as const)('at %s a visit of 11:00 with %j says "%s"', (time, fields, expected) => {
  const due = visit({ date: '2027-03-08', time: '11:00', ...fields });
  expect(comingState(due, toMillis('2027-03-08', time))).toBe(expected);
});

test('of the last 30 days those visits are asked about that nobody has marked', () => {
  // Thirty days before 8 March is 6 February, which still counts, while 5 February doesn't. A
  // confirmed visit is asked about like any other, since confirming says nothing of whether it
  // took place; today's visit is not yet asked about.
  const visits = [
    visit({ id: 'long ago', date: '2027-02-05' }),
    visit({ id: 'first', date: '2027-02-06' }),
    visit({ id: 'done', date: '2027-03-07', status: 'Realizado' }),
    visit({ id: 'never accepted', date: '2027-03-07', pendingApproval: true }),
    visit({ id: 'yesterday', date: '2027-03-07', status: 'Confirmado' }),
    visit({ id: 'today', date: '2027-03-08' }),
  ];
  expect(unmarkedVisits(visits, '2027-03-08').map(({ id }) => id)).toEqual(['yesterday', 'first']);
});

test('each of the next seven days has its notices, at their hours', () => {
  const facts = (day: string) => ({
    birthdays: day === '2027-03-09' ? ['Ana', 'Bia'] : [],
    returns: day === '2027-03-08' ? 1 : 0,
    invites: day === '2027-03-11' ? 2 : 0,
    lowStock: 0,
  });
  // A Monday.
  const plans = dayPlans({ ...DEFAULT_AUTO, prolaboreDay: 10 }, facts, '2027-03-08');
  // The Swedish locale writes a local date and time as "2027-03-09 08:00:00", which is easy to
  // compare.
  const at = (name: string) =>
    plans.filter(({ id }) => id.startsWith(`day-${name}`)).map(({ at }) => new Date(at).toLocaleString('sv'));
  expect(at('aniversario')).toEqual(['2027-03-09 08:00:00']);
  expect(at('voltar')).toEqual(['2027-03-08 09:00:00']);
  expect(at('convites')).toEqual(['2027-03-11 09:00:00']);
  expect(at('semana')).toEqual(['2027-03-08 09:00:00']);
  expect(at('prolabore')).toEqual(['2027-03-10 09:00:00']);
  // One for each day from 8 to 14 March. Only the number is checked, as the hour comes from the
  // settings.
  expect(at('resumo')).toHaveLength(7);
  expect(at('estoque')).toEqual([]);
  expect(plans.find(({ id }) => id.includes('aniversario'))?.title).toBe('Aniversário hoje: Ana, Bia');

  const off = {
    ...DEFAULT_AUTO,
    dailyEnabled: false,
    weeklyEnabled: false,
    returnPush: false,
    invitePush: false,
    birthdayPush: false,
  };
  // The stock notice isn't switched off above; it stays away because `lowStock` is 0.
  expect(dayPlans(off, facts, '2027-03-08')).toEqual([]);
});

// The id of a bill may contain dashes itself: of "bill-0b-12-2" only the last number is cut off,
// which leaves "0b-12".
test.each([
  [{ appointmentId: 'a-1' }, '/agendamento/a-1'],
  [{ reminder: 'bill-0b-12-2' }, '/contas?pagar=0b-12'],
  [{ reminder: 'rem-0b-12' }, '/lembretes'],
  [{ reminder: 'day-resumo-2027-03-08' }, '/resumo-do-dia'],
  [{ reminder: 'day-semana-2027-03-08' }, '/relatorio-semanal?semana=passada'],
  [{ href: '/aprender/juros' }, '/aprender/juros'],
  [{ other: 1 }, null],
])('a notice with %j opens %s', (data, screen) => {
  expect(screenOfNotice(data)).toBe(screen);
});

// An id with no known beginning is taken for that of a visit, hence "servicos". The null of "rem-"
// is different: its beginning is known, but belongs to no area.
test.each([
  ['0b-12-24h', 'servicos'],
  ['0b-12-cobranca', 'servicos'],
  ['day-aniversario-2027-03-08', 'servicos'],
  ['day-estoque-2027-03-08', 'loja'],
  ['bill-0b-12-2', 'pessoal'],
  ['rem-0b-12', null],
])('the notice %s tells of %s', (id, area) => expect(areaOfNotice(id)).toBe(area));
