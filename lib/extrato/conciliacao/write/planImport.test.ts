/*
 * Checks what chosen statement lines turn into, from the preview through to the plan, without any
 * store. Rows pass through `buildPreview` and `planImport` just as in an import, so a case fails
 * if either the matching or the planning changes. The last two cases begin with `planTold` and
 * feed its entries back in, to see that the bank's line finds them.
 */
import { stamped } from '@/lib/data/testing/stamped';
import { payBill } from '@/lib/pessoal/bills';
import type { FinCard } from '@/lib/pessoal/records';
import { bill, card, entry, purchase } from '@/lib/pessoal/testing/records';

import type { StatementLine } from '../../records';
import { importContext, line } from '../../testing/records';
import { buildPreview } from '../preview';
import type { ImportContext, PreviewLine } from '../records';
import { toldLine } from '../toldLine';

import { planImport } from './planImport';
import { planTold } from './planTold';

/**
 * Lays `byHand` over every line after the preview, as if the person had changed it on the screen,
 * so the match found before stays on the line. Each new entry gets the id `new`.
 */
async function plan(
  rows: Partial<StatementLine>[],
  fields: Partial<ImportContext>,
  byHand: Partial<PreviewLine> = {},
) {
  const context = importContext(fields);
  const lines = await buildPreview(rows.map(line), context);
  const chosen = lines.map((one) => ({ ...one, ...byHand }));
  return planImport(chosen, context, 'batch', () => 'new');
}

// All three keys are remembered, so the payment counts as known next time, yet it makes no entry
// and stays out of the total: 30, not 930. On a card, a positive amount becomes `Reembolso`
// whatever the line's category.
test.each(['PAGAMENTO RECEBIDO', 'PGTO DEBITO CONTA 1234', 'DEB AUTOM FATURA'])(
  "a card's invoice: its payment (%s) is only known again, a refund is money back on the card",
  async (payment) => {
    const rows = [
      { key: 'csv:1', amount: 900, description: payment },
      { key: 'csv:2', amount: 30, description: 'LOJA X' },
      { key: 'csv:3', description: 'PADARIA', installment: '2/3' },
    ];
    const { txs, keys, totalIn } = await plan(rows, { accountId: null, cardId: 'c' });
    expect(keys).toEqual(['csv:1', 'csv:2', 'csv:3']);
    expect(totalIn).toBe(30);
    expect(txs).toMatchObject([
      { type: 'receita', category: 'Reembolso', accountId: null, cardId: 'c' },
      { type: 'despesa', category: 'Alimentação', accountId: null, cardId: 'c', installment: '2/3' },
    ]);
  },
);

const [blue, red] = [card(), card({ id: 'red', name: 'Vermelho' })];
const green = card({ id: 'green', name: 'Verde' });

/**
 * One purchase on the card whose id it is given, so that cards can be told apart by what is owed
 * on them.
 */
const bought = (cardId: string, amount: number) => ({
  ...purchase('2027-02-10', amount),
  id: cardId,
  cardId,
});
const from = (accountId: string, one: FinCard) => ({ ...one, accountId });

// Each row gives the cards, the name in the description, what the person changed, and the card and
// category expected. Where no card is found, the entry keeps the category of its line.
test.each([
  ['the only card', [blue, card({ id: 'old', archived: true })], '', {}, 'c', 'Pagamento de fatura'],
  ['the only one of this account', [from('b', blue), from('a', red)], '', {}, 'red', 'Pagamento de fatura'],
  ['the one that is as high', [from('a', blue), from('a', red), green], '', {}, 'red', 'Pagamento de fatura'],
  ['the one that is as high, of no account', [green, red], '', {}, 'red', 'Pagamento de fatura'],
  ['the card it names', [blue, red], 'VERMELHO', {}, 'red', 'Pagamento de fatura'],
  ['none of two', [blue, green], '', {}, null, 'Cartão de crédito'],
  ['none, if the person says so', [blue], '', { category: 'Lazer' }, null, 'Lazer'],
])('an invoice is paid for %s', async (_which, cards, name, byHand, cardId, category) => {
  // 80 on `c` and 100 on `red`: the amount speaks for `red`, while `green` has no purchases and so
  // cannot be picked by it.
  const purchases = [bought('c', 80), bought('red', 100)];
  const row = { description: `PAGAMENTO FATURA ${name}` };
  const { txs } = await plan([row], { cards, txs: purchases }, byHand);
  expect(txs).toMatchObject([{ cardId, category, accountId: 'a' }]);
});

