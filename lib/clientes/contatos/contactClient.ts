import type { NewClient } from '@/lib/data/records/operations';
import { displayPhone, toE164 } from '@/lib/format/e164';
import { digits } from '@/lib/format/search';

import { validDate } from '../birthday';

import { phoneOf } from './contactPhone';
import type { PreparedContact } from './contacts';

/** The client that a contact becomes. */
export const clientOf = ({ name, display, phones, emails, birthday }: PreparedContact): NewClient => ({
  name,
  phone: display || phoneOf(phones),
  email: emails[0] ?? null,
  // Some address books write 00/00 for a day they don't know.
  birthday: birthday && validDate(birthday) ? birthday : null,
  source: 'contacts',
});

/** The number for WhatsApp, and up to two others. */
export function numbersOf({ display, phones }: PreparedContact): string {
  const others = phones
    .map(({ number }) => displayPhone(toE164(number)) || number)
    // The chosen one may be written there without its area code.
    .filter((number) => !digits(display).endsWith(digits(number)));
  return [display || 'sem telefone válido', ...[...new Set(others)].slice(0, 2)].join(' · ');
}
