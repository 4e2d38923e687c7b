/*
 * Checks what two phones of one business hold after they changed the same records apart. Most
 * tests fill the first phone through `twoPhones`, which lets both meet, then act on each phone
 * alone and call `meet`, which syncs in turns and demands that both show the same; after that
 * either phone can be asked. Consequences are worked out only in `sync`, `follow` and `reopen`, so
 * a test that wants them before the phones meet calls `finish` or `follow`. All tests share one
 * backend, where a new user keeps their records apart, and one clock `now`, which some move ahead
 * to make one change later than another.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import { openBusiness } from '@/backend/test/business';
import { clientOfWalkIn, visitOfWalkIn } from '@/lib/agenda/fila/served';
import { walkIn } from '@/lib/agenda/fila/testing/walkIn';
import { visit } from '@/lib/agenda/testing/visit';
import { toggleAttendance } from '@/lib/agenda/turmas/classes';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { giftCard } from '@/lib/cobrancas/testing/records';
import { withFee } from '@/lib/cobrancas/visitPrice';
import type { Appointment } from '@/lib/data/records';
import { mapProducts, stockedProducts } from '@/lib/extrato/importedProducts';
import type { SalesRow } from '@/lib/extrato/records';
import { line } from '@/lib/extrato/testing/records';
import { addDays, fmtShort, today } from '@/lib/format/dates';
import { addMonths } from '@/lib/format/months';
import { parseTable } from '@/lib/format/parseTable';
import { setPayout } from '@/lib/loja/equipe/statement';
import { productIds } from '@/lib/loja/newProduct';
import { stockMap } from '@/lib/loja/stock';
import { member, sale } from '@/lib/loja/testing/records';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { giveBack, receive, type Paid, type Parts } from '@/lib/negocio/dinheiro/parts';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { noRecords } from '@/lib/negocio/dinheiro/records';
import { visitMoney } from '@/lib/negocio/dinheiro/visitMoney';
import { owedShares } from '@/lib/pessoal/contas/payment';
import { bill, card, entry } from '@/lib/pessoal/testing/records';

import { meet, openPhone, type Phone } from './testing/phone';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()), 60_000);
afterAll(() => backend.stop());

/** What the clocks of all phones show. */
let now = Date.now;
// A test that moves the clock would otherwise leave it so for those after it.
afterEach(() => void (now = Date.now));

/**
 * What a visit, a sale and a package have in common here: a visit says in `payment` whether it is
 * paid, the other two in `paid`.
 */
type Sold = { parts?: Parts; paid?: boolean; payment?: string };

/** Two phones of one business, with the same records; from then on without a network until they meet. */
async function twoPhones(fill: (a: Phone) => Promise<unknown> | void): Promise<[Phone, Phone]> {
  const user = await backend.newUser();
  // The phones get a function that reads `now` at each call, not its value at this moment. A test
  // that sets `now` later moves the clocks of phones already open.
  const open = () => openPhone(backend, user, () => now());
  const phones: [Phone, Phone] = [await open(), await open()];
  await fill(phones[0]);
  // Also works out what follows from the filled records, so that a test starts with both phones
  // alike.
  await meet(...phones);
  return phones;
}

const YOGA = {
  ...{ id: 'yoga', name: 'Yoga', days: [1], time: '18:00', capacity: 2 },
  ...{ wait: [], attendance: {}, online: false },
};

/**
 * Finishes a visit and works out at once what follows, as without a network: a package can pay for
 * it before the other phone hears of it.
 */
const finish = async (phone: Phone, id: string) => {
  await phone.updateAppointment(id, { status: 'Realizado' });
  await phone.follow();
};

test('told on one phone and read from the statement on another, money counts once; deleted, it is owed again', async () => {
  const [a, b] = await twoPhones(async (phone) => {
    await phone.saveClient({ id: 'ana', name: 'Renata Prado', phone: '' });
    await phone.saveAppointments([visit({ clientId: 'ana', status: 'Realizado', date: today(), value: 60 })]);
    phone.bills.save(bill({ nextDue: today(), amount: 180 }));
  });
  // Neither has a network.
  const told = [await a.tell(60, 'Renata'), await a.tell(-180, 'Luz')];
  expect(told.map(({ settles }) => settles)).toEqual(['Recebimento de Renata Prado · Corte', 'Conta: Luz']);
  await b.read([
    line({ key: 'csv:pix', amount: 60, date: today(), description: 'PIX RECEBIDO RENATA PRADO' }),
    line({ key: 'csv:luz', amount: -180, date: today(), description: 'PAGTO CONTA LUZ ENEL' }),
  ]);
  // Each phone now has its own entry for the same 60 and the same 180, one typed and one from the
  // bank.
  await meet(a, b);
  const { txs, bills } = b;
  // Two payments would have moved the bill by two months; one month shows that they were taken as
  // one.
  expect(bills.current()).toMatchObject([{ nextDue: addMonths(today(), 1) }]);
  expect(txs.current().filter(({ billId }) => billId)).toHaveLength(1);
  await meet(a, b);
  // One message on both phones together, even after a second meeting: neither repeats what it
  // said, nor does the other say it too.
  expect([...a.told, ...b.told]).toEqual([expect.stringContaining('(Renata) pode estar duas vezes')]);
  const visits = await b.visits();
  // Only the visits are given to the sum, so the 60 are those of the visit and are not counted
  // again from an entry.
  expect(incomeOf({ ...noRecords(today()), appointments: visits }, ALWAYS).total).toBe(60);
  for (const { id } of txs.current()) {
    b.removeTx(id);
    await b.visits();
  }
  await meet(a, b);
  // With the entries gone nothing pays for the visit or the bill any more: the visit is owed again
  // and the bill goes back to its former day.
  expect((await a.visits())[0]).toMatchObject({ payment: 'Pendente' });
  expect(a.bills.current()).toMatchObject([{ nextDue: today() }]);
});

