/*
 * Runs the whole PDF reading on small drawn documents and compares what comes out with literal
 * expectations. A drawing becomes lines and cells through linesFromText, and parsePdfLines turns
 * those into rows, balances, a due date and the lines left unread. Two tables hold drawings of
 * account statements and of invoices whose rows are compared as short strings; the tests after
 * them look at balances, at telling an invoice from a statement, at the due date and at the
 * distance between lines. Nothing is shared but the helpers and a fixed today, so the tests can
 * run in any order.
 */
import { linesFromText } from './lines';
import { parsePdfLines } from './parsePdfLines';

/**
 * The fixed today decides the year of dates printed without one: with no period, due date or year
 * in the text, lastDay returns 2027-03-20 itself. Positions come from the text: x is the character
 * index and y the number of the line, so blanks inside a drawing matter. One blank keeps words in
 * a cell, two begin another.
 */
const read = (drawing: string) =>
  parsePdfLines(linesFromText(drawing, 1), { source: 'texto', today: '2027-03-20' });

/** "03-05 -50 LOJA 2/10" for each movement. */
const rows = (drawing: string) =>
  read(drawing).rows.map(({ date, amount, description, installment }) =>
    [date.slice(5), amount, description, installment].filter(Boolean).join(' '),
  );

/**
 * Rows are expected by day, oldest first, even where the drawing runs the other way. The first
 * line of a drawing has no indentation, so its x is five less than it looks against the lines
 * below. In the first case 13105 and 10.201 vanish because a table is open and they are bare
 * numbers of four or more characters, while 144 stays since it shares a cell with words. "Ontem"
 * gives 03-06 because it counts back from "Solicitado em: 07/03/2027", not from today.
 */
const ACCOUNTS: [what: string, drawing: string, expected: string[]][] = [
  [
    'numbers stand before the words',
    `Data        Lote   Histórico            Documento  Valor R$   Saldo
     26/02/2027  00000  000 Saldo Anterior                         100,00 C
     05/03/2027  13105  144 Pix - Enviado    10.201     60,00 D
                        05/03 13:59 ANA
     31/03/2027  00000  999 S A L D O                              40,00 C`,
    ['03-05 -60 144 Pix - Enviado ANA'],
  ],
  [
    'the column of amounts has another name',
    `Data   Descrição     Movimento (R$)  Saldo (R$)
            SALDO EM 28/02                1.000,00
     05/03  PIX ANA             200,00    1.200,00
     06/03  LUZ                  50,00-   1.150,00`,
    ['03-05 200 PIX ANA', '03-06 -50 LUZ'],
  ],
  [
    'a summary stands above each month, and others at the end',
    `Resumo de fevereiro
     Entradas  100,00
     05/02/2027  PIX ANA  100,00
     Resumo de março
     Entradas  20,00
     Saídas futuras  70,00
     05/03/2027  PIX BIA  20,00
     Informações adicionais
     Limite contratado  5.000,00
     Resgate automático  375,00`,
    ['02-05 -100 PIX ANA', '03-05 -20 PIX BIA'],
  ],
  [
    'what is lent, foreseen and still to come stands below',
    `Extrato do período de 01/03/2027 até 10/03/2027
     05/03/2027  PIX ANA  20,00
     06/03/2027  LUZ  -30,00
     C - IOF previsto  1,00
     D - Limite Especial  5.000,00
     Lançamentos futuros  -500,00
     13/03/2027  FATURA  -500,00`,
    ['03-05 20 PIX ANA', '03-06 -30 LUZ'],
  ],
  [
    'the last days have names',
    `Solicitado em: 07/03/2027 às 13h
     Ontem  Saldo do dia: R$ 40,00
     Pix enviado  BIA  E01858774202703061430232  -R$ 10,00
     05/03/2027  Saldo do dia: R$ 50,00
     Pix recebido  ANA  E60701190202703051535DY5  +R$ 50,00`,
    ['03-05 50 Pix recebido ANA', '03-06 -10 Pix enviado BIA'],
  ],
  [
    'receipts show payments again',
    `05/03/2027  PIX ANA  20,00-
     Comprovantes de pagamento
     05/03/2027  INTERNET BANKING ANA  20,00-`,
    ['03-05 -20 PIX ANA'],
  ],
  [
    'a legend stands beside them',
    `A = agendamento      data   descrição   entradas R$  saídas R$  saldo R$
     B = bloqueado        05/03  PIX ANA          300,00
     D = a compensar             LUZ                      100,00-    1.200,00`,
    ['03-05 300 PIX ANA', '03-05 -100 LUZ'],
  ],
  [
    'the day is a title',
    `05/03/2027                    Valor
     Pix recebido de ANA        R$ 50,00
     Saldo do dia              R$ 150,00
     Quinta, 4 de março de 2027
     Pix enviado para BIA      -R$ 10,00`,
    ['03-04 -10 Pix enviado para BIA', '03-05 50 Pix recebido de ANA'],
  ],
  [
    'only the day stands beside movements, and the month above them',
    `SALDO ANT EM 28/02/2027          100,00
     ++ MOVIMENTOS MAR/2027
     DIA  HISTORICO      DOCUMENTO  V A L O R
     05   PIX RECEBIDO   355540     20,00
          NOME: ANA
          PIX ENVIADO    198074     10,00-
     MOVIMENTOS FUTUROS
     ++ MOVIMENTOS ABR/2027
     09 CONSORCIO        000123     30,00-`,
    ['03-05 20 PIX RECEBIDO NOME: ANA', '03-05 -10 PIX ENVIADO'],
  ],
  [
    'who paid stands below another word for the payment',
    '05/03/2027  PIX RECEB.OUTRA IF  20,00C\nRecebimento Pix\nANA SOUZA\n***.123.456-**',
    ['03-05 20 PIX RECEB.OUTRA IF ANA SOUZA'],
  ],
];

