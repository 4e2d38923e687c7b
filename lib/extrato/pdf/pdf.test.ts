/*
 * Checks how the text of a bank statement or card invoice becomes movements, first in its smallest
 * parts (amounts, cells, dates), then through whole documents. A document is drawn as plain text,
 * where the blanks between words place the columns; `linesFromText` turns the drawing into lines
 * and `parsePdfLines` reads these. Most expectations rest on sums: opening balance and movements
 * must lead to the closing one. The last tests leave the reader and look at what is done with its
 * result, such as the opening balance and the names of accounts.
 */
import { entry } from '@/lib/pessoal/testing/records';

import { leadDate } from '../leitura/leadDate';
import { closingBalance } from '../openingToBe';

import { maskAccount, pdfAccountName, suggestAccount } from './account';
import { moneyOf, piecesOf } from './amounts';
import { linesFromText } from './lines';
import { parsePdfLines } from './parsePdfLines';

/**
 * The day is fixed because `parsePdfLines` otherwise takes the real one, and the results would
 * change with the calendar.
 */
const read = (drawing: string, source: 'texto' | 'ocr' = 'texto') =>
  parsePdfLines(linesFromText(drawing, 1), { source, today: '2027-03-20' });

/** "03-05 -50 PIX ANA" for each movement. */
const rows = (drawing: string, source?: 'ocr') =>
  read(drawing, source).rows.map(
    ({ date, amount, description }) => `${date.slice(5)} ${amount} ${description}`,
  );

// `v` is the amount without its sign. A sign of 0 means that none is written, which is not the
// same as a plus: what such an amount means is decided later, from the whole document.
test.each([
  ['- R$ 1.234,56', 1234.56, -1],
  ['R$ -10,00', 10, -1],
  ['−10,00', 10, -1],
  ['300,00-', 300, -1],
  ['(10,00)', 10, -1],
  ['10,00 (+)', 10, 1],
  ['10,00 D', 10, -1],
  ['10,00 C', 10, 1],
  ['10,00', 10, 0],
])('the amount %j', (text, v, sign) => expect(moneyOf(text)).toMatchObject({ v, sign }));

// Amounts are compared by value, other pieces by their text. Digits stuck to letters, thousands
// without their point and percentages must stay words, or they would be read as money.
test.each([
  ['PIX RECEBIDO 150,00', ['PIX RECEBIDO', 150]],
  ['150,00- 1.050,00', [150, 1050]],
  ['ABC150,00', ['ABC150,00']],
  ['1234,56', ['1234,56']],
  ['50,00% DE 20,00 CDI', ['50,00% DE', 20, 'CDI']],
])('the parts of %j', (s, parts) =>
  expect(piecesOf({ x: 0, w: 10, s }).map((piece) => piece.money?.v ?? piece.s)).toEqual(parts),
);

// The second argument is the year for dates that write none. `full` tells whether the text had its
// own, and that one wins: 2023 stays, though 2024 is given.
test.each([
  ['15/01/2024 PIX', '2024-01-15', true],
  ['15/01 PIX', '2024-01-15', false],
  ['15 JAN PIX', '2024-01-15', false],
  ['15/jan 08:34 LOJA', '2024-01-15', false],
  ['15 de janeiro de 2023 PIX', '2023-01-15', true],
])('the date of %j', (line, date, full) => expect(leadDate(line, 2024)).toMatchObject({ date, full }));

test('no date', () =>
  expect([leadDate('15/13 PIX', 2024), leadDate('31/02 PIX', 2024)]).toEqual([null, null]));

