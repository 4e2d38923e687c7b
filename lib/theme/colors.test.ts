/*
 * Checks the colours that follow from a chosen accent, the hex test, the recolouring of documents
 * and the palette offered for a profession.
 */
import { applyBrandToHtml, BRAND_PRESETS, brandAccent, isHex, themeColors } from './colors';
import { contrast } from './light';
import { paletteForProfession, PALETTES } from './palettes';

// Only a luminance below 0.12 is lightened, and only in dark mode. Red 109 of the second case
// becomes 109 * 0.35 + 165.75 = 203.9, rounded to 204, or "cc".
test.each([
  ['#6D3FC0', false, '#6D3FC0', '#FFFFFF', 'rgba(109,63,192,0.12)'],
  ['#6D3FC0', true, '#ccbce9', '#0A0A0B', 'rgba(204,188,233,0.12)'],
  ['#0A0A0B', true, '#a9a9aa', '#0A0A0B', 'rgba(169,169,170,0.12)'],
  ['#10B981', true, '#10B981', '#0A0A0B', 'rgba(16,185,129,0.12)'],
])('%s as accent (dark: %s) is %s with text in %s', (color, isDark, accent, onAccent, accentSoft) => {
  expect(brandAccent(color, isDark)).toEqual({ accent, onAccent, accentSoft });
});

// An empty palette accent becomes null, so the base colours are tested too.
test.each([...PALETTES.map(({ accent }) => accent || null), ...BRAND_PRESETS])(
  'texts in the accent %s can be read in both modes',
  (color) => {
    for (const { accentInk, onAccent, accent, ...c } of [false, true].map((isDark) =>
      themeColors(isDark, color),
    )) {
      // `themeColors` fits `accentInk` to `surface2` alone; the other two surfaces are covered
      // here.
      const shown = [c.bg, c.surface, c.surface2].map((surface) => contrast(accentInk, surface));
      expect(Math.min(...shown, contrast(onAccent, accent))).toBeGreaterThanOrEqual(4.5);
    }
  },
);

test('a colour that is hard to read keeps its hue', () => {
  expect(themeColors(true, '#8A5A2B')).toMatchObject({ accent: '#8A5A2B', accentInk: '#c98d52' });
  expect(themeColors(false, '#8A5A2B').accentInk).toBe('#88582a');
});

test('only a whole colour of six digits counts', () => {
  // Rejected in turn: five digits, no "#", a trailing space, a colour name and two values that
  // aren't strings.
  const values = ['#0b7480', '#0B748', '0B7480', '#0B7480 ', 'red', null, 5];
  expect(values.filter(isHex)).toEqual(['#0b7480']);
});

test('documents take the colour of the brand unless it is too bright for paper', () => {
  const html = '<b style="color:#0B7480">A</b><i style="color:#0B7480">B</i><u style="color:#0b7480">C</u>';
  // The replacement is case-sensitive, so the lower-case colour of C stays.
  expect(applyBrandToHtml(html, '#2563EB')).toBe(
    '<b style="color:#2563EB">A</b><i style="color:#2563EB">B</i><u style="color:#0b7480">C</u>',
  );
  // This green has a luminance above 0.5, which returns the document unchanged.
  expect(applyBrandToHtml(html, '#2EE59D')).toBe(html);
  expect(applyBrandToHtml(html, null)).toBe(html);
});

test.each([
  ['Barbeiro(a)', 'barbearia'],
  ['Manicure', 'beleza'],
  ['FISIOTERAPEUTA', 'saude'],
  ['Personal trainer', 'fitness'],
  ['Banho e tosa', 'pet'],
  ['Aulas e consultoria', 'educacao'],
  ['Diarista', 'padrao'],
  [undefined, 'padrao'],
])('%s is offered the palette %s', (profession, palette) => {
  expect(paletteForProfession(profession).id).toBe(palette);
});
