/*
 * Runs imports against a real set of stores and checks the records before, after and once the
 * import is undone. Bank lines go through a preview, which marks those already known and finds
 * what they settle, and then through a commit that returns a batch; card reports go straight to
 * their own commit. The batch is what undo takes to put things back. Records are read through
 * app() after each act, since earlier values belong to an older render. Amounts and dates are
 * chosen so that a line fits just the records meant for it.
 */
import { act } from '@testing-library/react';

import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { isPaid } from '@/lib/cobrancas/clube/dues';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import { memoryFile } from '@/lib/data/testing/sql';
import { addDays, iso } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { accountantMonth } from '@/lib/negocio/contador/report';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { accountBalance } from '@/lib/pessoal/balances';
import { bill, entry } from '@/lib/pessoal/testing/records';

import { idMadeFor } from './accountMade';
import { buildPreview } from './conciliacao/preview';
import { reconStatus } from './conciliacao/words/reconStatus';
import { keptSinceSetUp } from './openingToBe';
import { importedText } from './previewList';
import type { SalesRow } from './records';
import { openImport } from './testing/openImport';
import { line, sale, visit } from './testing/records';
import { broughtBy, salesLines } from './vendas/salesPreview';

/**
 * These three fit the default visit of 120, the bill that is due on 10 March and the sale of 50 on
 * credit. Their keys are fixed, so that the same line is known again when a file is read twice.
 */
const pix = line({ key: 'csv:pix', amount: 120, description: 'PIX RECEBIDO ANA SOUZA' });
const light = line({ key: 'csv:luz', amount: -120, date: '2027-03-10', description: 'COELBA LUZ' });
const credit = line({ key: 'csv:fiado', amount: 50, description: 'DEPOSITO' });

// Covers the whole round: three lines settle three kinds of record, a second reading finds them
// all repeated, and an undo in a new session restores the records and forgets the lines.
test('an import settles what was paid, is kept whole, and is taken back whole', async () => {
  const file = await memoryFile();
  const first = await openImport(file);
  const { app } = first;
  await act(async () => {
    const client = await app().data.saveClient({ name: 'Ana Souza', phone: '' });
    await app().data.saveAppointment(visit({ clientId: client.id }));
    app().bills.save(bill());
    app().sales.save(sale());
  });
  // A function, so that the values come from the latest render and not from the one in which it
  // was defined.
  const paid = () => [
    app().data.appointments[0]!.payment,
    app().bills.items[0]!.nextDue,
    app().sales.items[0]!.paid,
  ];

  // Money in is 120 + 50 = 170 and money out is 120. All three lines find a record, and the bill
  // moves on by a month, from 10 March to 10 April.
  const batch = await first.read([pix, light, credit]);
  expect(batch).toMatchObject({ count: 3, matched: 3, totalIn: 170, totalOut: 120 });
  expect(paid()).toEqual(['Pago', '2027-04-10', true]);
  expect(app().txs.map(({ matchRef }) => matchRef)).toEqual(['appt:v', 'bill:b', 'sale:s']);
  expect((await first.preview([pix, light, credit])).map(({ dup }) => dup)).toEqual(
    Array(3).fill('repetido'),
  );
  first.unmount();

  // The same file is opened again after the first session has ended. The undo can therefore rely
  // only on what was written to the database, not on anything held in memory.
  const next = await openImport(file);
  await act(() => next.app().undo(next.app().batches[0]!));
  await next.settle();
  expect(next.app().data.appointments[0]!.payment).toBe('Pendente');
  expect(next.app().bills.items[0]).toMatchObject({ nextDue: '2027-03-10', active: true });
  expect(next.app().sales.items[0]!.paid).toBe(false);
  expect(next.app().txs).toEqual([]);
  // With the entries gone their keys are free again, so the same statement could be imported once
  // more.
  expect((await next.preview([pix, light, credit])).map(({ dup }) => dup)).toEqual([null, null, null]);
});

