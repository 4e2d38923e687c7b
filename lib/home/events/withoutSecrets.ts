const HIDDEN = '…';

const SECRETS: [pattern: RegExp, replacement: string][] = [
  // Sessions travel in the fragment of an address, keys and tokens in its query.
  [/(\/[^\s?#()"']*)[?#][^\s()"']*/g, '$1'],
  // Whoever has the address of one of these pages sees a client's data and answers in the client's name.
  [/\/(c|contabil|vale|o|avaliar|h|ficha|aula)\/[^\s/()"']+/g, `/$1/${HIDDEN}`],
  // A browser quotes what it could not read, which may be a client's record.
  [/"[^\n]*"(?=(\.{3})? is not valid JSON)/g, HIDDEN],
  [/\beyJ[\w-]+(\.[\w-]+)+/g, HIDDEN],
];

/** A text for people who run the service: whatever would open something in somebody's name is taken out. */
export const withoutSecrets = (text: string): string =>
  SECRETS.reduce((clean, [pattern, replacement]) => clean.replace(pattern, replacement), text);