test('one session left, each finishes a visit: one is paid by the package', async () => {
  const [a, b] = await twoPhones(async (phone) => {
    const times = ['09:00', '15:00'];
    await phone.saveAppointments(times.map((time) => visit({ id: time, date: today(), time })));
    phone.packages.save(soldPackage({ sessionsTotal: 1 }));
  });
  // The visit at 15:00 is finished first, and each phone gives the only session to its own. After
  // they meet, 09:00 keeps it: the time of the visit decides here, not who was first to finish.
  await finish(a, '15:00');
  await finish(b, '09:00');
  expect((await b.visits())[0]).toMatchObject({ packageId: 'p', payment: 'Pago' });
  await meet(a, b);
  expect((await a.visits()).map(({ id, packageId, payment }) => [id, packageId ?? null, payment])).toEqual([
    ['09:00', 'p', 'Pago'],
    ['15:00', null, 'Pendente'],
  ]);
  expect([...a.told, ...b.told]).toContainEqual(expect.stringContaining('ficou a receber'));
});

test('clocks that differ by minutes: what came first came first', async () => {
  const user = await backend.newUser();
  // One clock is three minutes ahead and the other an hour behind, so they are 63 minutes apart.
  const open = (minutes: number) => openPhone(backend, user, () => now() + minutes * 60_000);
  const [a, b] = [await open(3), await open(-60)];
  for (const phone of [a, b]) await phone.sync();
  await a.saveAppointments([visit({ date: today() })]);
  await meet(a, b);
  const moved = { productId: 'x', date: today(), unitCost: null, saleId: null, note: null };

  a.packages.save(soldPackage());
  a.moves.save({ ...moved, qty: -1, kind: 'perda' });
  // B acts a minute after A. Taken as they are, the clocks would say the opposite: A shows three
  // minutes past the true time of its changes, B 59 minutes before it.
  now = () => Date.now() + 60_000;
  await finish(b, 'visit');
  b.moves.save({ ...moved, qty: 10, kind: 'ajuste', counted: 10 });
  await meet(a, b);
  expect(await a.visits()).toMatchObject([{ packageId: 'p', payment: 'Pago' }]);
  // The count of 10 was made after the loss of one and so already knows of it. In the wrong order
  // the loss would be taken from the count, and 9 would be left.
  expect(stockMap(a.moves.current()).get('x')).toBe(10);
});

test('a card of 100 pays 100 on each phone: one balance', async () => {
  const [a, b] = await twoPhones(async (phone) => {
    const done = { status: 'Realizado', value: 100 } as const;
    await phone.saveAppointments(['a', 'b'].map((id) => visit({ id, ...done })));
    phone.gifts.save(giftCard({ expires: null }));
  });
  // Each phone has the card with its full 100 and spends all of it on a visit of 100, so 200 are
  // spent until they meet.
  await b.payByCard('b');
  await a.payByCard('a');
  await meet(a, b);
  // Visit "a" keeps the payment though "b" was paid first on its phone. The other is owed again
  // and loses its amount from the card.
  expect((await b.visits()).map(({ payment, giftAmount }) => [payment, giftAmount ?? null])).toEqual([
    ['Pago', 100],
    ['Pendente', null],
  ]);
  const [card] = a.gifts.current();
  // The card must agree with the visits: one use is left on it, that of the visit which stayed
  // paid.
  expect(card!.redemptions).toMatchObject([{ appointmentId: 'a', amount: 100 }]);
});

/**
 * Yesterday, so that bills with this day are due and the lines of a statement lie in the past.
 */
const DUE = addDays(today(), -1);
const billLine = line({ key: 'csv:luz', amount: -120, date: DUE, description: 'COELBA LUZ' });

test.each<[string, (b: Phone) => unknown]>([
  ['pays it', (b) => b.payBill(b.bills.current()[0]!)],
  ['imports its line', (b) => b.read([billLine])],
  [
    'links a line to it that it had imported',
    async (b) => {
      // Neither the amount nor the text points to the bill, so the line comes in as an entry of
      // its own and is linked by hand afterwards.
      await b.read([{ ...billLine, amount: -95, description: 'BOLETO' }]);
      await b.linkToBill(b.txs.current()[0]!, b.bills.current()[0]!);
    },
  ],
  ['has it paid by its automatic debit', (b) => b.follow('failed')],
])('one payment: A pays a bill, B %s', async (how, pay) => {
  // The bill is not yet due while the phones still meet, so no rule can pay it then. Both set the
  // earlier day only once they are apart, with the same values.
  const [a, b] = await twoPhones((phone) => void phone.bills.save(bill({ nextDue: addDays(today(), 1) })));
  // It has come due since.
  const due = { nextDue: DUE, autoPay: how.includes('automatic') };
  a.bills.update('b', due);
  a.payBill(a.bills.current()[0]!);
  b.bills.update('b', due);
  await pay(b);
  // B must have a payment of its own before they meet, or the test would not show that two become
  // one.
  expect(b.txs.current()).toHaveLength(1);
  await meet(a, b);
  expect(a.txs.current()).toMatchObject([{ billId: 'b' }]);
  // Days are written as year, month and day, so comparing them as text puts them in order of time.
  expect(a.bills.current()[0]!.nextDue > today()).toBe(true);
});

