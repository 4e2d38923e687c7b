/*
 * Runs the index of `indexClients` through `searchIndex`, as a search field would.
 */
import type { Client } from '@/lib/data/records';
import { searchIndex } from '@/lib/format/searchIndex';

import { indexClients } from './clientSearch';

const clients = [
  { name: 'João Souza', phone: '(71) 99999-1234', service: 'Corte' },
  { name: 'Ana Lima', phone: '(11) 98888-4321', service: 'Coloração' },
] as Client[];

// Accents don't matter, and the typed words may be spread over several fields in any order.
test.each([
  ['joao', ['João Souza']],
  ['1234', ['João Souza']],
  ['8-4321', ['Ana Lima']],
  ['coloracao ana', ['Ana Lima']],
])('"%s" finds %s', (typed, names) => {
  expect(searchIndex(clients, indexClients(clients), typed).map(({ name }) => name)).toEqual(names);
});
