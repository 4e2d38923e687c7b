/*
 * Compares both exports, clients and visits, with the exact text of the file, including
 * separators, quotes and line ends.
 */
import { clientsCSV } from '@/lib/clientes/csv';
import type { Client } from '@/lib/data/records';

import { appointmentsCSV } from './csv';
import { visit } from './testing/visit';

const ana = {
  id: 'ana',
  name: '=SOMA(B2)',
  phone: '71 99999-0000',
  service: 'Corte',
  avgValue: 49.9,
  frequencyDays: 30,
  notes: 'gosta; de café',
} as Client;
/**
 * The file opens with a byte order mark, and each line ends in CRLF, the last one too.
 */
const file = (...lines: string[]) => '\ufeff' + lines.map((line) => `${line}\r\n`).join('');

// A name that begins with "=" gets an apostrophe in front, so a spreadsheet shows it as text. The
// semicolon in the notes forces quotes.
test('clients, none of them a formula', () => {
  expect(clientsCSV([ana])).toBe(
    file(
      'Nome;Telefone;Serviço;Valor médio;Frequência (dias);Aniversário;Observações',
      `"'=SOMA(B2)";71 99999-0000;Corte;49,90;30;;"gosta; de café"`,
    ),
  );
});

test('visits by day and time, also those whose client is gone', () => {
  const visits = [
    visit({ date: '2026-03-02', time: '08:00', clientId: 'gone', source: 'online', rating: 5 }),
    visit({ date: '2026-03-01', time: '14:00', status: 'No-show', discount: 5.5 }),
    visit({ date: '2026-03-01', time: '09:00', payment: 'Pago' }),
  ];
  // The lookup knows only one client; the visit of the other keeps its row, with name and phone
  // empty.
  expect(appointmentsCSV(visits, (id) => (id === 'ana' ? { ...ana, name: 'Ana' } : undefined))).toBe(
    file(
      'Data;Hora;Cliente;Telefone;Serviço;Valor;Desconto;Status;Pagamento;Origem;Nota',
      '01/03/2026;09:00;Ana;71 99999-0000;Corte;50;0;Agendado;Pago;App;',
      '01/03/2026;14:00;Ana;71 99999-0000;Corte;50;5,50;No-show;Pendente;App;',
      '02/03/2026;08:00;;;Corte;50;0;Agendado;Pendente;Agenda online;5',
    ),
  );
});
