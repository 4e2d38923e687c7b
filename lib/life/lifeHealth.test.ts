/*
 * Checks how lifeHealth scores the household, merges it with a business and picks the tips. The
 * table tries the household alone, one situation per row; the last test adds a business and
 * follows the score, the order of the parts and the limit on tips. The default input holds an
 * account with 300 and a day late in April 2027.
 */
import type { FinBudget } from '@/lib/pessoal/records';
import { bill, entry } from '@/lib/pessoal/testing/records';

import { lifeHealth } from './lifeHealth';
import type { BusinessHealth, LifeInput } from './records';
import { account, lifeInput } from './testing/input';

/**
 * Tied to no account, so it counts as spending of the month but leaves the balances alone.
 */
const spent = (category: string, amount: number) =>
  entry({ date: '2027-04-02', accountId: null, category, amount });
const budget = (category: string, amount = 100) => ({ category, amount }) as FinBudget;

const part = (key: string, score: number, detail: string) => ({ key, score, detail });
/**
 * One weak and one strong part, to fall on either side of the household's scores, and more alerts
 * than are let through.
 */
const business = {
  parts: [
    { key: 'velmora', label: 'Velmora de clientes', score: 20, detail: '4 de 10' },
    { key: 'meta', label: 'Meta do mês', score: 90, detail: '90%' },
  ],
  alerts: ['A', 'B', 'C'],
} as unknown as BusinessHealth;

// A late bill of 120 takes free from 300 to 180 and its part from 100 to 65. Of the budgets, A is
// over, B just spent, and C and D have room, while E with a limit of 0 is not counted: 100 - 25 -
// 6.25 rounds to 69. In the last row 100 came in and 110 went out, a rate of -0.1, hence 50 - 25 =
// 25; savings of 110 are one month of expenses, a sixth of the ideal.
test.each<[string, Partial<LifeInput>, ReturnType<typeof part>[]]>([
  ['an account', {}, [part('sobra', 70, 'Saldo cobre as contas do mês (sobram R$ 300,00)')]],
  ['nothing', { accounts: [] }, []],
  [
    'a late bill',
    { bills: [bill({ nextDue: '2027-04-20' })] },
    [
      part('contas', 65, '1 conta atrasada'),
      part('sobra', 70, 'Saldo cobre as contas do mês (sobram R$ 180,00)'),
    ],
  ],
  [
    'budgets: one passed, one just spent, two with room',
    {
      accounts: [],
      budgets: [budget('A'), budget('B'), budget('C'), budget('D'), budget('E', 0)],
      txs: [spent('A', 101), spent('B', 100), spent('C', 84)],
    },
    [
      part('reserva', 0, '0 meses de gastos guardados (ideal: 6)'),
      part('orcamento', 69, '1 de 4 categoria(s) acima do limite'),
    ],
  ],
  [
    'a month in which more was spent than came in',
    {
      accounts: [account({ kind: 'poupanca', opening: 110 })],
      txs: [
        entry({ date: '2027-03-02', accountId: null, type: 'receita' }),
        entry({ date: '2027-03-03', accountId: null, amount: 110 }),
      ],
    },
    [
      part('reserva', 17, '1 mês de gastos guardados (ideal: 6)'),
      part('sobra', 25, 'Gastou 10% a mais do que entrou no mês passado'),
    ],
  ],
])('is judged by %s', (_name, fields, parts) => {
  // Fails on a part too many or in the wrong place, but ignores fields the row does not name.
  expect(lifeHealth(lifeInput(fields)).parts).toEqual(parts.map((one) => expect.objectContaining(one)));
});

test('household and business count together, and both have a word in the tips', () => {
  const flowMin = { date: '2027-05-02', balance: -80 };
  const fields = { business: true, health: business, bills: [bill({ nextDue: '2027-04-20' })], flowMin };
  // The four parts 65, 70, 20 and 90 average 61.25. Two household tips take two of the three
  // places, which leaves room for the first alert only.
  expect(lifeHealth(lifeInput(fields))).toMatchObject({
    score: 61,
    level: 'boa',
    casa: 68,
    negocio: 55,
    parts: [
      { key: 'negocio-velmora', href: '/velmoras', area: 'negocio' },
      { key: 'contas', href: '/contas', area: 'casa' },
      { key: 'sobra' },
      { key: 'negocio-meta', href: '/insights' },
    ],
    tips: [
      'O caixa do negócio pode ficar em -R$ 80,00 em 02/05.',
      'Pague primeiro Luz: conta atrasada costuma ter multa e juros.',
      'A',
    ],
  });
  // With no part to judge by, the score is null and not zero.
  expect(lifeHealth(lifeInput({ accounts: [] }))).toMatchObject({ score: null, level: null, casa: null });
  // The business parts are still in the input; switching the business off is enough to leave them
  // out.
  expect(lifeHealth(lifeInput({ ...fields, business: false })).negocio).toBeNull();
});
