/*
 * Tests the theme through its hook: stored preferences, brand colour, dark hours, and parts of the
 * screen with their own look. Each test stores preferences, renders through `themeWith`, and reads
 * colours, font sizes, spaces or money from the result.
 */
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { Dimensions } from 'react-native';

import { useMoney } from '@/lib/format/useMoney';
import { keyValue } from '@/native/keyValue';

import { PALETTE } from './colors';
import type { Prefs } from './prefs';
import { MOST_LETTERS, ThemeOverride, ThemeProvider, useTheme } from './ThemeProvider';

/**
 * The preferences are stored before rendering, because the provider has to find them on its first
 * render.
 */
async function themeWith(prefs: Partial<Prefs> = {}, inside = ({ children }: PropsWithChildren) => children) {
  await keyValue.set('prefs', JSON.stringify(prefs));
  const view = renderHook(() => ({ ...useTheme(), money: useMoney() }), {
    wrapper: ({ children }) => <ThemeProvider>{inside({ children })}</ThemeProvider>,
  });
  // Taken before `ready` is awaited, to keep the very first render. `now` is a function because
  // every render replaces the result.
  const first = view.result.current;
  await act(() => keyValue.ready);
  return { first, now: () => view.result.current };
}

test('the first screen already has the stored look', async () => {
  const { first, now } = await themeWith({ mode: 'dark', palette: 'educacao' });
  expect(first).toMatchObject({ isDark: true, ready: false, c: { accent: '#ccbce9', onAccent: '#0A0A0B' } });
  expect(now()).toMatchObject({ isDark: true, ready: true, c: { accent: '#ccbce9', bg: PALETTE.dark.bg } });
});

// A font choice alone leaves the space at 16; only the compact row brings it down to 14.
test.each<[Partial<Prefs>, number, number]>([
  [{}, 16, 16],
  [{ font: 'P' }, 14, 16],
  [{ font: 'GG' }, 22, 16],
  [{ font: 'G', compact: true }, 17, 14],
])('with %j a size of 16 is a font of %s and a space of %s', async (prefs, font, space) => {
  const { now } = await themeWith(prefs);
  expect([now().fs(16), now().sp(16)]).toEqual([font, space]);
});

test('changes made one after the other are all kept and stored', async () => {
  const { now } = await themeWith({ palette: 'pet' });
  // Both calls use the `setPrefs` of one render, with no render between them. If the second built
  // on the preferences of that render, "GG" would be lost.
  act(() => {
    const { setPrefs } = now();
    setPrefs({ font: 'GG' });
    setPrefs({ compact: true, hideValues: true });
  });
  const expected = { palette: 'pet', font: 'GG', compact: true };
  expect(now().prefs).toMatchObject(expected);
  expect(JSON.parse(keyValue.get('prefs')!)).toMatchObject(expected);
  // Zero and a negative amount are hidden like any other, so the mask gives away neither sign nor
  // size.
  expect([0, 5, -5].map(now().money)).toEqual(Array(3).fill('R$ ••••'));
});

test('a brand goes before the palette until it is taken away', async () => {
  const { now } = await themeWith({ mode: 'light', palette: 'beleza' });
  act(() => now().setBrand('#2563EB'));
  expect(now().c.accent).toBe('#2563EB');
  act(() => now().setBrand(null));
  expect(now().c.accent).toBe('#C2417A');
});

test('the dark hours begin while the app is open', async () => {
  // The clock starts 30 seconds before 18:00, and a minute later it is 18:00:30. It has to be
  // faked before rendering, so that the provider's timers run on it.
  jest.useFakeTimers({ now: new Date('2025-02-03T17:59:30') });
  const { now } = await themeWith({ mode: 'schedule' });
  expect(now().isDark).toBe(false);
  act(() => void jest.advanceTimersByTime(60_000));
  expect(now().isDark).toBe(true);
  jest.useRealTimers();
});

// Columns: name, stored preferences, override, expected background and accent. A near-black brand
// on a dark part comes out as a light grey, and "red", which is no hex colour, leaves the
// palette's accent in place.
test.each<[string, Partial<Prefs>, Parameters<typeof ThemeOverride>[0], string, string]>([
  ['own accent', { mode: 'light' }, { dark: true }, PALETTE.dark.bg, '#2EE59D'],
  ['palette', { mode: 'dark', palette: 'educacao' }, { dark: false }, PALETTE.light.bg, '#6D3FC0'],
  ['brand', { mode: 'light' }, { dark: true, brand: '#0A0A0B' }, PALETTE.dark.bg, '#a9a9aa'],
  ['no change', { mode: 'light', palette: 'pet' }, { brand: 'red' }, PALETTE.light.bg, '#C2600F'],
])('a part of the screen in another look: %s', async (_, prefs, props, bg, accent) => {
  const { now } = await themeWith(prefs, ({ children }) => (
    <ThemeOverride {...props} scale={2}>
      {children}
    </ThemeOverride>
  ));
  expect(now().c).toMatchObject({ bg, accent });
  // The scale applies in every row: 10 times 2 is 20.
  expect(now().fs(10)).toBe(20);
});

// The phone's 1.6 alone would turn 10 into 16, and the font "G" takes it on to 19. In a tight part
// the same settings stop at `MOST_LETTERS` times the size.
test('letters are as large as the phone and the person want them, but not where room is short', async () => {
  const phone = jest
    .spyOn(Dimensions, 'get')
    .mockReturnValue({ width: 360, height: 740, scale: 3, fontScale: 1.6 });
  expect((await themeWith({ font: 'G' })).now().fs(10)).toBe(19);
  const tight = await themeWith({ font: 'G' }, ({ children }) => (
    <ThemeOverride tight>{children}</ThemeOverride>
  ));
  expect(tight.now().fs(10)).toBe(10 * MOST_LETTERS);
  phone.mockRestore();
});