// Unchanged, the line updates the entry of account `b`. As `receita` it is no move any more, so it
// becomes an entry of its own, and the transfer it had matched leaves neither note nor link on it.
test('a transfer that the person took for something else leaves the other account alone', async () => {
  const txs = [entry({ accountId: 'b', description: 'TED' })];
  const rows = [{ amount: 100, description: 'TED' }];
  expect((await plan(rows, { txs })).txUpdates).toHaveLength(1);
  const changed = await plan(rows, { txs }, { type: 'receita', category: 'Salário' });
  expect(changed).toMatchObject({ txUpdates: [], txs: [{ type: 'receita', note: null, matchRef: null }] });
});

// The typed entry is updated instead of a second one being added; it had no account and gets that
// of the statement.
test('the category that the person gives a line is that of the entry which was typed for it', async () => {
  const typed = [entry({ accountId: null, category: 'Mercado' })];
  const { txs, txUpdates } = await plan([{}], { txs: typed }, { category: 'Lazer' });
  expect([txs, txUpdates[0]!.after]).toMatchObject([[], { category: 'Lazer', accountId: 'a' }]);
});

// The lines still carry the match with the March bill, but the plan is made from the later
// records, where the bill is due on April 10. It must not be moved to May.
test('a bill that paid itself after the preview does not move on once more', async () => {
  const context = importContext({ bills: [bill()] });
  const lines = await buildPreview([line({ amount: -120, date: '2027-03-10' })], context);
  const later = { ...context, bills: [bill({ nextDue: '2027-04-10' })] };
  expect(planImport(lines, later, 'batch', () => 'new').bills).toEqual([]);
});

test('a bill that was noted as an expense leaves its own account, and counts as that expense, also by its line', async () => {
  const rent = bill({
    name: 'Aluguel da sala',
    amount: 900,
    scope: 'negocio',
    accountId: 'b',
    split: [{ name: 'Bia', share: 450 }],
  });
  const context = importContext({ bills: [rent], accountId: null });
  const told = await toldLine({ date: rent.nextDue, amount: -900, text: 'Aluguel da sala' }, context);
  const { entries, changes } = planTold(told, context, { matchRef: 'expense:e' }, (text) => text);
  // The payment and Bia's share, which is still to be paid, both carry the bill's account `b`, as
  // the context names none.
  expect(changes.txs).toMatchObject([
    { billId: rent.id, accountId: 'b' },
    { accountId: 'b', paid: false },
  ]);

  const noted = {
    ...stamped('e'),
    date: rent.nextDue,
    value: 900,
    category: 'Aluguel' as const,
    description: 'Aluguel da sala',
  };
  // The line is 12.50 higher than what was told. The entry keeps its link to the expense, though
  // it has a bill, and through that link the expense is corrected to 912.50 but keeps its day. The
  // bill is already due in April here, as after its payment.
  const { txs, txUpdates, expenses } = await plan(
    [{ date: rent.nextDue, amount: -912.5, description: 'PIX ENVIADO ALUGUEL' }],
    { txs: entries.map((one) => entry(one)), expenses: [noted], bills: [{ ...rent, nextDue: '2027-04-10' }] },
  );
  expect([txs, txUpdates, expenses]).toMatchObject([
    [],
    [{ after: { matchRef: 'expense:e', amount: 912.5 } }],
    [{ after: { value: 912.5, date: rent.nextDue } }],
  ]);
});

// Telling it changes the payment of 99.90 into 104.90 and links it to the expense, where a new
// entry would count the money twice. The statement's line must then still find that one entry.
test('a bill that was paid, then told as an expense of the business, is one payment, and has its line still to come', async () => {
  const { tx, next } = payBill(
    bill({ name: 'Internet', amount: 99.9, scope: 'negocio', accountId: 'b' }),
    '2027-03-05',
  );
  const context = importContext({ bills: [next], txs: [entry(tx)], accountId: 'a' });
  const told = await toldLine({ date: '2027-03-06', amount: -104.9, text: 'Internet' }, context);
  const { entries, updates } = planTold(told, context, { matchRef: 'expense:e' }, (text) => text);
  expect(entries).toEqual([]);
  expect(updates).toMatchObject([{ after: { accountId: 'b', amount: 104.9, matchRef: 'expense:e' } }]);

  const txs = updates.map(({ after }) => after);
  const { txUpdates } = await plan([{ date: '2027-03-06', amount: -104.9, description: 'BOLETO INTERNET' }], {
    ...context,
    txs,
  });
  expect(txUpdates).toHaveLength(1);
});
