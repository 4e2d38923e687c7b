/** First segments of the pages that the professional's clients open by a link. */
const CLIENT_PAGES = [
  'c',
  'contabil',
  'vale',
  'o',
  'agendar',
  'diretorio',
  'avaliar',
  'descadastrar',
  'pagar',
  'h',
  'ficha',
  'p',
  'catalogo',
  'fila',
  'aulas',
  'aula',
  'checkin',
] as const;

export type ClientPageName = (typeof CLIENT_PAGES)[number];

/** Routes that a signed-out person reaches: client pages and the pages of signing in. They get no gates or workers. */
export const PUBLIC_SEGMENTS: ReadonlySet<string> = new Set([
  ...CLIENT_PAGES,
  'termos',
  'redefinir-senha',
  'auth-callback',
]);

/** True for an address that the light pages answer in a browser; examples (`demo=1`) belong to the app. */
export function isClientPage(address: { pathname: string; search: string }): boolean {
  const first = address.pathname.split('/')[1];
  return (
    CLIENT_PAGES.some((name) => name === first) && new URLSearchParams(address.search).get('demo') !== '1'
  );
}
