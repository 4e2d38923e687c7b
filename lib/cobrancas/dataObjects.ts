/**
 * A payment QR code is a row of data objects: two digits of id, two of length, and the value. A value may be such
 * a row itself.
 */
export function dataObject(id: string, value: string): string {
  if (value.length > 99) throw new Error(`Campo ${id} longo demais`);
  return id + String(value.length).padStart(2, '0') + value;
}

/** The values by id; null when a length is broken or leads past the end. */
export function readDataObjects(text: string): Map<string, string> | null {
  const values = new Map<string, string>();
  let at = 0;
  while (text.length - at >= 4) {
    const length = text.slice(at + 2, at + 4);
    // A length such as "-4" would keep the reader in its place for ever.
    if (!/^\d\d$/.test(length)) return null;
    const end = at + 4 + Number(length);
    if (end > text.length) return null;
    values.set(text.slice(at, at + 2), text.slice(at + 4, end));
    at = end;
  }
  return values;
}
