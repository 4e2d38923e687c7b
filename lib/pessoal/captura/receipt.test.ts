import { parseReceiptText } from './receipt';

const read = (...lines: string[]) => parseReceiptText(lines.join('\n'), '2027-03-05');

test('a receipt says what was paid, when, where and for what', () => {
  expect(
    read('  MERCADO   BOM', 'CNPJ 12345678000190', '04/03/27 14:02', 'TOTAL R$ 57,30', 'TROCO 2,70'),
  ).toEqual({
    value: 57.3,
    date: '2027-03-04',
    cnpj: '12.345.678/0001-90',
    merchant: 'MERCADO BOM',
    category: 'Produtos',
  });
  expect(read(' ', '')).toEqual({});
});

test.each([
  [['SUBTOTAL 60,00', 'DESCONTO 2,70', 'TOTAL 57,30'], 57.3],
  [['Total 99,00', 'Valor total', 'R$ 1.120,00'], 1120],
  [['VALOR PAGO 2 x 10.50 21.00'], 21],
  [['Pão 5,00', 'Bolo 32,90', 'Troco 67,10'], 32.9],
  [['Código 12345', 'Caixa 3'], undefined],
])('of %j, %d was paid', (lines, value) => {
  expect(read(...lines).value).toBe(value);
});

test.each([
  ['vence 10/04/2027, compra 2/3/2027', '2027-03-02'],
  ['07-03-2027', '2027-03-07'],
  ['08-03-2027', undefined],
  ['31.02.2027 e 28.02.2027', '2027-02-28'],
  ['12/03 às 14:02', undefined],
])('the date in "%s"', (text, date) => {
  expect(read(text).date).toBe(date);
});
