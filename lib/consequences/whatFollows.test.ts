/*
 * Checks what the rules in `AFTER_SYNC` change in the records once a sync has brought in the work
 * of another phone, and which sentence the person reads. Most cases go through `after`:
 * `newsSince` compares the lists before and after, and `whatFollows` turns that difference into
 * changes and messages. The expected changes are compared as a whole, so a change to some other
 * list fails the case too. Only the test about saving uses `createFollower`, since it needs state
 * that lasts from one sync to the next.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { ClassGroup } from '@/lib/agenda/turmas/records';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';
import { stableUuid } from '@/lib/data/stableUuid';
import { stamped } from '@/lib/data/testing/stamped';
import { sale } from '@/lib/loja/testing/records';
import { bill, deposits, entry, goal } from '@/lib/pessoal/testing/records';

import { createFollower } from './createFollower';
import { newsSince } from './newsSince';
import type { Lists } from './records';
import { AFTER_SYNC } from './rules';
import { toldText, whatFollows } from './whatFollows';

/**
 * All lists are empty, so that a case names just the lists it is about.
 */
const NONE: Lists = {
  ...{
    clients: [],
    appointments: [],
    packages: [],
    club: [],
    gifts: [],
    sales: [],
    txs: [],
    expenses: [],
    bills: [],
    goals: [],
    classGroups: [],
    media: [],
  },
};
const AROUND = {
  today: '2027-03-20',
  team: new Set<string>(),
  accounts: [],
  // A name is the id in capitals, which is why the class member 'caio' appears as CAIO in the
  // expected sentence.
  nameOf: (id: string) => id.toUpperCase(),
};
/**
 * Raises `updatedAt` by one, as a later edit would. Expected records built with it carry the same
 * stamp as the input, so a rule that touched the stamp itself would fail the comparison.
 */
const changed = <T extends { updatedAt: number }>(record: T, fields: Partial<T>): T => ({
  ...record,
  ...fields,
  updatedAt: record.updatedAt + 1,
});

/** What changes once these have become those, and what the person hears. */
function after(before: Partial<Lists>, now: Partial<Lists>) {
  // `now` replaces whole lists. A list it leaves out stays as it was in `before`, while
  // `appointments: []` means that the visits were deleted.
  const [then, lists] = [
    { ...NONE, ...before },
    { ...NONE, ...before, ...now },
  ];
  const known = { ...lists, ...AROUND };
  const { changes, told } = whatFollows(AFTER_SYNC, known, newsSince(then, lists));
  // Lists without a change are dropped, so "nothing follows" can be compared with an empty object.
  const filled = Object.entries(changes).filter(([, list]) => list.length > 0);
  return { changes: Object.fromEntries(filled) as Partial<Lists>, text: toldText(told) };
}

const sold = soldPackage({ sessionsTotal: 1 });
const session = (id: string, fields: Partial<Appointment> = {}) =>
  visit({ id, status: 'Realizado', payment: 'Pago', packageId: 'p', ...fields });
/**
 * Both visits use package 'p', which has a single session: 8 March comes first, 12 March is one
 * too many.
 */
const [first, second] = [session('a', { date: '2027-03-08' }), session('b', { date: '2027-03-12' })];

test('of two visits that took the last session, the earlier keeps it, whichever phone looks', () => {
  // Each phone knows one of the visits and receives the other. Both must reach the same result, or
  // their records would differ.
  for (const here of [first, second]) {
    const { changes, text } = after(
      { packages: [sold], appointments: [here] },
      { appointments: [first, second] },
    );
    // Only the later visit is listed: it loses its package and is unpaid again. The earlier one
    // needs no change.
    expect(changes).toEqual({ appointments: [{ ...second, packageId: null, payment: 'Pendente' }] });
    expect(text).toBe(
      'O pacote de ANA já não tinha sessão para 12/03 às 10:00: o atendimento ficou a receber.',
    );
  }
});

