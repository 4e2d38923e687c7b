import { normEmail } from '@/lib/conta/email';
import type { Client } from '@/lib/data/records';
import { displayPhone, phoneKey } from '@/lib/format/e164';

import { formatBirthday } from '../birthday';
import type { ClientForm } from '../clientForm';

import { commonDDD, pickPhone } from './contactPhone';
import type { RawContact } from './contacts';

export interface PickedContact {
  /** What the contact says; the rest of the form stays as it was. */
  typed: Partial<ClientForm>;
  email: string | null;
  /** What the person should know before saving. */
  warning: string;
}

/** A contact of the address book, as it fills the form of a new client. */
export function readContact(
  { name, phones, emails, birthday }: RawContact,
  clients: readonly Client[],
): PickedContact {
  const number = pickPhone(phones, commonDDD(clients.map(({ phone }) => phone)));
  const known = number && clients.find(({ phone }) => phoneKey(phone) === phoneKey(number));
  return {
    typed: {
      ...(name && { name }),
      ...(number && { phone: displayPhone(number) }),
      ...(birthday && { birthday: formatBirthday(birthday) }),
    },
    email: normEmail(emails[0] ?? ''),
    warning: known
      ? `Atenção: ${known.name} já é cliente com esse telefone.`
      : number
        ? ''
        : 'Esse contato não tem celular válido: digite o WhatsApp.',
  };
}
