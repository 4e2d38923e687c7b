/*
 * Links entries to the first candidate offered and checks what the opened app holds afterwards:
 * visits, sales, bills and the entries themselves. Each test saves its records inside act, calls
 * linkFirst, and then asks app() again, since values taken before a change may be out of date. The
 * group on transfers goes one step further and takes an imported statement back. The last test
 * leaves linking aside and looks at the rules learned from categories.
 */
import { act } from '@testing-library/react';

import { addDays, today } from '@/lib/format/dates';
import type { FinTransaction } from '@/lib/pessoal/records';
import { bill, entry } from '@/lib/pessoal/testing/records';

import { openImport } from '../testing/openImport';
import { line, sale, visit } from '../testing/records';

import { candidatesFor } from './candidates';

type Opened = Awaited<ReturnType<typeof openImport>>;

/** Links an entry to the first record that is offered for it; called inside `act`. */
function linkFirst({ app }: Opened, { id }: FinTransaction) {
  // Asked anew on each call, so that the entry and the context include what an earlier link has
  // changed. The entry is looked up by id, as the object a test holds is the one from before
  // saving.
  const { txs, link, ctxFor } = app();
  const one = txs.find((other) => other.id === id)!;
  const [first] = candidatesFor(one, ctxFor(null, 'pessoal'));
  return link(one, first!);
}

test('an entry settles what it paid, or both stay as they were', async () => {
  const opened = await openImport();
  const { app, account } = opened;
  // Each entry has a record of its own to settle: 120 the visit, 50 the sale and the outgoing 120
  // the bill. Payables and bills come before transfers in candidatesFor, so the first candidate is
  // the one wanted.
  const credit = entry({ id: 'pix', type: 'receita', amount: 120, importId: 'csv:1' });
  const cash = entry({ id: 'cash', type: 'receita', amount: 50, importId: 'csv:2' });
  const debit = entry({ id: 'debit', amount: 120, category: 'Outros', importId: 'csv:3' });
  await act(async () => {
    await app().data.saveAppointment(visit());
    app().sales.save(sale());
    app().bills.save(bill({ category: 'Contas da casa' }));
    app().entries.saveMany([credit, cash, debit]);
  });

  // Set up after the records are saved, so only the link meets the failure. It holds for one
  // transaction; the loop below then links the same credit for real, which also shows that a
  // failed link can be repeated.
  jest.spyOn(account.sql, 'transaction').mockRejectedValueOnce(new Error('The disk is full'));
  await act(() => expect(linkFirst(opened, credit)).rejects.toThrow());
  expect(app().data.appointments[0]!.payment).toBe('Pendente');
  expect(app().txs.map(({ matchRef }) => matchRef ?? null)).toEqual([null, null, null]);

  // One act for each entry lets the app take in a link before the next linkFirst reads from it.
  for (const one of [credit, cash, debit]) await act(() => linkFirst(opened, one));
  expect(app().data.appointments[0]!.payment).toBe('Pago');
  expect(app().sales.items[0]!.paid).toBe(true);
  expect(app().bills.items[0]!.nextDue).toBe('2027-04-10');
  // What became the payment of a bill stands at the end of the list.
  expect(app().txs).toEqual([
    expect.objectContaining({ matchRef: 'appt:v', category: 'Serviços', scope: 'negocio' }),
    expect.objectContaining({ matchRef: 'sale:s', category: 'Vendas', scope: 'negocio' }),
    expect.objectContaining({ matchRef: 'bill:b', category: 'Contas da casa', billId: 'b' }),
  ]);
});

test('who paid a part is not called paid', async () => {
  const opened = await openImport();
  const { app } = opened;
  // The name matters here: 50 does not cover the 120 of the visit, and candidatesFor offers a part
  // only if the line names the client or the family. Without it linkFirst would have nothing to
  // link.
  const pix = entry({ type: 'receita', amount: 50, importId: 'csv:1', description: 'PIX ANA SOUZA' });
  await act(async () => {
    const { id: clientId } = await app().data.saveClient({ name: 'Ana Souza', phone: '' });
    await app().data.saveAppointment(visit({ clientId }));
    app().entries.save(pix);
  });
  const told = await act(() => linkFirst(opened, pix));
  expect([told, app().data.appointments[0]!.payment]).toEqual(['Parte do pagamento recebida.', 'Pendente']);
});

test('who paid for a visit that nobody marked was there', async () => {
  const opened = await openImport();
  const { app } = opened;
  // Visit and payment share yesterday's date, so the visit's day is over although its status still
  // says it is booked. The link has to change both payment and status.
  const date = addDays(today(), -1);
  const pix = entry({ date, type: 'receita', amount: 120, importId: 'csv:1', description: 'PIX ANA SOUZA' });
  await act(async () => {
    const { id: clientId } = await app().data.saveClient({ name: 'Ana Souza', phone: '' });
    await app().data.saveAppointment(visit({ clientId, date, status: 'Agendado' }));
    app().entries.save(pix);
  });
  await act(() => linkFirst(opened, pix));
  expect(app().data.appointments).toEqual([
    expect.objectContaining({ payment: 'Pago', status: 'Realizado' }),
  ]);
});

