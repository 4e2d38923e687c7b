/*
 * Translates a storefront between the app's shape and the backend's row, cleaning it on the way in
 * both directions. Offers pass through the same filter either way, so a stored one that breaks the
 * rules is dropped on reading as well. The three catalog settings travel as a group: they are left
 * out altogether until one of them exists, and then the missing ones get defaults.
 */
import { cut } from '@/lib/format/cut';
import { roundCents } from '@/lib/format/money';

import type { Storefront, StorefrontPackage } from './areaSettings';

/** A storefront as the backend keeps it and its public pages read it. */
export interface Vitrine {
  whatsapp: boolean;
  highlights: string[];
  show_nps: boolean;
  packages: StorefrontPackage[];
  listed: boolean;
  catalog?: boolean;
  catalog_hidden?: string[];
  catalog_note?: string;
}

export function toVitrine(storefront?: Storefront): Vitrine {
  // Whatever is not named here lands in `catalog`, so a field added to Storefront must be named
  // too, or its mere presence would make the catalog settings be written.
  const {
    whatsapp,
    highlights = [],
    showNps,
    packages,
    listed,
    ...catalog
  }: Partial<Storefront> = storefront ?? {};
  return {
    whatsapp: Boolean(whatsapp),
    highlights: cleanHighlights(highlights),
    show_nps: Boolean(showNps),
    packages: cleanPackages(packages),
    listed: Boolean(listed),
    ...(Object.keys(catalog).length > 0 && {
      catalog: Boolean(catalog.catalog),
      catalog_hidden: (catalog.catalogHidden ?? []).slice(0, MOST_HIDDEN),
      catalog_note: cut(catalog.catalogNote ?? '', NOTE),
    }),
  };
}

export function fromVitrine(column: unknown): Storefront {
  const vitrine = (column ?? {}) as Record<string, unknown>;
  // Asks whether the name is there, not whether it has a value: a row with `catalog_hidden: null`
  // has a catalog, and reads as false, an empty list and an empty note.
  const hasCatalog = ['catalog', 'catalog_hidden', 'catalog_note'].some((name) => name in vitrine);
  return {
    whatsapp: Boolean(vitrine.whatsapp),
    highlights: texts(vitrine.highlights).slice(0, MOST_HIGHLIGHTS),
    showNps: Boolean(vitrine.show_nps),
    packages: cleanPackages(vitrine.packages),
    listed: Boolean(vitrine.listed),
    ...(hasCatalog && {
      catalog: Boolean(vitrine.catalog),
      catalogHidden: texts(vitrine.catalog_hidden).slice(0, MOST_HIDDEN),
      catalogNote: typeof vitrine.catalog_note === 'string' ? cut(vitrine.catalog_note, NOTE) : '',
    }),
  };
}

const MOST_HIGHLIGHTS = 3;
const MOST_PACKAGES = 4;
const MOST_HIDDEN = 500;
const NOTE = 200;

/**
 * Blanks go before the limit is applied, so they use up no place: ' ', ' a ', 'b', 'c', 'd' gives
 * a, b and c.
 */
export const cleanHighlights = (highlights: string[]): string[] =>
  highlights
    .map((text) => cut(text.trim(), 60))
    .filter(Boolean)
    .slice(0, MOST_HIGHLIGHTS);

/** The offers that can be sold as they stand. */
export function cleanPackages(value: unknown): StorefrontPackage[] {
  const list: unknown[] = Array.isArray(value) ? value : [];
  return list
    .map((item) => {
      // A null item becomes an offer without a name, which the filter drops. Text that is no
      // number becomes NaN, which fails every comparison there. Sessions are rounded before they
      // are checked, so 2.5 counts as 3.
      const { name, sessions, price, note } = (item ?? {}) as Record<string, unknown>;
      return {
        name: cut(String(name ?? '').trim(), 60),
        sessions: Math.round(Number(sessions)),
        price: roundCents(Number(price)),
        note: cut(String(note ?? '').trim(), 120),
      };
    })
    .filter(
      ({ name, sessions, price }) =>
        name && sessions >= 1 && sessions <= 999 && price >= 0 && price < Infinity,
    )
    .slice(0, MOST_PACKAGES);
}

/**
 * Leaves out what is no text instead of converting it, so a stored 1 never turns into the
 * highlight '1'.
 */
const texts = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter((item) => typeof item === 'string') : [];
