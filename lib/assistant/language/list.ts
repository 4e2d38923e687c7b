/** "Ana, Bia e Caio", or "Ana, Bia e mais 3" when there are more than `most`. */
export function list(texts: readonly string[], most: number): string {
  const others = texts.length - most;
  const shown = others > 0 ? [...texts.slice(0, most), `mais ${others}`] : texts;
  return [shown.slice(0, -1).join(', '), ...shown.slice(-1)].filter(Boolean).join(' e ');
}
