import type { ClientPageName } from '@/supabase/functions/_shared/clientPages';

import { areaCounted, partsOf } from '../routes';

import type { EventArea } from './events';

/** Pages of the professional's clients: what they do is not recorded. */
const UNCOUNTED: ReadonlySet<string> = new Set<ClientPageName>([
  'c',
  'agendar',
  'p',
  'avaliar',
  'ficha',
  'catalogo',
]);

/** Under which name and area the visit of a route is recorded; null for the client pages. Ids never get into it. */
export function screenOf(path: string): { name: string; area: EventArea } | null {
  const [first = 'index', second] = partsOf(path);
  if (UNCOUNTED.has(first)) return null;
  const hasPages = first === 'ajustes' || first === 'pessoal';
  const name = hasPages && second && !isId(second) ? `${first}/${second}` : first;
  return { name: name.slice(0, 60), area: areaCounted(path) };
}

const isId = (part: string): boolean => /^[\da-f-]{16,}$/i.test(part) || /\d{3}/.test(part);