test.each(['paid by hand first', 'imported first'])(
  'a bill that one pays by hand and the other by its line has the amount of the bank: %s',
  async (order) => {
    const [a, b] = await twoPhones((phone) => void phone.bills.save(bill({ nextDue: DUE })));
    const steps = [
      () => void a.payBill(a.bills.current()[0]!, 77, 'itau', today()),
      () => b.read([{ ...billLine, amount: -93.4 }]),
    ];
    // The order matters because the later change often wins: the amount of the bank has to stay
    // also when the 77 are typed after the line was imported.
    for (const step of order === 'imported first' ? steps.reverse() : steps) await step();
    await meet(a, b);
    // One entry is left, made of both: amount and account come from the line, the day from the
    // payment by hand, since the line is of yesterday.
    for (const phone of [a, b])
      expect(phone.txs.current()).toMatchObject([{ amount: 93.4, accountId: 'a', date: today() }]);
  },
);

test('what one types while the other imports its line may be there twice: it is said once', async () => {
  const [a, b] = await twoPhones(() => {});
  // The typed entry names another account than the statement, which is read for account "a". The
  // two are not made one: both stay, and the person is told.
  a.txs.save(entry({ amount: 200, date: DUE, description: 'Carla', accountId: 'itau' }));
  await b.read([line({ amount: -200, date: DUE, description: 'PIX ENVIADO CARLA REIS' })]);
  await meet(a, b);
  // A second meeting, to show that the message does not come again when nothing is new.
  await meet(a, b);
  const text = `R$ 200,00 de ${fmtShort(DUE)} (Carla) pode estar duas vezes: do extrato e digitado.`;
  expect([...a.told, ...b.told].filter((one) => one.includes(text))).toHaveLength(1);
  expect(a.txs.current()).toHaveLength(2);
});

test.each<[string, type: (a: Phone) => unknown, read: (b: Phone) => unknown, told: string | null]>([
  [
    'an expense of the business',
    (a) => a.expenses.save({ date: DUE, value: 90, category: 'Material', description: 'Tintas' }),
    (b) => b.read([line({ amount: -90, date: DUE, description: 'LOJA X' })]),
    `R$ 90,00 de ${fmtShort(DUE)} (Tintas) pode estar duas vezes`,
  ],
  [
    'an invoice',
    (a) => a.payInvoice(card(), 200, 'conta', '2027-03'),
    (b) => b.read([line({ amount: -200, date: DUE, description: 'PAGAMENTO FATURA CARTAO AZUL' })]),
    `R$ 200,00 de ${fmtShort(today())} (Fatura Azul 03/2027) pode estar duas vezes`,
  ],
  [
    'the invoice of another month',
    (a) => a.payInvoice(card(), 200, 'conta', '2027-03'),
    (b) =>
      b.read([
        line({ amount: -200, date: addDays(today(), -30), description: 'PAGAMENTO FATURA CARTAO AZUL' }),
      ]),
    null,
  ],
  [
    'sales at the card machine',
    (a) => a.sales.saveMany([100, 100, 50].map((total) => ({ ...SOLD, total }))),
    (b) => b.readSales([100, 100, 50].map((gross, place) => charged(gross, `10:${place}0`))),
    '3 vendas (R$ 250,00) podem estar duas vezes na loja: da maquininha e digitadas.',
  ],
  [
    'a sale where the report has no times',
    (a) => a.sales.save(SOLD),
    (b) => b.readSales([charged(100, null)]),
    '1 venda (R$ 100,00) pode estar duas vezes na loja: da maquininha e digitada.',
  ],
  ['a sale an hour later', (a) => a.sales.save(SOLD), (b) => b.readSales([charged(100, '11:10')]), null],
  [
    'a sale paid otherwise',
    (a) => a.sales.save({ ...SOLD, method: 'pix' }),
    (b) => b.readSales([charged(100, '10:10')]),
    null,
  ],
])('%s, typed here and imported there', async (_what, type, read, text) => {
  const [a, b] = await twoPhones((phone) => void phone.cards.save(card()));
  await type(a);
  await read(b);
  await meet(a, b);
  await meet(a, b);
  // Counted over both phones and after two meetings: one message in all where something may be
  // there twice, and none where the row says null, as for a sale 65 minutes later or one paid by
  // other means.
  const told = [...a.told, ...b.told];
  expect(told).toHaveLength(text ? 1 : 0);
  if (text) expect(told[0]).toContain(text);
});

/**
 * The table above uses `SOLD` and `charged` only inside functions, which run after these lines.
 * Used directly in a row they would not have a value yet; `DUE` can be, as it stands before the
 * table. The id is left out so that three typed sales do not share one.
 */
const { id: _id, ...SOLD } = sale({ date: DUE, time: '10:05', method: 'debito', total: 100 });
/**
 * The key holds amount and time, so the two sales of 100 in one report, at 10:00 and 10:10, stay
 * two.
 */
const charged = (gross: number, time: string | null): SalesRow => ({
  ...{ date: DUE, time, gross, fee: 1, net: gross - 1, payoutDate: addDays(DUE, 30) },
  ...{ method: 'debito', methodLabel: 'Débito', installments: 1, key: `venda:${gross} ${time}` },
});

