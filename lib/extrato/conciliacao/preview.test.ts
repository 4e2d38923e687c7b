/*
 * Runs statement lines through `buildPreview` with a hand-made import context and checks what the
 * person would be shown: whether a line is already there (`dup`), what it pays or stands for
 * (`match`), and how it is booked (`type`, `tag`). The fixtures supply a full record, and a test
 * overrides just the fields that its case turns on. Results are compared by position, so the order
 * of the rows matters, above all where several lines compete for one record. The cases go from
 * repeated lines to payments that settle something, then to transfers, cash deposits and money of
 * card machines.
 */
import { client } from '@/lib/clientes/testing/client';
import { stamped } from '@/lib/data/testing/stamped';
import { payBill } from '@/lib/pessoal/bills';
import { owedShares } from '@/lib/pessoal/contas/payment';
import type { FinAccount, FinBill, FinTransaction } from '@/lib/pessoal/records';
import { bill, card, entry, invoicePayment } from '@/lib/pessoal/testing/records';

import type { StatementLine } from '../records';
import { cardSale, importContext, line, sale, visit } from '../testing/records';

import { buildPreview } from './preview';
import type { ImportContext } from './records';

/**
 * The total doubles as the id, so two sales of one test need different totals, or different ids
 * given by the test.
 */
const inCash = (total: number, date = '2027-03-05') =>
  sale({ id: `${total}`, total, date, method: 'dinheiro', paid: true });

/**
 * Takes whole lines, while `links` fills up partial ones; and it adds no client, so a test that
 * needs one must pass it in `fields`.
 */
const marks = async (rows: StatementLine[], fields: Partial<ImportContext>) =>
  (await buildPreview(rows, importContext(fields))).map(({ dup }) => dup);

/**
 * A null stands for a line without a match. Ana is a client by default, but `fields` is spread
 * after her, so that a test which passes `clients` replaces her.
 */
const links = async (rows: Partial<StatementLine>[], fields: Partial<ImportContext>) => {
  const lines = await buildPreview(rows.map(line), importContext({ clients: [client()], ...fields }));
  return lines.map(({ match }) => match?.label ?? null);
};

test('a line that was imported before is known by its key; one that was typed, by its amount and day', async () => {
  const rows = [line({ key: 'csv:1' }), line({ key: 'csv:2' }), line({ key: 'csv:3' })];
  const typed = entry({ date: '2027-03-06' });
  // The typed entry is used up by `csv:2`. The third line differs from the second by nothing but
  // its key, and yet it stays new: one entry stands for one line.
  expect(await marks(rows, { knownKeys: new Set(['csv:1']), txs: [typed] })).toEqual([
    'repetido',
    'parecido',
    null,
  ]);
  // The same entry in account `b` says nothing about a line of this account, even with amount and
  // day alike.
  expect(await marks(rows.slice(0, 1), { txs: [entry({ accountId: 'b' })] })).toEqual([null]);
});

test('a transfer that was typed days later is there already, an expense is corrected by its line', async () => {
  const typed = entry({ date: '2027-03-09', toAccountId: 'b' });
  // Both checks use the same entry, on the same day and with the same amount. Just its type
  // differs, so the longer reach in days belongs to transfers.
  expect(await marks([line()], { txs: [{ ...typed, type: 'transferencia' }] })).toEqual(['parecido']);
  expect(await marks([line()], { txs: [typed] })).toEqual([null]);
});

test('the same month in another format is there already, whatever the order of its lines', async () => {
  const days = ['2027-03-01', '2027-03-02', '2027-03-03'];
  // Reversed, so that a comparison by position would pair the 1st with the 3rd and fail.
  const txs = days.map((date, i) => entry({ id: date, date, importId: `csv:${i}` })).reverse();
  const rows = (format: string) => days.map((date) => line({ date, key: `${format}:new${date}` }));
  expect(await marks(rows('ofx'), { txs })).toEqual(['parecido', 'parecido', 'parecido']);
  // In the same format another key is another movement, unless all else is the same.
  const others = rows('csv').map((row) => ({ ...row, description: 'Padaria' }));
  // Day and amount still agree here. The other description is what makes these new movements,
  // since keys of one format can be told apart.
  expect(await marks(others, { txs })).toEqual([null, null, null]);
  expect(await marks(rows('csv'), { txs })).toEqual(['parecido', 'parecido', 'parecido']);
  // The ids of a table and of an OFX are two formats, though their keys begin alike.
  const byTable = txs.map((one) => ({ ...one, importId: `ofx:identificador:${one.id}` }));
  const byOfx = others.map((row, i) => ({ ...row, key: `ofx:0260:${i}` }));
  // The description still differs, which within one format gave null above. So `parecido` proves
  // that `ofx:identificador:` and `ofx:0260:` count as two formats, and that the part before the
  // first colon does not decide alone.
  expect(await marks(byOfx, { txs: byTable })).toEqual(['parecido', 'parecido', 'parecido']);
});

