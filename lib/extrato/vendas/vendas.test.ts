/*
 * Runs short reports, laid out as different providers write them, through parseSalesFile and
 * checks the rows that come out, with their warnings, skipped counts and keys. A report goes in as
 * bytes with a file name, since the name can decide the provider and, through it, the payout date.
 * The texts differ in titles, order of columns and way of writing amounts, so they also exercise
 * the guessing of columns and the working out of gross, fee and net. The last test reads in steps.
 */
import { unhurried } from '@/lib/data/inSteps';

import { csvTable } from '../leitura/csv';
import { signatureOf } from '../leitura/text';

import { parseSalesFile } from './parseSalesFile';
import { salesTotals } from './salesTotals';

const read = (text: string, name = 'vendas.csv', lookup?: Parameters<typeof parseSalesFile>[2]) =>
  parseSalesFile(new TextEncoder().encode(text), name, lookup);

/**
 * The fee is 100 less 95, which is both discounts together, 3.19 + 1.81; one column alone would
 * give too little. With no payout column the date is reckoned: 30 days from 10 January is 9
 * February.
 */
const STONE = `DOCUMENTO;STONECODE;DATA DA VENDA;BANDEIRA;PRODUTO;STONE ID;N DE PARCELAS;VALOR BRUTO;VALOR LIQUIDO;DESCONTO DE MDR;DESCONTO DE ANTECIPACAO;DATA DO ULTIMO STATUS;ULTIMO STATUS
1;123;10/01/2026 14:05;VISA;Crédito;77;3;100.000000;95.000000;-3.190000;-1.810000;10/01/2026;Aprovada
1;123;10/01/2026 14:09;VISA;Crédito;78;1;50.000000;48.000000;-2.000000;0.000000;10/01/2026;Cancelada`;

/**
 * The summary above the table has only two titles in its row, and a header needs at least three,
 * so it is passed over although it names amounts.
 */
const CIELO = `Vendas detalhadas;;;;;;;;
Período: 01/01/2026 a 31/01/2026;;;;;;;;
Valor bruto total;Valor líquido total;;;;;;;
R$ 100,00;R$ 98,00;;;;;;;
Data da venda;Hora da venda;Estabelecimento;Forma de pagamento;Bandeira;Valor bruto;Valor Taxa/Tarifa;Valor líquido;Status da venda
15/01/2026;9:05;1000;Débito à vista;Elo;R$ 100,00;-R$ 2,00;R$ 98,00;Aprovada`;

/**
 * Three titles begin with "Meio - "; the column whose cells hold the most known methods is taken.
 */
const INFINITEPAY = `Data e hora,Meio - Meio,Meio - Bandeira,Meio - Parcelas,Status,Valor (R$),Líquido (R$)
"27 Jun, 2026 · 18:38",Crédito,Visa,À Vista,Aprovada,"1.000,00","969,00"
"27 Jun, 2026 · 18:40",Crédito,Visa,2,Negada,"10,00","9,00"`;

/**
 * Both MDR columns fit the fee. The title that begins with "valor" is preferred, as the other
 * holds a percentage, 0.99.
 */
const REDE = `data da venda;hora da venda;status da venda;valor da venda original;modalidade;número de parcelas;bandeira;taxa MDR;valor MDR;valor líquido;NSU/CV
16/05/2026;08:47;aprovada;200,00;pix;1;-;0,99;1,98;198,02;5`;

const PAGBANK = `Transacao_ID;Status;Tipo_Transacao;Tipo_Pagamento;Valor_Bruto;Valor_Taxa;Valor_Liquido;Data_Transacao
A;Aprovada;Pagamento;Cartão de Débito;100,00;1,99;98,01;01/12/2026 10:00:00`;

/**
 * The net of 32.34 fits within the instalment of 33.34, so that is the gross, not 100, and the fee
 * is 1.
 */
const GETNET = `DATA DE VENCIMENTO;VALOR LÍQUIDO;DATA DA VENDA;VALOR DA VENDA;PARCELAS;VALOR DA PARCELA;DESCONTOS
03/08/2026;32,34;01/07/2026;100,00;1 de 3;33,34;-1,00`;

/**
 * (97 - 0.01) x 3 is 290.97, which is not above 300, so the net is of one instalment and the gross
 * becomes 300 / 3 = 100.
 */
const OF_A_PART = `Data da venda;Produto;Parcelas;Valor bruto;Valor líquido
01/07/2026;Crédito parcelado;3;300,00;97,00`;

/**
 * The net of 288 is above the instalment of 100, and three times it is far above 300, so the gross
 * stays that of the whole sale.
 */
const OF_A_SALE = `Data da venda;Produto;Parcelas;Valor da venda;Valor da parcela;Valor líquido
01/07/2026;Crédito parcelado;3;300,00;100,00;288,00`;

/**
 * Each row repeats the amounts of the whole sale, so the three must come out as one sale of 300,
 * not as 900.
 */