describe('a statement', () => {
  // The last line ends in blanks without an amount, so that each test can append the closing
  // balance. The period crosses New Year: 20/12 must fall in 2026, though the fixed day lies in
  // 2027.
  const STATEMENT = `
    Itaú   Agência 1234  Conta 12.345-6
    Período: 01/12/2026 a 31/01/2027
    15/12          Saldo anterior                 1.000,00
    20/12   Pix enviado Ana 10:32                   200,00
    Saldo final                                       `;

  // With the heading gone, Nubank is the one bank still named, but in a movement: no bank is
  // better than the wrong one.
  test('is of the bank that gives it, not of one that a movement names', () => {
    const other = STATEMENT.replace('Itaú', 'Banco Inter').replace('Pix enviado Ana', 'Pix enviado Nubank');
    expect(read(other).bank).toBe('inter');
    expect(read(other.replace('Banco Inter', '')).bank).toBeNull();
  });

  // 1.000,00 less 200,00 makes 800,00. Against a printed 900,00 the difference is 800 - 900 =
  // -100; the warning shows it without its sign.
  test.each([
    ['800,00', true, 0, []],
    ['900,00', false, -100, [/^O saldo não fechou \(diferença de R\$ 100,00\)/]],
  ])('that ends with %s', (closing, checked, diff, warnings) => {
    const { pdf, ...parsed } = read(STATEMENT + closing);
    expect(pdf).toMatchObject({ opening: 1000, checked, diff, agency: '1234', account: '12.345-6' });
    expect(parsed).toMatchObject({ bank: 'itau', invoice: false });
    expect(parsed.rows).toMatchObject([{ date: '2026-12-20', amount: -200, description: 'Pix enviado Ana' }]);
    expect(parsed.warnings).toEqual(warnings.map((text) => expect.stringMatching(text)));
  });

  // Each drawing has one clue to the direction. Where some line writes a sign, an amount without
  // one came in (PIX, 20); where none does, LOJA went out. Balances tell it by their steps: 100 to
  // 50 is -50, 50 to 70 is +20. In the drawings with columns the blanks matter, so changing them
  // changes the case.
  test.each([
    ['a sign', '05/03  LOJA  50,00-\n06/03  PIX  20,00', ['03-05 -50 LOJA', '03-06 20 PIX']],
    ['a letter', '05/03  LOJA  50,00 D\n06/03  PIX  20,00 C', ['03-05 -50 LOJA', '03-06 20 PIX']],
    ['words', '05/03  LOJA  50,00\n06/03  PIX RECEBIDO  20,00', ['03-05 -50 LOJA', '03-06 20 PIX RECEBIDO']],
    [
      'the balance after it',
      '04/03  SALDO ANTERIOR  100,00\n05/03  LOJA  50,00  50,00\n06/03  ANA  20,00  70,00',
      ['03-05 -50 LOJA', '03-06 20 ANA'],
    ],
    [
      'the total above it',
      '05 MAR 2027  Total de entradas  + 20,00\nANA  20,00\nTotal de saídas  - 50,00\nLOJA  50,00',
      ['03-05 20 ANA', '03-05 -50 LOJA'],
    ],
    [
      'its column',
      'Data    Histórico    Docto   Crédito    Débito     Saldo\n' +
        '05/03   LOJA         123456               50,00    50,00\n' +
        '06/03   ANA          123457    20,00               70,00',
      ['03-05 -50 LOJA', '03-06 20 ANA'],
    ],
    [
      'its column, though the titles stand close together',
      'data   lançamentos      entradas R$ saídas R$ saldo R$\n' +
        '05/03  LOJA                             50,00     950,00\n' +
        '06/03  ANA                   20,00                970,00',
      ['03-05 -50 LOJA', '03-06 20 ANA'],
    ],
    [
      'its column, though the amounts stand wider apart than their titles',
      'data lançamentos entradas R$ saídas R$ saldo R$\n' +
        '05/03  LOJA                                           50,00          950,00\n' +
        '06/03  ANA                            20,00                          970,00',
      ['03-05 -50 LOJA', '03-06 20 ANA'],
    ],
  ])('tells what came in by %s', (_what, drawing, expected) => expect(rows(drawing)).toEqual(expected));

  // A day makes TOTAL ATACADO a movement despite its first word. Only one line of words is added
  // to it: `readWords` then clears `open` and `above`, so "outra linha" finds nothing to join.
  test('keeps balances, totals and titles out, and lets a description go on below', () => {
    const drawing = `
      05/03  TOTAL ATACADO  10,00
      REF. COMPRA DE MARÇO
      outra linha
      Total  10,00
      SALDO DO DIA  90,00
      Limite da conta  500,00`;
    expect(rows(drawing)).toEqual(['03-05 -10 TOTAL ATACADO REF. COMPRA DE MARÇO']);
  });

  // 100 - 50 + 20 = 70. The 50,00 in between is right for its own day, but isn't the end of the
  // statement.
  test('has a closing balance for each day: the last one counts', () => {
    const days =
      '04/03  SALDO ANTERIOR  100,00\n05/03  LOJA  50,00-\n05/03  SALDO TOTAL DISPONÍVEL DIA  50,00\n';
    const { pdf } = read(`${days}06/03  ANA  20,00\n06/03  SALDO TOTAL DISPONÍVEL DIA  70,00`);
    expect(pdf).toMatchObject({ opening: 100, balance: 70, checked: true });
  });

  // Read from the bottom: CLEO's 10,00 leads to 100,00, so the account opened with 90,00; then 100
  // - 30 = 70 and 70 + 50 = 120. It begins with a line break, so that a heading put before it
  // keeps its own line.
  const UPWARD = `
    03/03  ANA  50,00  120,00
    03/03  BIA  30,00-  70,00
    01/03  CLEO  10,00  100,00`;

  test.each([
    ['runs from the newest day down', UPWARD],
    ['begins with how the account is now', `Saldo total  120,00  Saldo bloqueado  0,00${UPWARD}`],
    ['has all figures side by side', `Saldo inicial  90,00  Saídas  30,00-  Saldo final  120,00${UPWARD}`],
  ])('%s: its balances are found', (_what, drawing) =>
    expect(read(drawing).pdf).toMatchObject({ opening: 90, balance: 120, checked: true }),
  );

  // The heights are set by hand, as distance alone joins the lines. The gaps are 20, 2, 2 and 20;
  // `mergeBlocks` takes 0.6 of a wide one, 12, as its limit, so the three lines around PADARIA
  // become one and its neighbours stay apart.
  test('may print a movement on three lines', () => {
    const lines = linesFromText('04/03  LOJA  1,00\n05/03\nPADARIA\n50,00\n06/03  ANA  2,00').map(
      (line, place) => ({
        ...line,
        y: [0, 20, 22, 24, 44][place]!,
      }),
    );
    const { rows: found } = parsePdfLines(lines, { source: 'texto', today: '2027-03-20' });
    expect(found).toMatchObject([{ amount: -1 }, { description: 'PADARIA', amount: -50 }, { amount: -2 }]);
  });
});

