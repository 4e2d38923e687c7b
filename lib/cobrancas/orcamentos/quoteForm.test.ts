/*
 * Checks the quote form from typed text to stored values: what is refused and with which message,
 * how amounts and dates are read, and when a changed receiver counts as somebody else. The message
 * that goes out with the link is checked at the end.
 */
import {
  EMPTY_ITEM,
  formOf,
  isForAnother,
  readQuoteForm,
  typedTotal,
  withService,
  type QuoteForm,
} from './quoteForm';
import { quoteMessage } from './quoteMessage';
import type { Quote } from './records';

/**
 * An empty quantity comes out as 1, and the price, with a dot for thousands and a comma for cents,
 * as 1250.5.
 */
const corte = { desc: 'Corte', qty: '', price: '1.250,50' };
/**
 * Besides `corte` the form holds a row with a price but no description, which must not reach the
 * quote. The spaces around the name must go too.
 */
const form = (typed: Partial<QuoteForm> = {}): QuoteForm => ({
  ...formOf(undefined),
  name: ' Ana ',
  items: [{ ...EMPTY_ITEM, price: '9' }, corte],
  ...typed,
});
const read = (typed?: Partial<QuoteForm>) => readQuoteForm(form(typed), undefined, '2027-03-04');

// Comparing the whole list of messages shows that one error is reported at a time. The phone has
// nine digits, one short of ten, and the discount is one cent above the 1250,50 of the items.
test.each<[Partial<QuoteForm>, string]>([
  [{ items: [{ ...EMPTY_ITEM, price: '9' }] }, 'Adicione pelo menos um item com descrição.'],
  [{ items: [{ ...corte, qty: '1500' }] }, 'Quantidade: só números inteiros, até 999.'],
  [{ items: [{ ...corte, qty: '2,5' }] }, 'Quantidade: só números inteiros, até 999.'],
  [{ name: ' ' }, 'Escolha o cliente ou digite o nome.'],
  [{ phone: '(71) 9999-999' }, 'WhatsApp com DDD.'],
  [{ discount: '1250,51' }, 'O desconto é maior que o total.'],
])('%j is refused', (typed, text) => {
  expect(Object.values((read(typed) as { errors: object }).errors)).toEqual([text]);
});

// A discount as high as the items is allowed and gives a total of 0. The form starts with 15 days,
// which lead from 2027-03-04 to 2027-03-19.
test('what was typed becomes a quote from today on', () => {
  expect(read({ discount: '1.250,50' })).toEqual({
    value: {
      clientId: null,
      clientName: 'Ana',
      clientPhone: null,
      title: null,
      items: [{ desc: 'Corte', qty: 1, price: 1250.5 }],
      discount: 1250.5,
      total: 0,
      validUntil: '2027-03-19',
      notes: null,
    },
  });
  expect(typedTotal(form({ discount: '0,5' }))).toBe(1250);
});

// The name typed in the form, Ana, gives way to that of the record.
test('a client of the book stands with their own name and phone', () => {
  const bia = { id: 'b', name: 'Bia', phone: '71999990000' };
  expect(readQuoteForm(form({ clientId: 'b' }), bia, '2027-03-04')).toMatchObject({
    value: { clientId: 'b', clientName: 'Bia', clientPhone: '71999990000' },
  });
});

const BIA = { clientId: null, clientName: 'Bia Lima', clientPhone: '71999990000' };

// With the name Beatriz the unchanged number shows that it is the same person; with her record the
// unchanged first name does, though the number is new. Caio of the list has no number to match, so
// he is another.
test.each([
  [false, 'a corrected name', { clientName: 'Beatriz Lima' }],
  [false, 'a corrected number', { clientPhone: '71999991111' }],
  [false, 'her record', { clientId: 'bia', clientPhone: '71999991111' }],
  [true, 'somebody else', { clientName: 'Caio', clientPhone: '71988880000' }],
  [true, 'somebody else of the list', { clientId: 'caio', clientName: 'Caio', clientPhone: null }],
])('another link (%s) is made for %s', (isAnother, _, change) => {
  expect(isForAnother(BIA, { ...BIA, ...change })).toBe(isAnother);
});

// Differing ids outweigh the shared number, so Davi is another client. The same first name
// outweighs differing ids, so Bia recorded twice remains one.
test('a child with the number of the mother is another client', () => {
  const mother = { ...BIA, clientId: 'bia' };
  expect(isForAnother(mother, { ...mother, clientId: 'davi', clientName: 'Davi' })).toBe(true);
  expect(isForAnother(mother, { ...mother, clientId: 'twice', clientName: 'Bia' })).toBe(false);
});

// EMPTY_ITEM has a quantity of '1' and still counts as empty, since description and price decide.
test('a service takes the place of an empty row', () => {
  expect(withService([EMPTY_ITEM, corte], { name: 'Barba', price: 35.5 })).toEqual([
    corte,
    { desc: 'Barba', qty: '1', price: '35,50' },
  ]);
});

// A missing name, title, last day or business name must take its surrounding words or line with
// it.
test('the message names what there is', () => {
  const quote = {
    clientName: 'Ana Souza',
    title: 'Noiva',
    total: 1500,
    validUntil: '2027-03-19',
    token: 't',
  };
  expect(quoteMessage(quote as Quote, 'Studio')).toMatch(
    /^Oi Ana! Segue o orçamento de Noiva: R\$ 1500,00 \(válido até 19\/03\/2027\)\.\nVeja .+: .*\/o\/t\nStudio$/,
  );
  const bare = { ...quote, clientName: null, title: null, validUntil: null };
  expect(quoteMessage(bare as Quote, '')).toMatch(/^Oi! Segue o orçamento: R\$ 1500,00\.\n/);
});