// Two promises are checked: a failed write leaves neither entries nor a batch on the screen, and
// two presses at once yield one import.
test('what the device does not keep is not there, and a second press doubles nothing', async () => {
  const { app, account, preview } = await openImport();
  const context = app().ctxFor('a', 'pessoal');
  const lines = await preview([pix, light]);
  // Held on purpose: both presses below then use the function of the same render, as two quick
  // taps on one button would.
  const press = app().commitStatement;

  // The refusal holds for one transaction. The next attempt with the same lines reaches the
  // database and succeeds.
  jest.spyOn(account.sql, 'transaction').mockRejectedValueOnce(new Error('The disk is full'));
  await act(() => expect(press(lines, context, {})).rejects.toThrow());
  expect([app().txs, app().batches]).toEqual([[], []]);

  // Neither press waits for the other. Both must end with the same batch, and the two lines become
  // two entries, not four.
  const batches = await act(() => Promise.all([press(lines, context, {}), press(lines, context, {})]));
  expect(app().txs).toHaveLength(2);
  expect(batches[0]!.id).toBe(batches[1]!.id);
});

// The preview is older than the typed entry, so its own marks still call both lines new. The
// commit has to compare again with the records of the moment, or the electricity of 10 March would
// be there twice.
test('what was typed while the preview stood open is there already', async () => {
  const { app, preview } = await openImport();
  const lines = await preview([pix, light]);
  act(() => void app().entries.save(entry({ amount: 120, date: '2027-03-10', description: 'Luz' })));
  const batch = await act(() => app().commitStatement(lines, app().ctxFor('a', 'pessoal'), {}));
  expect(app().txs.map(({ description }) => description)).toEqual(['Luz', pix.description]);
  // The text is worked out from the lines and the batch together: two lines were shown and one was
  // written, so the other one is reported as already there.
  expect(importedText(lines, batch)).toBe('1 lançamento importado. 1 já estava no app.');
});

// The commit is started but not awaited, which places the new name between its beginning and its
// end. The bill must show both changes: writing back the copy that was read earlier would lose the
// name.
test('what is corrected while the lines are compared once more stays so', async () => {
  const { app, preview } = await openImport();
  act(() => void app().bills.save(bill()));
  const lines = await preview([light]);
  await act(async () => {
    const written = app().commitStatement(lines, app().ctxFor('a', 'pessoal'), {});
    app().bills.update('b', { name: 'Luz da casa' });
    await written;
  });
  expect(app().bills.items).toEqual([
    expect.objectContaining({ name: 'Luz da casa', nextDue: '2027-04-10' }),
  ]);
});

// The 900 is dated 7 March, between the statement's lines of 5 and 10 March, yet no line has that
// amount. The entry stays as income but is taken out of account "a", whose balance would otherwise
// count money that the bank does not show.
test('a pró-labore that never came into the account leaves it, until the import is undone', async () => {
  const { app, read } = await openImport();
  const own = { type: 'receita', category: 'Pró-labore', amount: 900 } as const;
  act(() => void app().entries.save(entry({ ...own, date: '2027-03-07' })));
  const batch = await read([pix, light]);
  expect(app().txs).toContainEqual(expect.objectContaining({ ...own, accountId: null }));
  await act(() => app().undo(batch));
  expect(app().txs).toEqual([expect.objectContaining({ ...own, accountId: 'a' })]);
});

// 100 leaves "a" and 100 arrives in "b" on the same day, so the second statement completes the
// first entry instead of adding one. Undoing either side clears that side alone, and the entry
// disappears once neither statement holds it.
test('a transfer between two accounts is one entry; each statement can be taken back and keeps the other', async () => {
  const out = line({ key: 'csv:out', description: 'TED CONTA B' });
  const back = line({ key: 'csv:in', amount: 100, description: 'TED RECEBIDA' });
  const { app, read } = await openImport();
  // Batches that were undone stay in the list. Account "b" is read twice here, so the search has
  // to pass over the earlier batch.
  const undo = (accountId: string) =>
    act(() => app().undo(app().batches.find((batch) => batch.accountId === accountId && !batch.undone)!));
  const shown = () =>
    app().txs.map(({ type, accountId, toAccountId }) => [type, accountId ?? null, toAccountId ?? null]);

  await read([out]);
  await read([back], 'b');
  expect(shown()).toEqual([['transferencia', 'a', 'b']]);
  await undo('b');
  // Without the arrival in "b" the money has merely left "a", which makes the entry an expense
  // again.
  expect(shown()).toEqual([['despesa', 'a', null]]);

  await read([back], 'b');
  await undo('a');
  // Now the side that sent the money is taken back. The entry remains a transfer, with an unknown
  // origin, because the statement of "b" still vouches for its arrival.
  expect(shown()).toEqual([['transferencia', null, 'b']]);
  await undo('b');
  expect(shown()).toEqual([]);
});

