/*
 * Renders one card for a sample visit with some fields replaced, and checks it against two tables:
 * which buttons and pulls each state offers, and which badges it carries. `useActions` is mocked,
 * so a press on the card can be checked without the real provider.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import { addDays, today } from '@/lib/format/dates';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { AppointmentCard } from './AppointmentCard';

/**
 * Jest moves `jest.mock` above the other statements and lets its factory use only outer variables
 * whose names begin with "mock". The value is read when `useActions` runs, by which time it is
 * assigned.
 */
const mockMore = jest.fn();
jest.mock('./ActionsProvider', () => ({ useActions: () => ({ more: mockMore }) }));

const TODAY = today();
const YESTERDAY = addDays(TODAY, -1);

async function show(fields: Partial<Appointment>) {
  render(
    <ThemeProvider>
      <AppointmentCard a={visit({ date: TODAY, ...fields })} />
    </ThemeProvider>,
  );
  await act(() => keyValue.ready);
}

// Behind the card: what a pull to the left uncovers. Below it: its buttons.
test.each<[string, Partial<Appointment>, behind: string[], below: string[]]>([
  ['booked', {}, ['Lembrar', 'Faltou'], ['Lembrar', 'Confirmou', 'Concluir']],
  ['booked for yesterday', { date: YESTERDAY }, ['Lembrar', 'Faltou'], ['Lembrar', 'Faltou', 'Concluir']],
  ['confirmed', { status: 'Confirmado' }, ['Lembrar', 'Faltou'], ['Lembrar', 'Faltou', 'Concluir']],
  ['done but not paid', { status: 'Realizado' }, ['Cobrar'], ['Cobrar', 'Recebi']],
  ['paid', { status: 'Realizado', payment: 'Pago' }, [], []],
  ['missed', { status: 'No-show' }, [], []],
])('a visit that is %s offers what comes next', async (_, fields, behind, below) => {
  await show(fields);
  // The body of the card is the first button, followed by those below it and then those behind it.
  // The visible text is compared because the spoken label also holds name and time.
  const [body, ...buttons] = screen.getAllByRole('button').map((button) => button.textContent);
  expect(body).toMatch('Cliente removido');
  expect(buttons).toEqual([...below, ...behind]);
  fireEvent.click(screen.getByText('Cliente removido'));
  expect(mockMore).toHaveBeenLastCalledWith(expect.objectContaining(fields));
});

// Rows two and three share one check-in time; only the visit's date differs, and yesterday's goes
// back to "Agendado". The last two rows show that a cancelled or paid visit no longer mentions its
// deposit.
test.each<[Partial<Appointment>, string[]]>([
  [{}, ['Agendado', 'Pendente']],
  [{ checkedInAt: '2027-03-08T12:50:00.000Z' }, ['Chegou', 'Pendente']],
  [{ checkedInAt: '2027-03-08T12:50:00.000Z', date: YESTERDAY }, ['Agendado', 'Pendente']],
  [{ pendingApproval: true }, ['Agendado', 'Aguardando você', 'Pendente']],
  [
    { pendingApproval: true, deposit: 30, depositStatus: 'pendente' },
    ['Agendado', 'Aguardando sinal', 'Pendente'],
  ],
  [{ deposit: 30, depositStatus: 'informado' }, ['Agendado', 'Sinal a conferir', 'Pendente']],
  [{ status: 'Cancelado', deposit: 30, depositStatus: 'pendente' }, ['Cancelado', 'Pendente']],
  [{ status: 'Realizado', payment: 'Pago', deposit: 30, depositStatus: 'pendente' }, ['Concluído', 'Pago']],
])('%j is marked %j', async (fields, badges) => {
  await show(fields);
  const text = screen.getByText('Cliente removido').parentElement?.textContent;
  // `textContent` joins the parts without spaces, and the amount has a non-breaking space after
  // "R$".
  expect(text).toBe(`Cliente removidoCorte · R$\u00A050,00${badges.join('')}`);
});