test("a card's invoice is compared with that card's entries, and links to nothing", async () => {
  // The purchase is noted on the day of its third instalment. The invoice gives the day of the
  // first, 5 January, and two months on from there is 5 March, which is the date the preview has
  // to put in the row.
  const purchase = entry({ accountId: null, cardId: 'c', date: '2027-03-05', installment: '3/10' });
  const rows = [
    line({ date: '2027-01-05', installment: '3/10' }),
    line({ date: '2027-03-20', amount: 120, description: 'ANA SOUZA' }),
    line({ date: '2027-03-10', amount: 500, description: 'Pagamento recebido' }),
  ];
  const fields = { accountId: null, appointments: [visit({ date: '2027-03-20' })], clients: [client()] };
  // This `card` is an import context and hides the imported fixture of the same name within the
  // test.
  const card = importContext({ ...fields, cardId: 'c', txs: [purchase] });
  const [part, refund, lastInvoice] = await buildPreview(rows, card);
  expect(part).toMatchObject({ dup: 'parecido', row: { date: '2027-03-05' } });
  // Amount, day and name would fit Ana's visit, but money that comes in on a card is a refund and
  // settles no visit.
  expect(refund).toMatchObject({ type: 'receita', match: null });
  expect(lastInvoice!.type).toBe('transferencia');
  expect(await marks(rows, { ...fields, cardId: 'd', txs: [purchase] })).toEqual([null, null, null]);
});

