/*
 * Checks that the accessible name of each labelled link and button contains the words seen on it,
 * since voice control finds a control by what the user reads there. It draws the storefront parts
 * and a directory entry together, then compares label and visible text after `words` has stripped
 * both of signs.
 */
import { render } from '@testing-library/react';

import type { PublicStorefront } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { Entry } from '../diretorio/Entry';

import { Contact } from './Contact';
import { Packages } from './Packages';
import { Services } from './Services';
import { Team } from './Team';

/**
 * Holds the fields that the parts under test need; the cast by way of `unknown` lets the others be
 * absent.
 */
const business = {
  professional: 'Studio Ana',
  photo: null,
  whatsapp: '(71) 99999-1234',
  address: 'Rua das Flores, 120 · Pituba',
  instagram: 'studio.ana',
  services: [{ id: 's', name: 'Corte', price: 100, duration: 90 }],
  packages: [{ name: '10 cortes', sessions: 10, price: 800, note: '' }],
  members: [{ id: 'm', name: 'Bia' }],
} as unknown as PublicStorefront;

/** As a voice says it: words alone. */
const words = (text: string) => text.replace(/[^\p{L}\p{N}]+/gu, ' ').trim();

/**
 * Gathers the text that can be seen, from the leaves up. Hidden parts count for nothing, as with
 * the price column of `BookLine`, and an image counts as its `alt`.
 */
function standing(node: Node): string {
  if (node instanceof Element && node.getAttribute('aria-hidden') === 'true') return '';
  if (node instanceof HTMLImageElement) return node.alt;
  // Joined by a space, or the words of two neighbouring elements would run into one.
  return node.childNodes.length ? [...node.childNodes].map(standing).join(' ') : (node.textContent ?? '');
}

test('who steers by voice can say what stands on a link or a button', async () => {
  const { container, findByText } = render(
    <ThemeProvider>
      <Contact slug="ana" business={business} />
      <Services slug="ana" services={business.services} />
      <Packages slug="ana" business={business} />
      <Team slug="ana" business={business} />
      <Entry
        entry={{
          slug: 'ana',
          name: 'Ana',
          profession: 'Estética',
          city: 'Recife',
          photo: '/a',
          bio: 'Há 10 anos',
        }}
      />
    </ThemeProvider>,
  );
  // Nothing is queried until the team heading is on the page.
  await findByText('Equipe');
  // Without an `aria-label`, a control is named by its own text and cannot differ from it.
  const named = [...container.querySelectorAll('[aria-label]:is(a, button)')];
  // Guards the loop below, which would pass without checking anything if the query found no
  // elements.
  expect(named).toHaveLength(9);
  for (const element of named) {
    // "Quero este ›" becomes "Quero este", which the label "Quero este Quero o pacote 10 cortes"
    // contains. Case and word order count.
    expect(words(element.getAttribute('aria-label')!)).toContain(words(standing(element)));
  }
});
