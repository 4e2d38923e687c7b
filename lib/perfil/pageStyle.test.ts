/*
 * Checks the style of the client pages from stored value to screen, mostly through pure functions.
 * It covers the cleaning of unknown input, what is exchanged with the backend, and how veil, dark
 * mode and presets follow from the luminance of a photo. The geometry and type detection of
 * pictures come last. The samples uploaded, waiting and withPhoto are shared by the tests and
 * spread into new objects, never changed.
 */
import { settings } from '@/native/settings';

import { contrastCheck, minOverlay } from './pageContrast';
import { isCustomized, resolveDark } from './pageLook';
import { averageLuma, coverRect, fitEdge, LOGO_EDGE, sharpEnough, sniffMime } from './pagePicture';
import { applyPreset, presetOf } from './pagePresets';
import { DEFAULT_PAINEL, DEFAULT_STYLE, normalizeStyle, type Background } from './pageStyle';
import { mergeStyle, toCloud } from './pageStyleCloud';

const OWNER = '0f8fad5b-d9cb-469f-a165-70867728950e';
/**
 * Has no field local, so it equals a picture as toCloud gives it; tests that need a device copy
 * add one.
 */
const uploaded = {
  path: `${OWNER}/bg.jpg`,
  url: 'https://x.com/bg.jpg',
  w: 1600,
  h: 900,
  luma: null,
  fx: 0.5,
  fy: 0.5,
};
/**
 * Chosen on this device but not on the web yet: only local tells where it is.
 */
const waiting: Background = { ...uploaded, path: null, url: null, local: 'bg_1' };
const withPhoto = (luma: number | null, overlay = 0.55) => ({
  ...DEFAULT_STYLE,
  overlay,
  bg: { ...uploaded, local: null, luma },
});

// The second object names only what differs from DEFAULT_STYLE. Numbers are brought into range,
// and a picture is dropped once it has neither a usable url nor a local copy. The name "toString"
// is there because every object inherits it, so a careless lookup would take it for a preset.
test.each<[given: object, kept: object]>([
  [
    { overlay: 1.5, blur: 20 },
    { overlay: 0.9, blur: 12 },
  ],
  [
    { overlay: -1, blur: 4.6 },
    { overlay: 0, blur: 5 },
  ],
  [{ overlay: '0.3' }, { overlay: 0.3 }],
  [{ overlay: null }, { overlay: 0 }],
  [{ overlay: 'x' }, { overlay: 0.55 }],
  [{ accent: '#2ee59d' }, { accent: '#2EE59D' }],
  [{ accent: '#2ee' }, { accent: null }],
  [
    { headline: ' Oi\n\u0000 Ana ', welcome: '  ' },
    { headline: 'Oi Ana', welcome: null },
  ],
  [{ headline: 'a'.repeat(70) }, { headline: 'a'.repeat(60) }],
  [{ painel: { fila: 'não', clock: false, density: 'x' } }, { painel: { ...DEFAULT_PAINEL, clock: false } }],
  [{ preset: 'comercio' }, { preset: 'comercio' }],
  [{ preset: 'toString' }, { preset: null }],
  [{ bg: { ...uploaded, url: 'http://x.com/bg.jpg' } }, { bg: null }],
  [{ bg: { ...waiting, url: 'http://x.com/bg.jpg' } }, { bg: waiting }],
  [{ bg: { ...uploaded, url: 'https://x.com/"onload=' } }, { bg: null }],
  [
    { bg: { ...uploaded, path: '../x', w: 'x', h: 20_000, fx: 2, luma: 'x' } },
    { bg: { ...uploaded, local: null, path: null, w: 1, h: 10_000, fx: 1, luma: 0.5 } },
  ],
])('a style with %j has %j', (given, kept) => {
  expect(normalizeStyle(given)).toEqual({ ...DEFAULT_STYLE, ...kept });
});

test('only a page of this machine has pictures from this machine', () => {
  const url = 'http://localhost:3000/bg.jpg';
  expect(normalizeStyle({ bg: { ...uploaded, url } }).bg).toBeNull();
  // The ports differ, 3000 and 4610, and the address still passes. The property has to be restored
  // afterwards, or later tests would accept plain http from this machine too.
  jest.replaceProperty(settings, 'publicBase', 'http://localhost:4610');
  expect(normalizeStyle({ bg: { ...uploaded, url } }).bg?.url).toBe(url);
  jest.restoreAllMocks();
});

test('what is no style gives the default one, not to be shared', () => {
  for (const value of [null, 3, 'x']) expect(normalizeStyle(value)).toEqual(DEFAULT_STYLE);
  // Each style needs a panel object of its own; otherwise a change to one would alter the defaults
  // for all.
  expect(normalizeStyle(null).painel).not.toBe(DEFAULT_PAINEL);
});

test('only pictures with an address on the web leave the device', () => {
  const dataUrl = 'data:image/png;base64,AA==';
  const style = normalizeStyle({ bg: { ...uploaded, local: 'bg_1' }, logo: { ...uploaded, url: dataUrl } });
  expect(toCloud(style)).toEqual({ ...style, bg: uploaded, logo: null });
  expect(toCloud({ ...style, bg: waiting }).bg).toBeNull();
});

