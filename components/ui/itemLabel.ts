/** What a screen reader says of a row: all its texts, and what a given label adds to them. */
export function itemLabel(title: string, extras: (string | undefined)[], label?: string): string {
  const all = [title, ...extras].filter(Boolean).join(' ');
  if (!label || label === title) return all;
  // A function, because "$" has a meaning of its own in a replacement text.
  return label.includes(title) ? label.replace(title, () => all) : `${all}. ${label}`;
}
