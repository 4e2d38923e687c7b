/*
 * Checks that a change undone by its reverse leaves the added `clientId` undefined, which
 * `toEqual` counts as absent.
 */
import { fieldsSet, turn } from './allRecords';

test('a change that is taken back takes away what it had added', () => {
  const sale: { total: number; clientId?: string } = { total: 70 };
  const change = { before: sale, after: { ...sale, clientId: 'ana' } };
  const named = { ...sale, ...fieldsSet(change) };
  expect({ ...named, ...fieldsSet(turn(change)) }).toEqual(sale);
});