test.each([false, true])(
  "somebody's part of a bill that one has noted (received: %s) and the other imports counts once",
  async (paid) => {
    const shared = { nextDue: DUE, amount: 80, split: [{ name: 'Lia', share: 40 }] };
    const [a, b] = await twoPhones((phone) => void phone.bills.save(bill(shared)));
    // Paying the bill of 80 also makes an entry of income for Lia's 40. It is this entry that the
    // imported line has to meet.
    a.payBill(a.bills.current()[0]!);
    const part = a.txs.current().find(({ type }) => type === 'receita')!;
    if (paid) a.txs.update(part.id, { paid });
    await b.read([line({ amount: 40, date: DUE, description: 'PIX RECEBIDO LIA SOUZA' })]);
    await meet(a, b);
    // The entry keeps the id it had on A and takes the account from the line. It ends as received
    // whether or not A had noted that before.
    expect(b.txs.current().filter(({ type }) => type === 'receita')).toMatchObject([
      { id: part.id, amount: 40, paid: true, accountId: 'a' },
    ]);
  },
);

test.each([
  ['mensal', { nextDue: '2027-02-15', active: true }],
  ['unica', { nextDue: '2027-01-15', active: false }],
] as const)('a bill (%s) that one pays while the other moves its day is paid', async (recurrence, after) => {
  const [a, b] = await twoPhones(
    (phone) => void phone.bills.save(bill({ nextDue: '2027-01-10', recurrence })),
  );
  a.payBill(a.bills.current()[0]!);
  b.bills.update('b', { nextDue: '2027-01-15' });
  await meet(a, b);
  // Both changes count. The monthly bill moves on a month from its new day, from 15 January to 15
  // February, not to the 10th; the one that comes only once keeps the 15th and is closed.
  expect(b.bills.current()).toMatchObject([after]);
  expect(a.txs.current()).toHaveLength(1);
});

test.each(['2027-02-15', '2027-02-05'])(
  'a bill that both pay stays due on %s, where one has moved its next day',
  async (nextDue) => {
    const [a, b] = await twoPhones((phone) => void phone.bills.save(bill({ nextDue: '2027-01-10' })));
    a.payBill(a.bills.current()[0]!);
    // Both payments move the bill from 10 January to 10 February, and then A sets another day. It
    // has to stay whether it is later or earlier than the 10th, so neither the later nor the
    // earlier of two days can simply win.
    a.bills.update('b', { nextDue });
    b.payBill(b.bills.current()[0]!);
    await meet(a, b);
    expect(a.bills.current()).toMatchObject([{ nextDue, active: true }]);
    expect(b.txs.current()).toHaveLength(1);
  },
);

test('both import the same statement: every line once; one undoes it', async () => {
  const [a, b] = await twoPhones((phone) =>
    phone.saveAppointment(visit({ status: 'Realizado', value: 50, date: DUE })),
  );
  const pix = line({ key: 'csv:pix', amount: 50, date: DUE, description: 'PIX RECEBIDO' });
  const lines = [
    pix,
    line({ key: 'csv:feira', date: DUE }),
    line({ key: 'csv:gas', date: DUE, description: 'Gás' }),
  ];
  await a.read(lines);
  await b.read(lines);
  await meet(a, b);
  // Six lines were imported in all, but the same line has the same identity on both phones, and so
  // has the batch.
  expect(a.txs.current()).toHaveLength(3);
  expect(a.batches.current()).toHaveLength(1);
  expect(await a.visits()).toMatchObject([{ payment: 'Pago' }]);

  // B takes back a batch that A had imported too. It goes for both, and the visit that the 50 had
  // paid is owed again.
  await b.undo(b.batches.current()[0]!);
  await meet(a, b);
  expect([a.txs.current(), a.batches.current()]).toMatchObject([[], [{ undone: true }]]);
  expect(await a.visits()).toMatchObject([{ payment: 'Pendente' }]);
  // The lines of a batch that was undone do not count as imported any more, so the same statement
  // can be read once more.
  await a.read(lines);
  await meet(a, b);
  expect(b.txs.current()).toHaveLength(3);
});

test('each imports a part of a statement; what one undoes, the other still has', async () => {
  const [a, b] = await twoPhones(() => undefined);
  const [feira, gas, pao] = ['Feira', 'Gás', 'Pão'].map((description) => line({ date: DUE, description }));
  await a.read([feira!, gas!]);
  // "Gás" is in both parts, so there are three entries and not four.
  const part = await b.read([gas!, pao!]);
  await meet(a, b);
  expect(a.txs.current()).toHaveLength(3);
  // A undoes the part of B: only "Pão" goes, because the first batch still holds "Gás".
  await a.undo(part);
  await meet(a, b);
  expect(
    b.txs
      .current()
      .map(({ description }) => description)
      .sort(),
  ).toEqual(['Feira', 'Gás']);
});

