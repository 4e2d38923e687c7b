/*
 * Checks which debts of one client a single payment settles. The amounts owed become done visits,
 * debtsOf turns them into rows, and debtsSettledBy has to pick the right ones, or give undefined
 * where the amount fits none or more than one choice.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { client } from '@/lib/assistant/testing/context';

import { debtsOf, debtsSettledBy } from './debtsOf';
import { moneyRecords } from './testing/moneyRecords';

test.each([
  ['one debt as high', [35, 20], 20, [20]],
  ['all of them together', [35, 20], 55, [35, 20]],
  ['all of them, to the cent', [0.1, 0.2], 0.3, [0.1, 0.2]],
  ['one debt as high as the others together', [35, 20, 55], 55, [55]],
  ['two debts as high: nobody knows which', [20, 20], 20, undefined],
  ['some, but not all', [35, 20, 10], 55, undefined],
  ['more than all', [35, 20], 60, undefined],
  ['nothing owed', [], 55, undefined],
])('a payment settles %s', (_, owed, amount, settled) => {
  const done = { status: 'Realizado' } as const;
  // Bia's 5 must stay out of Ana's debts: 35, 20 and 5 would make 60, and the case of more than
  // all would find a match.
  const records = moneyRecords({
    clients: [client('ana', 'Ana'), client('bia', 'Bia')],
    appointments: [
      ...owed.map((value, place) => visit({ ...done, id: `${place}`, value })),
      visit({ ...done, id: 'of Bia', clientId: 'bia', value: 5 }),
    ],
  });
  const found = debtsSettledBy(debtsOf(records), 'ana', amount);
  expect(found?.map((row) => row.amount)).toEqual(settled);
});
