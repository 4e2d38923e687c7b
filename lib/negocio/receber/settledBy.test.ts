/*
 * Builds debts from finished visits through debtsOf and checks which of them settledBy pays with
 * an amount, and how much of each.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { client } from '@/lib/assistant/testing/context';

import { debtsOf } from '../dinheiro/debtsOf';
import { moneyRecords } from '../dinheiro/testing/moneyRecords';

import { settledBy } from './settledBy';

// With 35 and 80 owed, 60 equals neither a row nor the total of 115, so 35 is paid whole and 25
// goes to the next.
test.each([
  ['one debt as high', [35, 20], 20, [20]],
  ['all of them together', [35, 20], 55, [35, 20]],
  ['all of them, to the cent', [0.1, 0.2], 0.3, [0.1, 0.2]],
  ['one debt as high as the others together', [35, 20, 55], 55, [55]],
  ['the older of two debts as high', [20, 20], 20, [20]],
  ['some, but not all', [35, 20, 10], 55, [35, 20]],
  ['a part of one', [600], 300, [300]],
  ['one, and a part of the next', [35, 80], 60, [35, 25]],
  ['more than all', [35, 20], 60, undefined],
  ['nothing owed', [], 55, undefined],
])('a payment settles %s', (_, owed, amount, settled) => {
  const done = { status: 'Realizado' } as const;
  const records = moneyRecords({
    clients: [client('ana', 'Ana'), client('bia', 'Bia')],
    appointments: [
      ...owed.map((value, place) => visit({ ...done, id: `${place}`, value })),
      visit({ ...done, id: 'of Bia', clientId: 'bia', value: 5 }),
    ],
  });
  // Bia's 5 would lift 35 + 20 to 60, and the case that pays more than all would settle
  // everything.
  const found = settledBy(
    debtsOf(records).rows.filter(({ clientId }) => clientId === 'ana'),
    amount,
  );
  expect(found?.map((paid) => paid.amount)).toEqual(settled);
});
