/*
 * Runs the banner against a faked answer about releases and checks when it shows: at the start,
 * not soon after it was closed, and again after six hours. The running build is mocked as 1.0.0
 * with code 1, so the answered 1.8.2 with code 42 is newer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { settings } from '@/native/settings';

import { UpdateBanner } from './UpdateBanner';

const AREA = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
const HOUR = 3_600_000;

jest.mock('@/native/build', () => ({ build: { version: '1.0.0' }, buildCode: 1 }));

/**
 * Keeps the listener that was registered last, so that the test can play the return to the app.
 */
let mockComeBack: (active: boolean) => void;
jest.mock('@/native/foreground', () => ({
  onForeground(listener: typeof mockComeBack) {
    mockComeBack = listener;
    return () => undefined;
  },
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a newer build is told of at start, and again after six hours at the earliest', async () => {
  settings.releases = 'https://velmora.test';
  const fetch = jest.fn(async () => ({ json: async () => ({ version: '1.8.2', versionCode: 42 }) }));
  globalThis.fetch = fetch as unknown as typeof globalThis.fetch;
  // The clock moves first and the app comes back afterwards, since the return is what sets off the
  // next check.
  const after = async (hours: number) => {
    await act(() => jest.advanceTimersByTimeAsync(hours * HOUR));
    await act(async () => mockComeBack(true));
  };

  render(
    <SafeAreaProvider initialMetrics={AREA}>
      <ThemeProvider>
        <UpdateBanner />
      </ThemeProvider>
    </SafeAreaProvider>,
  );
  // No time passes here; it only lets the promises of the request settle.
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(screen.getByRole('alert').textContent).toContain('Nova versão disponível (1.8.2)');
  fireEvent.click(screen.getByRole('button', { name: 'Fechar aviso de nova versão' }));

  await after(5);
  expect(fetch).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('alert')).toBeNull();
  // 5 + 1 makes the six hours, and the banner is back although the same build was closed before.
  await after(1);
  expect(screen.getByRole('alert')).toBeTruthy();
});