// The whole list is compared, so a title or balance wrongly read as a movement fails as surely as
// a missing one. The year is not checked here, because rows cuts it off.
test.each(ACCOUNTS)('a statement in which %s', (_what, drawing, expected) =>
  expect(rows(drawing)).toEqual(expected),
);

/**
 * An amount without a sign is normally spent and comes out negative. "PAGTO DEBITO 500,00" is
 * still 500, yet "PGTO BOLETO R$ 20,00" is -20 where another payment carries a plus. For the panel
 * of limits, withoutPanel finds the amount in cell 3 and the next words, "Saque", in cell 4, and
 * keeps cells 0 to 3. In "03/03  20,00  BAR" the first words come after the amount, so nothing is
 * cut. An instalment may show twice, since rows appends it to a description that can still contain
 * it.
 */
const INVOICES: [what: string, drawing: string, expected: string[]][] = [
  [
    'a day counts for all below it, with its month on the next line',
    `Vencimento  Total  Pagamento
     10/03/2027  99,80  Débito em conta
     Data  Lançamentos  Valor (R$)
     5
     FEV  LOJA  89,90
     BAR  9,90
     Total da fatura: R$ 99,80`,
    ['02-05 -89.9 LOJA', '02-05 -9.9 BAR'],
  ],
  [
    'a day is cut in two, and limits and the next parts stand below',
    `25
     /02  LOJA  50,00
     Limites
     28/02/2027
     Compras  R$ 5.000,00
     Data  Histórico  Valor
     26/02  BAR  20,00
     Parcelamentos Próxima Fatura
     26/02  BAZAR  30,00`,
    ['02-25 -50 LOJA', '02-26 -20 BAR'],
  ],
  [
    'the card itself costs something, and a slip stands below',
    `05/02/2027  LOJA.2/10  50,00
     Encargos e Tarifas
     Juros de Mora  4,10
     Subtotal  54,10
     Data do Documento
     01/03/2027  DV N 109  54,10`,
    ['02-05 -50 LOJA.2/10 2/10', '02-05 -4.1 Juros de Mora'],
  ],
  [
    'amounts have a currency, and a part stands before the town',
    `05/02  LOJA 02/10 SAO PAULO  BRL  500,00  50,00
     06/02  BAR 2  BRL  /6  90,00  15,00`,
    ['02-05 -50 LOJA 02/10 SAO PAULO 2/10', '02-06 -15 BAR 2/6 2/6'],
  ],
  [
    'any sign tells what was paid or given back, but a D is a debt',
    `02/03  PAGTO DEBITO  500,00
     03/03  AJUSTE  + R$ 10,00
     04/03  LOJA  20,00 -
     05/03  PADARIA  30,00
     06/03  BAR  40,00 D`,
    ['03-02 500 PAGTO DEBITO', '03-03 10 AJUSTE', '03-04 20 LOJA', '03-05 -30 PADARIA', '03-06 -40 BAR'],
  ],
  [
    'two columns stand side by side, with marks before the days',
    `Despesas                           Despesas
     Data     Descrição  Parcela  R$    Data     Descrição   R$
     1  02/03  LOJA        02/10  50,00  3  05/03  PADARIA     7,00
     03/03  BAR                20,00     06/03  MERCADO     8,00
     VALOR TOTAL               70,00     VALOR TOTAL       15,00`,
    ['03-02 -50 LOJA 2/10', '03-03 -20 BAR', '03-05 -7 PADARIA', '03-06 -8 MERCADO'],
  ],
  [
    'a panel of limits stands beside purchases',
    `02/03  LOJA  SAO PAULO  50,00     Saque  R$ 999,99
     03/03  20,00  BAR`,
    ['03-02 -50 LOJA SAO PAULO', '03-03 -20 BAR'],
  ],
  [
    'a purchase abroad has dollars, a rate and a tax',
    `Data   Descrição         R$     US$
     02/03  SITE           52,00   10,00
     JERSEY CITY  10,00 USD 10,00
     Dólar de Conversão R$ 5,20
     Repasse de IOF em R$   1,82
     03/03  OUTRO SITE
     Dólar: 20,00        104,74   20,00
     Câmbio do dia: R$ 5,24`,
    ['03-02 -52 SITE JERSEY CITY', '03-02 -1.82 Repasse de IOF em R$', '03-03 -104.74 OUTRO SITE'],
  ],
  [
    'payments have a sign, so that what was paid with the card has none',
    '02/03  PAGTO DEBITO  + R$ 500,00\n03/03  PGTO BOLETO  R$ 20,00',
    ['03-02 500 PAGTO DEBITO', '03-03 -20 PGTO BOLETO'],
  ],
  [
    'long names leave no room before the instalment',
    '02/02  PERNAMBUCO MOTPARC02/10  50,00\n03/02  EMERSON FERREIRA D02/06  20,00',
    ['02-02 -50 PERNAMBUCO MOT 2/10', '02-03 -20 EMERSON FERREIRA D 2/6'],
  ],
  [
    'the right column begins with its only movement beside a title',
    `Card                            05/03  BAR  7,00
     Data   Operação        Valor
     02/03  JUROS           5,00
     03/03  MULTA           6,00     Total geral  18,00`,
    ['03-02 -5 JUROS', '03-03 -6 MULTA', '03-05 -7 BAR'],
  ],
];

