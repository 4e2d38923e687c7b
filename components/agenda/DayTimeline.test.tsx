/*
 * Renders the timeline for one fixed day with the clock held at noon. The tests check how visits
 * are split over the columns, what a press hands to the callbacks, and that lateness and the line
 * for the current time show only when the day counts as today. Both go through `show`, where only
 * `isToday` varies.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';

import { dayItems } from '@/lib/agenda/dayItems';
import { visit } from '@/lib/agenda/testing/visit';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { DayTimeline } from './DayTimeline';

const DAY = '2027-03-08';
/**
 * No zone is given, so this is noon in local time, and the 11:00 visit is an hour past wherever
 * the tests run.
 */
const NOON = new Date(`${DAY}T12:00:00`).getTime();
const COLUMNS = [
  { id: null, name: 'Você' },
  { id: 'bia', name: 'Bia' },
];
/**
 * The third visit names a member without a column, so it falls to the one whose id is null: two
 * visits there, one for Bia.
 */
const VISITS = [
  visit({ id: '1', time: '11:00', memberId: 'bia' }),
  visit({ id: '2', time: '13:00' }),
  visit({ id: '3', time: '14:00', memberId: 'left the team' }),
];

const onSlot = jest.fn();
const onBlock = jest.fn();

async function show(isToday: boolean) {
  render(
    <ThemeProvider>
      <DayTimeline
        items={dayItems(VISITS, [], DAY, NOON)}
        columns={COLUMNS}
        day={DAY}
        now={NOON}
        isToday={isToday}
        spans={[]}
        onSlot={onSlot}
        onBlock={onBlock}
      />
    </ThemeProvider>,
  );
  // Awaited inside `act`, so that state updates that follow from it are applied before a test
  // looks at the screen.
  await act(() => keyValue.ready);
}

test('each person has a column, and whoever left the team leaves the visits to the professional', async () => {
  await show(true);
  expect(['Você', 'Bia'].map((name) => screen.getByText(name).parentElement?.textContent)).toEqual([
    'Você2 hoje',
    'Bia1 hoje',
  ]);
  fireEvent.click(screen.getByRole('button', { name: 'Agendar às 15:30 com Bia' }));
  expect(onSlot).toHaveBeenCalledWith('15:30', 'bia');
  fireEvent.click(screen.getByTestId('bloco-14:00'));
  expect(onBlock).toHaveBeenCalledWith(expect.objectContaining({ a: VISITS[2] }));
});

test('nobody is late on another day', async () => {
  await show(true);
  const label = '11:00, Cliente, Corte, Agendado, atrasado. Toque para mudar o estado.';
  expect(screen.getByTestId('bloco-11:00').getAttribute('aria-label')).toBe(label);
  expect(screen.getByTestId('linha-agora')).toBeTruthy();
  // Without this the first rendering would stay in the document, and `getByTestId` would throw on
  // finding the block twice.
  cleanup();
  await show(false);
  expect(screen.getByTestId('bloco-11:00').getAttribute('aria-label')).not.toMatch('atrasado');
  expect(screen.queryByText('ATRASADO')).toBeNull();
  expect(screen.queryByTestId('linha-agora')).toBeNull();
});