test('what could not be saved, since somebody changed the visit just then, is looked at after the next sync again', () => {
  const follow = createFollower((lists) => lists);
  const known = { ...NONE, ...AROUND, packages: [sold] };
  follow({ ...known, appointments: [first] });
  const afterSync = () => follow({ ...known, appointments: [first, second] }, 'complete');
  // `settle` is not called for this result, which stands for a save that failed. The next call
  // must therefore find the same change again.
  expect(afterSync().changes.appointments).toHaveLength(1);
  const { changes, settle } = afterSync();
  expect(changes.appointments).toHaveLength(1);
  // Once settled, the same lists count as dealt with: the third call yields nothing, although the
  // later visit still names the package.
  settle();
  expect(afterSync().changes.appointments ?? []).toEqual([]);
});

/**
 * Each pair is the id of a visit and the amount the card paid for it.
 */
const card = (...uses: [string, number][]) =>
  giftCard({
    redemptions: uses.map(([appointmentId, amount]) => ({ appointmentId, amount, date: '2027-03-08' })),
  });

// These rows look like conflicts but must be left alone. In the first, the package shrinks from
// two sessions to one in the same step, so the second visit keeps it. In the third, the package is
// missing both before and after: a rule may act only on a package that vanished in between.
test.each<[string, Partial<Lists>, Partial<Lists>]>([
  [
    'a package made smaller, here or while this phone was away',
    { packages: [{ ...sold, sessionsTotal: 2 }], appointments: [first] },
    { packages: [changed(sold, {})], appointments: [first, second] },
  ],
  [
    'a package that was made smaller before this phone knew it',
    {},
    { packages: [sold], appointments: [first, second] },
  ],
  [
    'a note on a visit of a package deleted last year',
    { appointments: [first] },
    { appointments: [changed(first, { clientNote: 'x' })] },
  ],
  [
    'a word on a gift card that paid a visit deleted last year',
    { gifts: [card(['gone', 10])] },
    { gifts: [changed(card(['gone', 10]), { message: 'x' })] },
  ],
  ['a bill set back by hand', { txs: [entry({ id: stableUuid('b|2027-03-10') })] }, { bills: [bill()] }],
  [
    'a goal made smaller',
    { goals: [goal({ deposits: deposits(500) })] },
    { goals: [changed(goal({ deposits: deposits(500) }), { target: 400 })] },
  ],
])('%s changes nothing else', (_name, before, now) => {
  expect(after(before, now).changes).toEqual({});
});

const covered = (id: string, date: string) => session(id, { date, packageId: null, clubMemberId: 'member' });
const plan = clubMember({ sessions: 1 });
/**
 * The plan covers one visit a month. 2 March takes the one for March, so 30 March is left out,
 * while 1 April counts for the next month although it is just two days later.
 */
const [march, late, april] = [
  covered('march', '2027-03-02'),
  covered('late', '2027-03-30'),
  covered('april', '2027-04-01'),
];
/**
 * The empty `parts` list makes the difference when the package is deleted: this visit stays
 * untouched, whereas `first` gets the package id 'avulso' and keeps its payment.
 */
const prepaid = { ...first, parts: [] };
const part = (id: string) => ({ id, on: '2027-03-08', amount: 10 });
/**
 * Each part is 10 of a total of 20, so one part leaves the sale open and two cover it.
 */
const credit = (...ids: string[]) => sale({ total: 20, paid: false, parts: ids.map(part) });
/**
 * Closing a record adds a last part 'resto' with what is still missing, here 20 - 10 - 10 = 0.
 */
const WHOLE = [part('a'), part('b'), { id: 'resto', on: '2027-03-08', amount: 0 }];
/**
 * The status says the visit is still to come, yet it carries a fee of 20 as its value.
 * `priceBeforeFee` holds the 50 that has to come back.
 */
