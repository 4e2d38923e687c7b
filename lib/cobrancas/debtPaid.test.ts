/*
 * Checks that money received by a code is not counted again when it turns out to have settled
 * older debts. It first looks at which debts are suggested, then applies each suggestion to the
 * same starting records and compares income and debts.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { sale } from '@/lib/loja/testing/records';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';

import { debtsAsked, debtsPaid } from './debtPaid';

test('a code that has paid what was owed counts once, with that', () => {
  const code = sale({ id: 'code', items: [], total: 30, date: '2027-03-05', time: '18:00' });
  const credit = sale({ total: 30, date: '2027-03-01', method: 'fiado', paid: false });
  const cut = visit({ clientId: 'bia', date: '2027-03-01', value: 20, status: 'Realizado' });
  // The code is for 30. Ana owes that in one sale and bia in a sale of 10 and a visit of 20;
  // caio's 31 does not match.
  const records = moneyRecords({
    sales: [
      code,
      { ...credit, id: 'ana', clientId: 'ana' },
      { ...credit, id: 'bia', clientId: 'bia', total: 10 },
      { ...credit, id: 'more', clientId: 'caio', total: 31 },
    ],
    appointments: [cut, { ...cut, id: 'asked about', clientId: 'duda', date: code.date, value: 30 }],
    today: code.date,
  });
  const asked = debtsAsked(code, records);
  // Duda owes 30 as well, but her visit is on the day of the code, so she is asked about as its
  // owner instead.
  expect(asked.map((debts) => debts.map(({ clientId }) => clientId))).toEqual([['ana'], ['bia', 'bia']]);

  const money = (now: typeof records) => [incomeOf(now, ALWAYS).total, debtsOf(now).total];
  expect(money(records)).toEqual([30, 121]);
  for (const debts of asked) {
    const { sales, appointments } = debtsPaid(code, debts, records);
    // Puts the changed records in place of the old ones by id, as saving them would.
    const laid = <T extends { id: string }>(list: readonly T[], changes: readonly { after: T }[]) =>
      list.map((one) => changes.find(({ after }) => after.id === one.id)?.after ?? one);
    const paid = {
      ...records,
      sales: laid(records.sales, sales),
      appointments: laid(records.appointments, appointments),
    };
    // Income stays at 30 because the code is canceled as the debt is paid; the debts fall from 121
    // to 91.
    expect(money(paid)).toEqual([30, 91]);
  }
});