/** What A has said of something that both phones made by themselves stays, though B made it later. */
test.each<[string, make: (phone: Phone) => unknown, say: (a: Phone) => unknown, end: (b: Phone) => unknown]>([
  [
    'the money of a walk-in',
    (phone) => phone.saveAppointment(visitOfWalkIn(walkIn(), 'ana', [], new Date(), {})),
    async (a) => {
      const [{ id }] = (await a.visits()) as [Appointment];
      await a.updateAppointment(id, { value: 90, payment: 'Pago' });
    },
    async (b) => expect(await b.visits()).toMatchObject([{ value: 90, payment: 'Pago' }]),
  ],
  [
    'the share of a bill',
    (phone) => phone.txs.saveMany(owedShares(entry({ id: 'payment' }), [{ name: 'Bia', share: 40 }])),
    (a) => a.txs.update(a.txs.current()[0]!.id, { paid: true }),
    (b) => expect(b.txs.current()).toMatchObject([{ amount: 40, paid: true }]),
  ],
  [
    'where a line of a statement belongs',
    (phone) => phone.read([line({ date: DUE, description: 'BOLETO' })]),
    (a) => a.txs.update(a.txs.current()[0]!.id, { category: 'Lazer' }),
    (b) => expect(b.txs.current()).toMatchObject([{ category: 'Lazer' }]),
  ],
])('%s is known, though another phone made the same', async (_name, make, say, end) => {
  const [a, b] = await twoPhones(() => undefined);
  await make(a);
  await say(a);
  // B makes the same record a minute after A has changed its own. If the later record simply won
  // as a whole, what A said would be lost.
  now = () => Date.now() + 60_000;
  await make(b);
  await meet(a, b);
  await end(b);
});

test('one client, one package: each phone takes in her name and number; who types them again later means somebody else', async () => {
  const [a, b] = await twoPhones(() => undefined);
  const ids = [
    await a.saveClient({ name: 'Dora Lima', phone: '(71) 99999-1234' }),
    // On the other phone she is in the queue.
    await b.saveClient(clientOfWalkIn(walkIn({ name: 'dora lima ', phone: '+55 71 99999-1234' }))),
  ].map(({ id }) => id);
  // The package is under the id from A and the visit under that from B. The package can pay for
  // the visit only if both ids mean one client, although name and number were written differently.
  a.packages.save(soldPackage({ clientId: ids[0]!, sessionsTotal: 2 }));
  await b.saveAppointment(visit({ clientId: ids[1]!, date: today(), status: 'Realizado' }));
  await meet(a, b);
  expect((await a.store.loadAll()).clients).toHaveLength(1);
  expect(await a.visits()).toMatchObject([{ packageId: 'p', payment: 'Pago' }]);

  await a.deleteClient(ids[0]!);
  await meet(a, b);
  // A third phone that was not there when she was deleted. It knows of that only through the
  // backend, and must still not give her old id to somebody new.
  const late = await openPhone(backend, { id: b.account.userId, client: b.client });
  await late.sync();
  for (const phone of [a, b, late])
    expect(ids).not.toContain((await phone.saveClient({ name: 'Dora Lima', phone: '71 99999-1234' })).id);
});

test('one new barcode, taken in with ten on each phone: one product, ten of it', async () => {
  const [a, b] = await twoPhones(() => undefined);
  const [xampu] = mapProducts(parseTable('Produto;Preço;Estoque;EAN\nXampu;10;10;7891234567895')).list;
  for (const phone of [a, b]) {
    // Both phones work out products and moves from the same row by themselves. The stock is 10 and
    // not 20 only if product and move are the same record on each.
    const { products, moves } = stockedProducts([xampu!], productIds(phone.products.isKnown));
    phone.products.saveMany(products);
    phone.moves.saveMany(moves);
  }
  await meet(a, b);
  expect([...stockMap(a.moves.current())]).toEqual([[a.products.current()[0]!.id, 10]]);
  // Some lists have one code in all rows.
  const { products } = stockedProducts([xampu!, xampu!], productIds(a.products.isKnown));
  // One product is there already, and two rows with its code are taken in again. Three different
  // ids mean that neither row took that of the product or of the other row.
  expect(new Set([...a.products.current(), ...products].map(({ id }) => id)).size).toBe(3);
});

test('two phones mark one class, and give one client a reward each: both count', async () => {
  const [a, b] = await twoPhones(async (phone) => {
    phone.classGroups.save({ ...YOGA, members: ['ana', 'bia'] });
    await phone.saveClient({ id: 'ana', name: 'Ana', phone: '' });
  });
  for (const [phone, id] of [
    [a, 'ana'],
    [b, 'bia'],
  ] as const) {
    // Each phone saves the whole class with only its own mark in it. Both marks must be there
    // afterwards, so the later class may not replace the other.
    phone.classGroups.save(toggleAttendance(phone.classGroups.current()[0]!, DUE, id));
    // Each phone counts from 0 to 1. Two rewards were given, so the steps have to be added up: the
    // later value alone would say 1.
    await phone.updateClient('ana', ({ loyaltyRedeemed = 0 }) => ({ loyaltyRedeemed: loyaltyRedeemed + 1 }));
  }
  await meet(a, b);
  expect(a.classGroups.current()).toMatchObject([{ attendance: { [DUE]: ['ana', 'bia'] } }]);
  expect((await a.store.loadAll()).clients).toMatchObject([{ loyaltyRedeemed: 2 }]);
});

