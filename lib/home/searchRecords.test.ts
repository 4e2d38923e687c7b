/*
 * Checks the search over records with a few made-up ones, and the search for functions with the
 * app's real menu. Found records are compared as one flat list of ids: clients, then appointments,
 * then expenses, in the order of the result's fields.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Client } from '@/lib/data/records';
import type { Expense } from '@/lib/negocio/records';

import { TAB_GROUP } from './menuExtras';
import { MENU_GROUPS } from './menuGroups';
import { createSearch, searchMenu } from './searchRecords';

const client = (id: string, name: string, fields: Partial<Client> = {}) =>
  ({ id, name, phone: '', service: '', notes: '', ...fields }) as Client;
const expense = (id: string, description: string) =>
  ({ id, description, category: 'Material', date: '2027-03-01', value: 9 }) as Expense;

const clients = [
  client('dora', 'Dora', { service: 'Corte', phone: '(11) 98765-4321' }),
  client('dora2', 'Dora Lima', { service: 'Corte' }),
  client('lucia', 'Lúcia', { notes: 'Sala 99' }),
];
const records = {
  clients,
  // Gives undefined for the client `gone`, so that visit can be found by its own fields alone,
  // while `next` is found by the name of its client.
  clientById: (id: string) => clients.find((one) => one.id === id),
  appointments: [
    visit({ id: 'gone', clientId: 'gone', status: 'Realizado', payment: 'Pago', service: 'Barba' }),
    visit({ id: 'next', clientId: 'lucia', date: '2027-04-01' }),
  ],
  expenses: [expense('paint', 'Tinta'), expense('other', '')],
};
/**
 * Makes a new search for each call, so nothing kept from another case plays a part. Null for too
 * little text is passed on as it is.
 */
const ids = (typed: string, given = records) => {
  const found = createSearch()(typed, given);
  return found && Object.values(found).flatMap((list: { id: string }[]) => list.map(({ id }) => id));
};

// `dora corte` runs from the name into the service, which leaves out Dora Lima. `(11) 987` and
// `11987` both come down to digits that begin Dora's number. `99` is a digit short of a phone
// search and finds `lucia` by her notes.
test.each([
  [' l ', null],
  ['lu', ['lucia', 'next']],
  ['LÚCIA', ['lucia', 'next']],
  ['dora corte', ['dora']],
  ['(11) 987', ['dora']],
  ['11987', ['dora']],
  ['+55 11 98765-4321', ['dora']],
  ['99', ['lucia']],
  ['realizado', ['gone']],
  ['pago', ['gone']],
  ['concluido', []],
  ['material', ['paint', 'other']],
])('"%s" finds %j', (typed, found) => {
  expect(ids(typed)).toEqual(found);
});

// All twenty of each kind fit, so the limits alone decide. Visits are walked from the end, which
// gives 19 down to 10.
test('of many only the first are shown, of visits the latest', () => {
  const many = <Item>(make: (id: string) => Item) => Array.from({ length: 20 }, (_, n) => make(String(n)));
  const found = createSearch()('ana', {
    clients: many((id) => client(id, 'Ana')),
    appointments: many((id) => visit({ id, service: 'Ana' })),
    expenses: many((id) => expense(id, 'Ana')),
    clientById: () => undefined,
  });
  expect(found).toMatchObject({ clients: { length: 8 }, expenses: { length: 6 } });
  expect(found?.appointments.map(({ id }) => id)).toEqual('19 18 17 16 15 14 13 12 11 10'.split(' '));
});

// The order counts as well: for `pix`, `Cobrar hoje` comes last because its title lacks the word
// and it fits by its other texts.
test.each([
  ['orçamento', ['Orçamento', 'Orçamentos']],
  ['comissão', ['Equipe e comissões']],
  ['cupons', ['Fidelidade e cupons']],
  ['troco', ['Caixa']],
  ['minhas funcionárias', ['Equipe e comissões']],
  ['pix', ['Cobrar com Pix', 'Pix', 'Cobrar hoje']],
  ['pin', []],
  ['contas a pagar', ['Contas']],
  ['conta de luz', ['Contas']],
  ['lançamentos', ['Extrato']],
  ['financeiro', ['Financeiro']],
  ['pró-labore', ['MEI e pró-labore']],
  ['fonte', ['Acessibilidade']],
  ['o que falta enviar', ['Sem internet e sincronização']],
])('"%s" finds functions', (typed, titles) => {
  expect(searchMenu(typed, [...MENU_GROUPS, TAB_GROUP]).map(({ title }) => title)).toEqual(titles);
});
