/*
 * Checks which entries count as imported, which of them still need explaining, and what fees a
 * month adds up to.
 */
import { entry } from '@/lib/pessoal/testing/records';

import { feesPaid, reconStatus } from './reconStatus';

test('imported entries wait until they say what they were for', () => {
  const entries = [
    entry({ id: 'typed' }),
    entry({ id: 'early', importId: 'csv:1', category: 'Outros', date: '2027-03-01' }),
    entry({ id: 'late', importId: 'csv:2', category: null, date: '2027-03-09' }),
    entry({ id: 'visit', importId: 'csv:3', category: 'Pix recebido', matchRef: 'appt:v' }),
    entry({ id: 'fee', batchId: 'b', category: 'Taxas da maquininha', amount: 3.5 }),
    entry({ id: 'april', importId: 'csv:4', category: 'Tarifas bancárias', date: '2027-04-01' }),
  ];
  // "typed" has no import or batch id and is left out; "visit" is settled by its `matchRef`
  // despite a category that says nothing.
  const march = reconStatus(entries, '2027-03');
  expect(march).toMatchObject({ total: 4, reconciled: 2, pending: 2 });
  expect(march.pendingList.map(({ id }) => id)).toEqual(['late', 'early']);
  // Without a month, the empty prefix fits every date, so April joins.
  expect(reconStatus(entries).total).toBe(5);
  expect(feesPaid(entries, '2027-03')).toBe(3.5);
});
