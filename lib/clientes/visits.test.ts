/*
 * Puts a list of 100 visits through a chain of single changes and checks after each that the index
 * equals a plain filter by client. Each step starts from the list the step before left.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import { byDate, withChanges } from '@/lib/data/records/lists';
import { addDays } from '@/lib/format/dates';

import { indexVisits } from './visits';

/**
 * The last digit of the id picks the client, so visit 42 belongs to client 2.
 */
const at = (id: number, later: number, fields: Partial<Appointment> = {}) =>
  visit({ id: `${id}`, clientId: `${id % 10}`, date: addDays('2027-01-01', later), ...fields });

test('the visits of each client keep up with every change, and the others stay as they are', () => {
  let list = Array.from({ length: 100 }, (_, id) => at(id, id)).sort(byDate);
  const changes: [string, Appointment | null][] = [
    ['42', at(42, 42, { status: 'Realizado' })],
    ['42', at(42, 45)], // moves past others
    ['42', at(42, 45, { clientId: '7' })],
    ['100', at(100, 200)],
    ['101', at(101, -5, { clientId: 'new' })],
    ['101', null],
    ['0', at(0, 99)], // moves past everything
  ];
  for (const change of changes) {
    const before = indexVisits(list);
    list = withChanges(list, new Map([change]), byDate);
    const index = indexVisits(list);
    const ids = [...new Set(list.map(({ clientId }) => clientId))];
    expect([...index.keys()].sort()).toEqual(ids.sort());
    for (const id of ids) expect(index.get(id)).toEqual(list.filter(({ clientId }) => clientId === id));
    // Compares identity, not content: client 9 has no visit in the stretch these changes touch, so
    // its very array must be carried over.
    if (change[0] === '42') expect(index.get('9')).toBe(before.get('9'));
  }
});