describe('a payment settles', () => {
  const pix = { amount: 120, description: 'PIX RECEBIDO ANA SOUZA' };

  // The days count from the visit on 5 March: 8 March is day 3 and 4 May is day 60, both still in
  // reach, while a day more is too late. A name is what stretches the reach from 3 to 60 days.
  // With a deposit paid, 150 - 30 = 120 is what the line must bring.
  test.each([
    ['of the client', pix, {}, true],
    ['within 60 days', { ...pix, date: '2027-05-04' }, {}, true],
    ['later', { ...pix, date: '2027-05-05' }, {}, false],
    ['without a name, within 3 days', { amount: 120, date: '2027-03-08' }, {}, true],
    ['without a name, later', { amount: 120, date: '2027-03-09' }, {}, false],
    ['that comes from savings', { amount: 120, description: 'RESGATE CDB' }, {}, false],
    ['of what is left after the deposit', pix, { value: 150, deposit: 30, depositStatus: 'pago' }, true],
    ['of a visit that is cancelled', pix, { status: 'Cancelado' }, false],
  ] as const)('a visit: %s', async (_what, row, fields, isLinked) => {
    const [label] = await links([row], { appointments: [visit(fields)] });
    expect(label).toBe(isLinked ? 'Recebimento de Ana Souza · Corte' : null);
  });

  test('the visit whose client it names, and none twice', async () => {
    // Either line could pay the visit by itself, as the nameless one comes within 3 days. The
    // second names Ana and wins although it is read later, and the first then finds nothing left.
    const rows = [
      { amount: 120, date: '2027-03-07' },
      { ...pix, date: '2027-03-07' },
    ];
    expect(await links(rows, { appointments: [visit()] })).toEqual([
      null,
      'Recebimento de Ana Souza · Corte',
    ]);
  });

  test('a sale on credit', async () => {
    const sales = [sale({ clientId: 'ana' })];
    expect(await links([{ amount: 50, description: 'ANA SOUZA' }], { sales })).toEqual([
      'Venda fiado nº 7 · Ana Souza',
    ]);
  });

  test('card sales, together or one by one', async () => {
    const cardSales = [33.33, 33.33, 33.35].map((net, i) => cardSale({ id: `${i}`, net }));
    // The nets add up to 100.01, so a payout that is 4 cents off still finds its three sales.
    expect(await links([{ amount: 100.05 }], { cardSales })).toEqual(['Repasse stone · 3 vendas']);
    // Three times the net in three instalments pays the old net each month, so one payout is again
    // 100.01 and not 300.03.
    const inParts = cardSales.map((one) => ({ ...one, net: 3 * one.net, installments: 3 }));
    expect(await links([{ amount: 100.01 }], { cardSales: inParts })).toEqual(['Repasse stone · 3 vendas']);
    expect(await links([{ amount: 33.35 }], { cardSales })).toEqual(['Repasse stone · venda de 04/03/2027']);
  });

  // By amount alone, a line may come 4 days after the due day but not 6. If it names the bill, 10
  // days are fine and 11 are not, and the amount may fall to 800 of 1500 but not to 700. In the
  // line of 1400 the word "ALUGUEL" is part of the other side's bank, so it names no bill.
  test.each([
    [1500, '2027-03-14', 'Pix', true],
    [1500, '2027-03-16', 'Pix', false],
    [1500, '2027-03-10', 'APLICACAO CDB', false],
    [800, '2027-03-20', 'ALUGUEL CASA', true],
    [700, '2027-03-14', 'ALUGUEL CASA', false],
    [1400, '2027-03-14', 'Pix - ANA - •••.123.456-•• - BANCO ALUGUEL', false],
    [1500, '2027-03-21', 'ALUGUEL CASA', false],
  ])('a bill of 1500 on the 10th with %d on %s, "%s": %s', async (amount, date, description, isLinked) => {
    const bills = [bill({ name: 'Aluguel', amount: 1500 })];
    const [label] = await links([{ amount: -amount, date, description }], { bills });
    expect(label).toBe(isLinked ? 'Conta: Aluguel' : null);
  });

  // 254.10 is about a tenth more than the bill, which passes if the payee is of the bill's own
  // kind: a water company does not pay for light. A card purchase must have the exact amount as
  // well as a fitting name, so 230 at a bakery links to nothing.
  test.each<[string, number, string, Partial<FinBill>, string | null]>([
    ['Luz', 254.1, 'DEB AUT ENEL SP', {}, 'Conta: Luz'],
    ['Conta de luz', 254.1, 'PAGTO CONTA CPFL PAULISTA', {}, 'Conta: Conta de luz'],
    ['Água', 254.1, 'SABESP', {}, 'Conta: Água'],
    ['Gás', 254.1, 'PIX ENVIADO ULTRAGAZ', {}, 'Conta: Gás'],
    ['Internet', 254.1, 'PAGTO BOLETO CLARO S.A.', {}, 'Conta: Internet'],
    ['Aluguel', 254.1, 'PAG BOLETO IMOBILIARIA CENTRO', {}, 'Conta: Aluguel'],
    ['Luz', 254.1, 'SABESP', {}, null],
    ['Conta de luz', 254.1, 'PAGTO CONTA SABESP', {}, null],
    ['Luz', 254.1, 'COMPRA CARTAO LIGHT', {}, null],
    ['Luz', 230, 'COMPRA CARTAO LIGHT', {}, 'Conta: Luz'],
    ['Luz', 230, 'COMPRA CARTAO PADARIA SOL', {}, null],
    ['Netflix', 230, 'COMPRA NETFLIX.COM', {}, 'Conta: Netflix'],
    ['Luz', 254.1, 'ENEL', { autoPay: true }, 'Conta: Luz · já paga'],
  ])('the bill "%s" of 230 with %d, "%s"', async (name, amount, description, fields, label) => {
    const due = bill({ name, amount: 230, ...fields });
    const { tx, next } = payBill(due, due.nextDue);
    // With `autoPay` the bill has already moved on to its next due date and its payment is among
    // the entries. The line must then find that payment, not the bill, hence "já paga". `entry()`
    // fills in what `tx` lacks.
    const known = due.autoPay ? { bills: [next], txs: [{ ...entry(), ...tx }] } : { bills: [due] };
    expect(await links([{ amount: -amount, date: '2027-03-11', description }], known)).toEqual([label]);
  });

  test('an invoice whose payment was noted on the weekend before, and no other', async () => {
    // 6 March 2027 is a Saturday and the bank books on Monday the 8th. The line of 310 has the
    // same day and text, so its amount is what rules it out.
    const noted = { ...invoicePayment(320), date: '2027-03-06', description: 'Fatura Azul 03/2027' };
    const rows = [320, 310].map((amount) => ({
      amount: -amount,
      date: '2027-03-08',
      description: 'PAGTO CARTAO',
    }));
    expect(await links(rows, { txs: [noted], cards: [card()] })).toEqual([
      'Conta: Fatura Azul 03/2027 · já paga',
      null,
    ]);
  });

  test('what a friend owes of a bill, also on the day of its payment', async () => {
    const owed = owedShares(entry({ amount: 300 }), [{ name: 'Bia', share: 100 }]);
    const txs = owed.map((share) => ({ ...entry(), ...share, id: 'share' }));
    const rows = [{ amount: 100, date: '2027-03-06', description: 'PIX RECEBIDO BIA REIS' }];
    expect(await links(rows, { txs })).toEqual(['Parte de Bia']);
    expect(await marks(rows.map(line), { txs })).toEqual([null]);
    // Nothing but the description changes, and the same entry turns from a debt to be settled into
    // a duplicate. The wording from `owedShares` is therefore what marks a share as still owed.
    const other = txs.map((one) => ({ ...one, description: 'Bia' }));
    expect(await marks(rows.map(line), { txs: other })).toEqual(['parecido']);
  });

  test('the other side of a transfer, but not what a client paid there', async () => {
    const left = entry({ accountId: 'b', date: '2027-03-04', description: 'TED' });
    const row = { amount: 100, description: 'TED' };
    expect(await links([row], { txs: [left] })).toEqual(['Transferência vinda de outra conta']);
    // Equal and opposite to the line, but its `matchRef` ties it to a visit, so it is income and
    // not one side of a transfer.
    const paid = entry({ accountId: 'b', type: 'receita', description: 'TED', matchRef: 'appt:v' });
    expect(await links([{ ...row, amount: -100 }], { txs: [paid] })).toEqual([null]);
  });
});

