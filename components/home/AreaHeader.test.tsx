/*
 * Renders the area header inside the real theme provider and checks what a switch stores and where
 * it leads. Preferences go in and come out through the key-value store, so the tests see what the
 * provider wrote. Router and lock are mocks, with 'servicos' as the one locked area.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import type { Prefs } from '@/lib/theme/prefs';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { AreaHeader } from './AreaHeader';

/**
 * Jest lifts jest.mock above the imports and lets its factory use outer variables only if their
 * names begin with "mock". The value is read when useRouter is called, by which time it is set.
 */
const mockReplace = jest.fn();
jest.mock('expo-router', () => ({ useRouter: () => ({ replace: mockReplace }) }));
const mockLock = { isLocked: (area: string) => area === 'servicos' };
jest.mock('@/lib/conta/bloqueio/AreaLockProvider', () => ({ useAreaLock: () => mockLock }));
// Without this, calls from one test would count in the next.
beforeEach(() => mockReplace.mockClear());

/**
 * With metrics given, SafeAreaProvider draws its children at once instead of waiting for a native
 * measurement.
 */
const AREA = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

async function show(prefs: Partial<Prefs>) {
  await keyValue.set('prefs', JSON.stringify(prefs));
  render(
    <SafeAreaProvider initialMetrics={AREA}>
      <ThemeProvider>
        <AreaHeader current="loja" />
      </ThemeProvider>
    </SafeAreaProvider>,
  );
  // Waiting inside act lets the updates that the store sets off reach the screen before a test
  // looks at it.
  await act(() => keyValue.ready);
}

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const stored = (): Prefs => JSON.parse(keyValue.get('prefs')!);

// The steps build on each other: each starts from the preferences the one before left. The button
// keeps the name "Loja" throughout, because show fixes current at 'loja'. Choosing "Tudo" leaves
// workspace at 'loja', and a locked area can be chosen like another.
test('another area becomes the one in use and the home; "Tudo" becomes the home only', async () => {
  await show({ areas: ['servicos', 'loja'], workspace: 'loja', home: 'loja' });
  press('Loja. Trocar de área');
  press('Loja, aberta agora');
  expect(mockReplace).not.toHaveBeenCalled();

  press('Loja. Trocar de área');
  press('Tudo');
  expect(mockReplace).toHaveBeenLastCalledWith('/tudo');
  expect(stored()).toMatchObject({ workspace: 'loja', home: 'tudo' });

  press('Loja. Trocar de área');
  press('Serviços, bloqueada');
  expect(mockReplace).toHaveBeenLastCalledWith('/');
  expect(stored()).toMatchObject({ workspace: 'servicos', home: 'servicos' });
});

test('with one area there is nothing to switch', async () => {
  await show({ areas: ['loja'] });
  expect(screen.getByRole('heading', { name: 'Loja' })).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
});
