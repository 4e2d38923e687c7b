import type { Client } from '@/lib/data/records';
import { firstAndLast } from '@/lib/format/names';

type Named = Pick<Client, 'name' | 'phone'>;

/**
 * What stands on the chip of a client: the short name; first and last name, or the whole one, when another in the list
 * may be called the same; and the end of the number when that is the same too.
 */
export function chipName(client: Named, listed: readonly Named[], short = firstAndLast): string {
  const { name, phone } = client;
  const others = listed.filter((other) => other !== client).map((other) => other.name);
  const forms = [short, firstAndLast];
  const own = forms
    .map((form) => form(name))
    .find((label) => !others.some((other) => forms.some((form) => form(other) === label)));
  if (own) return own;
  const isShared = others.some((other) => whole(other) === whole(name));
  return isShared && phone ? `${whole(name)} · ${phone.slice(-4)}` : whole(name);
}

const whole = (name: string): string => (name.length > 28 ? `${name.slice(0, 27)}…` : name);
