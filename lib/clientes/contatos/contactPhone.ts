import { isShortened } from '@/lib/format/columns';
import { displayPhone, hasCountryCode, isMobileE164, toE164 } from '@/lib/format/e164';
import { digits, fold } from '@/lib/format/search';

export interface ContactPhone {
  /** As written. */
  number: string;
  /** "mobile", "Casa" and the like. */
  label: string | null;
}

/** Which of a contact's numbers has WhatsApp: a mobile that is said to, else one called mobile, any mobile, any number. */
export function pickPhone(phones: readonly ContactPhone[], areaCode?: string): string | null {
  const usable = phones.flatMap(({ number, label }) => {
    const e164 = toE164(number, areaCode);
    return e164 ? [{ e164, label: fold(label) }] : [];
  });
  const mobiles = usable.filter(({ e164 }) => isMobileE164(e164));
  const called = (name: RegExp) => mobiles.find(({ label }) => name.test(label));
  const chosen =
    called(/whats|zap|wpp/) ??
    called(/^(?!.*(trabalho|comercial|work)).*(cel|mobile|movel|iphone)/) ??
    mobiles[0] ??
    usable[0];
  return chosen?.e164 ?? null;
}

/**
 * The numbers in a cell, which can hold several; the area code of one is also that of the next. Excel keeps a plus by an
 * apostrophe before it.
 */
export function numbersIn(cell: string, areaCode?: string): string[] {
  if (isShortened(cell)) return [];
  let area = areaCode;
  return cell
    .replace(/[.,]0+$/, '')
    .replace(PLACE, '')
    .split(/:::|[/;,|\n]| e | ou /i)
    .flatMap((piece) => (digits(piece).length > MOST_DIGITS ? (piece.match(NUMBER) ?? []) : piece))
    .filter((piece) => digits(piece).length >= 8)
    .map((piece) => {
      const number = piece.trim().replace(/^'/, '');
      if (area && /^\d{8,9}$/.test(digits(number)) && !hasCountryCode(number)) return `(${area}) ${number}`;
      area = areaCodeOf(number) ?? area;
      return number;
    });
}

/** Before each line of a numbered list: "2. ". */
export const PLACE = /^\d{1,3}[.)] +(?=\p{L})/u;

/** Of a number with its country and that of a phone company. */
const MOST_DIGITS = 15;
const NUMBER = /(?:\(?0?\d\d\)?\s?)?9?\s?\d{4}[-. ]?\d{4}/g;

const areaCodeOf = (number: string): string | undefined => /^\+55(..)/.exec(toE164(number) ?? '')?.[1];

/** The area code of most of these numbers, for those written without one. Empty when none has any. */
export function commonDDD(numbers: readonly string[]): string {
  const counts = new Map<string, number>();
  for (const number of numbers) {
    const areaCode = areaCodeOf(number);
    if (areaCode) counts.set(areaCode, (counts.get(areaCode) ?? 0) + 1);
  }
  const [most] = [...counts].sort(([, a], [, b]) => b - a);
  return most?.[0] ?? '';
}

/** For numbers without an area code: that of most clients, or in a new account of most of the contacts themselves. */
export const areaCodeFor = (
  clients: readonly { phone: string }[],
  contacts: readonly { phones: readonly ContactPhone[] }[],
): string =>
  commonDDD(clients.map(({ phone }) => phone)) ||
  commonDDD(contacts.flatMap(({ phones }) => phones.map(({ number }) => number)));

/** The number of a client: for WhatsApp if there is one, else as it was written, so that none is lost. */
export const phoneOf = (phones: readonly ContactPhone[], areaCode?: string): string =>
  displayPhone(pickPhone(phones, areaCode)) ||
  (phones.find(({ number }) => digits(number).length >= 8)?.number ?? '');
