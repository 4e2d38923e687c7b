/*
 * A small probe component hands the reminders context out to the test, which adds five overdue
 * reminders in one go and checks the toast and the marks that the sync leaves.
 */
import { act } from '@testing-library/react';
import { useEffect } from 'react';

import { openScreen } from '@/lib/data/testing/openScreen';

import { RemindersProvider, useReminders } from '../lembretes/RemindersProvider';

import { ReminderSync } from './ReminderSync';

let list: ReturnType<typeof useReminders>;
function Reminders() {
  const reminders = useReminders();
  useEffect(() => void (list = reminders), [reminders]);
  return null;
}

test('what came due while the page was closed is told in one message, until it is read', async () => {
  const show = jest.fn();
  const { settle } = await openScreen(
    <RemindersProvider>
      <Reminders />
      <ReminderSync />
    </RemindersProvider>,
    show,
  );
  await act(async () => {
    // One more than the message names, so "Bolo" is only counted, as "E mais 1".
    for (const text of ['Luz', 'Água', 'Gás', 'Rosa', 'Bolo'])
      list.addReminder({ text, date: '2027-01-01', time: '09:00' });
  });
  await settle();
  expect(show.mock.calls).toEqual([
    [
      'Lembretes: Luz · Água · Gás · Rosa. E mais 1 em Lembretes',
      expect.objectContaining({ action: expect.objectContaining({ label: 'Entendi' }) }),
    ],
  ]);
  // The reminder that was only counted is marked as well, so it isn't told again.
  expect(list.reminders.every(({ firedAt }) => firedAt)).toBe(true);
});
