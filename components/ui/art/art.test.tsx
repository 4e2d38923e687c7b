/*
 * Renders the drawings to a DOM inside the theme and checks what a glance at the screen would
 * miss: gradient ids that clash, and drawings that a screen reader would stumble on. A last table
 * checks which names count as glyphs.
 */
import { act, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';

import { isGlyph } from '@/lib/theme/glyphs';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { AppIcon } from '../AppIcon';

import { BrandMark, HeroBackground, Illustration, LoginHero } from '.';

test('pictures on one screen keep their gradients apart', async () => {
  const container = await draw(
    <>
      <Illustration name="agenda" />
      <Illustration name="agenda" />
      <LoginHero />
      <HeroBackground />
    </>,
  );
  // Whatever has an id is taken for a gradient here, so an id on another element would fail the
  // test.
  const defined = Array.from(container.querySelectorAll('[id]'), (gradient) => `url(#${gradient.id})`);
  const used = Array.from(container.querySelectorAll('[fill^=url]'), (shape) => shape.getAttribute('fill'));
  expect(new Set(defined).size).toBe(defined.length);
  // Sorted, the lists match only if each gradient fills exactly one shape and no fill points to a
  // missing id.
  expect(used.sort()).toEqual(defined.sort());
});

test('drawings are silent, and the brand mark says its name', async () => {
  const container = await draw(
    <>
      <BrandMark />
      <AppIcon name="agenda" color="#000000" />
      <Illustration name="agenda" />
    </>,
  );
  expect(container.querySelectorAll('svg:not([aria-hidden=true])')).toHaveLength(0);
  expect(screen.getByRole('img', { name: 'Velmora' })).toBeTruthy();
});

// `constructor` is inherited by plain objects, so a bare `in` check would wrongly accept it.
test.each([
  ['agenda', true],
  ['add', false],
  ['constructor', false],
])('%s is a glyph: %s', (name, expected) => expect(isGlyph(name)).toBe(expected));

async function draw(pictures: ReactNode) {
  const { container } = await act(async () => render(<ThemeProvider>{pictures}</ThemeProvider>));
  return container;
}
