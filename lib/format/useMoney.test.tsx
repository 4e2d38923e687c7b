/*
 * Renders both hooks under the theme provider with hidden values stored as a preference, and
 * checks a lone amount and the amounts within a sentence.
 */
import { act, renderHook } from '@testing-library/react';

import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { brl } from './money';
import { useMoney, useMoneyText } from './useMoney';

// Hours, counts, percentages and an "R$" without digits behind it stay. A minus goes with its
// amount, so the mask does not tell a debt.
test.each([
  [`Faltam ${brl(-1234567.8)}.`, 'Faltam R$ ••••.'],
  ['Você já cobra em média R$ 80, às 10:00.', 'Você já cobra em média R$ ••••, às 10:00.'],
  ['R$\xa030,00 de R$ 1.200,50', 'R$ •••• de R$ ••••'],
  ['Valor (R$): 3 clientes, 20%', 'Valor (R$): 3 clientes, 20%'],
])('with values hidden, "%s" reads "%s"', async (text, hidden) => {
  await keyValue.set('prefs', JSON.stringify({ hideValues: true }));
  const useBoth = () => ({ money: useMoney(), moneyText: useMoneyText() });
  const { result } = await act(async () => renderHook(useBoth, { wrapper: ThemeProvider }));
  const { money, moneyText } = result.current;
  expect([money(-5), moneyText(text)]).toEqual(['R$ ••••', hidden]);
});