// Amounts are equal in each case, so the texts decide. A pair is a transfer if both sides show the
// same person, even cut short with a date stuck to the name, if the bank says the owner is the
// same, or if one of `ownNames` or the `holder` appears. A stranger's name or a shop on one side
// prevents it.
test.each([
  ['SUPERMERCADO SOL', 'PIX RECEBIDO JULIA LIMA', false],
  ['SUPERMERCADO SOL', 'PIX RECEBIDO', false],
  ['Compra no débito', 'TED', false],
  ['PIX ENVIADO BIA REIS', 'PIX RECEBIDO JULIA LIMA', false],
  ['PIX ENVIADO', 'PIX RECEBIDO JULIA LIMA', false],
  [
    'PIX TRANSF JULIA L04/03',
    'Transferência recebida pelo Pix - JULIA LIMA - •••.123.456-•• - ITAÚ (0341)',
    true,
  ],
  ['TED CONTA NUBANK', 'TRANSF MESMA TITULARIDADE JULIA LIMA', true],
  ['PIX ENVIADO STUDIO BELA', 'PIX RECEBIDO', true],
  ['ENVIO PIX', 'PIX RECEBIDO RITA MOURA', true],
])(
  "a month keeps its expense and a client's payment, which are no transfer only for being equal: %s, %s",
  async (paid, received, isTransfer) => {
    const txs = [entry({ accountId: 'b', description: paid })];
    const row = { amount: 100, description: received };
    const [label] = await links([row], { txs, ownNames: ['Studio Bela'], holder: 'RITA MOURA' });
    expect(!!label).toBe(isTransfer);
  },
);

