/*
 * Draws the sync as on a phone with somebody signed in, moves the day on by one and counts the
 * calls that plan notices. The mocks stand in for the phone, the account and the clock, so the day
 * changes only when the test says so.
 */
import { act } from '@testing-library/react';

import { openScreen } from '@/lib/data/testing/openScreen';
import { useToday } from '@/lib/format/useNow';

import { rescheduleAll, scheduleLocalPlans } from '../notifications';

import { ReminderSync } from './ReminderSync';

const nothing = async () => undefined;
jest.mock('../notifications', () => ({
  notificationsSupported: true,
  rescheduleAll: jest.fn(nothing),
  scheduleLocalPlans: jest.fn(nothing),
  cancelAllNotices: nothing,
  onPlanned: () => () => undefined,
}));
jest.mock('@/lib/conta/AuthProvider', () => ({ useAuth: () => ({ user: { id: 'ana' } }) }));
jest.mock('@/lib/format/useNow', () => ({ useNow: () => 0, useToday: jest.fn() }));
jest.mock('./useDayNotices', () => ({ useDayNotices: () => undefined }));

test('a phone that keeps the app open plans its notices anew on each new day', async () => {
  const day = jest.mocked(useToday).mockReturnValue('2027-03-08');
  const { data, settle } = await openScreen(<ReminderSync />);
  // The calls so far for visits, bills and reminders, in this order.
  const planned = () => [
    jest.mocked(rescheduleAll).mock.calls.length,
    ...['bill-', 'rem-'].map(
      (kind) => jest.mocked(scheduleLocalPlans).mock.calls.filter(([prefix]) => prefix === kind).length,
    ),
  ];
  const before = planned();
  // A new return value draws nothing by itself, hence the saved client below. No planning effect
  // depends on clients, so only the day can set them off.
  day.mockReturnValue('2027-03-09');
  // Anything that draws it anew, as the clock does.
  await act(async () => void (await data().saveClient({ id: 'bia', name: 'Bia', phone: '' })));
  await settle();
  expect(planned()).toEqual(before.map((times) => times + 1));
});
