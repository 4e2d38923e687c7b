/*
 * Runs typed queries against one index of three clients, so that a row covers the keys, the
 * reading of the query and the order of the results together. The order of the expected names
 * matters: a match of the whole phrase comes before one of scattered words.
 */
import { buildIndex, searchIndex } from './searchIndex';

const clients = [
  { name: 'Salão Beleza', phone: '(12) 3456-7890' },
  { name: 'Beleza Salão Centro', phone: '71999991234' },
  { name: 'Ana-Lúcia', phone: undefined },
];
const index = buildIndex(clients, (client) => [client.name, client.phone]);
const find = (query?: string) => searchIndex(clients, index, query).map((client) => client.name);

test('the digits of all fields follow the words of a key', () => {
  // The null field becomes an empty text between two joining spaces, hence the double space; the
  // digits 12 and 7 run together.
  expect(buildIndex([0], () => ['Sala 12', null, 'Lote 7'])).toEqual(['sala 12  lote 7\u0001127']);
  expect(buildIndex([0], () => ['Água'])).toEqual(['agua']);
});

// A lone "-" has no digits and is searched as it stands, in names and written phones alike.
test.each([
  ['SALAO', ['Salão Beleza', 'Beleza Salão Centro']],
  ['beleza  salão', ['Beleza Salão Centro', 'Salão Beleza']],
  ['(12) 34', ['Salão Beleza', 'Beleza Salão Centro']],
  ['12-34', ['Salão Beleza', 'Beleza Salão Centro']],
  ['(71) 99999', ['Beleza Salão Centro']],
  ['\u202a+55 71 99999-1234\u202c', ['Beleza Salão Centro']],
  ['5571999991234', ['Beleza Salão Centro']],
  ['071 99999 1234', ['Beleza Salão Centro']],
  ['-', ['Salão Beleza', 'Ana-Lúcia']],
  ['ninguém', []],
  ['  ', ['Salão Beleza', 'Beleza Salão Centro', 'Ana-Lúcia']],
  [undefined, ['Salão Beleza', 'Beleza Salão Centro', 'Ana-Lúcia']],
])('"%s" finds %s', (query, names) => {
  expect(find(query)).toEqual(names);
});