test('one client: typed by hand on a phone without a network, and booked by the link; once deleted, somebody else', async () => {
  const business = await openBusiness(backend);
  const phone = await openPhone(backend, business);
  // Books through the link as a client would, lets the phone sync, and gives the ids of all
  // clients together with the client of the last visit. The bookings are made at rising times, so
  // the last visit is the new one.
  const book = async (p_time: string) => {
    const who = { p_name: 'dora LIMA', p_phone: '+55 71 99999-1234' };
    const when = { p_date: addDays(today(), 1), p_time };
    await business.ask('request_booking', { ...who, ...when, p_service: 'corte' });
    await phone.sync();
    return [
      (await phone.store.loadAll()).clients.map(({ id }) => id),
      (await phone.visits()).at(-1)!.clientId,
    ];
  };
  const dora = await phone.saveClient({ name: 'Dóra Lima', phone: '(71) 99999-1234', notes: 'Alergia' });
  // The phone had not yet sent its Dora when the booking came in. One client is left, with the id
  // from the phone, though accent, capitals and the form of the number differ.
  expect(await book('10:00')).toEqual([[dora.id], dora.id]);
  expect((await phone.store.loadAll()).clients).toMatchObject([{ name: 'Dóra Lima', notes: 'Alergia' }]);

  await phone.deleteClient(dora.id);
  // The backend must know that she is gone before the next booking. The same name and number then
  // get a new id, not that of the deleted client.
  await phone.sync();
  const [ids, booked] = await book('11:00');
  expect(ids).toEqual([booked]);
  expect(booked).not.toBe(dora.id);
});

test('a clash is told: Lia is booked here at 15:30, and by a client through the link', async () => {
  const lia = { memberId: 'lia', date: addDays(today(), 1) };
  const [a, b] = await twoPhones((phone) => void phone.team.save(member({ id: 'lia' })));
  await a.saveAppointment(visit({ ...lia, id: 'here', clientId: 'ana', time: '15:30' }));
  // Before it has a network the app is closed.
  await a.reopen();
  // Of the three only Bia's is a clash: it begins while Lia is still busy from 15:30. The second
  // has no member, as its own field comes after those of Lia, and at 17:00 she is free again.
  for (const [id, fields] of Object.entries({
    'by the link': { clientId: 'bia', time: '16:00' },
    'with somebody else': { clientId: 'caio', time: '15:30', memberId: null },
    afterwards: { clientId: 'davi', time: '17:00' },
  }))
    await b.saveAppointment(visit({ ...lia, id, source: 'online', ...fields }));
  await b.sync();
  await a.sync();
  expect(a.told).toEqual([`Conflito de horário em ${fmtShort(lia.date)}: ana às 15:30 e bia às 16:00.`]);
  // What is known is not told again.
  await a.reopen();
  // A change of price makes the visit news once more, but the clash was there before, so it is not
  // told again.
  await a.updateAppointment('here', { value: 70 });
  await a.sync();
  expect(a.told).toHaveLength(1);
});

test('the same visit, booked on both phones, stands twice, and that is said', async () => {
  const [a, b] = await twoPhones(() => undefined);
  const same = { clientId: 'ana', date: addDays(today(), 1), time: '15:30' };
  await a.saveAppointment(visit({ ...same, id: 'a' }));
  await b.saveAppointment(visit({ ...same, id: 'b' }));
  await meet(a, b);
  // The ids differ, so these are two visits and neither is removed. To tell the person is all that
  // happens.
  expect([...a.told, ...b.told]).toContain(`Marcado duas vezes em ${fmtShort(same.date)}: ana às 15:30.`);
});

test('an invoice that both phones pay is paid once; two parts of it are two payments', async () => {
  const [a, b] = await twoPhones(() => undefined);
  // Both pay the whole invoice of March, from different accounts, and one payment of 200 is left.
  // For April, `false` marks a part: the 50 that both enter count once, the 30 are another
  // payment.
  a.payInvoice(card(), 200, 'conta', '2027-03');
  b.payInvoice(card(), 200, 'carteira', '2027-03');
  for (const phone of [a, b]) phone.payInvoice(card(), 50, 'conta', '2027-04', false);
  b.payInvoice(card(), 30, 'conta', '2027-04', false);
  await meet(a, b);
  // `sort` without a function compares as text, which is why 200 stands before 30 and 50.
  expect(
    b.txs
      .current()
      .map(({ amount }) => amount)
      .sort(),
  ).toEqual([200, 30, 50]);
});

test('a payout undone stays out', async () => {
  const [a, b] = await twoPhones(
    (phone) =>
      void phone.team.save(
        member({ payouts: { '2027-02': { amount: 80, at: 1 }, '2027-03': { amount: 90, at: 2 } } }),
      ),
  );
  b.team.update('m', { payouts: { '2027-02': { amount: 80, at: 1 } } });
  // A writes all payouts it knows, with that of March, which B has just taken out. March must go
  // all the same, since A did not change it, while April is new and stays.
  a.team.update('m', { payouts: { ...a.team.current()[0]!.payouts, '2027-04': { amount: 70, at: 3 } } });
  await meet(a, b);
  expect(Object.keys(a.team.current()[0]!.payouts).sort()).toEqual(['2027-02', '2027-04']);
});

test('a client deleted on one phone stays when the other has booked a visit, and the visit keeps its photo', async () => {
  const [a, b] = await twoPhones(async (phone) => {
    for (const id of ['ana', 'bia', 'caio']) await phone.saveClient({ id, name: id, phone: '' });
    await phone.saveAppointment(visit({ id: 'v', clientId: 'ana' }));
    phone.media.save({
      ...{ ownerType: 'appointment', ownerId: 'v', clientId: 'ana', kind: 'foto', mime: 'image/jpeg' },
      storagePath: 'x.jpg',
    });
  });
  // The visit moves to another client, and its photo has to go with it as soon as the consequences
  // are worked out, before any sync.
  await a.updateAppointment('v', { clientId: 'bia' });
  await a.follow();
  expect(a.media.current()).toMatchObject([{ ownerId: 'v', clientId: 'bia' }]);
  await meet(a, b);

  // Two cases in one meeting. Nobody books for Ana meanwhile, as her visit is now Bia's, so she
  // stays deleted; Caio gets a visit on B and comes back.
  await a.deleteClient('ana');
  await a.deleteClient('caio');
  await b.saveAppointment(visit({ id: 'new', clientId: 'caio' }));
  await meet(a, b);
  for (const phone of [a, b])
    expect((await phone.store.loadAll()).clients.map(({ name }) => name)).toEqual(['bia', 'caio']);
  expect([...a.told, ...b.told]).toContainEqual(expect.stringMatching(/^caio volta para os clientes/));

  // Now both know of the visit: the client is deleted for good.
  await a.deleteClient('caio');
  await meet(a, b);
  expect((await b.store.loadAll()).clients.map(({ name }) => name)).toEqual(['bia']);
});