// The typed tax of 86.05 and the line of 92.05 are 6.00 and 17 days apart and still count as one
// payment. The bank's amount wins while the typed date stays, so the undo must know the former
// amount to bring it back.
test('the tax that was noted takes the amount of its line until the import is undone', async () => {
  const { app, read } = await openImport();
  act(() => void app().entries.save(entry({ category: 'DAS MEI', amount: 86.05, date: '2027-03-05' })));
  const late = { key: 'csv:das', amount: -92.05, date: '2027-03-22', description: 'PAGTO DAS MEI' };
  const batch = await read([line(late)]);
  expect(app().txs).toEqual([expect.objectContaining({ amount: 92.05, date: '2027-03-05' })]);
  await act(() => app().undo(batch));
  expect(app().txs).toEqual([expect.objectContaining({ amount: 86.05, date: '2027-03-05' })]);
});

test('an account that was made for a file goes with it, unless something else is there', async () => {
  const { app, read } = await openImport();
  // The id is derived from the lines of the file. Both rounds below use it, which works because
  // the first undo removes the account.
  const id = idMadeFor([pix], []);
  const bring = async (alsoThere: () => void) => {
    act(() => void app().places.save({ id, name: 'Itaú', kind: 'corrente', opening: 900, archived: false }));
    const batch = await read([pix, light], id);
    act(alsoThere);
    // The undo returns the account that it removed along with the batch, or undefined when the
    // account had to stay.
    const gone = await act(() => app().undo(batch));
    return [gone?.name, app().places.items.length];
  };
  expect(await bring(() => undefined)).toEqual(['Itaú', 0]);
  // One entry that did not come from the import is enough to keep the account, as its removal
  // would leave that entry without a place.
  expect(await bring(() => void app().entries.save(entry({ accountId: id })))).toEqual([undefined, 1]);
});

// An undo may reverse what the import did but not what the person did later. The bill and the
// entry are both touched by the import and then edited by hand.
test('undoing leaves alone what was changed since', async () => {
  const { app, read } = await openImport();
  act(() => {
    app().bills.save(bill());
    app().entries.save(entry({ id: 'other', accountId: 'b', description: 'Reserva' }));
  });
  // The first line pays the bill. The second brings 100 into "a", which joins the entry in "b" as
  // the other end of a transfer.
  const batch = await read([light, line({ key: 'csv:in', amount: 100, description: 'TED' })]);
  act(() => {
    app().bills.update('b', { nextDue: '2027-05-10', amount: 130 });
    app().entries.update('other', { category: 'Metas', description: 'Para a viagem' });
  });
  await act(() => app().undo(batch));
  // The import had moved the due date to 10 April. By now it reads 10 May, so putting back 10
  // March would wipe out the person's own change.
  expect(app().bills.items[0]).toMatchObject({ nextDue: '2027-05-10', amount: 130 });
  // The entry loses its far end and is an expense again, while the new category and description
  // survive. The entry of the electricity line is gone.
  expect(app().txs).toEqual([
    expect.objectContaining({
      type: 'despesa',
      category: 'Metas',
      description: 'Para a viagem',
      toAccountId: null,
    }),
  ]);
});

