/*
 * Checks what is said after an entry is saved or deleted. The entries from before and the new one
 * are passed apart, since savedText adds the new amount itself and speaks of a budget only when
 * that amount takes it over a limit.
 */
import { installments } from '../installments';
import type { FinBudget } from '../records';
import { entry, purchase } from '../testing/records';

import { removedText, savedText } from './savedText';

const market = { category: 'Mercado', amount: 100 } as FinBudget;
const spent = (amount: number, fields = {}) => entry({ category: 'Mercado', amount, ...fields });

// Reaching a limit counts as crossing it: 90 + 10 is exactly 100 and is told. 85 + 5 stays between
// 80 and 100, and 100 + 5 starts at the limit already, so neither is told again.
test.each([
  [90, spent(30), 'Lançado. Mercado passou do orçamento do mês (R$ 120,00 de R$ 100,00).'],
  [90, spent(10), 'Lançado. Mercado passou do orçamento do mês (R$ 100,00 de R$ 100,00).'],
  [70, spent(15), 'Lançado. Mercado chegou a 80% do orçamento do mês.'],
  [85, spent(5), 'Lançamento salvo.'],
  [100, spent(5), 'Lançamento salvo.'],
  [90, spent(30, { scope: 'negocio' }), 'Lançamento salvo.'],
  [90, spent(30, { category: 'Lazer' }), 'Lançamento salvo.'],
])('R$ %d spent of R$ 100: %j', (before, saved, text) => {
  expect(savedText([saved], [spent(before)], [market])).toBe(text);
});

// Each part is 30. With 40 spent before, the month comes to 70 and no limit is met; with 60 it
// comes to 90, which crosses 80. The full 90 would have passed the budget both times.
test('of a purchase in parts, the first one counts this month', () => {
  const parts = installments({ ...purchase('2027-03-05', 90), category: 'Mercado' }, 3);
  const saved = parts.map((part) => ({ ...entry(), ...part }));
  expect(savedText(saved, [spent(40)], [market])).toBe('Compra lançada em 3x.');
  expect(savedText(saved, [spent(60)], [market])).toBe('Lançado. Mercado chegou a 80% do orçamento do mês.');
});

// The lamp is also split in 3, so the number of parts can't tell the purchases apart and the
// description has to.
test('who deletes one part of a purchase hears of the others', () => {
  const parts = installments({ ...purchase('2027-03-05', 90), description: 'Sofá' }, 3);
  const [first, second, third] = parts.map((part, place) => ({ ...entry({ id: `${place}` }), ...part }));
  const lamp = entry({ cardId: 'c', accountId: null, installment: '2/3', description: 'Abajur' });
  expect(removedText(first!, [second!, third!, lamp])).toBe('Parcela 1/3 excluída. As outras 2 continuam.');
  expect(removedText(second!, [third!, lamp])).toBe('Parcela 2/3 excluída. A outra continua.');
  expect(removedText(lamp, [second!])).toBe('Parcela 2/3 excluída.');
  expect(removedText(entry(), [])).toBe('Lançamento excluído.');
});