const WHOLE_IN_EACH_PART = `Data da Venda;Modalidade;Valor Bruto da Venda;Valor Líquido da Venda;Parcela
01/07/2026;Crédito;300,00;288,00;3/3
01/07/2026;Crédito;300,00;288,00;2/3
01/07/2026;Crédito;300,00;288,00;1/3`;

const PICPAY = `Data e hora da venda;Forma de pagamento;Valor da venda;Valor recebido comissão;Tarifa;Taxa de parcelamento;Valor Líquido;Quantidade de parcelas
01/07/2026 10:00;Crédito;R$ 1.300;;R$ 9;R$ 12;R$ 1.279;3`;

/**
 * "Meio de pagamento" is the surer title, but its cells say only "cartão"; the cells decide, and
 * "Modalidade" wins.
 */
const TWO_METHODS = `Data da venda;Modalidade;Meio de pagamento;Valor;Valor líquido
01/07/2026;débito;cartão;50,00;49,00`;

const ONLY_HOURS = `DATA DE VENCIMENTO;N DA PARCELA;QTD DE PARCELAS;HORA DA VENDA;TIPO;VALOR BRUTO;VALOR LIQUIDO
01/08/2026;1;3;01/07/2026 10:22;Crédito;100,00;96,00`;

const LIBERATION = `Data da Transação;Data prevista de liberação;Identificação da Maquininha;Valor Bruto;Valor Líquido
01/07/2026;02/07/2026;7200;50,00;49,00`;

/**
 * The day of payment is preferred to the due date, so the payout is on the 8th. The overdue row
 * has no such day and is left out.
 */
const PAID_LATE = `Data de criação;Data de vencimento;Data de pagamento;Forma de pagamento;Valor;Valor líquido;Situação
01/07/2026;05/07/2026;08/07/2026;Boleto;100,00;98,01;Recebida
01/07/2026;05/07/2026;;Boleto;100,00;98,01;Vencida`;

test.each([
  ['x.csv', PAID_LATE, { date: '2026-07-01', payoutDate: '2026-07-08', net: 98.01 }],
  ['x.csv', GETNET, { gross: 33.34, fee: 1, net: 32.34, installments: 3, payoutDate: '2026-08-03' }],
  ['x.csv', OF_A_PART, { gross: 100, fee: 3, net: 97, installments: 3 }],
  ['x.csv', OF_A_SALE, { gross: 300, fee: 12, net: 288, installments: 3 }],
  ['x.csv', WHOLE_IN_EACH_PART, { gross: 300, fee: 12, net: 288, installments: 3 }],
  ['x.csv', PICPAY, { gross: 1300, fee: 21, net: 1279, installments: 3 }],
  ['x.csv', ONLY_HOURS, { date: '2026-07-01', time: '10:22', payoutDate: '2026-08-01', installments: 3 }],
  ['x.csv', TWO_METHODS, { method: 'debito', methodLabel: 'Débito' }],
  ['pagseguro.csv', PAGBANK, { date: '2026-12-01', gross: 100, net: 98.01, method: 'debito' }],
  ['export.csv', STONE, { date: '2026-01-10', time: '14:05', gross: 100, fee: 5, net: 95, extId: '77' }],
  ['export.csv', STONE, { payoutDate: '2026-02-09', method: 'credito', installments: 3 }],
  ['cielo_jan.csv', CIELO, { date: '2026-01-15', time: '09:05', gross: 100, fee: 2, net: 98 }],
  ['cielo_jan.csv', CIELO, { method: 'debito', payoutDate: '2026-01-16', installments: 1 }],
  ['mp.csv', CIELO, { payoutDate: '2026-01-15' }],
  ['x.csv', INFINITEPAY, { date: '2026-06-27', time: '18:38', fee: 31, net: 969, installments: 1 }],
  ['Rede.csv', REDE, { gross: 200, fee: 1.98, net: 198.02, method: 'pix', payoutDate: '2026-05-16' }],
  ['x.csv', 'Data;Valor;Taxa\n10/01/2026;100,00;3,19', { gross: 100, fee: 3.19, net: 96.81 }],
  ['x.csv', 'Data;Valor líquido;Taxa\n10/01/2026;96,81;3,19', { gross: 100, fee: 3.19, net: 96.81 }],
])('reads reports as providers write them: %s, %.30s…', (name, text, sale: object) => {
  // An array is matched by its length too, so a refused or repeated row that came through would
  // fail here.
  expect(read(text, name).rows).toMatchObject([sale]);
});

test('whose report it is', () => {
  expect([read(LIBERATION), read(LIBERATION, 'mercadopago.csv')].map(({ provider }) => provider)).toEqual([
    'pagbank',
    'mercadopago',
  ]);
});