// Two lines with the same text are corrected alike and must leave one rule, not two. The rule
// keeps "oficina zeca" and drops the words of the payment, the date and the company form, so that
// a line with another date still fits it.
test('what the person taught holds for the next file', async () => {
  const { app, preview } = await openImport();
  const row = line({ description: 'PIX ENVIADO 12/03 OFICINA DO ZECA LTDA' });
  const learned = (await preview([row, { ...row, key: 'csv:2' }])).map((one) => ({
    ...one,
    category: 'Transporte',
  }));
  await act(() => app().commitStatement(learned, app().ctxFor('a', 'pessoal'), { learned }));
  expect(app().rules.items.map(({ match }) => match)).toEqual(['oficina zeca']);
  // The key is new, so that the line is judged as a fresh one and gets its category from the rule.
  const [next] = await preview([
    { ...row, key: 'csv:3', description: 'PIX ENVIADO 12/04 OFICINA DO ZECA LTDA' },
  ]);
  expect(next!.category).toBe('Transporte');
});

// One report does three things: it adds the sales that are lacking, books the fees as an expense
// and links the money that has arrived. The undo has to reverse each of them.
test('a report of card sales: fees by month, the sales that the shop lacks, and the payout that has arrived', async () => {
  const { app } = await openImport();
  // The gross is derived as net plus fee, so a row cannot contradict itself.
  const row = (key: string, date: string, fee: number, net: number): SalesRow => ({
    date,
    gross: net + fee,
    fee,
    net,
    payoutDate: '2027-03-31',
    method: 'debito',
    methodLabel: 'Débito',
    installments: 1,
    key,
  });
  // Marked as typed already, this sale of 49.5 gross gets no second record in the shop. Its fee
  // and its share of the payout count all the same.
  const typed = { ...row('venda:1', '2027-03-29', 1, 48.5), isTyped: true };
  const rows = [typed, row('venda:2', '2027-03-30', 2.5, 51.5)];
  // Two sales are due on 31 March, with 48.5 + 51.5 = 100 net, and the credit is dated two days
  // later. The third sale is due in May and has no part in it.
  const credited = { type: 'receita', importId: 'csv:1', date: '2027-04-02', category: 'Outros' } as const;
  act(() => void app().entries.save(entry(credited)));

  const batch = await act(() =>
    app().commitSales([...rows, { ...row('venda:3', '2027-04-01', 0, 10), payoutDate: '2027-05-01' }], {
      provider: 'stone',
      asSales: true,
    }),
  );
  // Two sales are new to the shop, of 54 and 10. The fees add up to 1 + 2.5 + 0 = 3.5.
  expect(batch).toMatchObject({ count: 2, matched: 1, totalOut: 3.5 });
  expect(app().sales.items.map(({ number, total }) => [number, total])).toEqual([
    [1, 54],
    [2, 10],
  ]);
  // Fees are gathered by the month of the sale. March has two sales, and its entry bears the date
  // of the later one; April has a fee of 0.
  const fee = {
    description: 'Taxas Stone (03/2027)',
    amount: 3.5,
    date: '2027-03-30',
    note: '2 vendas importadas',
  };
  expect(app().txs).toContainEqual(expect.objectContaining(fee));

  await act(() => app().undo(batch));
  expect([app().sales.items, app().cardSales]).toEqual([[], []]);
  // The credit was there before the report, so it outlives it and just loses its link.
  expect(app().txs).toEqual([expect.objectContaining({ id: 't', category: 'Outros', matchRef: null })]);
});

