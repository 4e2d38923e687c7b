/** The text of these UTF-16 code units. */
export function textOfUnits(units: Uint8Array | Uint16Array): string {
  const pieces: string[] = [];
  // In pieces: a call takes only so many arguments. `apply` gives them many times faster than spreading does.
  for (let from = 0; from < units.length; from += 4096) {
    pieces.push(String.fromCharCode.apply(null, units.subarray(from, from + 4096) as unknown as number[]));
  }
  return pieces.join('');
}