// The line put in front makes isInvoice true through "fatura" and "vencimento", as long as a
// drawing has no words of OF_ACCOUNT such as "saldo anterior". It also sets the due date, so
// lastDay becomes 2027-03-31.
test.each(INVOICES)('an invoice in which %s', (_what, drawing, expected) =>
  expect(rows(`Fatura  Vencimento 10/03/2027\n${drawing}`)).toEqual(expected),
);

test('the account is as the last balance and the movements behind it tell, up to the last day', () => {
  // The last balance is 80 and the 50 behind it makes 130. The rent of 15/03 lies after the
  // period's end on 10/03, so it counts neither in the rows nor in the balance, although today is
  // already 20/03.
  const {
    pdf,
    rows: found,
    unread,
  } = read(`Período: 01/03/2027 a 10/03/2027
    01/03/2027  SALDO ANTERIOR  100,00\n05/03/2027  LUZ  20,00-\n05/03/2027  SALDO DO DIA  80,00
    09/03/2027  PIX ANA  50,00\n15/03/2027  ALUGUEL  900,00-`);
  expect(pdf).toMatchObject({ balance: 130, checked: true });
  expect(found).toHaveLength(2);
  expect(unread).toEqual([{ text: '15/03/2027 · ALUGUEL · -900,00', why: 'ainda vai acontecer' }]);
});

test('what an account earned by itself came in on the last day', () => {
  // The yield has no date and takes the end of the period, 31/03. It must be a row, or the sums
  // would not meet: 100,00 + 0,21 - 20,00 = 80,21.
  const drawing =
    'Período: 01/03/2027 a 31/03/2027\nSaldo inicial  100,00\nRendimento líquido  + 0,21\n05/03  LUZ  20,00-\nSaldo final  80,21';
  expect(rows(drawing)).toEqual(['03-05 -20 LUZ', '03-31 0.21 Rendimento líquido']);
});

