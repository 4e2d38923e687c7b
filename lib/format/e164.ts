import { formatPhone, withoutPrefix } from './phone';
import { digits } from './search';

/**
 * A number as written, in its international form: "+" and digits. Null when it can't be dialled. `areaCode` is
 * taken for Brazilian numbers written without theirs.
 */
export function toE164(written: string, areaCode = ''): string | null {
  const number = digits(written);
  if (!hasCountryCode(written)) return brazilian(withoutPrefix(number), areaCode);
  const complete = number.replace(/^00/, '');
  if (complete.startsWith('55')) return brazilian(withoutPrefix(complete.slice(2)), areaCode);
  return /^\d{8,15}$/.test(complete) ? `+${complete}` : null;
}

/** Written with "+" or 00 a number is complete: no 55 is put before it. */
export const hasCountryCode = (written: string): boolean => /^\D*(\+|00)/.test(written);

/** Two numbers with the same key belong to the same person, however they are written. Empty: not comparable. */
export function phoneKey(written: string): string {
  const e164 = toE164(written);
  const number = e164?.startsWith('+55') ? e164.slice(3) : digits(written);
  return number.length >= 10 ? number.slice(-11) : '';
}

/** Numbers that differ only in the area code are those of two people. */
export function samePhone(a?: string | null, b?: string | null): boolean {
  const key = phoneKey(a ?? '');
  return key !== '' && key === phoneKey(b ?? '');
}

/** Can it have WhatsApp? Numbers of other countries don't tell, and count as mobile. */
export function isMobileE164(e164: string | null): boolean {
  return e164 !== null && /^\+(?!55)|^\+55..9.{8}$/.test(e164);
}

/** (71) 99999-1234; a number of another country stays in its international form. */
export const displayPhone = (e164: string | null): string => formatPhone(e164 ?? '');

function brazilian(number: string, areaCode: string): string | null {
  const needsArea = /^\d{8,9}$/.test(number) && /^\d\d$/.test(areaCode);
  const national = needsArea ? areaCode + number : number;
  // Mobiles saved before they got their ninth digit.
  const current = national.replace(/^\d\d(?=[6-9]\d{7}$)/, (area) => `${area}9`);
  return /^[1-9]{2}9?\d{8}$/.test(current) ? `+55${current}` : null;
}
