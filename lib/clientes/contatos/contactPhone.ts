import { displayPhone, isMobileE164, toE164 } from '@/lib/format/e164';
import { digits, fold } from '@/lib/format/search';

export interface ContactPhone {
  /** As written. */
  number: string;
  /** "mobile", "Casa" and the like. */
  label: string | null;
}

/** Which of a contact's numbers has WhatsApp: a mobile that is called one, else any mobile, else any number. */
export function pickPhone(phones: readonly ContactPhone[], areaCode?: string): string | null {
  const usable = phones.flatMap(({ number, label }) => {
    const e164 = toE164(number, areaCode);
    return e164 ? [{ e164, isCalledMobile: /whats|cel|mobile|movel|iphone/.test(fold(label)) }] : [];
  });
  const mobiles = usable.filter(({ e164 }) => isMobileE164(e164));
  const chosen = mobiles.find(({ isCalledMobile }) => isCalledMobile) ?? mobiles[0] ?? usable[0];
  return chosen?.e164 ?? null;
}

/** The area code of most of these numbers, for those written without one. Empty when none has any. */
export function commonDDD(numbers: readonly string[]): string {
  const counts = new Map<string, number>();
  for (const number of numbers) {
    const e164 = toE164(number);
    if (!e164?.startsWith('+55')) continue;
    const areaCode = e164.slice(3, 5);
    counts.set(areaCode, (counts.get(areaCode) ?? 0) + 1);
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
