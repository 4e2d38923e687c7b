/*
 * Checks how a visit's status, arrival and start combine into the one status the panel shows, and
 * how choosing a panel status writes those fields back. The later tests follow the same visits
 * into the day's list, its counts, the next client and the queue of those who wait. All of them
 * use `NOW`, 10:11 on the day of the visits.
 */
import type { Appointment } from '@/lib/data/records';

import { arrivalQueue, dayCounts, dayItems, nextUp } from '../dayItems';
import { visit } from '../testing/visit';

import { applyPanelStatus, PANEL_STATUSES, panelStatus, type PanelStatus } from './status';

const ARRIVED = '2027-03-08T12:50:00.000Z';
const NOW = new Date('2027-03-08T10:11').getTime();

// What comes later in a visit wins: a start over an arrival, an arrival over a confirmation, and a
// final status over all of these. A cancelled visit has no panel status, even if it was started.
test.each<[Partial<Appointment>, PanelStatus | null]>([
  [{}, 'agendado'],
  [{ status: 'Confirmado' }, 'confirmado'],
  [{ clientResponse: 'confirmado' }, 'confirmado'],
  [{ clientResponse: 'confirmado', checkedInAt: ARRIVED }, 'chegou'],
  [{ checkedInAt: ARRIVED, startedAt: 1 }, 'atendimento'],
  [{ status: 'Realizado', startedAt: 1 }, 'concluido'],
  [{ status: 'No-show', checkedInAt: ARRIVED }, 'faltou'],
  [{ status: 'Cancelado', startedAt: 1 }, null],
])('%j reads %s', (fields, status) => {
  expect(panelStatus(visit(fields))).toBe(status);
});

// Each step is applied to the result of the one before, up through the list and back down, so a
// field left over from an earlier step would show as a wrong status.
test('each step reads as itself, from wherever it is taken', () => {
  const steps = [...PANEL_STATUSES, ...PANEL_STATUSES.toReversed()];
  let a = visit();
  const read = steps.map((step) => {
    a = { ...a, ...applyPanelStatus(a, step, NOW) };
    return panelStatus(a);
  });
  expect(read).toEqual(steps);
});

// Going back to "chegou" clears the start but keeps the arrival; "agendado" clears both. A cleared
// start is 0, a cleared arrival null.
test('going back takes back what came after, and a finished visit keeps its times', () => {
  const inService = visit({ status: 'Confirmado', checkedInAt: ARRIVED, startedAt: 1 });
  expect(applyPanelStatus(inService, 'chegou', NOW)).toMatchObject({
    status: 'Confirmado',
    checkedInAt: ARRIVED,
    startedAt: 0,
  });
  expect(applyPanelStatus(inService, 'agendado', NOW)).toMatchObject({ checkedInAt: null, startedAt: 0 });
  const done = { ...inService, ...applyPanelStatus(inService, 'concluido', NOW) };
  expect(done).toMatchObject({ status: 'Realizado', checkedInAt: ARRIVED, startedAt: 1 });
});

// Late means more than 10 minutes past the time without having arrived: 10:00 is 11 minutes ago
// and late, 10:01 is not, and the client of 09:00 is already there. Equal times are ordered by
// creation. An open request is left out, but one already confirmed stays.
test('a day has its visits in order, and knows who is late', () => {
  const items = dayItems(
    [
      visit({ id: 'second', createdAt: 2 }),
      visit({ id: 'first', createdAt: 1 }),
      visit({ id: 'within 10 minutes', time: '10:01' }),
      visit({ id: 'arrived', time: '09:00', checkedInAt: ARRIVED }),
      visit({ id: 'started', time: '11:00', startedAt: 1 }),
      visit({ id: 'cancelled', status: 'Cancelado' }),
      visit({ id: 'request', pendingApproval: true }),
      visit({ id: 'accepted', time: '12:00', pendingApproval: true, status: 'Confirmado' }),
      visit({ id: 'tomorrow', date: '2027-03-09' }),
    ],
    [],
    '2027-03-08',
    NOW,
  );
  expect(items.map(({ a, st, minsTo, late }) => [a.id, st, minsTo, late])).toEqual([
    ['arrived', 'chegou', -71, false],
    ['first', 'agendado', -11, true],
    ['second', 'agendado', -11, true],
    ['within 10 minutes', 'agendado', -10, false],
    ['started', 'atendimento', 49, false],
    ['accepted', 'confirmado', 109, false],
  ]);
  expect(dayCounts(items)).toMatchObject({ agendado: 3, concluido: 0, total: 6, abertos: 6 });
});

// 09:10 was 61 minutes ago and gives way to 09:11, exactly 60 minutes ago. Once the next client is
// taken out, the others wait by arrival and not by booked time: "a" at 12:00 comes before "b" at
// 11:00. If all are more than an hour past, the latest is next.
test.each<[string, Partial<Appointment>[], string | undefined, string[]]>([
  ['a visit of the last hour', [{ time: '09:10' }, { time: '09:11' }, { time: '12:00' }], '09:11', []],
  ['someone who came early', [{ time: '09:10' }, { time: '12:00', checkedInAt: 'b' }], '12:00', []],
  [
    'the others in order of arrival',
    [
      { time: '10:00', checkedInAt: 'c' },
      { time: '11:00', checkedInAt: 'b' },
      { time: '12:00', checkedInAt: 'a' },
    ],
    '10:00',
    ['12:00', '11:00'],
  ],
  ['the last one of long ago', [{ time: '08:00' }, { time: '09:00' }], '09:00', []],
  ['nobody', [{ status: 'Realizado' }, { status: 'No-show' }, { startedAt: 1 }], undefined, []],
])('next is %s', (_, visits, next, waiting) => {
  const day = visits.map((fields) => visit({ id: fields.time, ...fields }));
  const items = dayItems(day, [], '2027-03-08', NOW);
  expect(nextUp(items)?.a.time).toBe(next);
  expect(arrivalQueue(items).map(({ a }) => a.time)).toEqual(waiting);
});