// The last two cases differ only in the method: a net of zero without a fee drops a card sale, but
// not one in cash.
test.each<[string, string, string, number]>([
  ['Desfeita', 'Crédito', '49,00', 0],
  ['Aguardando Pagto', 'Boleto', '49,00', 0],
  ['Em Análise', 'Crédito', '49,00', 0],
  ['pending', 'Crédito', '49,00', 0],
  ['in_process', 'Crédito', '49,00', 0],
  ['Falhou', 'Crédito', '49,00', 0],
  ['Não autorizada', 'Crédito', '49,00', 0],
  ['Pendente', 'Crédito', '49,00', 1],
  ['Bem-sucedida', 'Crédito', '0,00', 0],
  ['Bem-sucedida', 'Dinheiro', '0,00', 1],
])('a sale that is "%s", by %s, with a net of %s', (status, method, net, count) => {
  const text = `Data;Forma de pagamento;Valor;Taxa;Valor líquido;Status\n01/07/2026;${method};50,00;0,00;${net};${status}`;
  expect(read(text)).toMatchObject({ rows: { length: count }, skipped: 1 - count });
});

test('leaves cancelled sales out and says so; without a fee nothing is lost', () => {
  const ignored = ['1 venda cancelada/estornada foi ignorada.'];
  expect(read(STONE).warnings).toEqual(ignored);
  const refund = 'Data;Valor bruto;Valor líquido\n10/01/2026;100,00;96,81\n11/01/2026;-100,00;-96,81';
  // The row of -100 has no status column to refuse it; its negative gross does, and it is reported
  // like a cancelled sale.
  expect(read(refund)).toMatchObject({ rows: [{ gross: 100 }], warnings: ignored });
  const plain = read('Data;Valor;Tipo\n10/01/2026;100,00;Voucher');
  expect(plain.rows).toMatchObject([{ fee: 0, net: 100, methodLabel: 'Voucher' }]);
  expect(plain.warnings).toEqual(['O arquivo não traz a taxa: o líquido ficou igual ao bruto.']);
});

// The number of the instalment stands in its own column, or with the count as "1/2" or "2 de 2".
// The last report has no code, yet its two rows still need different keys.
test.each([
  `DATA DA VENDA;DATA DE VENCIMENTO;STONE ID;QTD DE PARCELAS;Nº DA PARCELA;VALOR BRUTO;VALOR LIQUIDO
10/01/2026;09/02/2026;77;2;1;50,00;48,00
10/01/2026;11/03/2026;77;2;2;50,00;48,00`,
  `Data da venda;Previsão;Código;Valor da venda;Valor bruto da parcela;Valor líquido da parcela;Parcela;Total de parcelas
10/01/2026;09/02/2026;77;100,00;50,00;48,00;1;2
10/01/2026;11/03/2026;77;100,00;50,00;48,00;2;2`,
  `Data da venda;Previsão;Código;Valor bruto;Valor líquido;Parcelas
10/01/2026;09/02/2026;77;50,00;48,00;1/2
10/01/2026;11/03/2026;77;50,00;48,00;2 de 2`,
  `Data da venda;Previsão;Valor bruto;Valor líquido;Parcelas
10/01/2026;09/02/2026;50,00;48,00;1/2
10/01/2026;11/03/2026;50,00;48,00;2/2`,
])('each instalment of a sale is known by itself, and by the same key in the next report', (receivables) => {
  const [first, second] = read(receivables, 'stone.csv').rows;
  expect(first).toMatchObject({ payoutDate: '2026-02-09', installments: 2, gross: 50, fee: 2 });
  expect(second!.key).not.toBe(first!.key);
  // Drops the first instalment and keeps the header. A key that hung on the row's place in the
  // file would change here, and the next report would bring the same money again.
  const march = receivables.split('\n').filter((_, line) => line !== 1);
  expect(read(march.join('\n'), 'stone.csv').rows[0]!.key).toBe(second!.key);
});

test('two equal sales without a code are two; a remembered layout is read by it', () => {
  const text = 'Dia;Bruta;Nada\n10/01/2026;10,00;\n10/01/2026;10,00;';
  // "Bruta" fits none of the known titles for an amount, so no mapping can be guessed and the
  // person has to be asked.
  expect(read(text).needsMapping).toBe(true);
  const signature = signatureOf(csvTable(text)[0]!);
  const mapping = { header: 0, date: 0, desc: [], gross: 1 };
  const { rows } = read(text, 'x.csv', (asked) => (asked === signature ? mapping : null));
  expect(new Set(rows.map(({ key }) => key)).size).toBe(2);
  // Without a column for the method both sales are counted under "Cartão".
  expect(salesTotals(rows)).toMatchObject({ count: 2, gross: 20, feePct: 0, byMethod: { Cartão: 20 } });
});

test.each([
  ['relatorio.pdf', /^PDF não dá/],
  ['relatorio.xls', /^Planilha \.xls antiga/],
])('refuses %s with a way out', (name, why) => {
  expect(() => read('a;b', name)).toThrow(why);
});

test('touches come through while a long report is read', async () => {
  const text = `Data;Valor;Taxa\n${'10/01/2026;100,00;3,19\n'.repeat(2000)}`;
  const breath = jest.fn(() => Promise.resolve());
  const { rows } = await unhurried(parseSalesFile.steps(new TextEncoder().encode(text), 'x.csv'), breath);
  expect(rows).toHaveLength(2000);
  // With 2000 rows, 20 pauses mean at most about 100 rows on average for each pause.
  expect(breath.mock.calls.length).toBeGreaterThanOrEqual(20);
});
