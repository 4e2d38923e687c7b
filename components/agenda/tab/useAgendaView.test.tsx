/*
 * Runs the hook on a faked clock to see which day it shows after midnight.
 */
import { act, renderHook } from '@testing-library/react';

import { useAgendaView } from './useAgendaView';

test('an agenda left open overnight shows the new day, unless another one was chosen', () => {
  jest.useFakeTimers().setSystemTime(new Date('2027-03-08T23:59:50'));
  const { result } = renderHook(useAgendaView);
  const night = () => act(() => jest.advanceTimersByTime(24 * 60 * 60 * 1000));
  night();
  expect(result.current.date).toBe('2027-03-09');

  // It is the 9th by now, so the 12th counts as another day and is kept.
  act(() => result.current.setDate('2027-03-12'));
  night();
  expect(result.current.date).toBe('2027-03-12');
  jest.useRealTimers();
});
