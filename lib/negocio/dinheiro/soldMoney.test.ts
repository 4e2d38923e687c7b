/*
 * Checks on one package that `incomeOf` and `debtsOf` agree about sessions paid singly.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';

import { debtsOf } from './debtsOf';
import { incomeOf } from './incomeOf';
import { ALWAYS } from './period';
import { moneyRecords } from './testing/moneyRecords';

test('sessions that were paid one by one are a part of what their package costs', () => {
  const session = { status: 'Realizado', value: 80, packageId: 'p' } as const;
  const records = moneyRecords({
    packages: [soldPackage({ id: 'p', price: 300, paid: false })],
    appointments: [visit({ ...session, id: 'paid', payment: 'Pago' }), visit({ ...session, id: 'open' })],
  });
  expect(incomeOf(records, ALWAYS).total).toBe(80);
  // 300 less the 80 already paid. The open session adds nothing, because its 80 is within the 220
  // still owed for the package.
  expect(debtsOf(records).total).toBe(220);
});
