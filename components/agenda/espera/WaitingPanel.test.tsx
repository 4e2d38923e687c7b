/*
 * Takes one client through the waiting list: the opened form with its default days, two wrong
 * periods, saving, removal and undo. It runs against the real store and checks what is on screen.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import { useWaitlist } from '@/lib/agenda/espera/stores';
import { openScreen } from '@/lib/data/testing/openScreen';
import { addDays, isoToBr, today } from '@/lib/format/dates';
import type { ToastOptions } from '@/lib/toast/useToast';

import { WaitingPanel } from './WaitingPanel';

/**
 * The panel is mounted only once the list is ready, so the test starts with a loaded store.
 */
const Ready = () => useWaitlist().ready && <WaitingPanel clientId="bia" />;

test('a client is put on the list for the usual service, taken off it and put back', async () => {
  const show = jest.fn<void, [string, ToastOptions?]>();
  const list = <Ready />;
  const { press, settle, data } = await openScreen(list, show);
  await act(async () => {
    await data().saveClient({ id: 'bia', name: 'Bia Lima', phone: '71999990001', service: 'Corte' });
  });
  await settle();

  // The form opens with a period from today to 14 days later.
  const [first, last] = [isoToBr(today()), isoToBr(addDays(today(), 14))];
  const until = screen.getByLabelText('Até');
  expect([screen.getByLabelText('De'), until].map((input) => input.getAttribute('value'))).toEqual([
    first,
    last,
  ]);
  // The first is no day of the calendar, the second a real one that lies before the start. Both
  // must be turned down with the same message.
  for (const wrong of ['31/02/2099', isoToBr(addDays(today(), -1))]) {
    fireEvent.change(until, { target: { value: wrong } });
    await press('Adicionar à lista');
    expect(screen.getByText('Confira o período (DD/MM/AAAA).')).toBeTruthy();
  }
  fireEvent.change(until, { target: { value: last } });
  await press('Adicionar à lista');
  // No service was typed; 'Corte' comes from the client's record.
  const wish = `Corte · ${first}–${last} · Qualquer horário`;
  expect(screen.getByText(wish)).toBeTruthy();

  fireEvent.click(screen.getByRole('button', { name: /^Tirar Bia Lima .* da lista$/ }));
  await settle();
  expect(screen.getByText('Aguardando (0)')).toBeTruthy();
  // Undo is taken from the last toast, and the same wish must come back unchanged.
  await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  expect(screen.getByText(wish)).toBeTruthy();
});