test('somebody of another name pays all that a client has open', async () => {
  const opened = await openImport();
  const { app } = opened;
  // The payer's name matches no client, but 240 is exactly two visits of 120. A sum that settles
  // its debts whole is offered whoever paid, and one link then marks both visits.
  const pix = entry({ type: 'receita', amount: 240, importId: 'csv:1', description: 'PIX RENATO DIAS' });
  await act(async () => {
    const { id: clientId } = await app().data.saveClient({ name: 'Davi Lucena', phone: '' });
    await app().data.saveAppointments(['1', '2'].map((id) => visit({ id, clientId })));
    app().entries.save(pix);
  });
  const [first] = candidatesFor(pix, app().ctxFor(null, 'pessoal'));
  expect(first!.record).toMatchObject({ title: 'Davi Lucena · 2 em aberto' });
  await act(() => linkFirst(opened, pix));
  expect(app().data.appointments.map(({ payment }) => payment)).toEqual(['Pago', 'Pago']);
});

test('a line shows all that was noted for brother and sister', async () => {
  const opened = await openImport();
  const { app } = opened;
  const date = today();
  const pix = entry({
    date,
    type: 'receita',
    amount: 240,
    importId: 'csv:1',
    description: 'PIX RENATA PIRES',
  });
  await act(async () => {
    for (const name of ['Alice', 'Davi']) {
      const { id: clientId } = await app().data.saveClient({ name: `${name} Nogueira`, phone: '' });
      // Already paid, so the link has nothing to settle and only notes on the entry what it stands
      // for. Received visits of a client the line does not name count only within three days of
      // the entry, hence the same day for all. The reference then lists both visits, parted by a
      // comma.
      await app().data.saveAppointment(visit({ id: name, clientId, date, payment: 'Pago' }));
    }
    app().entries.save(pix);
  });
  await act(() => linkFirst(opened, pix));
  expect(app().txs).toEqual([expect.objectContaining({ matchRef: 'appt:Alice,appt:Davi' })]);
});

describe('two entries that were joined into a transfer', () => {
  const out = line({ key: 'csv:out', description: 'SAQUE' });
  // The amount has to equal that of the other side, whether imported or typed, or candidatesFor
  // would not offer the two as a transfer.
  const back = line({ key: 'csv:in', amount: 100, description: 'DEPOSITO' });

  /** Statements of two accounts, imported as if neither knew of the other. */
  async function joined(typed: boolean) {
    const opened = await openImport();
    const { app } = opened;
    const read = async (accountId: string, row: typeof out) => {
      // Laid over what the preview found: with no match, the second statement is stored beside the
      // first, and the two are joined only by linkFirst below.
      const said = { type: 'despesa' as const, category: 'Outros', match: null, isAnswered: true };
      const lines = (await opened.preview([row], accountId)).map((one) => ({ ...one, ...said }));
      await act(() => app().commitStatement(lines, app().ctxFor(accountId, 'pessoal'), {}));
    };
    // An entry typed by hand belongs to no batch. In that case there is only the statement of
    // account a to take back, which is why the table has no row that undoes b for it.
    if (typed) act(() => void app().entries.save(entry({ accountId: 'b' })));
    else await read('b', out);
    await read('a', back);
    const income = app().txs.find(({ type }) => type === 'receita')!;
    await act(() => linkFirst(opened, income));
    // Where the money left and where it arrived. Two joined entries are one afterwards, from b to
    // a; taking back one statement must clear just its own side.
    const sides = () =>
      app().txs.map(({ accountId, toAccountId }) => [accountId ?? null, toAccountId ?? null]);
    const undo = (accountId: string) =>
      act(() => app().undo(app().batches.find((batch) => batch.accountId === accountId)!));
    return { sides, undo };
  }

  test.each([
    ['both imported', false, 'a', ['b', null]],
    ['both imported', false, 'b', [null, 'a']],
    ['one typed by hand', true, 'a', ['b', null]],
  ])('keep the other side when a statement is taken back: %s', async (_, typed, undone, left) => {
    const { sides, undo } = await joined(typed);
    expect(sides()).toEqual([['b', 'a']]);
    await undo(undone);
    expect(sides()).toEqual([left]);
  });
});

test('a category is learned once, by words that tell one description from others', async () => {
  const { app } = await openImport();
  const told = (description: string, category: string) =>
    act(() => {
      const one = app().entries.save(entry({ id: description, description, importId: 'csv:1' }));
      app().categorize(one, { category, scope: 'pessoal', learns: true });
    });
  // Leaves the rule "oficina zeca", without the words that many payments share. The next
  // description differs by a date only and comes to the same words, so it adds no rule and does
  // not change the category of this one.
  told('PIX ENVIADO OFICINA DO ZECA', 'Transporte');
  told('PIX ENVIADO 12/04 OFICINA DO ZECA', 'Lazer');
  // Nothing is left here that tells this payment from others, so the entry gets its category but
  // no rule is made.
  told('PIX 12', 'Lazer');
  expect(app().rules.items).toEqual([
    expect.objectContaining({ match: 'oficina zeca', category: 'Transporte', enabled: true }),
  ]);
  expect(app().txs.map(({ category }) => category)).toEqual(['Transporte', 'Lazer', 'Lazer']);
});