// A card report can settle visits too, provided that the charge points to a single one. The bank
// line read afterwards must not settle the same visit again.
test('an open visit that was charged by card is received with the report, and open again without it', async () => {
  const { app, read } = await openImport();
  const date = '2027-03-09';
  // The first visit has 100 - 20 = 80 left to pay, since its deposit was paid. The other two are
  // alike, so a charge of 60 fits both.
  const visits = [{ value: 100, deposit: 20, depositStatus: 'pago' as const }, { value: 60 }, { value: 60 }];
  for (const [place, fields] of visits.entries())
    await act(() => app().data.saveAppointment(visit({ id: `${place}`, date, ...fields })));
  const rows = [80, 60].map((gross): SalesRow => ({
    ...{ key: `venda:${gross}`, date, gross, fee: 2, net: gross - 2, payoutDate: '2027-03-10' },
    ...{ method: 'debito', methodLabel: 'Débito', installments: 1 },
  }));
  // Read after the visits were saved; taken any earlier, the list would lack them and no charge
  // could find its visit.
  const { appointments } = app().data;
  const lines = salesLines(rows, {
    ...{ cardSales: [], provider: 'stone', sales: [], appointments, marks: new Map() },
  });
  // Sorted as text, so that the check does not hang on the order in which the store returns the
  // visits.
  const paid = () =>
    app()
      .data.appointments.map(({ value, payment }) => `${value} ${payment}`)
      .sort();
  const report = await act(() =>
    app().commitSales(broughtBy(lines, false), { provider: 'stone', asSales: false }),
  );
  // Which of the two was charged, nobody knows.
  expect(paid()).toEqual(['100 Pago', '60 Pendente', '60 Pendente']);
  // Somebody else's money: that of the visit comes with the payout.
  await read([line({ amount: 80, date, description: 'PIX RECEBIDO CARLA' })]);
  // The amount and the day fit the visit, but the card has already paid it. The Pix stays an entry
  // without a link.
  expect(app().txs).toContainEqual(expect.objectContaining({ amount: 80, matchRef: null }));
  await act(() => app().undo(report));
  expect(paid()).toEqual(['100 Pendente', '60 Pendente', '60 Pendente']);
});

// The fee of 3.19 leaves 96.81 of 100, and that is what the bank credits. While the report is
// there, the credit is the payout of one sale; without it there are no sales behind the money, so
// link and note go but the entry remains.
test('a payout that came after its report is income again when the report is taken back', async () => {
  const { app, read } = await openImport();
  const sold: SalesRow = {
    ...{ key: 'venda:1', date: '2027-03-09', gross: 100, fee: 3.19, net: 96.81, payoutDate: '2027-03-10' },
    ...{ method: 'debito', methodLabel: 'Débito', installments: 1 },
  };
  const report = await act(() => app().commitSales([sold], { provider: 'stone', asSales: true }));
  await read([line({ amount: 96.81, date: '2027-03-10', description: 'CREDITO STONE' })]);
  const payout = { amount: 96.81, matchRef: 'payout:1', note: 'Repasse stone · 1 venda' };
  expect(app().txs).toContainEqual(expect.objectContaining(payout));
  await act(() => app().undo(report));
  expect(app().txs).toEqual([expect.objectContaining({ ...payout, matchRef: null, note: null })]);
});

// Here the statement comes first and the report has to look back for its payouts. The number in
// the link is how many sales a credit covers.
test("sales that were paid out by brand before their report came are found, but not in a client's Pix as high", async () => {
  const { app, read } = await openImport();
  // The first three are due on 10 March, the last two on the 11th. On the 10th, 49.5 + 20 = 69.5
  // makes one credit and 39.2 the other, so the sales of a day must be split to fit.
  const sold = [49.5, 39.2, 20, 30, 45].map((net, place): SalesRow => ({
    ...{ key: `venda:${net}`, date: '2027-03-09', gross: net + 1, fee: 1, net },
    ...{ method: 'debito', methodLabel: 'Débito', installments: 1 },
    payoutDate: place < 3 ? '2027-03-10' : '2027-03-11',
  }));
  const credited = (date: string, amount: number, description: string) =>
    line({ key: `csv:${amount}`, date, amount, description });
  // The Pix of 30 equals the net of a sale that is due on the same day. It comes from a person, so
  // equal amount and date must not turn it into a payout.
  await read([
    credited('2027-03-10', 69.5, 'CIELO VENDAS DEBITO VISA'),
    credited('2027-03-10', 39.2, 'CIELO VENDAS DEBITO ELO'),
    credited('2027-03-11', 30, 'PIX RECEBIDO MARIA'),
  ]);
  await act(() => app().commitSales(sold, { provider: 'cielo', asSales: true }));
  const paidOut = app().txs.filter(({ matchRef }) => matchRef?.startsWith('payout'));
  expect(paidOut.map(({ amount, matchRef }) => `${amount} ${matchRef}`).sort()).toEqual([
    '39.2 payout:1',
    '69.5 payout:2',
  ]);
});

