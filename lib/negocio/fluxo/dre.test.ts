/*
 * Checks the monthly income statement as a whole, from records of visits, sales, bank lines, noted
 * expenses and trips to the net result. The amounts are mostly chosen so that a cost put in the
 * wrong row, or counted twice, shows up in the totals. Helpers fill in what a case does not care
 * about, and each case overrides the rest.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { giftCard } from '@/lib/cobrancas/testing/records';
import { item, sale } from '@/lib/loja/testing/records';
import { entry } from '@/lib/pessoal/testing/records';

import { moneyRecords } from '../dinheiro/testing/moneyRecords';
import type { ExpenseCategory } from '../records';

import { dre, type IncomeStatementInput } from './dre';

const month = '2027-03';
/**
 * What is given comes last and replaces the defaults, so a case names only the lists that it is
 * about.
 */
const statement = (given: Partial<IncomeStatementInput>) =>
  dre({ ...moneyRecords(), month, trips: [], ...given });
const stamped = { id: 'x', createdAt: 0, updatedAt: 0 };
/**
 * The extra fields come last, so a case can turn the cost into income with another type, or tie it
 * to a bill or an expense.
 */
const spent = (amount: number, category: string, fields = {}) =>
  entry({ amount, category, scope: 'negocio', ...fields });

// Services are 800 paid plus the gift card of 100; the unpaid visit adds nothing. Goods cost 2 ×
// 10 + 15 = 35, including those of the unpaid sale. Fees are 11 + 9, fixed costs 150 + 50 + 30 +
// 12 = 242, variable ones 45 + 25. The 12 noted as paysBill counts only through its bank line. So
// 945 - 242 - 70 - 5 - 80 = 548, and 54.8 percent rounds to 55.
test('each cost has one place in the statement', () => {
  const input = {
    appointments: [
      visit({ status: 'Realizado', payment: 'Pago', value: 800 }),
      visit({ status: 'Realizado' }),
    ],
    gifts: [giftCard({ amount: 100, soldAt: '2027-03-01' })],
    sales: [
      sale({ total: 60, items: [item({ qty: 2, cost: 10 })] }),
      sale({ total: 40, paid: false, items: [item({ cost: 15 })] }),
    ],
    txs: [
      spent(40, 'Vendas', { type: 'receita' }),
      spent(11, 'Tarifas Bancárias', { billId: 'b' }),
      spent(150, 'Aluguel do espaço'),
      spent(50, 'Moradia'),
      spent(30, 'Outros', { billId: 'b' }),
      spent(45, 'Fornecedores'),
      spent(12, 'Internet', { billId: 'b', matchRef: 'expense:paysBill' }),
      spent(80, 'DAS MEI', { billId: 'b' }),
      spent(500, 'Metas'),
      spent(500, 'Outros', { cardId: 'c' }),
      entry({ category: 'Água' }),
    ],
    expenses: [
      { ...stamped, date: '2027-03-02', value: 9, category: 'Taxas', description: '' },
      { ...stamped, date: '2027-03-02', value: 25, category: 'Material', description: '' },
      { ...stamped, id: 'paysBill', date: '2027-03-02', value: 12, category: 'Material', description: '' },
      { ...stamped, date: '2027-02-02', value: 999, category: 'Aluguel', description: '' },
    ],
    trips: [{ ...stamped, date: '2027-03-02', km: 10, scope: 'negocio', costPerKm: 0.5 }],
  } satisfies Partial<IncomeStatementInput>;
  expect(statement(input)).toEqual({
    month,
    services: 900,
    store: 60,
    other: 40,
    gross: 1000,
    fees: 20,
    cogs: 35,
    grossProfit: 945,
    fixed: 242,
    variable: 70,
    trips: 5,
    das: 80,
    net: 548,
    margin: 55,
  });
  expect(statement({ ...input, includeTrips: false })).toMatchObject({ trips: 0, net: 553 });
});

// The entry is not marked as the business's, yet its 80 lands in the tax row and not among the
// variable costs. Gross is 0 here, so the margin is set to 0 instead of dividing by it.
test('the tax counts for the business, whoever paid it; without revenue there is no margin', () => {
  expect(statement({ txs: [entry({ amount: 80, category: 'DAS MEI' })] })).toMatchObject({
    variable: 0,
    das: 80,
    net: -80,
    margin: 0,
  });
});

test('what was noted as an expense counts once, also when the bank shows it, and the monthly tax as that tax', () => {
  const noted = (id: string, value: number, category: ExpenseCategory, description: string) => ({
    ...stamped,
    id,
    date: '2027-03-02',
    value,
    category,
    description,
  });
  // The third one has the category of a fee, but its description makes it the monthly tax, so fees
  // stay at 12 and the tax is 80.
  const expenses = [
    noted('rent', 900, 'Aluguel', ''),
    noted('fee', 12, 'Taxas', 'Tarifa'),
    noted('tax', 80, 'Taxas', 'DAS março'),
    noted('wall', 30, 'Material', 'Casa das Tintas'),
  ];
  // Each matchRef names the id of a noted expense, which keeps the pair from counting twice. The
  // paint has no bank line and stays at 30 in both runs.
  const lines = [
    spent(900, 'Aluguel do espaço', { matchRef: 'expense:rent' }),
    spent(12, 'Tarifas bancárias', { matchRef: 'expense:fee' }),
    spent(80, 'DAS MEI', { matchRef: 'expense:tax' }),
  ];
  // The same result is expected with and without the bank lines: 12 + 900 + 30 + 80 = 1022, all of
  // it a loss as nothing came in.
  const costs = { fees: 12, fixed: 900, variable: 30, das: 80, net: -1022 };
  expect(statement({ expenses })).toMatchObject(costs);
  expect(statement({ expenses, txs: lines })).toMatchObject(costs);
});
