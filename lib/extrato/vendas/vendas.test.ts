import { unhurried } from '@/lib/data/inSteps';

import { csvTable } from '../leitura/csv';
import { signatureOf } from '../leitura/text';

import { parseSalesFile } from './parseSalesFile';
import { salesTotals } from './salesTotals';

const read = (text: string, name = 'vendas.csv', lookup?: Parameters<typeof parseSalesFile>[2]) =>
  parseSalesFile(new TextEncoder().encode(text), name, lookup);

const STONE = `DOCUMENTO;STONECODE;DATA DA VENDA;BANDEIRA;PRODUTO;STONE ID;N DE PARCELAS;VALOR BRUTO;VALOR LIQUIDO;DESCONTO DE MDR;DESCONTO DE ANTECIPACAO;DATA DO ULTIMO STATUS;ULTIMO STATUS
1;123;10/01/2026 14:05;VISA;Crédito;77;3;100.000000;95.000000;-3.190000;-1.810000;10/01/2026;Aprovada
1;123;10/01/2026 14:09;VISA;Crédito;78;1;50.000000;48.000000;-2.000000;0.000000;10/01/2026;Cancelada`;

const CIELO = `Vendas detalhadas;;;;;;;;
Período: 01/01/2026 a 31/01/2026;;;;;;;;
Valor bruto total;Valor líquido total;;;;;;;
R$ 100,00;R$ 98,00;;;;;;;
Data da venda;Hora da venda;Estabelecimento;Forma de pagamento;Bandeira;Valor bruto;Valor Taxa/Tarifa;Valor líquido;Status da venda
15/01/2026;9:05;1000;Débito à vista;Elo;R$ 100,00;-R$ 2,00;R$ 98,00;Aprovada`;

const INFINITEPAY = `Data e hora,Meio - Meio,Meio - Bandeira,Meio - Parcelas,Status,Valor (R$),Líquido (R$)
"27 Jun, 2026 · 18:38",Crédito,Visa,À Vista,Aprovada,"1.000,00","969,00"
"27 Jun, 2026 · 18:40",Crédito,Visa,2,Negada,"10,00","9,00"`;

const REDE = `data da venda;hora da venda;status da venda;valor da venda original;modalidade;número de parcelas;bandeira;taxa MDR;valor MDR;valor líquido;NSU/CV
16/05/2026;08:47;aprovada;200,00;pix;1;-;0,99;1,98;198,02;5`;

const PAGBANK = `Transacao_ID;Status;Tipo_Transacao;Tipo_Pagamento;Valor_Bruto;Valor_Taxa;Valor_Liquido;Data_Transacao
A;Aprovada;Pagamento;Cartão de Débito;100,00;1,99;98,01;01/12/2026 10:00:00`;

test.each([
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
  expect(read(text, name).rows).toMatchObject([sale]);
});

test('leaves cancelled sales out and says so; without a fee nothing is lost', () => {
  const ignored = ['1 vendas canceladas/estornadas foram ignoradas.'];
  expect(read(STONE).warnings).toEqual(ignored);
  const refund = 'Data;Valor bruto;Valor líquido\n10/01/2026;100,00;96,81\n11/01/2026;-100,00;-96,81';
  expect(read(refund)).toMatchObject({ rows: [{ gross: 100 }], warnings: ignored });
  const plain = read('Data;Valor;Tipo\n10/01/2026;100,00;Voucher');
  expect(plain.rows).toMatchObject([{ fee: 0, net: 100, methodLabel: 'Voucher' }]);
  expect(plain.warnings).toEqual(['O arquivo não traz a taxa: o líquido ficou igual ao bruto.']);
});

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
  const march = receivables.split('\n').filter((_, line) => line !== 1);
  expect(read(march.join('\n'), 'stone.csv').rows[0]!.key).toBe(second!.key);
});

test('two equal sales without a code are two; a remembered layout is read by it', () => {
  const text = 'Dia;Bruta;Nada\n10/01/2026;10,00;\n10/01/2026;10,00;';
  expect(read(text).needsMapping).toBe(true);
  const signature = signatureOf(csvTable(text)[0]!);
  const mapping = { header: 0, date: 0, desc: [], gross: 1 };
  const { rows } = read(text, 'x.csv', (asked) => (asked === signature ? mapping : null));
  expect(new Set(rows.map(({ key }) => key)).size).toBe(2);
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
  expect(breath.mock.calls.length).toBeGreaterThanOrEqual(20);
});
