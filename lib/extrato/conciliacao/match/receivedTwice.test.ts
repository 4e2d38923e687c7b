/*
 * Checks which imported lines `receivedTwice` reports once visits have been marked as received.
 * Each case gives visits, lines and the days that the messages should name; the body builds the
 * records after the marking, derives those before it, and passes the difference on as news.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { newsSince } from '@/lib/consequences/newsSince';
import type { Lists } from '@/lib/consequences/records';
import type { Day } from '@/lib/format/dates';
import { noRecords } from '@/lib/negocio/dinheiro/records';
import { entry } from '@/lib/pessoal/testing/records';

import { receivedTwice } from './receivedTwice';

const AROUND = { accounts: [], today: '2027-04-08', team: new Set<string>(), nameOf: () => 'cliente' };
const done = (id: string, date: Day) => visit({ id, clientId: id, date, value: 380, status: 'Realizado' });
/**
 * The part's id is missing from `done`, which is how the rule tells that it is new.
 */
const marked = (id: string, date: Day, on: Day) => ({
  ...done(id, date),
  payment: 'Pago' as const,
  parts: [{ id: 'resto', on, amount: 380 }],
  updatedAt: 2,
});
const line = (date: Day, fields = {}) =>
  entry({
    ...{ id: date, type: 'receita', amount: 380, date, importId: date, scope: 'negocio' },
    ...{ category: 'Pix recebido', description: 'TED COMERCIO DE ALIMENTOS LTDA', ...fields },
  });

/**
 * Marked 34 days after the visit, and the next one 32; the case marked after 3 days expects
 * silence.
 */
const sol = marked('sol', '2027-03-05', '2027-04-08');
const mar = marked('mar', '2027-03-06', '2027-04-07');

test.each([
  ['a firm that paid after a month', [sol], [line('2027-04-05')], ['05/04']],
  [
    'what was marked within days may have been cash',
    [marked('sol', '2027-04-05', '2027-04-08')],
    [line('2027-04-05')],
    [],
  ],
  ['two firms with equal amounts', [sol, mar], [line('2027-04-05'), line('2027-04-06')], ['05/04', '06/04']],
  ['more lines than payments: it is the usual price', [sol], [line('2027-04-05'), line('2027-04-06')], []],
  ['a line that says what it was', [sol], [line('2027-04-05', { category: 'Aulas' })], []],
  ['a line before the visit', [sol], [line('2027-03-01')], []],
])('%s', (_what, appointments, txs, days) => {
  const lists = {
    ...noRecords(AROUND.today),
    bills: [],
    goals: [],
    classGroups: [],
    media: [],
    appointments,
    txs,
  };
  // The same visits without their parts, so that the marking is the only news.
  const before: Lists = { ...lists, appointments: appointments.map(({ id, date }) => done(id, date)) };
  const { told = [], changes } = receivedTwice({ ...lists, ...AROUND }, newsSince(before, lists));
  expect(told.map(({ text }) => /de (\S+) pode/.exec(text)?.[1])).toEqual(days);
  expect(changes).toBeUndefined();
  // Compared with itself the state has no news, so what was told once isn't told again.
  expect(receivedTwice({ ...lists, ...AROUND }, newsSince(lists, lists)).told ?? []).toEqual([]);
});
