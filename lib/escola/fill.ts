/** Puts values in the place of `{name}`. A name without a value stays as it is. */
export const fill = (text: string, values: Record<string, string | null | undefined>): string =>
  text.replace(/\{(\w+)\}/g, (placeholder, name: string) => values[name] ?? placeholder);
