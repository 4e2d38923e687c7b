/** Only what a form has changed: the rest may have been changed elsewhere while it was open. */
export function changesOf<Fields extends object>(
  typed: Fields,
  before: NoInfer<Partial<Fields>>,
): Partial<Fields> {
  const names = Object.keys(typed) as (keyof Fields)[];
  return Object.fromEntries(
    names
      .filter((name) => (typed[name] || null) !== (before[name] || null))
      .map((name) => [name, typed[name]]),
  ) as Partial<Fields>;
}
