import { CLIENT_PAGES, type ClientPageName } from '@/supabase/functions/_shared/clientPages';

export type { ClientPageName };

/** Routes that a signed-out person reaches: client pages and the pages of signing in. They get no gates or workers. */
export const PUBLIC_SEGMENTS: ReadonlySet<string> = new Set([
  ...Object.keys(CLIENT_PAGES),
  'termos',
  'redefinir-senha',
  'auth-callback',
  'confirmar',
]);

/** True for an address that the light pages answer in a browser; examples (`demo=1`) belong to the app. */
export function isClientPage(address: { pathname: string; search: string }): boolean {
  const first = address.pathname.split('/')[1] ?? '';
  return Object.hasOwn(CLIENT_PAGES, first) && new URLSearchParams(address.search).get('demo') !== '1';
}
