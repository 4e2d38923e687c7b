/*
 * Turns a profile into the texts of an editable form, and the typed form back into what is to be
 * saved. Reading refuses the form at the first problem, packages before Instagram, and only then
 * builds the draft. Packages are judged by the same cleaning that storing uses, so the form
 * accepts no offer that would be dropped later.
 */
import type { FormRead } from '@/lib/form/read';
import { cut } from '@/lib/format/cut';
import { parsePrice } from '@/lib/format/money';
import { moneyStr, numStr } from '@/lib/format/numbers';

import type { Storefront } from './areaSettings';
import type { Profile } from './records';
import { cleanHighlights, cleanPackages } from './storefront';

export interface PackageForm {
  name: string;
  sessions: string;
  price: string;
  note: string;
}

/** The page of the business as it is typed. */
export interface StorefrontForm {
  bio: string;
  city: string;
  instagram: string;
  address: string;
  highlights: string[];
  whatsapp: boolean;
  showNps: boolean;
  listed: boolean;
  packages: PackageForm[];
}

/**
 * The catalog settings are not among these, so whoever saves a draft has to merge it into the
 * stored storefront rather than replace that.
 */
type Shown = Pick<Storefront, 'whatsapp' | 'highlights' | 'showNps' | 'listed' | 'packages'>;

/** What "Salvar" keeps: fields of the profile, and those of its storefront that this form has. */
export interface StorefrontDraft {
  fields: Pick<Profile, 'bio' | 'city' | 'instagram' | 'address'>;
  shown: Shown;
}

/**
 * Gives three highlights and four packages, blank where the profile has fewer, so the inputs have
 * fixed places. These numbers must match the limits in the cleaning, or places would be shown
 * whose content is cut off.
 */
export function storefrontForm({ bio, city, instagram, address, vitrine }: Profile): StorefrontForm {
  const { highlights = [], packages = [], whatsapp, showNps, listed }: Partial<Storefront> = vitrine ?? {};
  return {
    bio: bio ?? '',
    city: city ?? '',
    instagram: instagram ?? '',
    address: address ?? '',
    highlights: [0, 1, 2].map((place) => highlights[place] ?? ''),
    whatsapp: !!whatsapp,
    showNps: !!showNps,
    listed: !!listed,
    packages: [0, 1, 2, 3].map((place) => {
      const { name = '', sessions, price, note = '' } = packages[place] ?? {};
      return { name, sessions: numStr(sessions), price: moneyStr(price), note };
    }),
  };
}

export function readStorefrontForm(
  form: StorefrontForm,
  hasPhone: boolean,
): FormRead<StorefrontForm, StorefrontDraft> {
  // Has to come before the draft is built: offersIn silently leaves out what can't be sold, so
  // without this check a half-typed package would vanish on saving.
  if (form.packages.some(isIncomplete)) {
    const message = 'Pacote incompleto: preencha nome, nº de sessões (1–999) e preço.';
    return { errors: { packages: message }, message };
  }
  const instagram = instagramName(form.instagram);
  // Tests the name without its link or @, and lets an empty one through, which is then kept as
  // null. A hyphen or a 31st character is refused.
  if (!/^[A-Za-z0-9._]{0,30}$/.test(instagram)) {
    const message = 'Instagram inválido (só letras, números, ponto e _).';
    return { errors: { instagram: message }, message };
  }
  // Gives null for a text that is blank after trimming, so an emptied field is cleared in the
  // profile and not kept as ''.
  const text = (typed: string, most: number) => cut(typed.trim(), most) || null;
  return {
    value: {
      fields: {
        bio: text(form.bio, 400),
        city: text(form.city, 60),
        instagram: instagram || null,
        address: text(form.address, 160),
      },
      shown: {
        whatsapp: form.whatsapp && hasPhone,
        highlights: cleanHighlights(form.highlights),
        showNps: form.showNps,
        listed: form.listed,
        packages: offersIn(form.packages),
      },
    },
  };
}

/** People also paste the link to their page: https://www.instagram.com/ana.unhas?igsh=abc */
const instagramName = (typed: string): string =>
  (/instagram\.com\/([\w.]+)/i.exec(typed)?.[1] ?? typed).trim().replace(/^@/, '').trim();

/** Begun, but nothing that could be sold. */
export const isIncomplete = (offer: PackageForm): boolean =>
  isFilled(offer) && offersIn([offer]).length === 0;

/**
 * The note doesn't count: a place with nothing but a note is taken for empty, so it neither blocks
 * saving nor is kept.
 */
const isFilled = ({ name, sessions, price }: PackageForm): boolean => (name + sessions + price).trim() !== '';

/**
 * A price that can't be read becomes NaN because null would pass the cleaning as 0, a free offer.
 * So '1,2,3' makes the package incomplete, while an empty price is read as 0 and accepted.
 */
const offersIn = (packages: PackageForm[]) =>
  cleanPackages(
    packages.filter(isFilled).map((offer) => ({ ...offer, price: parsePrice(offer.price) ?? NaN })),
  );