// The numbers are the places of the lines that become transfers. Two cut names may both fit the
// holder, and then just the first is taken, because one income has left the account once.
test.each([
  ['by the Pix that may name the person', ['JOSE PE04/03', 'ANA SOU04/03', 'ANA SOU04/03'], [1]],
  ['by the one that names the whole of them', ['JOSE PEREIRA', 'ANA SOUZA'], [1]],
  ["by the only one, to a husband's account", ['RUI MOURA'], [0]],
  ['by none that bought something', ['SUPERMERCADO DIA'], []],
])('a pró-labore that was typed as income has left the account %s', async (_how, names, moved) => {
  const own = { type: 'receita', category: 'Pró-labore', amount: 500, date: '2027-03-04' } as const;
  const rows = names.map((name, i) =>
    line({ key: `${i}`, date: own.date, amount: -500, description: `PIX TRANSF ${name}` }),
  );
  // The outcome must not depend on where the income was typed: in one account, in another, or in
  // none.
  for (const accountId of ['a', 'b', null]) {
    const context = importContext({ txs: [entry({ ...own, accountId })], holder: 'Ana Souza' });
    const lines = await buildPreview(rows, context);
    expect(lines.flatMap(({ i, type }) => (type === 'transferencia' ? i : []))).toEqual(moved);
  }
});

// Bruno is a client himself, so his payment is not taken for Ana's debt. Carlos is no client and
// may be paying for her, as may a line without a name.
test.each([
  ['PIX RECEBIDO BRUNO LIMA', false],
  ['PIX RECEBIDO ANA SOUZA', true],
  ['PIX RECEBIDO CARLOS SOUZA', true],
  ['PIX RECEBIDO', true],
])("Ana's visit stays owed when another client pays as much: %s", async (description, isLinked) => {
  const clients = [client(), client({ id: 'bruno', name: 'Bruno Lima' })];
  const fields = { clients, appointments: [visit()], sales: [sale({ clientId: 'ana', total: 120 })] };
  const [label] = await links([{ amount: 120, description }], fields);
  expect(!!label).toBe(isLinked);
});

test('an entry that was typed stands for the line that names its person', async () => {
  const typed = entry({
    type: 'receita',
    amount: 100,
    date: '2027-03-08',
    description: 'Lara (Pix)',
    accountId: 'a',
  });
  // The line that does not fit comes first, so that taking the first equal amount would fail.
  const rows = ['PIX RECEBIDO JOAO REIS', 'PIX RECEBIDO LARA LIMA'].map((description) =>
    line({ key: description, amount: 100, date: '2027-03-08', description }),
  );
  const lines = await buildPreview(rows, importContext({ txs: [typed] }));
  expect(lines.map(({ dup }) => dup)).toEqual([null, 'parecido']);
});

// These entries appear as a match and not as a duplicate. Without a name in common the first line
// gets the entry, and the second stays free because one entry serves one line.
test.each<[string, Partial<FinTransaction>, (string | null)[]]>([
  ['the line that names it', {}, [null, 'Despesa: Feira · já lançada']],
  ['the first, where none does', { description: 'Verduras' }, ['Despesa: Verduras · já lançada', null]],
  ['none of two days later', { date: '2027-03-03' }, [null, null]],
  ['none before it was paid', { paid: false }, [null, null]],
  ['no expense, as an income', { type: 'receita' }, [null, null]],
])('what was typed without an account is %s', async (_which, fields, expected) => {
  const txs = [entry({ accountId: null, ...fields })];
  expect(await links([{ description: 'MERCADO SOL' }, { description: 'FEIRA DA VILA' }], { txs })).toEqual(
    expected,
  );
});

test('the Pix for a blouse pays for the size that it was exchanged for', async () => {
  const pix = { method: 'pix', paid: true, total: 90 } as const;
  // The cancelled sale lends its day to the one that replaced it: same total, and created (2000)
  // after the cancellation (1000). So a Pix of 5 March can pay a sale of the 20th, but one of the
  // 4th came before either sale.
  const sales = [
    sale({ ...pix, id: 'm', date: '2027-03-05', canceled: true, updatedAt: 1000 }),
    sale({ ...pix, id: 'g', number: 8, date: '2027-03-20', createdAt: 2000 }),
  ];
  const paid = { description: 'PIX RECEBIDO', amount: 90 };
  expect(await links([{ ...paid, date: '2027-03-05' }], { sales })).toEqual(['Venda nº 8 · já recebido']);
  expect(await links([{ ...paid, date: '2027-03-04' }], { sales })).toEqual([null]);
});

