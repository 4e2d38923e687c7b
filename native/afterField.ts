import type { TextInput } from 'react-native';

/** Leads from a field to the next one of its form, as people read them. After the last the keyboard makes room. */
export async function afterField(from: TextInput, fields: TextInput[]): Promise<void> {
  const places = await Promise.all(fields.map(placeOf));
  const here = places[fields.indexOf(from)] ?? 0;
  const next = Math.min(...places.filter((place) => place > here));
  (fields[places.indexOf(next)] ?? null)?.focus();
  if (!Number.isFinite(next)) from.blur();
}

/** Rows first, then what stands side by side. */
const placeOf = (field: TextInput): Promise<number> =>
  new Promise((tell) => field.measureInWindow((x, y) => tell(10_000 * Math.round(y) + x)));