test('one place left in a class, each enrols somebody: one waits', async () => {
  const [a, b] = await twoPhones((phone) => void phone.classGroups.save({ ...YOGA, members: ['ana'] }));
  a.classGroups.update('yoga', { members: ['ana', 'bia'] });
  b.classGroups.update('yoga', { members: ['ana', 'caio'] });
  await meet(a, b);
  // Three people for two places. Bia keeps hers on both phones and Caio goes to the waiting list;
  // he is not dropped.
  expect(a.classGroups.current()).toMatchObject([{ members: ['ana', 'bia'], wait: ['caio'] }]);
});

test('both import the same statement, and one takes it back before they meet: the lines are there, and can go', async () => {
  const [a, b] = await twoPhones(() => undefined);
  const lines = [line({ date: DUE }), line({ date: DUE, description: 'Gás' })];
  // A has imported and undone the batch, B only imports it. What B still has outweighs the
  // undoing, so the batch counts as not undone and its two lines stay.
  await a.undo(await a.read(lines));
  await b.read(lines);
  await meet(a, b);
  expect([a.txs.current().length, a.batches.current()]).toMatchObject([2, [{ undone: false }]]);
  // A can undo it again although it had done so once before, and this time it holds for both,
  // because B knew of nothing newer.
  await a.undo(a.batches.current()[0]!);
  await meet(a, b);
  expect(b.txs.current()).toEqual([]);
});

test.each<[string, (phone: Phone) => Promise<unknown>, (phone: Phone) => Promise<unknown>, number, number]>([
  [
    'the price is corrected meanwhile',
    (a) => a.updateAppointment('v', { payment: 'Pago' }),
    (b) => b.updateAppointment('v', { value: 180 }),
    60,
    120,
  ],
  [
    'a fee for missing is charged meanwhile',
    (a) => a.updateAppointment('v', { status: 'Realizado', payment: 'Pago' }),
    (b) => b.updateAppointment('v', { status: 'No-show', ...withFee(visit({ value: 60 }), 20) }),
    60,
    0,
  ],
  ['a part on each phone', (a) => takeIn(a, 10), (b) => takeIn(b, 20), 30, 30],
  ['the whole in two parts', (a) => takeIn(a, 40), (b) => takeIn(b, 20), 60, 0],
])('60 received for a visit stays what came in: %s', async (_, onA, onB, came, owed) => {
  const [a, b] = await twoPhones((phone) =>
    phone.saveAppointments([visit({ id: 'v', value: 60, status: 'Realizado' })]),
  );
  await onA(a);
  await onB(b);
  await meet(a, b);
  const [one] = await a.visits();
  // The last two numbers of a row are what came in and what is still owed. A price of 180 with 60
  // received leaves 120; the fee of 20 is less than the 60, so nothing is owed; parts of 10 and 20
  // add up to 30 of 60.
  expect(visitMoney(one!)).toMatchObject({ received: came, due: owed });
  expect(one!.payment).toBe(owed > 0 ? 'Pendente' : 'Pago');
});

/** A part of it, as the bank or the person tells. */
async function takeIn(phone: Phone, amount: number): Promise<void> {
  const [{ id, parts, value } = visit()] = await phone.visits();
  // The amount serves as the id of the part, so 10 and 20 from two phones stay two parts. Two
  // equal amounts for one visit would count as one part here.
  const paid = receive(parts, value, { id: `${amount}`, on: today(), amount });
  await phone.updateAppointment(id, { parts: paid.parts, payment: paid.isPaid ? 'Pago' : 'Pendente' });
}

test('a part that one receives while the other looks at a statement stays, and the line is another income', async () => {
  const [a, b] = await twoPhones((phone) =>
    phone.saveAppointment(visit({ id: 'v', value: 60, status: 'Realizado', date: DUE })),
  );
  await takeIn(a, 20);
  await a.sync();
  // The sync runs between preview and import. The preview saw 60 owed and a line that fits; then
  // the 20 from A arrive and only 40 are owed, so the line is saved without a visit.
  await b.read([line({ amount: 60, date: DUE, description: 'PIX RECEBIDO' })], b.sync);
  await meet(a, b);
  expect(visitMoney((await a.visits())[0]!)).toMatchObject({ received: 20, due: 40 });
  expect(a.txs.current()).toMatchObject([{ amount: 60, matchRef: null }]);
});

