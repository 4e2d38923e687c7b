/*
 * Follows club memberships through their whole life: which months are due, how pauses and
 * cancellations change that, what the figures show, how changes from two phones are joined, which
 * visits the club covers and what a reminder says. Most tests start from the sample member and
 * override a few fields. The expected dates rest on that member joining on 20 March 2027 with bill
 * day 5, at 99 a month and with two visits covered per month.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { clubMember } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';
import { joined } from '@/lib/data/testing/joined';
import { addDays } from '@/lib/format/dates';
import { incomeBy } from '@/lib/negocio/dinheiro/incomeOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';

import { dueMonths, isPaid, monthToReceive } from './dues';
import { delinquency, mrr, overdue, upcoming } from './figures';
import { withoutPayment, withPayment, withReminder } from './history';
import { pausedFrom, takenUp } from './pauses';
import type { ClubMember, ClubReminder } from './records';
import { reminderText } from './reminderText';
import { CLUB_MEMBERS } from './rows';
import { clubChanges } from './visits';

/**
 * Unless told otherwise, a month is paid on its own 10th. The month paid for and the day of
 * payment are separate, as the income figures depend on the latter.
 */
const paid = (month: string, paidAt = `${month}-10`, amount = 99) =>
  ({ month, paidAt, amount, method: 'pix' }) as const;

// The first month falls due on the day of joining, later ones on the bill day. So someone who
// joins on 20 March owes March at once and April from 5 April.
test.each<[string, Partial<ClubMember>, string, string[]]>([
  ['before the day of joining', {}, '2027-03-19', []],
  ['on the day of joining', {}, '2027-03-20', ['2027-03']],
  ['before the next bill day', {}, '2027-04-04', ['2027-03']],
  ['on the bill day', {}, '2027-04-05', ['2027-03', '2027-04']],
  [
    'with a month paid, whatever the amount',
    { payments: [paid('2027-03', '2027-03-20', 1)] },
    '2027-04-05',
    ['2027-04'],
  ],
  ['while paused', { status: 'pausado' }, '2027-04-05', []],
])('%s', (_name, fields, day, months) => {
  expect(dueMonths(clubMember(fields), day)).toEqual(months);
});

test('a month whose due day lay in a pause is never due, and those before it are', () => {
  const member = clubMember({ startDate: '2027-01-10', billDay: 10 });
  const paused = { ...member, status: 'pausado', pauses: pausedFrom(member, '2027-02-11') } as const;
  // Nothing is asked for while the pause lasts, not even January and February, which were due
  // before it began.
  expect(dueMonths(paused, '2027-05-10')).toEqual([]);
  const resumed = { ...member, ...takenUp(paused, '2027-05-10') };
  // The pause began on 11 February, a day after February fell due. The due days of 10 March and 10
  // April lie inside it and drop out, while 10 May is the day of return and counts.
  expect(dueMonths(resumed, '2027-05-10')).toEqual(['2027-01', '2027-02', '2027-05']);
});

test('who was cancelled by a slip owes what was owed, and later begins anew', () => {
  const member = clubMember({ startDate: '2027-01-10', billDay: 10 });
  const ended = { ...member, status: 'cancelado', pauses: pausedFrom(member, '2027-03-10') } as const;
  // Takes the member up again on the given day and asks on that same day what is owed.
  const owed = (day: string) => dueMonths({ ...ended, ...takenUp(ended, day) }, day);
  expect(owed('2027-03-10')).toEqual(['2027-01', '2027-02', '2027-03']);
  // One day after the cancellation it no longer passes for a slip: January and February are
  // dropped and March alone is asked for.
  expect(owed('2027-03-11')).toEqual(['2027-03']);
});

test('a pause that another phone began and ended on the same day leaves no month of this one due', () => {
  const member = clubMember({ startDate: '2027-01-10', billDay: 10 });
  // Date counts months from 0, so this is noon on 11 February, the day of the pause.
  const updatedAt = new Date(2027, 1, 11, 12).getTime();
  const here = { ...member, status: 'pausado', pauses: pausedFrom(member, '2027-02-11') } as const;
  const there = { ...member, ...takenUp(here, '2027-02-11'), updatedAt };
  // One phone still has the member paused, the other has already ended that pause. Joined and
  // taken up in May, the result must match a plain pause from 11 February to 10 May.
  const paused = joined(CLUB_MEMBERS, member, here, there);
  const resumed = { ...paused, ...takenUp(paused, '2027-05-10') };
  expect(dueMonths(resumed, '2027-05-10')).toEqual(['2027-01', '2027-02', '2027-05']);
});

