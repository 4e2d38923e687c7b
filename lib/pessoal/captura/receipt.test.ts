/*
 * Short made-up receipts are joined into one text and parsed as of a fixed day, so that each table
 * can look at a single field of the reading. The tables pin down which of several candidates wins,
 * and when a field must stay undefined rather than be guessed.
 */
import { parseReceiptText } from './receipt';

/**
 * The fixed day matters to the date cases: guessDate accepts up to two days later, here
 * 2027-03-07.
 */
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

// A surer keyword wins wherever it stands, so "Valor a pagar" gives 40 though "Valor total" comes
// first. Without an amount at a keyword the largest counts: 170,08 less the 3,60 below it is
// 166,48, which is also written, so that is the total. "R$ 49" has no cents, and makes the largest
// of the others too doubtful to use.
test.each([
  [['SUBTOTAL 60,00', 'DESCONTO 2,70', 'TOTAL 57,30'], 57.3],
  [['Total 99,00', 'Valor total', 'R$ 1.120,00'], 1120],
  [['VALOR PAGO 2 x 10.50 21.00'], 21],
  [['Pão 5,00', 'Bolo 32,90', 'Troco 67,10'], 32.9],
  [['Código 12345', 'Caixa 3'], undefined],
  [['Valor total R$ 41,23', 'Desconto R$ 1,23', 'Valor a pagar R$ 40,00', 'Dinheiro 50,00'], 40],
  [['TOTAL 41,23', 'VALOR PAGO 50,00', 'TROCO 8,77'], 41.23],
  // The words of a picture may all stand above the amounts.
  [['Total bruto', 'Desconto', 'TOTAL R$', 'Cartão', '170,08', '-3,60', '166,48'], 166.48],
  [['Suco 19,00', 'Valor total', 'Cartão', 'R$ 49'], undefined],
  [['Valor da tarifa R$ 1,00', 'Valor R$ 1.000.00'], 1000],
  [['001 150,00', 'Visa 1234 150,00'], 150],
  [['VALOR TOTAL DOS PRODUTOS', '450,00', 'VALOR DO FRETE', '35,00', 'VALOR TOTAL DA NOTA', '485,00'], 485],
  [['VALOR TOTAL DOS PRODUTOS 450,00', 'FRETE DESCONTO VALOR TOTAL DA NOTA', '35,00 0,00 485,00'], 485],
])('of %j, %d was paid', (lines, value) => {
  expect(read(...lines).value).toBe(value);
});

// A date that is too late or doesn't exist is passed over for the next one. "04/03-16:18" gives
// none, because both separators of a date in digits must be the same.
test.each([
  ['vence 10/04/2027, compra 2/3/2027', '2027-03-02'],
  ['07-03-2027', '2027-03-07'],
  ['08-03-2027', undefined],
  ['31.02.2027 e 28.02.2027', '2027-02-28'],
  ['12/03 às 14:02', undefined],
  ['04/03-16:18', undefined],
  ['2 MAR 2027 - 17:01', '2027-03-02'],
  ['20/fev/2027', '2027-02-20'],
  ['Pago em 3 de março de 2027', '2027-03-03'],
  ['Data de vencimento: 01/03/2027, paga em 03/03/2027', '2027-03-03'],
  // Ten at night, in London the next day.
  ['dom., 28 de fev., 22:03, Pix E12345678202703010103abcdefghijk', '2027-02-28'],
])('the date in "%s"', (text, date) => {
  expect(read(text).date).toBe(date);
});

// "SUPERMERCADO12" has the 14 characters of a CNPJ, so a match with letters counts only if cnpjIn
// accepts it.
test.each([
  ['CNPJ: 12.ABC.345/01DE-35', '12.ABC.345/01DE-35'],
  ['CNPJ 12ABC34501DE35', '12.ABC.345/01DE-35'],
  ['SUPERMERCADO12 11222333000181', '11.222.333/0001-81'],
])('the company of "%s"', (text, cnpj) => {
  expect(read(text).cnpj).toBe(cnpj);
});

// Unfiltered, "CIELO" and "TAXA" would point to Taxas, and "Eletrônica" to Equipamento. Where a
// payee is found, the bank's lines are left out, so "STONE" doesn't count either.
test.each([
  [['CIELO', 'VIA CLIENTE', 'OFICINA SOL', 'VISA CRÉDITO À VISTA'], 'OFICINA SOL', undefined],
  [['BAR SOL', 'Nota Fiscal de Consumidor Eletrônica', 'TAXA DE SERVIÇO 5,00'], 'BAR SOL', undefined],
  [['CNPJ: 11.222.333/0001-81 BAZAR SOL', 'Uberlândia', 'Impostos 2,00'], 'BAZAR SOL', undefined],
  [['LOJA SOL', 'Secador'], 'LOJA SOL', 'Equipamento'],
  [['Comprovante de Pix', 'Para', 'Posto Sol', 'Instituição: STONE IP'], 'Posto Sol', 'Transporte'],
])("the paper's own words name no shop and no category: %j", (lines, merchant, category) => {
  expect(read(...lines)).toMatchObject({ merchant, category });
});