// The credit of 100 is 40 + 60, one part from each report. The first report alone explains 40 and
// links nothing; the second must also consider the sales that are still waiting from the first.
test('one payout of sales from two reports is found by the second, and waits again without it', async () => {
  const { app } = await openImport();
  const report = (key: string, net: number) =>
    act(() =>
      app().commitSales(
        [
          {
            ...{ key, date: '2027-03-09', gross: net, fee: 0, net, payoutDate: '2027-03-10' },
            ...{ method: 'debito', methodLabel: 'Débito', installments: 1 },
          },
        ],
        { provider: 'stone', asSales: false },
      ),
    );
  const credited = { type: 'receita', importId: 'csv:1', date: '2027-03-10', amount: 100 } as const;
  act(() => void app().entries.save(entry(credited)));
  await report('venda:1', 40);
  const second = await report('venda:2', 60);
  const payouts = () => app().cardSales.map(({ payoutTxId }) => payoutTxId);
  // Both sales point to the entry "t", and the entry says that it covers two.
  expect([app().txs[0]!.matchRef, payouts()]).toEqual(['payout:2', ['t', 't']]);
  await act(() => app().undo(second));
  // One card sale is left. Its link has to go as well, though its own report was not undone,
  // because 40 does not explain a credit of 100.
  expect([app().txs[0]!.matchRef, payouts()]).toEqual([null, [null]]);
});

// Both accounts deliver a line with the very same key. A key is therefore known per account, or
// per card for an invoice; a single list of keys would drop the fee of the second one.
test('the same fee on the same day in two accounts is paid twice, and each file is still known', async () => {
  const { app, read, preview } = await openImport();
  const fee = line({ key: 'csv:fee', amount: -12, description: 'TARIFA PACOTE' });
  await read([fee]);
  expect((await preview([fee], 'b')).map(({ dup }) => dup)).toEqual([null]);
  await read([fee], 'b');
  expect(app().txs.map(({ accountId }) => accountId)).toEqual(['a', 'b']);
  expect((await preview([fee], 'b')).map(({ dup }) => dup)).toEqual(['repetido']);

  // The account is null and the card tells the invoices apart. Cards "c" and "d" both accept the
  // line, and the second invoice of "c" finds it repeated.
  const invoice = async (card: string) => {
    const context = app().ctxFor(null, 'pessoal', card);
    const lines = await buildPreview([fee], context);
    await act(() => app().commitStatement(lines, context, {}));
    return lines.map(({ dup }) => dup);
  };
  expect([await invoice('c'), await invoice('d'), await invoice('c')]).toEqual([
    [null],
    [null],
    ['repetido'],
  ]);
});

// Money that the bank has shown does not vanish with the record that it paid. The income must stay
// at 120 + 50 = 170 throughout, while the line moves between settled and pending.
test('a payment is not lost with the visit that it had settled: it is income again, and waits for an answer', async () => {
  const { app, read, settle, told } = await openImport();
  await act(async () => {
    const { id } = await app().data.saveClient({ name: 'Ana Souza', phone: '' });
    await app().data.saveAppointment(visit({ clientId: id }));
    app().sales.save(sale());
  });
  await read([pix, credit]);
  const records = () => app().money!;
  const pending = () => reconStatus(records().txs).pendingList.map(({ amount }) => amount);
  const earned = () => incomeOf(records(), '2027').total;
  expect([pending(), earned()]).toEqual([[], 170]);

  // The visit no longer carries its 120, so the line has to count as income itself. After the wait
  // it is pending, and the person is told.
  await act(() => app().data.deleteAppointment('v'));
  await settle();
  const back = 'Um recebimento do extrato voltou para as pendências.';
  expect(told()).toContainEqual([back, { joins: true }]);
  expect([pending(), earned()]).toEqual([[120], 170]);
  // Presses the undo that came with the toast of the deletion. The visit returns and takes its
  // line back, otherwise the 120 would be earned twice.
  await act(async () => told().find(([text]) => text === 'Atendimento excluído.')![1]!.undo!());
  await settle();
  expect([pending(), earned()]).toEqual([[], 170]);

  // Canceling frees a line just as deleting does. This time the person answers with a category,
  // which ends the waiting without changing what was earned.
  act(() => void app().sales.update('s', { canceled: true }));
  expect(pending()).toEqual([50]);
  const [open] = reconStatus(records().txs).pendingList;
  act(() => void app().categorize(open!, { category: 'Vendas', scope: 'negocio', learns: false }));
  expect([pending(), earned()]).toEqual([[], 170]);
});