test('asks for 25 months at most, and first for the oldest', () => {
  const due = dueMonths(clubMember({ startDate: '2024-10-01' }), '2027-03-10');
  // October 2024 to March 2027 makes 30 due months. The oldest 25 end with October 2026, and the
  // five after it are left out.
  expect([due.length, due[0], due.at(-1)]).toEqual([25, '2024-10', '2026-10']);
});

test('the next payment is for the oldest due month, else for this one', () => {
  // On 2 May the May payment is not due until the 5th, yet it can be received ahead once March and
  // April are paid.
  const next = (fields: Partial<ClubMember>) => monthToReceive(clubMember(fields), '2027-05-02');
  expect(next({ payments: [paid('2027-03')] })).toBe('2027-04');
  expect(next({ payments: [paid('2027-03'), paid('2027-04')] })).toBe('2027-05');
  expect(next({ payments: [paid('2027-03'), paid('2027-04'), paid('2027-05')] })).toBeNull();
  expect(next({ status: 'cancelado' })).toBeNull();
});

test('a month is late from the day after its due day', () => {
  const reminders: ClubReminder[] = [{ month: '2027-03', at: '2027-04-03', kind: 'due' }];
  const member = clubMember({ payments: [paid('2027-03')], reminders });
  // April is due on the 5th itself, so on that day it is still upcoming with 0 days left. The
  // reminder was for March and does not mark April as reminded.
  expect(overdue([member], '2027-04-05')).toEqual([]);
  expect(upcoming([member], '2027-04-05')).toMatchObject([{ month: '2027-04', inDays: 0, reminded: false }]);
  // Days late run from the oldest open month: 20 March to 6 April is 17, 5 to 6 April is 1. The
  // member who is later comes first, although passed in second.
  expect(overdue([member, clubMember()], '2027-04-06')).toMatchObject([
    { months: ['2027-03', '2027-04'], owed: 198, daysLate: 17, lastReminder: null, sinceReminder: null },
    { months: ['2027-04'], owed: 99, daysLate: 1, lastReminder: '2027-04-03', sinceReminder: 3 },
  ]);
});

test('what falls due soon is seen across the end of the month, but never before the start', () => {
  const member = clubMember({ billDay: 1, payments: [paid('2027-03')] });
  expect(upcoming([member], '2027-03-30')).toMatchObject([
    { month: '2027-04', due: '2027-04-01', inDays: 2 },
  ]);
  // Bill day 19 would fall before the joining on 20 March, so the first month is due on the day of
  // joining.
  expect(upcoming([clubMember({ billDay: 19 })], '2027-03-18')).toMatchObject([{ due: '2027-03-20' }]);
  // Its first month was paid at another price.
  const joinedAgain = clubMember({ pauses: [{ from: '2027-03-20', to: '2027-04-01' }] });
  // The pause covers 20 March, when the first month would fall due, and 5 April is still 16 days
  // off.
  expect(upcoming([joinedAgain], '2027-03-20')).toEqual([]);
});

test('figures of the club', () => {
  const payments = [paid('2027-03'), paid('2027-04', '2027-03-30'), paid('2027-05', '2027-04-01')];
  const members = [
    clubMember({ payments }),
    clubMember({ payments, status: 'cancelado' }),
    clubMember({ payments }),
    clubMember(),
  ];
  // The cancelled member is left out: one of the three others is late, which gives 33 percent
  // after rounding.
  expect(delinquency(members, '2027-04-10')).toBe(33);
  expect(delinquency([], '2027-04-10')).toBe(0);
  expect(mrr(members)).toBe(297);
  // Income goes by the day of payment, not the month paid for. Two payments of each payer fall in
  // March, and the cancelled one counts too: 3 × 2 × 99 = 594.
  expect(incomeBy(moneyRecords({ club: members }), '2027-03', 'club').total).toBe(594);
});

test('keeps the last 24 reminders, and of each month and kind the last one', () => {
  const reminders = Array.from({ length: 24 }, (_, day): ClubReminder => {
    // Gives each reminder a month of its own, from 2010-01 to 2033-01, so none replaces another
    // and the list is exactly full.
    return { month: `20${10 + day}-01`, at: addDays('2027-01-01', day), kind: 'due' };
  });
  const member = clubMember({ reminders });
  // A due reminder for 2013-01 exists already, so the new one takes its place at the end and the
  // count stays 24.
  const again = withReminder(member, '2013-01', '2027-02-01', 'due').reminders;
  expect([again.length, again.at(-1)!.at]).toEqual([24, '2027-02-01']);
  // Another kind for 2010-01 is a new entry, the 25th, so the oldest is dropped and the second
  // moves to the front.
  expect(withReminder(member, '2010-01', '2027-02-01', 'pre').reminders[0]).toBe(reminders[1]);
});

