/*
 * Compares the whole text of each export with what is expected, so a changed heading, column
 * order, number format or line end fails here.
 */
import { billsCSV, goalsCSV, txsCSV } from './csv';
import { bill, deposits, entry, goal } from './testing/records';

/**
 * The byte order mark stands once at the start, and the last line ends in CRLF like the others.
 */
const file = (...lines: string[]) => '\ufeff' + lines.map((line) => `${line}\r\n`).join('');

test('the entries by date, with the names of their accounts and no formula among them', () => {
  // The later entry comes first, so the rows also prove the sorting; 0.1 + 0.2 carries a binary
  // trace that has to come out as 0,30.
  const entries = [
    entry({ date: '2027-03-06', amount: 234.5, description: '=1+1', note: 'a;b' }),
    entry({
      amount: 0.1 + 0.2,
      type: 'receita',
      accountId: null,
      paid: false,
      scope: 'negocio',
      category: 'Vendas',
    }),
  ];
  expect(txsCSV(entries, (id) => (id ? 'Banco' : ''))).toBe(
    file(
      'Data;Descrição;Tipo;Valor;Categoria;Área;Conta;Pago;Observação',
      '05/03/2027;Feira;receita;0,30;Vendas;Negócio;;Não;',
      `06/03/2027;"'=1+1";despesa;234,50;;Casa;Banco;Sim;"a;b"`,
    ),
  );
});

test('bills and goals', () => {
  expect(billsCSV([bill()])).toBe(
    file(
      'Conta;Valor;Próximo vencimento;Repetição;Categoria;Área;Ativa',
      'Luz;120;10/03/2027;mensal;;Casa;Sim',
    ),
  );
  const saved = [goal({ deposits: deposits(10, 0.5) }), goal({ deadline: '2027-12-31', done: true })];
  expect(goalsCSV(saved)).toBe(
    file(
      'Meta;Área;Valor alvo;Guardado;Prazo;Concluída',
      'Reserva;Casa;900;10,50;;Não',
      'Reserva;Casa;900;0;31/12/2027;Sim',
    ),
  );
});
