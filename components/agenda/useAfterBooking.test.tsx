import { renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { visit } from '@/lib/agenda/testing/visit';
import { addDays, today } from '@/lib/format/dates';
import { ToastContext, type ToastOptions } from '@/lib/toast/useToast';

import { useAfterBooking } from './useAfterBooking';

const mockActions = { complete: jest.fn(), confirmMsg: jest.fn() };
jest.mock('./ActionsProvider', () => ({ useActions: () => mockActions }));

test.each([
  ['yesterday', -1, '15:00'],
  ['earlier today', 0, '11:00'],
])('a visit of %s can be marked as done; the client of a later one is told', async (_, days, time) => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: new Date(2027, 2, 5, 12) });
  const show = jest.fn<void, [string, ToastOptions?]>();
  const { result } = renderHook(useAfterBooking, {
    wrapper: ({ children }: PropsWithChildren) => <ToastContext value={{ show }}>{children}</ToastContext>,
  });
  const late = visit({ date: addDays(today(), days), time });
  result.current(late);
  await show.mock.lastCall?.[1]?.action?.onPress();
  expect(mockActions.complete).toHaveBeenCalledWith(late);

  const soon = visit({ date: today(), time: '13:00' });
  result.current(soon);
  jest.runAllTimers();
  expect(show).toHaveBeenCalledTimes(1);
  expect(mockActions.confirmMsg.mock.calls).toEqual([[soon]]);
});