const missed = visit({ status: 'Confirmado', value: 20, noShowFee: 20, priceBeforeFee: 50 });
const gift = (id: string, giftAmount: number) =>
  visit({ id, status: 'Realizado', value: giftAmount, payment: 'Pago', giftCardId: 'card', giftAmount });
/**
 * The id is derived from the bill and its due day, which ties an entry to that day. With entries
 * for 10 March and 10 April, the bill is next due on 10 May.
 */
const light = { id: stableUuid('b|2027-03-10'), billId: 'b' };
/**
 * There are two places and one is taken. When two more join, the third in the order of `members`
 * moves to `wait`.
 */
const yoga: ClassGroup = {
  ...{
    ...stamped('yoga'),
    name: 'Yoga',
    days: [1],
    time: '18:00',
    capacity: 2,
    attendance: {},
    online: false,
  },
  ...{ members: ['ana'], wait: [] },
};

// Each row gives the lists before, what the sync replaced, the expected changes and the expected
// text, which is empty where a change needs no message. For the gift card, 70 + 50 is asked for
// but the second visit gets just 30. Both the visit and the card's redemption must then say 30, or
// the two records would disagree.
test.each<[string, Partial<Lists>, Partial<Lists>, Partial<Lists>, string]>([
  [
    'the club pays for the earliest visit of each month',
    { club: [plan], appointments: [late] },
    { appointments: [march, late, april] },
    { appointments: [{ ...late, clubMemberId: null, payment: 'Pendente' }] },
    'O plano de ANA já não incluía o atendimento de 30/03 às 10:00: ficou a receber.',
  ],
  [
    'a visit whose package was deleted meanwhile stands by itself, and keeps its payment',
    { packages: [sold] },
    { packages: [], appointments: [first] },
    { appointments: [{ ...first, packageId: 'avulso' }] },
    'O pacote de ANA foi excluído: o atendimento de 08/03 às 10:00 vale por si.',
  ],
  [
    'what a deleted package had paid stays so',
    { packages: [sold] },
    { packages: [], appointments: [prepaid] },
    {},
    '',
  ],
  [
    'a session taken while the money for its package came in is paid',
    { packages: [{ ...sold, paid: false }] },
    { packages: [changed(sold, {})], appointments: [{ ...prepaid, payment: 'Pendente', parts: null }] },
    { appointments: [prepaid] },
    '',
  ],
  [
    'a sale on credit and a package, each received in two parts, are paid',
    { sales: [credit('a')], packages: [{ ...sold, paid: false, parts: [part('a')] }] },
    {
      sales: [changed(credit('a', 'b'), {})],
      packages: [changed({ ...sold, paid: false, price: 20, parts: [part('a'), part('b')] }, {})],
    },
    {
      sales: [changed(credit('a', 'b'), { paid: true, parts: WHOLE })],
      packages: [changed(sold, { price: 20, parts: WHOLE })],
    },
    '',
  ],
  [
    'a visit that was moved while another phone charged a fee for it has its price again',
    { appointments: [visit()] },
    { appointments: [changed(visit(), missed)] },
    { appointments: [{ ...changed(visit(), missed), value: 50, noShowFee: null, priceBeforeFee: null }] },
    'O atendimento de ANA em 08/03 às 10:00 não é mais falta: a taxa saiu e o preço voltou.',
  ],
  [
    'a gift card pays as far as it reaches',
    { gifts: [card(['a', 70])], appointments: [gift('a', 70)] },
    { gifts: [changed(card(['a', 70], ['b', 50]), {})], appointments: [gift('a', 70), gift('b', 50)] },
    {
      appointments: [{ ...gift('b', 50), giftAmount: 30, payment: 'Pendente' }],
      gifts: [changed(card(['a', 70], ['b', 30]), {})],
    },
    'O vale VPABCDEFGH já não tinha saldo para ANA em 08/03 às 10:00: o atendimento ficou a receber.',
  ],
  [
    'a visit that became cheaper while a gift card paid for it gives the rest back',
    { gifts: [card()], appointments: [visit({ id: 'a', value: 70 })] },
    { gifts: [changed(card(['a', 70]), {})], appointments: [changed(gift('a', 70), { value: 60 })] },
    {
      appointments: [{ ...changed(gift('a', 70), { value: 60 }), giftAmount: 60 }],
      gifts: [changed(card(['a', 60]), {})],
    },
    'O atendimento de ANA em 08/03 às 10:00 ficou mais barato: o vale recebeu o resto de volta.',
  ],
  [
    'a deleted visit gives back what a gift card had paid',
    { gifts: [card(['a', 70], ['gone', 10])], appointments: [gift('a', 70)] },
    { appointments: [] },
    { gifts: [card(['gone', 10])] },
    'O vale VPABCDEFGH recebeu R$ 70,00 de volta de um atendimento excluído.',
  ],
  [
    'a bill moves past every due day that was paid',
    { bills: [bill()] },
    { txs: [entry(light), entry({ id: stableUuid('b|2027-04-10') })] },
    { bills: [bill({ nextDue: '2027-05-10' })] },
    'A conta Luz já estava paga: vence de novo em 10/05.',
  ],
  [
    'two deposits reach a goal together',
    { goals: [goal({ deposits: deposits(500) })] },
    { goals: [changed(goal(), { deposits: deposits(500, 400) })] },
    { goals: [changed(goal(), { deposits: deposits(500, 400), done: true })] },
    'Com os depósitos dos dois aparelhos, a meta Reserva foi alcançada.',
  ],
  [
    'who came first has the last place in a class',
    { classGroups: [yoga] },
    { classGroups: [changed(yoga, { members: ['ana', 'bia', 'caio'] })] },
    { classGroups: [changed(yoga, { members: ['ana', 'bia'], wait: ['caio'] })] },
    'A turma Yoga já estava cheia: CAIO entrou na lista de espera.',
  ],
])('%s', (_name, before, now, changes, text) => {
  expect(after(before, now)).toEqual({ changes, text });
});