test('months received on two phones both stay', () => {
  const [march, april] = ['2027-03', '2027-04'].map((month) => clubMember({ payments: [paid(month)] }));
  const { payments } = joined(CLUB_MEMBERS, clubMember(), march!, april!);
  expect(payments.map(({ month }) => month).sort()).toEqual(['2027-03', '2027-04']);
});

test('a month that one phone took back stays open, whatever another changed meanwhile', () => {
  const received = clubMember({ payments: [paid('2027-03')] });
  const undone = { ...received, payments: withoutPayment(received.payments, '2027-03') };
  const elsewhere = { ...received, payments: withPayment(received.payments, paid('2027-04')) };
  // Both orders are tried, since the outcome must not depend on which phone is joined first.
  for (const [earlier, later] of [
    [undone, elsewhere],
    [elsewhere, undone],
  ] as const) {
    const member = joined(CLUB_MEMBERS, received, earlier, later);
    expect([isPaid(member, '2027-03'), isPaid(member, '2027-04')]).toEqual([false, true]);
    // The total of 99 is April alone, so the payment taken back no longer counts as income.
    expect(incomeBy(moneyRecords({ club: [member] }), ALWAYS, 'club').total).toBe(99);
  }
});

const done = (id: string, fields: Partial<Appointment> = {}) =>
  visit({ id, status: 'Realizado', date: '2027-04-08', ...fields });

test('the club pays for the first visits of each month', () => {
  const visits = [
    done('third', { date: '2027-04-20' }),
    done('second', { time: '11:00' }),
    done('first'),
    done('next month', { date: '2027-05-02' }),
  ];
  const changes = clubChanges([clubMember({ status: 'cancelado' }), clubMember()], visits);
  // Visits are taken by date and time, not in the order given. The two places of April go to the
  // visits of the 8th, the one on the 20th gets none, and May counts afresh.
  expect(changes.map(({ id }) => id)).toEqual(['first', 'second', 'next month']);
  expect(changes[0]).toMatchObject({ clubMemberId: 'member', payment: 'Pago' });
  // With sessions at 0 there is no limit, so all four visits are covered.
  expect(clubChanges([clubMember({ sessions: 0 })], visits)).toHaveLength(4);
});

test('the club pays for nothing that is paid otherwise, not done, or older than the membership', () => {
  const visits = [
    done('paid', { payment: 'Pago' }),
    done('package', { packageId: 'p' }),
    done('gift card', { giftCardId: 'g' }),
    done('sample', { sample: true }),
    done('booked', { status: 'Confirmado' }),
    done('before', { date: '2027-03-19' }),
    done('of another client', { clientId: 'bia' }),
  ];
  // Each visit fails for one reason of its own; the one on 19 March is a single day before the
  // joining.
  expect(clubChanges([clubMember()], visits)).toEqual([]);
  expect(clubChanges([clubMember({ status: 'pausado' })], [done('paused')])).toEqual([]);
});

test('a visit that is reopened gives back its place, also when the membership has ended', () => {
  const covered = { clubMemberId: 'member', payment: 'Pago' } as const;
  const visits = [done('reopened', { ...covered, status: 'Agendado' }), done('done', covered)];
  // The change holds just the reopened visit, unlinked and unpaid again. The finished one keeps
  // its cover despite the cancellation.
  expect(clubChanges([clubMember({ status: 'cancelado' })], visits)).toEqual([
    { ...visits[0], clubMemberId: null, payment: 'Pendente' },
  ]);
});

/**
 * A price of four digits shows that amounts are written without a thousands separator.
 */
const PLAN = { first: 'Ana', plan: 'Clube Barba', price: 1200, from: 'Studio Bia' };

test.each<[Partial<Parameters<typeof reminderText>[0]>, string]>([
  [
    { kind: 'pre', due: '2027-04-05' },
    'Passando para lembrar que a mensalidade do Clube Barba (R$ 1200,00) vence em 05/04.',
  ],
  [{ kind: 'pre' }, 'Passando para lembrar que a mensalidade do Clube Barba (R$ 1200,00) vence em breve.'],
  [{ kind: 'due' }, 'A mensalidade do Clube Barba de março/2027 (R$ 1200,00) venceu.'],
  [
    { kind: 'due', months: ['2027-03', '2027-04'] },
    'Estão em aberto 2 mensalidades do Clube Barba (março/2027, abril/2027), total R$ 2400,00.',
  ],
])('a reminder for %j', (about, text) => {
  // The fields of the row come last and replace the defaults, which are one open month and no due
  // day. That is why a pre reminder without a date says "em breve".
  const reminder = { ...PLAN, kind: 'due' as const, months: ['2027-03'], ...about };
  expect(reminderText(reminder)).toBe(`Oi Ana! ${text}\nObrigado! Studio Bia`);
  expect(reminderText({ ...reminder, pix: '000201' })).toContain('\nPix copia e cola:\n000201\nObrigado!');
});
