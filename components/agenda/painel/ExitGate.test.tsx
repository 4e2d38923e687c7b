/*
 * Checks the exit gate with a PIN set on the area, under fake timers and with a mocked area lock.
 * The open helper sets the lock entry, draws the gate and returns the spy that tells whether the
 * person got out.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import type { AreaLockEntry } from '@/lib/conta/bloqueio/areaLock';
import { makePin } from '@/lib/conta/bloqueio/pin';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { ExitGate } from './ExitGate';

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables only if their
 * names start with "mock". It is read at each render, so it must be set before the gate is drawn.
 */
let mockEntry: AreaLockEntry | undefined;
jest.mock('@/lib/conta/bloqueio/AreaLockProvider', () => ({
  useAreaLock: () => ({ state: { areas: { servicos: mockEntry } } }),
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function open(entry?: AreaLockEntry) {
  mockEntry = entry;
  const onPassed = jest.fn();
  render(
    <ThemeProvider>
      <ExitGate visible onClose={() => undefined} onPassed={onPassed} />
    </ThemeProvider>,
  );
  // Lets timers and promises started by the opening finish inside act, before the test looks for
  // the field.
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  return onPassed;
}

test('the PIN of the area opens the gate, without a press on anything else', async () => {
  const onPassed = await open(makePin('12345'));
  const field = screen.getByLabelText<HTMLInputElement>('Digite o PIN da área Serviços.');
  const type = (value: string) => fireEvent.change(field, { target: { value } });
  // Four digits of a five-digit PIN are not yet a wrong one.
  type('1234');
  expect(screen.queryByText('PIN incorreto.')).toBeNull();
  // Full length but wrong: the message appears and the field is emptied for the next try.
  type('12346');
  screen.getByText('PIN incorreto.');
  expect(field.value).toBe('');
  type('1');
  expect(screen.queryByText('PIN incorreto.')).toBeNull();
  expect(onPassed).not.toHaveBeenCalled();
  type('12345');
  expect(onPassed).toHaveBeenCalledTimes(1);
});