// Each record was typed before the bank showed it: a paid bill, a purchase and a sale. The import
// has to attach its lines to them instead of adding the amounts again.
test('what was noted before its line came is earned and spent once, and undoing the import leaves it noted', async () => {
  const { app, read, preview } = await openImport();
  // The bill was ticked off by hand, so its next due date is already in April. The line of 15
  // March must find this entry of the 18th and leave the bill where it is.
  const ticked = entry({ id: 'ticked', billId: 'b', amount: 90, date: '2027-03-18', accountId: null });
  const typed = entry({ accountId: null, category: 'Mercado' });
  act(() => {
    app().bills.save(bill({ nextDue: '2027-04-10' }));
    app().entries.save(ticked);
    app().entries.save(typed);
    app().sales.save(sale({ method: 'pix', paid: true }));
  });
  const paid = line({ key: 'csv:paid', amount: -90, date: '2027-03-15', description: 'PAGTO ELETRONICO' });
  const shop = line({ key: 'csv:shop', date: '2027-03-06', description: 'COMPRA CARTAO HORTIFRUTI' });
  const batch = await read([credit, paid, shop]);
  // The sale of 50 and its credit of 50 are one income; counted apart they would make 100.
  expect(incomeOf(app().money!, '2027').total).toBe(50);
  const spent = () => app().txs.filter(({ type }) => type === 'despesa');
  expect(spent()).toEqual([
    expect.objectContaining({ id: 'ticked', accountId: 'a', importId: 'csv:paid' }),
    expect.objectContaining({ id: 't', category: 'Mercado', accountId: 'a', importId: 'csv:shop' }),
  ]);
  // The key was written onto the typed entry, so the line is recognized although it has no entry
  // of its own.
  expect((await preview([shop])).map(({ dup }) => dup)).toEqual(['repetido']);

  await act(() => app().undo(batch));
  // The sale was paid before the import, so the undo must not open it again. The typed entries
  // likewise stay and lose just the account and the marks of the import.
  expect(app().sales.items[0]).toMatchObject({ paid: true });
  expect(app().txs).toEqual([
    expect.objectContaining({ id: 'ticked', accountId: null, importId: null, matchRef: null }),
    expect.objectContaining({ id: 't', accountId: null, importId: null, batchId: null }),
  ]);
});

// The opening of 500 was what the account held when it was set up, with the older months already
// in it. Lines from 2020 would count a second time unless the opening gives way by the same
// amount.
test('months from before the app leave the balance of today, until the import is undone', async () => {
  const { app, read } = await openImport();
  const { id } = await act(async () =>
    app().places.save({ name: 'Banco', kind: 'corrente', opening: 500, archived: false }),
  );
  act(() => void app().entries.save(entry({ date: '2020-03-10', amount: 30, accountId: null })));
  const feira = line({ amount: -30, date: '2020-03-10' });
  // One of the lines is the typed 30 without an account. The import places it in this one, so it
  // weighs on the balance too: 500 + 120 - 30 = 590.
  const batch = await read([line({ amount: 120, date: '2020-03-10', description: 'PIX' }), feira], id);
  const account = () => app().places.items.find((one) => one.id === id)!;
  const balance = () => accountBalance(id, account().opening, app().txs);
  expect(balance()).toBe(590);
  // The lines add 90, so the opening has to fall to 410 for the balance to be 500 again.
  const kept = () => keptSinceSetUp(account(), app().txs, batch);
  act(() => void app().places.save(kept()!));
  // Once is enough: the next tap would take the lines off again.
  expect([balance(), kept()]).toEqual([500, undefined]);
  // The undo takes back the lowered opening together with the lines. Removing the lines alone
  // would leave a balance of 410.
  await act(() => app().undo(app().batches[0]!));
  expect([balance(), account().opening]).toEqual([500, 500]);
});

