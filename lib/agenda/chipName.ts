import type { Client } from '@/lib/data/records';
import { firstAndLast } from '@/lib/format/names';

type Named = Pick<Client, 'name' | 'phone'>;

/**
 * What stands on the chip of a client: the short name; the whole one when another in the list has the same; and the
 * end of the number when that is the same too.
 */
export function chipName({ name, phone }: Named, listed: readonly Named[], short = firstAndLast): string {
  const isShared = (form: typeof short) =>
    listed.filter((other) => form(other.name) === form(name)).length > 1;
  if (!isShared(short)) return short(name);
  return isShared(whole) && phone ? `${whole(name)} · ${phone.slice(-4)}` : whole(name);
}

const whole = (name: string): string => (name.length > 28 ? `${name.slice(0, 27)}…` : name);
