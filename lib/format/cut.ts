/** The beginning of a text, for fields of limited length. Never half an emoji: the backend refuses such a text. */
export const cut = (text: string, most: number): string =>
  text.slice(0, most).replace(/[\ud800-\udbff]$/, '');
