/*
 * Tests how a person's month is reckoned, paid and written out as a message, along with the form
 * that sets their percentages and the ranking of the team. Most tests build visits with `done`,
 * pass them through `statement` and compare the result with `commissions`, with what `unpaidOf`
 * leaves open or with the text. `setPayout` and `payoutsKept` return changed people, so the
 * payment tests chain their results.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import type { TeamMember } from '@/lib/loja/records';
import { member, sale } from '@/lib/loja/testing/records';

import { commissions } from './commissions';
import { formOf, parseServicePct, readMemberForm } from './memberForm';
import { ranking } from './ranking';
import { payoutsKept } from './rates';
import { setPayout, statement, statementText, unpaidOf } from './statement';

const MONTH = '2027-03';
/**
 * The usual 33% applies to a cut, while a beard has its own 12.5%.
 */
const bia = member({ id: 'bia', pctService: 33, pctProduct: 10, servicePct: { Barba: 12.5 } });
const done = (fields: Partial<Appointment> = {}) =>
  visit({ status: 'Realizado', memberId: 'bia', value: 10.05, ...fields });

test('a statement rounds each line, and the month as a whole a few cents apart', () => {
  const visits = [done(), done(), done()];
  // Each line is 10.05 × 33% = 3.3165, written as 3.32, and three of them make 9.96. `commissions`
  // adds the unrounded shares first: 9.9495 becomes 9.95.
  expect(statement(bia, visits, [], MONTH).total).toBe(9.96);
  expect(commissions([bia], visits, [], MONTH)[0]!.total).toBe(9.95);
});

test('the message has what counts, by day, and the payout', () => {
  const visits = [
    done({ date: '2027-03-09', service: 'Barba', value: 40 }),
    done({ date: '2027-03-02', value: 1000 }),
    done({ date: '2027-04-01' }),
    done({ memberId: 'caio' }),
    visit({ memberId: 'bia' }),
  ];
  const sold = [
    sale({ memberId: 'bia', number: 7, total: 50, paid: false, date: '2027-03-02' }),
    sale({ memberId: 'bia', canceled: true }),
  ];
  // Months of `Date` start at 0, so this is 1 April, half an hour before midnight local time. West
  // of Greenwich a UTC date would already say 02/04. The amount is rounded to 340 when it is
  // stored.
  const paid = setPayout(bia, MONTH, 340.004, new Date(2027, 3, 1, 23, 30).getTime());
  const earned = statement(paid, visits, sold, MONTH, () => 'Ana');
  expect(statementText(paid, earned, MONTH, 'Studio')).toBe(
    [
      '*Comissões de março/2027* — Bia',
      'Studio',
      '',
      '02/03 Corte · Ana: R$ 1.000,00 × 33% = R$ 330,00',
      '02/03 Venda nº 7: R$ 50,00 × 10% = R$ 5,00',
      '09/03 Barba · Ana: R$ 40,00 × 12,5% = R$ 5,00',
      '',
      '*Total: R$ 340,00*',
      'Pago em 01/04/2027: R$ 340,00',
    ].join('\n'),
  );
  // There was no payment before this one, so the month's entry goes away altogether.
  expect(setPayout(paid, MONTH, null).payouts).toEqual({});
});

test('each service of a visit has its own percentage, and the visit counts once', () => {
  const services = [
    { id: 'cut', name: 'Corte', price: 60, frequencyDays: 30 },
    { id: 'beard', name: 'Barba', price: 20, frequencyDays: 30 },
    { id: 'both', name: 'Corte + barba', price: 70, frequencyDays: 30 },
  ];
  const both = done({ service: 'Corte + Barba', value: 80 });
  const earned = statement(bia, [both], [], MONTH, undefined, services);
  // The 80 that was charged is split as 60 and 20, not by the 70 of the combo: 60 × 33% = 19.8 and
  // 20 × 12.5% = 2.5.
  expect(earned).toMatchObject({
    lines: [
      { label: 'Corte', base: 60, pct: 33, value: 19.8 },
      { label: 'Barba', base: 20, pct: 12.5, value: 2.5 },
    ],
    ...{ total: 22.3, services: 1 },
  });
  expect(commissions([bia], [both], [], MONTH, services)[0]).toMatchObject({ total: 22.3, count: 1 });
  // A beard whose price is agreed each time.
  services[1]!.price = 0;
  // The cut keeps its listed 60 and the beard gets the 20 that remain of the 80. The price was
  // changed in the shared array, so this check has to come last.
  expect(statement(bia, [both], [], MONTH, undefined, services).lines).toMatchObject([
    { label: 'Corte', base: 60 },
    { label: 'Barba', base: 20, pct: 12.5 },
  ]);
});

test.each([
  ['nobody', undefined, 9],
  ['the owner', null, 9],
  ['the seller', 'bia', 29.7],
])('a cut of 90 sold at the till pays its seller once, when %s did it', (_who, memberId, total) => {
  // The part's id ties the visit to the sale `cut`. Without a visit, or with one of the owner, the
  // sale pays 90 × 10% = 9. When the seller did the cut, the visit pays 90 × 33% = 29.7 and the
  // sale adds nothing.
  const parts = [{ id: 'venda:cut', amount: 90, on: '2027-03-05' }];
  const visits = memberId === undefined ? [] : [done({ memberId, value: 90, payment: 'Pago', parts })];
  const sold = [sale({ id: 'cut', memberId: 'bia', total: 90 })];
  expect(statement(bia, visits, sold, MONTH).total).toBe(total);
  expect(commissions([bia], visits, sold, MONTH)[0]!.total).toBe(total);
});

