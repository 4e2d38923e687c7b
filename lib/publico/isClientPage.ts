import { CLIENT_PAGES } from '@/supabase/functions/_shared/clientPages';

/** True for an address that the light pages answer in a browser; examples (`demo=1`) belong to the app. */
export function isClientPage(address: { pathname: string; search: string }): boolean {
  const first = address.pathname.split('/')[1] ?? '';
  return Object.hasOwn(CLIENT_PAGES, first) && new URLSearchParams(address.search).get('demo') !== '1';
}