// Here checked is null when a single balance has nothing to be compared with, and opening is then
// reckoned backwards: 300 - 20 = 280 for "+20,00", but 300 + 20 = 320 for the unsigned amount,
// which is taken as spent. With two balances the movements must lead from one to the other: 100 -
// 20 = 80. Invoices have no opening; theirs is a sum such as 100 - 30 + 80 = 150, or 20 + 80 = 100
// where a rest was carried over.
test.each([
  [
    'one figure tells how the account was before',
    'Total de entradas  20,00  Total de saídas  0,00\nSaldo atual  300,00\n06/03/2027  ANA  +20,00',
    null,
    280,
  ],
  ['one figure can only agree with itself', 'Saldo atual  300,00\n06/03/2027  ANA  20,00', null, 320],
  [
    'a balance of today lies behind the period',
    `Período: 01/03/2027 a 10/03/2027\nSaldo do dia 20/03/2027  999,00
     01/03/2027  SALDO ANTERIOR  100,00\n05/03/2027  LUZ  20,00-\nSaldo do dia 05/03/2027  80,00`,
    true,
    100,
  ],
  [
    'what is invested is another balance',
    '01/03  SALDO ANTERIOR  100,00\n05/03  LUZ  20,00-\n05/03  SALDO DO DIA  80,00\n05/03  SALDO INVEST FÁCIL  3.000,00',
    true,
    100,
  ],
  [
    'interest stands only beside the balances',
    'Saldo inicial  100,00\nRendimento líquido  + 0,21\n05/03  LUZ  20,00-\nSaldo final  80,21',
    true,
    100,
  ],
  [
    'the last invoice was not paid whole',
    `Fatura  Vencimento 10/03/2027\nFatura anterior  100,00\nTotal a pagar  150,00
     20/02  Pagamento  30,00\n21/02  LOJA  80,00`,
    true,
    null,
  ],
  [
    'what is called the balance of a day is what came and went',
    `Total de entradas  50,00  Total de saídas  20,00\nSaldo do dia  50,00\n05/03/2027  PIX  50,00
     Saldo do dia  -20,00\n06/03/2027  LUZ  -20,00`,
    true,
    null,
  ],
  [
    'the rest of the last invoice is in this one',
    'Fatura  Vencimento 10/03/2027\nValor remanescente da fatura anterior  20,00\nTotal a pagar  100,00\n20/02  Pagamento  -900,00\n21/02  LOJA  80,00',
    true,
    null,
  ],
  [
    'the invoice tells what was spent, beside payments that are none of its own',
    'Fatura  Vencimento 10/03/2027\nDespesas do mês  80,00\nTotal da fatura  30,00\n20/02  PAGAMENTO  -50,00\n21/02  LOJA  80,00',
    true,
    null,
  ],
  [
    "the card's limit stands between the title and the total",
    'Fatura  Vencimento 10/03/2027\nTotal da fatura  Limite\n5.000,00\nFatura atual  80,00\n21/02  LOJA  80,00',
    true,
    null,
  ],
])('of balances: %s', (_what, drawing, checked, opening) =>
  expect(read(drawing).pdf).toMatchObject({ checked, opening }),
);

// The titles take the three ways through isInvoice: "fatura aberta" settles it at once; a card
// number with "vencimento" is enough when no words of an account appear; "fatura" with "limite" is
// overruled by "extrato do periodo". %j keeps a title with line breaks on one line of the report.
test.each([
  ['Fatura Aberta - Março/2027', true],
  ['Número do cartão: 1001\nData de vencimento: 10/03/2027', true],
  ['Extrato do período\nLimite da conta\n20/02  PAGAMENTO FATURA  -30,00', false],
])('of %j, an invoice: %s', (title, invoice) =>
  expect(read(`${title}\n21/02  LOJA  80,00`).invoice).toBe(invoice),
);

// The general pattern alone would stop at 10/04/2027, which stands first in the text. DUE
// therefore tries "com vencimento em" before it, and the order of that list matters.
test('an invoice is due when it says so, not when the next one is', () =>
  expect(
    read('Fatura  Vencimento: 10/04/2027\nCom vencimento em:\n10/03/2027\n21/02  LOJA  80,00').pdf?.due,
  ).toBe('2027-03-10'));

test('titles above a movement on three lines are no part of it', () => {
  const text =
    'Extrato\nConta 1\nData  Tipo  Valor\nANA SOUZA\n05/03/2027  Crédito  20,00\nPix\nBIA LIMA\n04/03/2027  Crédito  30,00\nPix';
  // Lines from plain text are all 1 apart, which would not tell whether a name belongs above or
  // below. These heights put 6 between the lines of a movement, 14 between titles and 28 between
  // the movements, so ANA SOUZA at 42 goes with the date at 48 and not with the header at 28.
  // There must be one height for each of the nine lines of text.
  const lines = linesFromText(text, 1).map((line, place) => ({
    ...line,
    y: [0, 14, 28, 42, 48, 54, 82, 88, 94][place]!,
  }));
  const { rows: found } = parsePdfLines(lines, { source: 'texto', today: '2027-03-20' });
  expect(found.map(({ description }) => description)).toEqual([
    'BIA LIMA Crédito Pix',
    'ANA SOUZA Crédito Pix',
  ]);
});