test('many changes are told in one short message', () => {
  const told = ['Um.', 'Dois.', 'Dois.', 'Três.', 'Quatro.'].map((text) => ({ text }));
  // The repeated message counts once, which leaves four: two are shown and the other two are
  // summed up.
  expect(toldText(told)).toBe('Um. Dois. E mais 2 mudanças.');
});

test('a pró-labore that is noted after the import has left by the Pix of that day, which is no expense', () => {
  const pay = entry({ id: 'pay', type: 'receita', category: 'Pró-labore', amount: 250, accountId: 'b' });
  const pix = entry({
    ...{ id: 'pix', amount: 250, importId: 'csv:1', accountId: 'a' },
    ...{ category: 'Pix enviado', description: 'PIX ENVIADO RUI' },
  });
  // The income is what is new here, and it turns the known Pix into a transfer. In the last check
  // both entries were there before, so a mere edit of the Pix leaves it an expense.
  const { changes, text } = after({ txs: [pix] }, { txs: [pix, pay] });
  const moved = { ...pix, type: 'transferencia', category: 'Transferência' };
  expect(changes).toEqual({ txs: [moved] });
  // Forms begin with the first account: there it never came in.
  const here = { ...pay, accountId: 'a' };
  // Here the income names the account the Pix left from, so it changes too and loses its account.
  expect(after({ txs: [pix] }, { txs: [pix, here] }).changes.txs).toEqual([
    moved,
    { ...here, accountId: null },
  ]);
  expect(text).toBe('A saída de R$ 250,00 em 05/03 foi o pró-labore: não conta como gasto.');
  // Who says afterwards that it was spent is right.
  expect(after({ txs: [pix, pay] }, { txs: [changed(pix, { note: 'Presente' }), pay] }).changes).toEqual({});
});
