/**
 * A description without the other person's bank, which some banks write behind the name and its number: "Pix - ANA SOUZA
 * - •••.123.456-•• - XP INVESTIMENTOS (0102) Agência: 1". It says nothing of what the money was for.
 */
export const withoutTheirBank = (description: string): string => description.replace(BEHIND_NAME, '');

const BEHIND_NAME =
  / - (?:[•*x]{3}\.\d{3}\.\d{3}-[•*x]{2}|[\da-z]{2}\.[\da-z]{3}\.[\da-z]{3}\/[\da-z]{4}-\d\d) - .*$/i;
