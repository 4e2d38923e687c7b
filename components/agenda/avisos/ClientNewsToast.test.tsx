import { act, screen } from '@testing-library/react';

import { useClientNews } from '@/lib/agenda/avisos/useClientNews';
import { visit } from '@/lib/agenda/testing/visit';
import { openScreen } from '@/lib/data/testing/openScreen';
import { addDays, today } from '@/lib/format/dates';
import type { ToastOptions } from '@/lib/toast/useToast';

import { ClientNewsToast } from './ClientNewsToast';

const mockPush = jest.fn();
// The factory may use mockPush because Jest lets names that start with "mock" into a hoisted mock.
jest.mock('expo-router', () => ({ useRouter: () => ({ push: mockPush }) }));

function Bell() {
  const { isUnseen, markSeen } = useClientNews();
  return <button onClick={markSeen}>{isUnseen ? 'news' : 'nothing new'}</button>;
}

test('a cancellation by the link is told at once, and stays on the bell until it was looked at', async () => {
  const show = jest.fn<void, [string, ToastOptions?]>();
  const shown = (
    <>
      <ClientNewsToast />
      <Bell />
    </>
  );
  const { data, keys, press, settle } = await openScreen(shown, show);
  const cancelled = { status: 'Cancelado', clientResponse: 'cancelado' } as const;
  const respondedAt = new Date().toISOString();
  const tomorrow = addDays(today(), 1);
  await act(async () => {
    await data().saveClient({ id: 'ana', name: 'Ana Lima', phone: '' });
    // Everything that a first sync brings.
    await data().saveAppointment(visit({ id: 'old', date: tomorrow, ...cancelled, respondedAt }));
    await data().saveAppointment(visit({ date: tomorrow }));
  });
  expect(show).not.toHaveBeenCalled();
  // From here on a sync counts as done, so the next change is told; "old" is already among the
  // known ids.
  await act(() => keys.set('last_sync_ok', '1'));
  await press('news');
  screen.getByText('nothing new');

  // One second ahead, so this answer is surely later than the first.
  const later = new Date(Date.now() + 1000).toISOString();
  await act(async () => void (await data().updateAppointment('visit', { ...cancelled, respondedAt: later })));
  await settle();
  expect(show.mock.calls.map(([message]) => message)).toEqual(['Ana Lima cancelou · amanhã 10:00']);
  // Presses the toast's action; with a single piece of news it leads to the visit, not to the
  // list.
  await show.mock.lastCall?.[1]?.action?.onPress();
  expect(mockPush).toHaveBeenCalledWith('/agendamento/visit');
  await press('news');
  screen.getByText('nothing new');
});
