/*
 * Checks both follow-ups to a saved visit: the offer to complete a past one, and the delayed
 * message to the client of one today. The hook runs under a toast context with a mocked `show`,
 * and the actions are mocks too.
 */
import { renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { visit } from '@/lib/agenda/testing/visit';
import { addDays, today } from '@/lib/format/dates';
import { ToastContext, type ToastOptions } from '@/lib/toast/useToast';

import { useAfterBooking } from './useAfterBooking';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with "mock".
 */
const mockActions = { complete: jest.fn(), confirmMsg: jest.fn() };
jest.mock('./ActionsProvider', () => ({ useActions: () => mockActions }));

test('a visit of yesterday can be marked as done; the client of a later one is told', async () => {
  jest.useFakeTimers();
  const show = jest.fn<void, [string, ToastOptions?]>();
  const { result } = renderHook(useAfterBooking, {
    wrapper: ({ children }: PropsWithChildren) => <ToastContext value={{ show }}>{children}</ToastContext>,
  });
  const late = visit({ date: addDays(today(), -1) });
  result.current(late);
  await show.mock.lastCall?.[1]?.action?.onPress();
  expect(mockActions.complete).toHaveBeenCalledWith(late);

  const soon = visit({ date: today() });
  result.current(soon);
  // The client's message waits for a timer, so it has to run before `confirmMsg` is checked.
  jest.runAllTimers();
  expect(show).toHaveBeenLastCalledWith('Horário de hoje, 10:00, salvo.', { outlasts: true });
  expect(mockActions.confirmMsg.mock.calls).toEqual([[soon]]);
});
