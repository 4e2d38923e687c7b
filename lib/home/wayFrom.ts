import type { WorkArea } from '@/lib/theme/areas';

import { areaOfPath } from './routes';

interface Way {
  href?: string;
  cta?: string;
}

/** A screen for services would bring back their tab bar where only a shop is in use: its figures stand on its own. */
export function wayFrom<Answer extends Way>(answer: Answer, areas: readonly WorkArea[]): Answer {
  const isElsewhere = answer.href && areaOfPath(answer.href) === 'servicos' && !areas.includes('servicos');
  return isElsewhere && areas.includes('loja') ? { ...answer, href: '/loja', cta: 'Ver loja' } : answer;
}
