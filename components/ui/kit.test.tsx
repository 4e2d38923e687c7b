/*
 * Checks the kit's controls as they are rendered for the web, and next to them the plain functions
 * and the hook that they lean on. `show` draws a control inside the safe area and the theme and
 * waits for the stored settings; the tests then click, press keys or read styles and labels. Rules
 * that are pure arithmetic or text, such as swipe distances, differences in percent and spoken
 * labels, are called directly with values at their limits.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { onFault } from '@/lib/data/faults';
import { ThemeOverride, ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { BarChart } from './BarChart';
import { Button } from './Button';
import { deltaPct, deltaText } from './chart';
import { Field } from './Field';
import { itemLabel } from './itemLabel';
import { ListItem } from './ListItem';
import { Panel } from './Panel';
import { Screen } from './Screen';
import { Slider } from './Slider';
import { dragTo, isSwipe, release } from './swipe';
import { SwipeRow } from './SwipeRow';
import { Toggle } from './Toggle';
import { usePaged } from './usePaged';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`. The router is read when `useRouter` is called, by which time it exists.
 */
const mockRouter = { canGoBack: jest.fn(), back: jest.fn(), replace: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));

const AREA = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

async function show(content: ReactNode) {
  render(
    <SafeAreaProvider initialMetrics={AREA}>
      <ThemeProvider>{content}</ThemeProvider>
    </SafeAreaProvider>,
  );
  // Waits for the key-value store within `act`, so that what is drawn anew once it is ready
  // doesn't happen in the middle of a test.
  await act(() => keyValue.ready);
}

test('Safari zooms into no field, however small the letters are: only the example is small', async () => {
  await show(
    <ThemeOverride scale={0.875}>
      <Field label="Nome" placeholder="Ex.: Ana" />
    </ThemeOverride>,
  );
  const { style } = screen.getByLabelText('Nome');
  // Safari on phones zooms into a field whose letters are below 16px. The scale would give 16 ×
  // 0.875 = 14, so the input keeps 16 and the example alone gets 14, through a CSS variable.
  expect([style.fontSize, style.getPropertyValue('--example')]).toEqual(['16px', '14px']);
});

test('"Voltar" goes home where there is nothing to go back to', async () => {
  await show(<Screen back title="Cliente" />);
  const back = screen.getByRole('button', { name: 'Voltar' });
  // Set after the screen is drawn: a `canGoBack` asked only at the first render would have given
  // undefined and led home here too.
  mockRouter.canGoBack.mockReturnValue(true);
  fireEvent.click(back);
  expect(mockRouter.back).toHaveBeenCalledTimes(1);
  mockRouter.canGoBack.mockReturnValue(false);
  fireEvent.click(back);
  expect(mockRouter.replace).toHaveBeenCalledWith('/');
});

test('a panel has no line below its last row', async () => {
  const row = (title: string) => <ListItem key={title} title={title} onPress={jest.fn()} />;
  // The `false` is what a condition that doesn't hold leaves among the children. "Bia" has to
  // count as the last row in spite of it.
  await show(
    <Panel>
      {['Ana', 'Bia'].map(row)}
      {false}
    </Panel>,
  );
  const lines = screen.getAllByRole('button').map((button) => getComputedStyle(button).borderBottomWidth);
  expect(lines).toEqual(['1px', '0px']);
});

test('a button that works takes no second press, and works again after a failure, of which those who run the service hear', async () => {
  const noted = jest.fn();
  onFault(noted);
  let fail = (_: Error) => {};
  // Each call hands its `reject` to `fail`, so the promise stays open until the test breaks it
  // off.
  const save = jest.fn(() => new Promise((_, reject) => (fail = reject)));
  await show(<Button label="Salvar" onPress={save} />);
  const button = screen.getByRole('button');
  fireEvent.click(button);
  fireEvent.click(button);
  // The second click came while the promise was open: one call, and the button tells screen
  // readers that it is busy.
  expect([save.mock.calls.length, button.getAttribute('aria-busy')]).toEqual([1, 'true']);
  const failure = new Error('full');
  await act(async () => fail(failure));
  // The button itself catches the rejection and passes the same error on to `onFault`.
  expect(noted).toHaveBeenCalledWith(failure);
  fireEvent.click(button);
  expect(save).toHaveBeenCalledTimes(2);
});

test('a switch answers the space bar, unless it is disabled', async () => {
  const change = jest.fn();
  await show(
    <>
      <Toggle value accessibilityLabel="Avisar" onValueChange={change} />
      <Toggle value disabled accessibilityLabel="Cobrar" onValueChange={change} />
    </>,
  );
  for (const toggle of screen.getAllByRole('switch')) {
    fireEvent.keyDown(toggle, { key: ' ' });
    fireEvent.click(toggle);
  }
  // Two calls, from the space bar and the click on the first switch; the disabled one adds none.
  // Both say `false` because `value` stays true: the mock doesn't change it.
  expect(change.mock.calls).toEqual([[false], [false]]);
});

