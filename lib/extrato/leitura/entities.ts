/** The text of a piece of HTML or XML: &lt;, &#231;, &ccedil; are signs in it. */
export const decodeEntities = (text: string): string =>
  text.includes('&') ? text.replace(ENTITY, decode) : text;

/**
 * The groups become the arguments of `decode` in this order, and only one kind of them is filled
 * per match.
 */
const ENTITY = /&(?:#(\d{1,7})|#x([\da-f]{1,6})|([a-z])(acute|grave|circ|tilde|uml|cedil)|([a-z]+));/gi;

const SIGNS: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: ' ',
  ordm: 'º',
  ordf: 'ª',
  deg: '°',
};

const ACCENTS: Record<string, string> = {
  acute: '\u0301',
  grave: '\u0300',
  circ: '\u0302',
  tilde: '\u0303',
  uml: '\u0308',
  cedil: '\u0327',
};

function decode(
  written: string,
  decimal?: string,
  hexadecimal?: string,
  letter?: string,
  accent = '',
  name = '',
): string {
  // Letter and combining accent are joined into one sign by NFC: "c" with "cedil" gives "ç". The
  // letter keeps its case, so &Ccedil; gives "Ç".
  if (letter) return `${letter}${ACCENTS[accent.toLowerCase()]}`.normalize('NFC');
  if (name) return SIGNS[name.toLowerCase()] ?? written;
  const code = decimal ? Number(decimal) : parseInt(hexadecimal!, 16);
  // `String.fromCodePoint` throws above 0x10ffff, which seven decimal digits can exceed.
  return code <= 0x10ffff ? String.fromCodePoint(code) : written;
}
