/** First and last name. */
export function short(name: string): string {
  const words = name.trim().split(/\s+/);
  return (words.length > 2 ? [words[0], words.at(-1)] : words).join(' ');
}

/** What stands on the chip of a client: the short name, or the whole one when another in the list has the same. */
export function chipName(name: string, names: readonly string[]): string {
  if (!names.some((other) => other !== name && short(other) === short(name))) return short(name);
  return name.length > 28 ? `${name.slice(0, 27)}…` : name;
}
