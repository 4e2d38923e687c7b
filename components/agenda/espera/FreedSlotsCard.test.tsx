/*
 * Follows a freed time from the cancelled visit to the offer. Watcher, card and waiting list are
 * mounted together, so they share the same data as in the app. Cancelling must raise a toast for
 * whoever is first in line, the toast's action must open a message and note the offer, and the
 * card must list the same person.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { useEffect } from 'react';

import { CancellationWatcher } from '@/lib/agenda/espera/CancellationWatcher';
import { useWaitlist } from '@/lib/agenda/espera/stores';
import { visit } from '@/lib/agenda/testing/visit';
import { openScreen } from '@/lib/data/testing/openScreen';
import { addDays, today } from '@/lib/format/dates';
import type { ToastOptions } from '@/lib/toast/useToast';
import { openInApp } from '@/native/appLink';

import { FreedSlotsCard } from './FreedSlotsCard';

// Stands in for opening the link, so that the test can read the address from the first call.
jest.mock('@/native/appLink', () => ({ openInApp: jest.fn(async () => undefined) }));

let list: ReturnType<typeof useWaitlist>;
function List() {
  const documents = useWaitlist();
  // The effect hands the latest store to the test after each render that changes it, so
  // `list.items` further down is not a stale copy.
  useEffect(() => void (list = documents), [documents]);
  return null;
}

test('a time that was given back is offered to whoever waits, at once and by the card', async () => {
  const show = jest.fn<void, [string, ToastOptions?]>();
  const shown = (
    <>
      <CancellationWatcher />
      <FreedSlotsCard />
      <List />
    </>
  );
  const { data, settle } = await openScreen(shown, show);
  const tomorrow = addDays(today(), 1);
  // Any service and any period on that one day, so the wish suits both times that the test sets
  // free.
  const wish = {
    service: null,
    dateFrom: tomorrow,
    dateTo: tomorrow,
    period: 'qualquer' as const,
    note: null,
    offeredAt: null,
    done: false,
  };
  await act(async () => {
    await data().saveClient({ id: 'bia', name: 'Bia Lima', phone: '71999990001' });
    await data().saveAppointment(visit({ date: tomorrow, confirmToken: 'secret' }));
    // Already cancelled when it is saved. It must raise no toast, which is checked below, but the
    // card still offers its time.
    await data().saveAppointment(visit({ id: 'old', date: tomorrow, time: '09:00', status: 'Cancelado' }));
    list.save({ ...wish, id: 'first', clientId: 'bia' });
    // Whoever asked first comes first, to the millisecond.
    await new Promise((done) => setTimeout(done, 2));
    // No client 'gone' is ever saved, yet the entry counts as the one other person in '(+1 na
    // espera)'.
    list.save({ ...wish, clientId: 'gone' });
  });
  await settle();
  expect(show).not.toHaveBeenCalled();

  await act(() => data().setStatus('visit', 'Cancelado'));
  // The order matters: first the change itself, then the offer.
  await waitFor(() =>
    expect(show.mock.calls.map(([message]) => message)).toEqual([
      'Marcado como Cancelado.',
      'Horário liberado. Bia Lima está na lista de espera.',
    ]),
  );
  // The last toast is the offer, and its action does what a press on it would do.
  await act(async () => void (await show.mock.lastCall![1]!.action!.onPress()));
  const text = decodeURIComponent(jest.mocked(openInApp).mock.calls[0]![0]);
  expect(text).toContain('Oi Bia! Abriu um horário amanhã às 10:00 para Corte.');
  // The confirmation token belongs to the cancelled visit and must not reach the next client.
  expect(text).not.toContain('secret');
  expect(list.items.find(({ id }) => id === 'first')?.offeredAt).toBeTruthy();

  // One row for 10:00, just cancelled, and one for 09:00. Bia stays first in both, although she
  // has been offered a time already.
  expect(screen.getAllByText('Oferecer para Bia Lima (+1 na espera)')).toHaveLength(2);
});
