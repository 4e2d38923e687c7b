/*
 * Runs form values through readEntryForm and compares the fields or the error that come back. New
 * entries start at newForm, while stored ones go through formOf and are handed over a second time
 * as the entry being edited, because what may stay on a card depends on what the entry was. The
 * guess of a card from a bank's notice is tried apart from the form.
 */
import { entry, invoicePayment, purchase } from '../testing/records';

import { cardMeant, formOf, newForm, readEntryForm, type EntryForm } from './entryForm';

/**
 * Valid as it stands, an expense of 12,50 from account "a", so a refusal below comes from the
 * fields of its case alone.
 */
const typed = (fields: Partial<EntryForm>): EntryForm => ({
  ...newForm({ valor: '12.5' }, '2027-03-05'),
  accountId: 'a',
  ...fields,
});

test.each<[string, Partial<EntryForm>, object]>([
  ['an expense', { amount: '12.50' }, { amount: 12.5, category: 'Outros', accountId: 'a', cardId: null }],
  ['an amount of thousands', { amount: '1.500' }, { amount: 1500 }],
  ['no words', { category: 'Lazer' }, { description: 'Lazer' }],
  ['no words at all', { type: 'receita' }, { description: 'Receita' }],
  [
    'a transfer',
    { type: 'transferencia', toAccountId: 'b', category: 'Lazer', paid: false },
    { description: 'Transferência', category: null, toAccountId: 'b', paid: true },
  ],
  ['a purchase', { source: 'card', cardId: 'c', paid: false }, { accountId: null, cardId: 'c', paid: true }],
  [
    'an invoice of something sold',
    { type: 'receita', notaOf: 'nota:appt:1', paid: false },
    { matchRef: 'nota:appt:1', accountId: null, paid: true, scope: 'negocio' },
  ],
  ['a card chosen before the type', { type: 'receita', source: 'card', cardId: 'c' }, { cardId: null }],
])('%s', (_name, fields, expected) => {
  // The outer match is exact, so a result with errors fails here, while the value may hold fields
  // that the case doesn't name.
  expect(readEntryForm(typed(fields), true)).toEqual({ value: expect.objectContaining(expected) });
});

// The checks run in a fixed order and stop at the first that fails: amount, date, the two accounts
// of a transfer, card, account.
test.each<[Partial<EntryForm>, string]>([
  [{ amount: '0' }, 'Informe o valor.'],
  [{ amount: 'dez' }, 'Informe o valor.'],
  [{ date: '31/02/2025' }, 'Data inválida (DD/MM/AAAA).'],
  [{ type: 'transferencia', toAccountId: 'a' }, 'Escolha a conta de origem e a de destino (diferentes).'],
  [{ source: 'card' }, 'Escolha o cartão.'],
  [{ accountId: '' }, 'Escolha a conta.'],
])('%j is refused: %s', (fields, words) => {
  const read = readEntryForm(typed(fields), true);
  // One element in the list means that one field alone is blamed. A form that was accepted gives
  // false here, which matches no list.
  expect('errors' in read && Object.values(read.errors)).toEqual([words]);
});

// The link has to be written as null, not just left out, or the stored entry would keep it. Once
// it is money again the entry needs an account, hence the "a".
test('an invoice whose sale is taken out again stands for money', () => {
  const stored = entry({ type: 'receita', scope: 'negocio', matchRef: 'nota:appt:1' });
  const read = readEntryForm({ ...formOf(stored), notaOf: '', accountId: 'a' }, true, stored);
  expect(read).toMatchObject({ value: { matchRef: null, accountId: 'a' } });
});

// The second argument says whether there are accounts at all. Without them the empty choice passes
// the check and is stored as null.
test('whoever has no account needs none', () => {
  expect(readEntryForm(typed({ accountId: '' }), false)).toMatchObject({ value: { accountId: null } });
});

// The stored entry has to be passed as the third argument too. Without it the payment of an
// invoice would lose its card, and income would no longer count as being on a card.
test.each([
  ['the payment of an invoice', invoicePayment(80)],
  ['a purchase', purchase('2027-03-05', 80)],
  ['what was given back on a card', { ...purchase('2027-03-05', 80), type: 'receita' as const }],
  ['an expense', entry({ category: 'Lazer', paid: false, note: 'x', scope: 'negocio' })],
])('%s stays what it was when it is edited', (_name, stored) => {
  const read = readEntryForm(formOf(stored), true, stored);
  // A stored entry may lack these ids, whereas the form writes null for them.
  const { date, amount, type, accountId = null, cardId = null, paid, scope } = stored;
  expect(read).toMatchObject({ value: { date, amount, type, accountId, cardId, paid, scope } });
});

test('the address fills in a new entry, and what makes no sense is left out', () => {
  expect(
    newForm(
      { tipo: 'receita', valor: '1234.5', data: '2027-02-01', cat: 'Vendas', escopo: 'negocio' },
      '2027-03-05',
    ),
  ).toMatchObject({
    type: 'receita',
    amount: '1234,50',
    date: '01/02/2027',
    category: 'Vendas',
    scope: 'negocio',
  });
  // Each value falls back on its own: an unknown type to an expense, an amount that is no number
  // to an empty field, and the 31st of February to today.
  expect(newForm({ tipo: 'x', valor: 'x', data: '2027-02-31' }, '2027-03-05')).toMatchObject({
    type: 'despesa',
    amount: '',
    date: '05/03/2027',
    scope: 'pessoal',
  });
});

// The card in the address sets the source to card as well, so an account that is filled in later
// is ignored.
test('a purchase that is begun at a card lands on that card', () => {
  const form = newForm({ valor: '60', cartao: 'c' }, '2027-03-05');
  expect(readEntryForm({ ...form, accountId: 'a' }, true)).toMatchObject({
    value: { accountId: null, cardId: 'c' },
  });
});

// The shop's name is cut out of the notice before cards are looked for, so the VISA of "MERCADO
// VISA" doesn't count. That leaves "ELO" in the first notice and no card in the second. "sim" is
// no card's id, so the words decide.
test.each([
  ['Compra aprovada no seu cartão ELO final 1234 em MERCADO VISA', 'elo'],
  ['Compra aprovada no seu cartão de crédito em MERCADO VISA', ''],
])('the card of a notice is the one that it names: %s', (dito, id) => {
  const cards = [
    ['visa', 'Cartão Visa'],
    ['elo', 'Elo Caixa'],
  ] as const;
  expect(cardMeant({ cartao: 'sim', dito, desc: 'Mercado Visa' }, cards)).toBe(id);
});
