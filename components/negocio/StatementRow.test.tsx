/*
 * Renders a single row for each case and matches the button's whole text, which checks the order
 * of title, subtitle, amount and caption along with the figures. The client is hidden, so the
 * service or the fee becomes the title.
 */
import { act, render, screen } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import { tillPart } from '@/lib/negocio/dinheiro/parts';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { StatementRow } from './StatementRow';

const DONE = { status: 'Realizado' } as const;
/**
 * The fee of 40 also stands in value, which is the amount expected on the row; the former price of
 * 100 must not appear.
 */
const FEE = { status: 'No-show', value: 40, noShowFee: 40, priceBeforeFee: 100 } as const;

// The text of neighbouring elements is joined without spaces, so a title runs straight into its
// amount. A visit of 150 with a gift of 100 leaves 50 received; one of 600 with 300 paid leaves
// 300 due.
test.each<[string, Partial<Appointment>, RegExp]>([
  ['a paid fee', { ...FEE, payment: 'Pago' }, /Taxa de falta \(Corte\)\+.*40,00.*Recebido/],
  ['a fee that is owed', FEE, /Taxa de falta \(Corte\)R.*40,00.*Pendente/],
  [
    'a visit that a gift card has paid in part',
    { ...DONE, payment: 'Pago', value: 150, giftAmount: 100 },
    /Corte\+\sR\$\s50,00.*vale\sR\$\s100,00Recebido/,
  ],
  [
    'one that is paid in part',
    { ...DONE, value: 600, parts: [{ id: 'pix', on: '2027-03-05', amount: 300 }] },
    /CorteR\$\s300,00.*pago\sR\$\s300,00Pendente/,
  ],
  ['a booking that is paid already', { payment: 'Pago', value: 90 }, /pago\sR\$\s90,00Agendado/],
  [
    'one that was paid at the till',
    { ...DONE, payment: 'Pago', value: 45, parts: [{ id: tillPart('sale'), on: '2027-03-05', amount: 45 }] },
    /CorteR\$\s45,00.*Venda/,
  ],
  ['a missed visit', { status: 'No-show' }, /CorteR\D*0,00.*Faltou/],
])('%s in the history of a client', async (_, fields, row) => {
  render(
    <ThemeProvider>
      <StatementRow a={visit(fields)} showClient={false} showDate={false} />
    </ThemeProvider>,
  );
  // Waiting inside act lets the updates that follow the store's loading settle before the text is
  // read.
  await act(() => keyValue.ready);
  expect(screen.getByRole('button').textContent).toMatch(row);
});