test('a sale on credit comes in half on each phone, a package on one while the other takes its session: both are paid', async () => {
  const [a, b] = await twoPhones(async (phone) => {
    await phone.saveAppointment(visit({ id: 'v', date: today() }));
    phone.sales.save(sale({ total: 88, paid: false, clientId: 'ana' }));
    phone.packages.save(soldPackage({ paid: false }));
  });
  a.packages.update('p', { paid: true });
  // B takes the session of a package that it believes unpaid, while A has marked the package as
  // paid. The visit ends as paid with no parts of its own, as its money came with the package.
  await finish(b, 'v');
  for (const phone of [a, b]) {
    const half = { id: phone === a ? 'a' : 'b', on: today(), amount: 44 };
    // Only the parts are written, not `paid`: neither phone has seen the whole 88. That the sale
    // is paid follows when both halves of 44 are together, which their different ids keep apart.
    phone.sales.update('s', { parts: receive(null, 88, half).parts });
  }
  await meet(a, b);
  expect(await a.visits()).toMatchObject([{ packageId: 'p', payment: 'Pago', parts: [] }]);
  expect(b.sales.current()).toMatchObject([{ paid: true }]);
});

test.each<
  [
    string,
    (phone: Phone) => unknown,
    (phone: Phone) => Promise<Sold>,
    (phone: Phone, paid: Partial<Paid>) => unknown,
  ]
>([
  [
    'a visit',
    (phone) => phone.saveAppointments([visit({ id: 'v', value: 60, status: 'Realizado' })]),
    async (phone) => (await phone.visits())[0]!,
    (phone, { isPaid, ...parts }) =>
      phone.updateAppointment('v', { ...parts, payment: isPaid ? 'Pago' : 'Pendente' }),
  ],
  [
    'a sale',
    (phone) => phone.sales.save(sale({ total: 60, paid: false })),
    async (phone) => phone.sales.current()[0]!,
    (phone, { isPaid, ...parts }) => phone.sales.update('s', { ...parts, paid: isPaid! }),
  ],
  [
    'a package',
    (phone) => phone.packages.save(soldPackage({ price: 60, paid: false })),
    async (phone) => phone.packages.current()[0]!,
    (phone, { isPaid, ...parts }) => phone.packages.update('p', { ...parts, paid: isPaid! }),
  ],
])(
  '%s that one marked as received stays so when the other takes back the line that had paid it',
  async (_, fill, read, write) => {
    // How much the phones knew of each other before the line is taken back: both everything, only
    // A what B did, as B syncs before it, or neither anything. Each case has a business of its
    // own.
    for (const heard of ['both', 'one', 'none']) {
      const [a, b] = await twoPhones(async (phone) => void (await fill(phone)));
      await write(a, { isPaid: true });
      await write(b, receive(null, 60, { id: 'line', on: today(), amount: 60 }));
      if (heard === 'both') await meet(a, b);
      if (heard === 'one') for (const phone of [b, a]) await phone.sync();
      // Gives back the part with the id "line", the only one that B had written itself.
      await write(b, giveBack((await read(b)).parts, 60, ['line'])!);
      await meet(a, b);
      const sold = await read(a);
      // The word of A stands for the whole 60, now as a part called "resto" in place of the line.
      // `heard` is in the comparison so that a failure shows which case it was.
      expect([heard, sold.paid ?? sold.payment, sold.parts]).toEqual([
        heard,
        sold.payment ? 'Pago' : true,
        [{ id: 'resto', on: today(), amount: 60 }],
      ]);
    }
  },
);

test('two payments of one month to one person, one on each phone, add up', async () => {
  const [a, b] = await twoPhones((phone) => void phone.team.save(setPayout(member(), '2027-03', 80)));
  for (const phone of [a, b]) phone.team.save(setPayout(phone.team.current()[0]!, '2027-03', 10));
  await meet(a, b);
  // Each phone comes to 90 by itself. The result is 80 + 10 + 10: neither the later 90 alone nor
  // both 90 together.
  expect(a.team.current()[0]!.payouts['2027-03']).toMatchObject({ amount: 100 });
});

test('a price that both phones correct, one of them after it was paid, leaves what came in', async () => {
  const [a, b] = await twoPhones((phone) =>
    phone.saveAppointments([visit({ id: 'v', value: 60, status: 'Realizado' })]),
  );
  await a.updateAppointment('v', { payment: 'Pago' });
  await a.sync();
  await b.updateAppointment('v', { value: 70 });
  // B corrects the price before it hears of the payment, and this sync brings the two together. A
  // then makes the same correction without having heard of it.
  await b.sync();
  await a.updateAppointment('v', { value: 70 });
  await meet(a, b);
  const { received, due } = visitMoney((await a.visits())[0]!);
  // How the 70 are divided is left open. What counts is that at least the 60 which came in are
  // kept and that received and owed make up the new price.
  expect(received).toBeGreaterThanOrEqual(60);
  expect(received + due).toBe(70);
});

test('"Pago" taken back while the other phone corrects the price leaves the part that came before', async () => {
  const parts = [{ id: 'pix', on: today(), amount: 20 }];
  const [a, b] = await twoPhones((phone) =>
    phone.saveAppointments([visit({ id: 'v', value: 60, status: 'Realizado', parts })]),
  );
  await a.updateAppointment('v', { payment: 'Pago' });
  await meet(a, b);
  // Only the 40 that "Pago" had added are taken back. The 20 by Pix came before it and stay, so of
  // the new price of 70 there are 50 owed.
  await a.updateAppointment('v', { payment: 'Pendente' });
  await b.updateAppointment('v', { value: 70 });
  await meet(a, b);
  expect(visitMoney((await a.visits())[0]!)).toMatchObject({ received: 20, due: 50 });
});
