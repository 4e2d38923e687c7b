import { CLIENT_PAGES, type ClientPage } from '@/supabase/functions/_shared/clientPages';

const HIDDEN = '…';

/** Whoever has the address of one of these pages sees a client's data and answers in the client's name. */
const PERSONAL = Object.entries<ClientPage>(CLIENT_PAGES)
  .filter(([, { asks }]) => asks?.[1] !== 'p_slug')
  .map(([name]) => name)
  .join('|');

const SECRETS: [pattern: RegExp, replacement: string][] = [
  // Sessions travel in the fragment of an address, keys and tokens in its query.
  [/(\/[^\s?#()"']*)[?#][^\s()"']*/g, '$1'],
  [new RegExp(`/(${PERSONAL})/[^\\s/()"']+`, 'g'), `/$1/${HIDDEN}`],
  [/\beyJ[\w-]+(\.[\w-]+)+/g, HIDDEN],
  // Engines and databases quote the value that they could not use, which may be what a person typed.
  [/"[^\n]*"(?=(\.{3})? is not )/g, HIDDEN],
  [
    /(\binvalid [^:\n]*: |out of range: | to search for \S+ in | on (string )?(?=["']))[^\n]*/gi,
    `$1${HIDDEN}`,
  ],
  [/\b(value|convert) [^\n]*(?= is out of range| to a BigInt)/g, `$1 ${HIDDEN}`],
];

/** A text for people who run the service: without what would open something in somebody's name, or what somebody typed. */
export const withoutSecrets = (text: string): string =>
  SECRETS.reduce((clean, [pattern, replacement]) => clean.replace(pattern, replacement), text);
