/*
 * Pins down how the area rules treat stored preferences: which areas count as enabled, which one
 * is active or in focus, where the app opens and what the switcher offers. `stored` is only a
 * cast, which lets malformed records past the type checker and into `normalizeAreas`. Order
 * matters in the expected lists, since `toEqual` compares arrays by position.
 */
import {
  activeWorkspace,
  coercePrefsWorkspace,
  enabledAreas,
  focusWorkspace,
  homeSections,
  prefsForAreas,
  startHref,
  switchItems,
  toggleArea,
  type AreaPrefs,
} from './areas';

/** Records as a device may hold them, also from before a rule changed. */
const stored = (prefs: Record<string, unknown>) => prefs as AreaPrefs;

// A string is no array, so 'loja' alone counts as no choice and gives all three. In the fourth
// case the set drops the second 'loja' and `isArea` drops 'casa'.
test.each([
  [undefined, ['servicos', 'loja', 'pessoal']],
  [[], ['servicos', 'loja', 'pessoal']],
  ['loja', ['servicos', 'loja', 'pessoal']],
  [['loja', 'loja', 'casa'], ['loja']],
  [
    ['pessoal', 'loja'],
    ['pessoal', 'loja'],
  ],
])('the stored areas %j are %j', (areas, enabled) => {
  expect(enabledAreas(stored({ areas }))).toEqual(enabled);
});

test('an area that is not enabled can be in focus but is never active', () => {
  const prefs: AreaPrefs = { areas: ['loja'], workspace: 'servicos' };
  expect(activeWorkspace(prefs)).toBe('loja');
  expect(focusWorkspace(prefs)).toBe('servicos');
  expect(coercePrefsWorkspace(prefs)).toEqual(prefs);
  // The sections follow the active area, 'loja', although 'servicos' is in focus.
  expect(homeSections(prefs)).toEqual(['insights', 'hero_loja', 'atalhos_loja', 'estoque']);

  // 'tudo' is a home but not a work area, so the focus falls back to the first enabled area.
  const unknown = stored({ areas: ['pessoal', 'loja'], workspace: 'tudo' });
  expect(focusWorkspace(unknown)).toBe('pessoal');
  expect(coercePrefsWorkspace(unknown).workspace).toBe('pessoal');
});

// Without a usable home, 'servicos' wins and gives null; failing that, the first area in
// `HOME_ORDER` opens, hence '/pessoal' for the second case.
test.each<[AreaPrefs, string | null]>([
  [{}, null],
  [{ areas: ['loja', 'pessoal'] }, '/pessoal'],
  [{ areas: ['loja'] }, '/loja'],
  [{ areas: ['servicos', 'loja'], home: 'tudo' }, '/tudo'],
  [{ areas: ['loja'], home: 'tudo' }, '/loja'],
  [{ areas: ['loja', 'servicos'], home: 'servicos' }, null],
  [{ areas: ['servicos', 'loja'], home: 'loja' }, '/loja'],
])('with %j the app opens on %s', (prefs, href) => {
  expect(startHref(prefs)).toBe(href);
});

test('taking an area away moves area and home off it', () => {
  const prefs: AreaPrefs = { areas: ['servicos', 'loja'], workspace: 'loja', home: 'tudo' };
  // One area leaves `switchItems` empty, so the home 'tudo' is dropped for the workspace.
  expect(prefsForAreas(prefs, ['servicos'])).toEqual({
    areas: ['servicos'],
    workspace: 'servicos',
    home: 'servicos',
  });
  expect(prefsForAreas(prefs, ['loja', 'pessoal'])).toEqual({
    areas: ['loja', 'pessoal'],
    workspace: 'loja',
    home: 'tudo',
  });
  expect(prefsForAreas(prefs, []).areas).toEqual(['servicos']);
});

test('a tap turns an area on or off, but never the last one', () => {
  expect(toggleArea(['loja'], 'loja')).toEqual(['loja']);
  expect(toggleArea(['loja'], 'pessoal')).toEqual(['loja', 'pessoal']);
  expect(toggleArea(['servicos', 'loja'], 'servicos')).toEqual(['loja']);
});

test('the switcher offers the areas in use and the home of all of them', () => {
  expect(switchItems({ areas: ['loja', 'servicos'] })).toEqual(['servicos', 'loja', 'tudo']);
  expect(switchItems({ areas: ['loja'] })).toEqual([]);
});
