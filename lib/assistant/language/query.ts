import type { WorkArea } from '@/lib/theme/areas';

import type { AssistantContext, AssistantIntent, AssistantQuery } from '../records';

/** How many of these concepts a question has. */
export const has = ({ c }: Pick<AssistantQuery, 'c'>, ...concepts: string[]): number =>
  concepts.filter((concept) => c.includes(concept)).length;

/** Whether a question holds one of these pieces, be it inside a longer word. */
export const holds = ({ s }: Pick<AssistantQuery, 's'>, ...pieces: string[]): boolean =>
  pieces.some((piece) => s.includes(piece));

/** Who asks for a person doesn't ask what we spent ourselves. */
export const asksWho = ({ s }: Pick<AssistantQuery, 's'>): boolean => /\bquem\b/.test(s);

type Areas = Pick<AssistantContext, 'areas' | 'locked'>;

/** In use, and not waiting for a PIN. */
export const isOpen = ({ areas, locked }: Areas, area: WorkArea): boolean =>
  areas.includes(area) && !locked?.includes(area);

export const hasBusiness = (d: Areas): boolean => isOpen(d, 'servicos') || isOpen(d, 'loja');

/** Whether an intent could answer, if nothing was locked. */
export const isInUse = (intent: Pick<AssistantIntent, 'area'>, { areas }: Areas): boolean =>
  allowed(intent, { areas });

/** Whether an intent may answer. What concerns the household is told to all, unless it is locked. */
export function allowed({ area }: Pick<AssistantIntent, 'area'>, d: Areas): boolean {
  if (!area) return true;
  if (area === 'casa') return !d.locked?.includes('pessoal');
  return area === 'negocio' ? hasBusiness(d) : isOpen(d, area);
}