test('a style from the backend keeps what only this device has', () => {
  const mine = { ...DEFAULT_STYLE, bg: waiting };
  // Nothing from the backend gives back the very same object, not a copy.
  expect(mergeStyle(null, mine)).toBe(mine);
  expect(mergeStyle(undefined, undefined)).toBeNull();
  // A field that the backend leaves out keeps the device's value, here the waiting photo, whereas
  // an explicit null, as in the last case, removes it.
  expect(mergeStyle({ mode: 'dark' }, mine)).toEqual({ ...mine, mode: 'dark' });
  expect(mergeStyle({ bg: uploaded }, mine)?.bg).toEqual({ ...uploaded, local: null });
  const cached = { ...DEFAULT_STYLE, bg: { ...uploaded, local: 'bg_1' } };
  // The local copy belongs to one path. With the same path it is kept; with a new one it would
  // show the old picture, so it is dropped.
  expect(mergeStyle({ bg: uploaded }, cached)?.bg?.local).toBe('bg_1');
  expect(mergeStyle({ bg: { ...uploaded, path: `${OWNER}/new.jpg` } }, cached)?.bg?.local).toBeNull();
  expect(mergeStyle({ bg: null }, cached)?.bg).toBeNull();
});

// The first row by hand: a veil of 0.6 leaves 0.5 × 0.4 = 0.2, a contrast of 1.05 / 0.25 = 4.2,
// too little; 0.65 leaves 0.175 and gives about 4.7, above the 4.5 needed.
test.each([
  [0.5, true, 0.65],
  [1, true, 0.85],
  [0, true, 0],
  [0, false, 0.25],
])('text on a photo of luminance %s (dark: %s) needs a veil of %s', (luma, dark, veil) => {
  expect(minOverlay(luma, undefined, dark)).toBe(veil);
});

test('the contrast is checked once the photo was measured', () => {
  expect(contrastCheck(withPhoto(0.5))).toEqual({ ok: false, ratio: 3.8, need: 0.65 });
  expect(contrastCheck(withPhoto(null))).toEqual({ ok: true, ratio: null, need: null });
  // The third pixel has an alpha of 7, below the limit of 8. If it counted, the mean of white,
  // black and white would be about 0.67.
  expect(averageLuma([255, 255, 255, 255, 0, 0, 0, 255, 255, 255, 255, 7])).toBeCloseTo(0.5);
});

test('a dark photo makes the page dark, a bright one leaves it', () => {
  expect(resolveDark(withPhoto(0.3, 0.5), false)).toBe(true);
  expect([resolveDark(withPhoto(0.5), false), resolveDark(withPhoto(0.5), true)]).toEqual([false, true]);
  expect(resolveDark({ ...withPhoto(0), mode: 'light' }, true)).toBe(false);
});

test('the veil alone is no style of its own', () => {
  expect(isCustomized({ ...DEFAULT_STYLE, overlay: 0.2 })).toBe(false);
  expect(isCustomized(normalizeStyle({ painel: { fila: false } }))).toBe(true);
});

test('a preset keeps the text readable on the photo', () => {
  expect(applyPreset(withPhoto(0.9), presetOf('Barbeiro')!)).toMatchObject({
    overlay: 0.8,
    preset: 'barbearia',
  });
  // A light page has dark text, which reads well on so bright a photo without a veil, so the
  // preset's 0.45 stays.
  expect(applyPreset(withPhoto(0.9), presetOf('Esteticista')!)).toMatchObject({
    overlay: 0.45,
    painel: { ...DEFAULT_PAINEL, fila: false },
  });
  expect(presetOf('Loja')).toBeNull();
});

test('a picture covers its box around the focus', () => {
  expect(coverRect(100, 100, 200, 100)).toEqual({ width: 200, height: 100, left: -50, top: 0, scale: 1 });
  // A focus at the very edge would put left at 50 or -150; it is held between 0 and -100 so that
  // no gap shows.
  expect([coverRect(100, 100, 200, 100, 0).left, coverRect(100, 100, 200, 100, 1).left]).toEqual([0, -100]);
  expect([fitEdge(4000, 3000), fitEdge(800, 600), fitEdge(1000, 500, LOGO_EDGE)]).toEqual([
    { w: 2560, h: 1920 },
    { w: 800, h: 600 },
    { w: 512, h: 256 },
  ]);
  const picture = { w: 1000, h: 1000 };
  // 1120 / 1000 is exactly the 1.12 that is still allowed.
  expect([sharpEnough(picture, 1120, 500), sharpEnough(picture, 1130, 500)]).toEqual([true, false]);
  // Bytes that match neither PNG nor WebP, even none at all, count as JPEG.
  expect([sniffMime([137, 80, 78, 71]), sniffMime(Buffer.from('RIFF0000WEBP')), sniffMime([])]).toEqual([
    'image/png',
    'image/webp',
    'image/jpeg',
  ]);
});
