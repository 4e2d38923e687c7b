/*
 * Turns the package form, whose fields are mostly text, into the content of a package for one
 * client. `readPackage` converts the fields first and then checks them in turn, so the first
 * problem found is the one reported. A form without a name gets one made of the number of sessions
 * and the client's service.
 */
import type { Client, Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { brToIso } from '@/lib/format/dates';
import { parsePrice } from '@/lib/format/money';
import { counted } from '@/lib/format/words';

import type { Package } from './records';

export const SESSIONS = [4, 5, 8, 10];
export const LONGEST_NAME = 80;
const MOST_SESSIONS = 500;

/** A package as it is typed. */
export interface PackageForm {
  /** One of `SESSIONS`; null for the typed number. */
  sessions: number | null;
  otherSessions: string;
  name: string;
  price: string;
  paid: boolean;
  expires: string;
}

export const NEW_PACKAGE: PackageForm = {
  sessions: SESSIONS[0]!,
  otherSessions: '',
  name: '',
  price: '',
  paid: true,
  expires: '',
};

export function readPackage(
  { id: clientId, service }: Pick<Client, 'id' | 'service'>,
  form: PackageForm,
): FormRead<PackageForm, Content<Package>> {
  // A typed number counts only while no preset is chosen. Text that is no number becomes NaN,
  // which the negated range check below refuses too.
  const sessionsTotal = form.sessions ?? Number(form.otherSessions);
  const price = parsePrice(form.price);
  const expiresOn = brToIso(form.expires) || null;
  if (!(sessionsTotal >= 1 && sessionsTotal <= MOST_SESSIONS)) {
    return { errors: { otherSessions: `Informe o número de sessões (1 a ${MOST_SESSIONS}).` } };
  }
  if (price === null) return { errors: { price: 'Confira o preço. Exemplo: 120,50' } };
  // An empty date means a package without an end; a typed one that can't be read must not pass as
  // that.
  if (form.expires && !expiresOn) return { errors: { expires: 'Validade no formato DD/MM/AAAA.' } };
  const usual = `Pacote ${counted(sessionsTotal, 'sessão', 'sessões')}${service ? ` · ${service}` : ''}`;
  return {
    value: { clientId, name: form.name.trim() || usual, sessionsTotal, price, paid: form.paid, expiresOn },
  };
}
