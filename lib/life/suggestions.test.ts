/*
 * Checks the advice that is drawn from records of clients, visits and prices: whom to call, which
 * free time to offer, which prices could rise, and how full the agenda was. Small builders make
 * the records, and each table row changes what matters for its case. Nothing reads the clock: the
 * day is `TODAY`, and the dates of the cases lie around it, so moving it shifts limits that are
 * tested to the day. The occupancy that the last test measures is passed to `priceTips` here as a
 * plain number.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { NO_CLASSES } from '@/lib/agenda/turmas/ownClasses';
import type { ReturnInfo } from '@/lib/clientes/returnInfo';
import type { Client } from '@/lib/data/records';
import { addDays } from '@/lib/format/dates';
import type { Service, WorkingHours } from '@/lib/perfil/records';

import { bestSlot } from './bestSlot';
import { occupancy } from './occupancy';
import { priceTips } from './priceTips';
import { whoToContact } from './whoToContact';

const TODAY = '2027-03-08'; // a Monday

describe('who to call', () => {
  // A client last seen 30 days before `TODAY`. `last` plus `daysSince` must give `TODAY`, because
  // `whoToContact` is handed no date and works out the current day from these two to judge whether
  // a client was put off. `fields` come last, so that a case can override whatever it needs.
  const expected = (daysLeft: number, client: Partial<Client> = {}, fields = {}) =>
    ({
      client: { id: 'ana', name: 'Ana', phone: '71999990000', avgValue: 100, ...client },
      last: '2027-02-06',
      daysSince: 30,
      due: addDays(TODAY, daysLeft),
      daysLeft,
      ...fields,
    }) as ReturnInfo;

  // The score is the average value times a weight: 0.6 ahead of the day, 1 on it, then rising by a
  // thirtieth a day up to 2. Five days late gives 100 × (1 + 5/30), rounded to 117. At 119 days
  // the weight has fallen to 2 - 89/60, about 0.52, and the unknown value counts as 50, which
  // gives 26.
  test.each([
    ['2 days ahead', expected(2), 60, 'velmora em 2 dia(s)'],
    ['today', expected(0), 100, 'velmora vence hoje'],
    ['5 days late', expected(-5), 117, '5 dia(s) após a data de velmora'],
    ['30 days late', expected(-30), 200, '30 dia(s) após a data de velmora'],
    [
      '119 days late, of no known value',
      expected(-119, { avgValue: 0 }),
      26,
      '119 dia(s) após a data de velmora',
    ],
  ])('a client expected %s', (_when, info, score, reason) => {
    expect(whoToContact([info])).toEqual([expect.objectContaining({ clientId: 'ana', score, reason })]);
  });

  // Four days ahead and 120 days late are the first days outside the range; 3 and 119 would still
  // be in it. The blank phone checks that spaces do not pass for a number.
  test.each([
    ['too early', expected(4)],
    ['120 days late', expected(-120)],
    ['booked', expected(0, {}, { hasFuture: true })],
    ['here today', expected(0, {}, { seenToday: true })],
    ['without a phone', expected(0, { phone: ' ' })],
    ['never here', { client: { phone: '1' } } as ReturnInfo],
    ['called already', expected(0, { returnContactedAt: new Date(2027, 2, 7).getTime() })],
    ['put off until later', expected(0, { returnSnoozeUntil: '2027-03-10' })],
  ])('not one who is %s', (_name, info) => expect(whoToContact([info])).toEqual([]));

  test('those who are worth most come first', () => {
    // All are due today, so the weight is 1 and the scores equal the values. The two of 80 keep
    // the order in which they came, and the one of 50 falls to the default limit of three.
    const infos = [50, 80, 80, 90].map((avgValue, index) => expected(0, { id: `${index}`, avgValue }));
    expect(whoToContact(infos).map(({ clientId }) => clientId)).toEqual(['3', '1', '2']);
  });
});

describe('the best free time', () => {
  // Keys are weekdays: '1' is Monday, the day of `TODAY`, and '2' is the Tuesday after it.
  const hours: WorkingHours = { '1': [['09:00', '18:00']], '2': [['09:00', '18:00']] };
  const query = { appts: [], classes: NO_CLASSES, today: TODAY, now: '08:00', hours };

  // A time that touches a visit is preferred to the first one of the day: with tomorrow's visit at
  // 14:00, the answer is 13:00 although the shop opens at 09:00. A cancelled visit has no such
  // pull.
  test.each([
    ['of an empty day is the first', {}, { date: TODAY, time: '09:00' }],
    ['ends when a visit begins', { appts: [visit()] }, { date: TODAY, time: '09:00' }],
    ['begins when a visit ends', { appts: [visit()], now: '09:10' }, { date: TODAY, time: '11:00' }],
    [
      'keeps away from no cancelled visit',
      { appts: [visit({ status: 'Cancelado' })], now: '13:10' },
      { date: TODAY, time: '13:30' },
    ],
    [
      'is tomorrow once today is over',
      { now: '17:50', appts: [visit({ date: '2027-03-09', time: '14:00' })] },
      { date: '2027-03-09', time: '13:00' },
    ],
    ['is nowhere on closed days', { hours: {} }, null],
  ])('%s', (_name, fields, slot) => expect(bestSlot({ ...query, ...fields })).toEqual(slot));
});

describe('prices that could rise', () => {
  const service = (price: number, name = 'Corte') => ({ id: name, name, price }) as Service;
  // Visits are tied to a service by its name, so `name` has to match that of the service under
  // test.
  const charged = (values: number[], name = 'Corte') =>
    values.map((value) => visit({ date: '2027-03-01', service: name, value, status: 'Realizado' }));
  const tips = (price: number, values: number[], busy: number | null = null) =>
    priceTips({ services: [service(price)], appts: charged(values), today: TODAY, occupancy: busy });
  const eight = (value: number) => Array<number>(8).fill(value);

  // The first average is 286 / 5 = 57.2, told as R$ 57. In the second case a price of 100 goes up
  // to 115 although clients pay 200.
  test.each([
    ['clients pay more already', tips(50, [60, 55, 58, 56, 57]), 55, 'você já cobra em média R$ 57'],
    ['much more: not all at once', tips(100, eight(200)), 115, 'você já cobra em média R$ 200'],
    ['the agenda is full', tips(50, eight(50), 0.8), 55, 'agenda 80% ocupada e 8 atendimentos em 90 dias'],
  ])('%s', (_name, found, suggested, reason) => {
    expect(found).toEqual([expect.objectContaining({ suggested, reason })]);
  });

  test.each([
    ['too few visits', tips(50, [60, 60, 60, 60])],
    ['a rise that rounds to nothing', tips(20, eight(20), 1)],
    ['an agenda with room', tips(50, eight(50), 0.79)],
  ])('not with %s', (_name, found) => expect(found).toEqual([]));

  // Each service was charged 20% above its price, so the gaps are 10, 40 and 20 reais. The
  // smallest, that of A, is dropped.
  test('the two largest rises are given', () => {
    const services = [service(50, 'A'), service(200, 'B'), service(100, 'C')];
    const appts = services.flatMap(({ name, price }) => charged(eight(price * 1.2), name));
    const found = priceTips({ services, appts, today: TODAY, occupancy: null });
    expect(found.map((tip) => tip.service)).toEqual(['B', 'C']);
  });
});

// The hours add up to 5 a week, or 20 in the four weeks from 8 February to 7 March. Two visits of
// two hours count, which makes 4 / 20 = 0.2; the day before that span, today and the no-show are
// left out. Without opening hours there is nothing to divide by, hence null, and 198 hours of
// visits are capped at 1.
test('the agenda was as full as its visits of four weeks', () => {
  const hours: WorkingHours = { '1': [['09:00', '12:00']], '3': [['13:00', '15:00']] };
  const on = (date: string, fields = {}) => visit({ date, durationMin: 120, ...fields });
  const appts = [
    on('2027-02-07'),
    on('2027-02-08'),
    on('2027-03-07'),
    on('2027-03-07', { status: 'No-show' }),
    on(TODAY),
  ];
  expect(occupancy(appts, hours, TODAY)).toBe(0.2);
  expect(occupancy(appts, {}, TODAY)).toBeNull();
  expect(occupancy(Array(99).fill(on('2027-03-01')), hours, TODAY)).toBe(1);
});