// The expense and the line of the next day are the same 90. They are linked, so the accountant's
// month shows 90 and not 180.
test('an expense of the business that was typed and its bank line count once, also when the expense goes', async () => {
  const { app, read, settle } = await openImport();
  const spent = () =>
    accountantMonth({ ...app().money!, month: '2027-03', meiLimit: 81_000 }).summary.expenses;
  const { id } = await act(async () =>
    app().expenses.save({ date: '2027-03-10', value: 90, category: 'Material', description: 'Esmaltes' }),
  );
  await read([line({ amount: -90, date: '2027-03-11', description: 'COMPRA CARTAO PERFUMARIA' })]);
  await settle();
  expect([app().txs.map(({ matchRef, accountId }) => [matchRef, accountId]), spent()]).toEqual([
    [[`expense:${id}`, 'a']],
    90,
  ]);
  // Once the expense is gone the bank line has to count by itself. The money did leave the
  // account, so the sum stays at 90.
  act(() => void app().expenses.remove(id));
  await settle();
  expect(spent()).toBe(90);
});

// The electricity line pays the whole 120 and creates an entry for João's share of 60. His own
// payment then marks that entry as paid instead of adding a third.
test('what others owe of a bill follows from its line; their own line pays it, and without that it is open again', async () => {
  const { app, read } = await openImport();
  act(() => void app().bills.save(bill({ split: [{ name: 'João', share: 60 }] })));
  const paid = await read([light]);
  const batch = await read([line({ amount: 60, date: '2027-03-20', description: 'PIX RECEBIDO JOAO REIS' })]);
  const entries = () => app().txs.map(({ amount, paid: isPaid }) => [amount, isPaid]);
  expect(entries()).toEqual([
    [120, true],
    [60, true],
  ]);
  // The undos go backwards: without João's line his share is owed again, and without the
  // electricity line there is nothing left to share.
  await act(() => app().undo(batch));
  expect(entries()).toContainEqual([60, false]);
  await act(() => app().undo(paid));
  expect(entries()).toEqual([]);
});

// Four lines with the same payer and the same day settle four different kinds of record, so the
// amount has to decide which one each line pays.
test('a statement pays deposit, package, gift card and club, and gives all of it back', async () => {
  const { app, read, settle } = await openImport();
  const now = Date.now();
  const day = iso(new Date(now));
  // The amount is part of the key, as the lines are otherwise equal and would pass for one
  // another.
  const by = (amount: number) =>
    line({ key: `csv:${amount}`, amount, date: day, description: 'PIX RECEBIDO ANA SOUZA' });
  await act(async () => {
    const { id: clientId } = await app().data.saveClient({ name: 'Ana Souza', phone: '' });
    // The visit lies nine days ahead and is merely booked. Its deposit of 30 can be paid now, and
    // that payment also confirms the booking.
    const booking = {
      status: 'Agendado',
      date: addDays(day, 9),
      deposit: 30,
      depositStatus: 'pendente',
    } as const;
    await app().data.saveAppointment(visit({ clientId, ...booking }));
    app().packages.save(soldPackage({ clientId, name: 'Cortes', paid: false }));
    app().gifts.save(giftCard({ paid: false, buyer: 'Ana Souza', soldAt: day }));
    app().club.save(clubMember({ clientId, startDate: day, billDay: 1 }));
  });
  // The club has no single flag for being paid; it is asked for the month of the payment.
  const state = () => [
    app().data.appointments[0]!.status,
    app().data.appointments[0]!.depositStatus,
    app().packages.items[0]!.paid,
    app().gifts.items[0]!.paid,
    isPaid(app().club.items[0]!, monthOf(day)),
  ];
  const before = ['Agendado', 'pendente', false, false, false];
  expect(state()).toEqual(before);
  const batch = await read([30, 300, 100, 99].map(by));
  await settle();
  expect(state()).toEqual(['Confirmado', 'pago', true, true, true]);
  // 30 + 300 + 100 + 99 = 529, with no part counted both as a bank line and as the record that it
  // paid. The span reaches to the day of the visit.
  expect(incomeOf(app().money!, { from: day, to: addDays(day, 9) }).total).toBe(529);
  await act(() => app().undo(batch));
  expect([state(), app().txs]).toEqual([before, []]);
});