test('what was earned since a payment is paid by another, and either is taken back alone', () => {
  const visits = [done({ value: 100 }), done({ value: 200 })];
  const left = (person: TeamMember, count: number) =>
    unpaidOf(statement(person, visits.slice(0, count), [], MONTH), person, MONTH);
  // The first visit earns 33 and both earn 99, so the second payment is 66. `setPayout` adds it to
  // the 33 and keeps the earlier payout inside the new one, which is what null brings back.
  const once = setPayout(bia, MONTH, left(bia, 1), 1);
  expect([left(once, 1), left(once, 2)]).toEqual([0, 66]);
  const twice = setPayout(once, MONTH, left(once, 2), 2);
  expect([left(twice, 2), twice.payouts[MONTH]!.amount]).toEqual([0, 99]);
  expect(setPayout(twice, MONTH, null)).toEqual(once);
  expect(setPayout(once, MONTH, null)).toEqual(bia);
});

test('a raise leaves the months that were paid as they were, and the one that runs follows it', () => {
  const visits = [done({ value: 100 }), done({ value: 100, date: '2027-04-02' })];
  const raised = { pctService: 50, pctProduct: 10, servicePct: {} };
  const paid = setPayout(setPayout(bia, MONTH, 33, 1), '2027-04', 33, 1);
  // `payoutsKept` needs the person as they were before the raise. March is over, so its payout
  // gets the old rates; April still runs and follows the new 50%: 50 − 33 = 17.
  const again = { ...paid, ...raised, payouts: payoutsKept(paid, raised, '2027-04') };
  const left = (person: TeamMember, month: string) =>
    unpaidOf(statement(person, visits, [], month), person, month);
  expect([left(again, MONTH), left(again, '2027-04')]).toEqual([0, 17]);
  const more = { ...raised, pctService: 60 };
  // Now April is over as well and gets the 50%. March already carries its own rates, which win
  // over the ones added here, so it stays at 33%.
  const twice = { ...again, ...more, payouts: payoutsKept(again, more, '2027-05') };
  expect([left(twice, MONTH), left(twice, '2027-04')]).toEqual([0, 17]);
  expect(commissions([twice], visits, [], MONTH)[0]!.total).toBe(33);
});

test('a long or an empty month stays a message', () => {
  const lines = (count: number) => {
    const visits = Array.from({ length: count }, () => done());
    return statementText(bia, statement(bia, visits, [], MONTH), MONTH, '').split('\n');
  };
  const long = lines(65);
  expect(long.filter((line) => line.includes(' × '))).toHaveLength(60);
  // The total covers all 65 lines, also the 5 that aren't written: 65 × 3.32 = 215.80.
  expect(long.slice(-3)).toEqual(['… e mais 5', '', '*Total: R$ 215,80*']);
  expect(lines(0)).toContain('Sem atendimentos ou vendas no mês.');
});

test('the ranking is about those who work here', () => {
  const caio = member({ id: 'caio' });
  const gone = member({ id: 'gone', active: false });
  const visits = [done(), done({ clientId: 'rui' }), done(), done({ memberId: 'caio', value: 80 })];
  // Caio comes first by revenue, although he was passed last. Two of bia's three visits share the
  // fixture's client, so she has 2 clients.
  expect(ranking([bia, gone, caio], visits, MONTH)).toEqual([
    { member: caio, count: 1, revenue: 80, ticket: 80, clients: 1 },
    { member: bia, count: 3, revenue: 30.15, ticket: 10.05, clients: 2 },
  ]);
});

// A blank text is left out instead of read as 0, so the usual percentage applies. `Antigo` isn't
// offered and is dropped before the range check, or its 900 would be an error.
test.each([
  [{ Corte: ' 12,5', Barba: '', Antigo: '900' }, { value: { Corte: 12.5 } }],
  [{ Corte: '101' }, { error: '% inválido em Corte (0 a 100).' }],
  [{ Barba: 'dez' }, { error: '% inválido em Barba (0 a 100).' }],
])('percentages by service: %j', (typed, expected) => {
  expect(parseServicePct(typed as Record<string, string>, ['Corte', 'Barba'])).toEqual(expected);
});

test('who is edited keeps the percentage of a service that the visits so far name', () => {
  // `Barba` is neither on this price list nor in the typed percentages; it survives only because
  // the edited person is passed as well.
  const read = readMemberForm(['Corte'])({ ...formOf(bia), servicePct: { Corte: '20' } }, bia);
  expect('value' in read && read.value?.servicePct).toEqual({ Barba: 12.5, Corte: 20 });
});

// An empty field is 0, but an unfinished number gives an error and no value, hence undefined.
test.each([
  ['', 0],
  ['40,', undefined],
])('a percentage of "%s" is never taken for less than was meant', (pctService, expected) => {
  const read = readMemberForm([])({ ...formOf(bia), pctService });
  expect('value' in read ? read.value?.pctService : undefined).toBe(expected);
});