test('a bar is chosen by one tap and left by the next', async () => {
  const data = [
    { label: 'jan', value: 100 },
    { label: 'fev', value: 150 },
  ];
  await show(<BarChart data={data} />);
  // The label compares a bar with the one before it: (150 − 100) / 100 is +50%.
  const bar = screen.getByRole('button', { name: 'fev: 150, +50% vs anterior' });
  fireEvent.click(bar);
  expect(bar.getAttribute('aria-pressed')).toBe('true');
  expect(screen.getByText('fev: 150')).toBeTruthy();
  fireEvent.click(bar);
  // With no bar chosen the average is back: (100 + 150) / 2 = 125.
  expect(screen.getByText(/média 125/)).toBeTruthy();
});

test('the buttons behind a row run what they say by then', async () => {
  const [open, done] = [jest.fn(), jest.fn()];
  const row = (label: string, onPress: () => void) => (
    <SafeAreaProvider initialMetrics={AREA}>
      <ThemeProvider>
        <SwipeRow left={[{ label, icon: 'create-outline', color: '#1D5FD1', onPress }]} />
      </ThemeProvider>
    </SafeAreaProvider>
  );
  // Rendered without `show`, because `rerender` replaces the whole tree and needs the same
  // providers around the row to update it instead of mounting a new one.
  const { rerender } = render(row('Abrir', open));
  await act(() => keyValue.ready);
  rerender(row('Concluir', done));
  fireEvent.click(screen.getByRole('button', { name: 'Concluir' }));
  // A row that held on to the actions of its first render would run `open` here.
  expect([open.mock.calls.length, done.mock.calls.length]).toEqual([0, 1]);
});

test('how far a row is pulled decides what happens', () => {
  const both = { hasRight: true, buttons: 2 };
  // The limits themselves still close: to the right it takes more than 100 to run the action, to
  // the left more than 84 to open two buttons.
  expect([100, 101, -84, -85].map((offset) => release(offset, both))).toEqual([
    'close',
    'run',
    'close',
    'open',
  ]);
  expect([500, -500].map((offset) => dragTo(offset, both))).toEqual([140, -188]);
  // With nothing behind it on either side, the row doesn't move at all.
  expect([500, -500].map((offset) => dragTo(offset, { hasRight: false, buttons: 0 }))).toEqual([0, 0]);
  // A swipe needs more than 12 sideways, and 30 against 20 downwards is still too slanted, so the
  // list can scroll.
  expect([isSwipe(12, 0), isSwipe(-13, 0), isSwipe(30, 20)]).toEqual([false, true, false]);
});

// The minus is the typographic sign that `deltaText` writes, not a hyphen. After a 0, or with no
// value before, `deltaPct` gives null and the text is empty.
test.each([
  [[100, 150], '+50% vs anterior'],
  [[100, 88], '−12% vs anterior'],
  [[100, 100], 'igual ao anterior'],
  [[0, 80], ''],
  [[80], ''],
])('the last of %j is told as "%s"', (values, text) => {
  expect(deltaText(deltaPct(values, values.length - 1))).toBe(text);
});

// A label that contains the title has it replaced by the full text; one that doesn't is added
// after a full stop. The undefined extra leaves no double space.
test.each([
  [undefined, 'Ana hoje R$ 10'],
  ['Ana', 'Ana hoje R$ 10'],
  ['Abrir Ana', 'Abrir Ana hoje R$ 10'],
  ['Abrir ficha', 'Ana hoje R$ 10. Abrir ficha'],
])('a row labelled "%s" is read as "%s"', (label, spoken) => {
  expect(itemLabel('Ana', [undefined, 'hoje', 'R$ 10'], label)).toBe(spoken);
});

test('a long list grows page by page and starts again with another search', () => {
  const list = Array.from({ length: 130 }, (_, i) => i);
  const { result, rerender } = renderHook(({ search }) => usePaged(list, 60, search), {
    initialProps: { search: '' },
  });
  const sizes = () => [result.current.shown.length, result.current.rest.count];
  const seen = [sizes()];
  for (let press = 0; press < 2; press++) {
    act(() => result.current.rest.onPress());
    seen.push(sizes());
  }
  // The last page is cut to what is left: 130 are shown, not 180.
  expect(seen).toEqual([
    [60, 70],
    [120, 10],
    [130, 0],
  ]);
  // The list is the same as before, so it is the changed search alone that leads back to the first
  // page.
  rerender({ search: 'ana' });
  expect(sizes()).toEqual([60, 70]);
});

test.each([
  [0.55, 'Aumentar', 0.6],
  [0.3, 'Diminuir', 0.25],
  [0.9, 'Aumentar', undefined],
  [0, 'Diminuir', undefined],
])('a slider at %s: "%s" leads to %s', async (value, press, next) => {
  const change = jest.fn();
  await show(<Slider label="Véu" value={value} max={0.9} onChange={change} />);
  fireEvent.click(screen.getByRole('button', { name: `${press} Véu` }));
  // At either end no value is handed on: without a call, `?.` gives undefined. `toBe` is exact, so
  // a 0.6 with binary traces would fail.
  expect(change.mock.calls[0]?.[0]).toBe(next);
});