describe('an invoice', () => {
  const invoice = (due: string, lines: string) => `
    Nubank  Fatura  Vencimento: ${due}
    Total da fatura anterior  500,00
    Total a pagar  R$ 300,00
    ${lines}`;

  // 250 + 100 - 50 = 300, the total to pay; the 500,00 paid for the last invoice would spoil the
  // sum. The purchase listed under the next invoices must not become a fifth row.
  test("has purchases without a sign, and last month's payment is not part of its total", () => {
    const parsed = read(
      invoice(
        '10/03/2027',
        `10/02  Pagamento recebido  500,00
         12/02  LOJA  0,00  250,00
         13/02  MERCADO  100,00
         14/02  ESTORNO MERCADO  50,00 C
         Lançamentos no cartão  300,00
         Compras parceladas - próximas faturas
         12/02  LOJA  02/02  250,00`,
      ),
    );
    expect(parsed).toMatchObject({ invoice: true, pdf: { balance: 300, checked: true, due: '2027-03-10' } });
    expect(parsed.rows.map(({ amount }) => amount)).toEqual([500, -250, -100, 50]);
  });

  // A part is charged as many months after the purchase as parts came before it. For 13/18 that is
  // twelve: bought on 2026-01-20, it is charged on 2027-01-20, within the two months before the
  // due date.
  test('knows the parts of a purchase apart, also those that were bought in another year', () => {
    const part = (due: string, text: string) => read(invoice(due, text)).rows[0]!;
    const [first, second] = [
      part('10/01/2027', '20/12  LOJA 01/10  100,00'),
      part('10/02/2027', '20/12  LOJA  02/10  SÃO PAULO  100,00'),
    ];
    expect([first, second]).toMatchObject([
      { date: '2026-12-20', installment: '1/10', description: 'LOJA' },
      { date: '2026-12-20', installment: '2/10' },
    ]);
    // Both parts have the same day and amount, and must still be told apart.
    expect(first.key).not.toBe(second.key);
    expect(part('10/02/2027', '20/01  LOJA  13/18  100,00').date).toBe('2026-01-20');
  });
});

// The entry of 01/04 lies after the end and is left out: 1000 - 100 = 900. To close at 950 the
// account must have opened with 1050.
test("an account is compared on the statement's last day", () => {
  const entries = ['2027-03-31', '2027-04-01'].map((date) => entry({ accountId: 'a', amount: 100, date }));
  const pdf = { end: '2027-03-31', balance: 950 };
  expect(closingBalance({ id: 'a', opening: 1000 }, entries, pdf)).toEqual({
    inApp: 900,
    opening: 1050,
  });
  // Typed at this account though another one paid: that is no matter of the opening balance.
  const missing = closingBalance({ id: 'a', opening: 1000 }, entries, { ...pdf, balance: 1000 });
  // Here the gap is 1000 - 900 = 100, just the amount of the entry counted, so that entry itself
  // is handed back.
  expect(missing.typed).toBe(entries[0]);
});

// `checked` is null where nothing could be compared; false would claim that the balance didn't
// close.
test('nothing was found', () => expect(read('Olá')).toMatchObject({ rows: [], pdf: { checked: null } }));

test('an account is known by the name of its bank', () => {
  // A star at the end of a name marks an archived account. Such a one is suggested only if no
  // active one fits.
  const named = (bank: string, ...names: string[]) =>
    suggestAccount(
      names.map((name) => ({ name: name.replace('*', ''), archived: name.endsWith('*') })),
      bank,
    )?.name;
  // The letters "C6" inside "C6X" are not the name of the bank, though that account comes first.
  expect(named('c6', 'Conta C6X', 'C6 Bank')).toBe('C6 Bank');
  expect(named('nubank', 'Nu Conta*', 'Nubank')).toBe('Nubank');
  expect(named('nubank', 'Nu Conta*')).toBe('Nu Conta');
  expect(named('bb', 'Banco Inter')).toBeUndefined();
  expect(maskAccount('1234', '12.345-6')).toBe('Ag. 1234 · Conta •••45-6');
  expect(pdfAccountName(read('Fatura  limite'))).toBe('Cartão Banco');
});