const DEPOSIT = 'DEPOSITO EM DINHEIRO';
const wallet: FinAccount = {
  ...stamped('wallet'),
  name: 'Carteira',
  kind: 'carteira',
  opening: 100,
  archived: false,
};

// A deposit is a transfer if enough cash was there, and it uses that cash up: from 700 in the
// till, 600 leaves 100, too little for 400. The wallet's 100 covers 60 but not 50 more. A
// withdrawal of 300 raises it to 400, enough for 350. A null tag means that the line was not read
// as a transfer.
test.each<
  [string, Partial<ImportContext>, [date: string, amount: number, description?: string][], (string | null)[]]
>([
  [
    'all of it',
    { sales: [inCash(600), inCash(400)] },
    [
      ['2027-03-08', 600],
      ['2027-03-15', 400],
    ],
    ['till', 'till'],
  ],
  [
    'not all of it',
    { sales: [inCash(700)] },
    [
      ['2027-03-08', 600],
      ['2027-03-15', 400],
    ],
    ['till', null],
  ],
  [
    'what clients have paid, unless it was by Pix',
    {
      sales: [inCash(100), sale({ ...inCash(900), id: 'pix', method: 'pix' })],
      appointments: [visit({ payment: 'Pago', value: 500, date: '2027-03-05' })],
    },
    [
      ['2027-03-08', 600],
      ['2027-03-15', 50],
    ],
    ['till', null],
  ],
  ['what lay there for months', { sales: [inCash(700, '2026-12-01')] }, [['2027-03-08', 600]], [null]],
  [
    'what lay in the wallet',
    { accounts: [wallet] },
    [
      ['2027-03-08', 60],
      ['2027-03-15', 50],
    ],
    ['transfer', null],
  ],
  ['more than the wallet holds', { accounts: [wallet] }, [['2027-03-08', 900]], [null]],
  [
    'what was taken out before',
    { accounts: [wallet] },
    [
      ['2027-03-06', -300, 'SAQUE 24H'],
      ['2027-03-08', 350],
    ],
    ['transfer', 'transfer'],
  ],
])('cash that is taken to the bank: %s', async (_what, fields, deposits, tags) => {
  // The date serves as the key, so the deposits of one case need different days.
  const rows = deposits.map(([date, amount, description = DEPOSIT]) =>
    line({ key: date, date, amount, description }),
  );
  const lines = await buildPreview(rows, importContext(fields));
  expect(lines.map(({ type, tag }) => (type === 'transferencia' ? tag : null))).toEqual(tags);
});

// 195 may be what is left of 200 after the machine's fee, but it cannot come from sales of 150.
// The line stays a payout and included in both cases; it just has no match in the second.
test.each([
  ['was paid by card here', 200, 'Já contado nas vendas'],
  ['is more than was', 150, undefined],
])('money of a card machine without its report that %s', async (_what, total, label) => {
  const sales = [sale({ method: 'credito', paid: true, total, date: '2027-03-05' })];
  const row = line({ amount: 195, date: '2027-03-08', description: 'CIELO VENDAS CREDITO' });
  const [read] = await buildPreview([row], importContext({ sales }));
  expect(read).toMatchObject({ tag: 'payout', include: true });
  expect(read!.match?.label).toBe(label);
});

test.each([
  ['stands for visits whose money nobody has seen', [], true],
  ['is for none that was paid by Pix', ['pix'], false],
])('money of a card machine %s', async (_what, seen, isCounted) => {
  const parts = [{ id: 'pix', on: '2027-03-05', amount: 120 }];
  const appointments = [
    visit({ payment: 'Pago', parts: [...parts, { id: 'resto', on: '2027-03-05', amount: 0 }] }),
  ];
  // The entry bears the id of the visit's Pix part and came from an import, so a statement has
  // already shown those 120. The other part is 0, which leaves nothing that the machine's 100
  // could stand for.
  const txs = seen.map((id) => entry({ id, type: 'receita', amount: 120, importId: id, matchRef: 'appt:v' }));
  const row = line({ amount: 100, date: '2027-03-08', description: 'CIELO VENDAS CREDITO' });
  const [read] = await buildPreview([row], importContext({ appointments, txs }));
  expect(!!read!.match).toBe(isCounted);
});
