/*
 * Checks that an open sheet keeps its screen awake after the focus has gone, and that the screen
 * sleeps once the sheet has closed. The focus is a variable behind the mocked router, and fake
 * timers run through the delay.
 */
import { act, render, screen } from '@testing-library/react';
import { View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { Sheet, T } from '@/components/ui';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { SleepsUnseen } from './SleepsUnseen';

/**
 * Jest lets a mock factory use an outer variable only if its name begins with "mock".
 */
let mockSeen = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockSeen }));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const AREA = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

test('a sheet closes over another screen, too, and then its own one sleeps', async () => {
  const app = (isOpen: boolean, text: string) => (
    <SafeAreaProvider initialMetrics={AREA}>
      <ThemeProvider>
        <SleepsUnseen>
          <View>
            <T>{text}</T>
            <Sheet visible={isOpen} onClose={() => undefined} title="Status" />
          </View>
        </SleepsUnseen>
      </ThemeProvider>
    </SafeAreaProvider>
  );
  // Longer than the 1000 ms that SleepsUnseen waits before it sleeps.
  const wait = () => act(() => jest.advanceTimersByTimeAsync(2000));
  const { rerender } = render(app(true, 'before'));
  await wait();
  mockSeen = false;
  rerender(app(true, 'before'));
  await wait();
  // Throws if the sheet has gone, so it needs no expect.
  screen.getByRole('dialog');

  rerender(app(false, 'before'));
  await wait();
  expect(screen.queryByRole('dialog')).toBeNull();
  // A sleeping screen does not take in new children, so this text must not appear.
  rerender(app(false, 'after'));
  expect(screen.queryByText('after')).toBeNull();
});
