import type { Client } from '@/lib/data/records';
import type { NewClient } from '@/lib/data/records/operations';
import type { FormRead } from '@/lib/form/read';
import type { Day } from '@/lib/format/dates';
import { parsePrice, UNREAD } from '@/lib/format/money';
import { amountStr } from '@/lib/format/numbers';
import { hasAreaCode, NO_AREA_CODE } from '@/lib/format/phone';
import type { Service } from '@/lib/perfil/records';
import { readReturnDays, returnForm, USUAL_DAYS, type ReturnForm } from '@/lib/perfil/returnDays';

import { formatBirthday, parseBirthday } from './birthday';

/** A client as it is typed. */
export interface ClientForm extends ReturnForm {
  name: string;
  phone: string;
  service: string;
  avgValue: string;
  birthday: string;
  notes: string;
}

export const RETURN_DAYS = [15, 30, 45];

export function formOf(client?: Client | null): ClientForm {
  const { name = '', phone = '', service = '', avgValue = 0, notes = '', birthday } = client ?? {};
  return {
    name,
    phone,
    service,
    avgValue: amountStr(avgValue),
    ...returnForm(client?.frequencyDays || USUAL_DAYS, RETURN_DAYS),
    birthday: formatBirthday(birthday),
    notes,
  };
}

/** What a tap on a service of the price list types. */
export const fromService = ({ name, price, frequencyDays }: Service): Partial<ClientForm> => ({
  service: name,
  ...(price > 0 && { avgValue: amountStr(price) }),
  ...(frequencyDays > 0 && returnForm(frequencyDays, RETURN_DAYS)),
});

/** What was typed, as the client book keeps it. `edited` is the client as it was, when there was one. */
export function readClientForm(
  form: ClientForm,
  today: Day,
  edited?: Client | null,
): FormRead<ClientForm, NewClient> {
  const name = form.name.trim();
  const phone = form.phone.trim();
  const avgValue = parsePrice(form.avgValue);
  const birthday = parseBirthday(form.birthday, today);
  // Some came into the book without a number, and still have a birthday or a note to be added.
  const isPhoneKnown = hasAreaCode(phone) || phone === edited?.phone.trim();
  const errors = {
    ...(!name && { name: 'Informe o nome.' }),
    ...(!isPhoneKnown && { phone: NO_AREA_CODE }),
    ...(avgValue === null && { avgValue: UNREAD }),
    ...(birthday === null && { birthday: 'Use DD/MM ou DD/MM/AAAA.' }),
  };
  if (Object.keys(errors).length > 0) return { errors };
  return {
    value: {
      name,
      phone,
      service: form.service.trim(),
      avgValue: avgValue ?? 0,
      frequencyDays: readReturnDays(form),
      notes: form.notes.trim(),
      birthday: birthday || null,
    },
  };
}
