import type { Link } from '@/lib/home/address';
import { AREA_LABEL, type WorkArea } from '@/lib/theme/areas';

import type { AssistantAnswer, AssistantContext, AssistantIntent } from './records';
import { suggestions } from './suggestions';

/** Any screen of an area asks for its PIN. */
const GATE: Record<WorkArea, Link> = { servicos: '/agenda', loja: '/produtos', pessoal: '/pessoal' };

type Asked = Pick<AssistantIntent, 'area'>;

/** For a question about an area that is locked now. */
export function lockedReply(intent: Asked, context: AssistantContext): Omit<AssistantAnswer, 'id'> {
  const [area = 'pessoal'] = lockedFor(intent, context);
  const name = AREA_LABEL[area];
  return {
    q: `${name}: área bloqueada`,
    a: `A resposta está em ${name}. Desbloqueie a área e pergunte de novo.`,
    tone: 'info',
    href: GATE[area],
    cta: 'Desbloquear',
    next: suggestions(context).slice(0, 3),
  };
}

/** A figure of the whole business tells which half of it is missing. */
export function leftOut(intent: Asked, context: AssistantContext): string {
  const [area] = intent.area === 'negocio' ? lockedFor(intent, context) : [];
  return area ? `Sem ${AREA_LABEL[area]} (área bloqueada): ` : '';
}

const lockedFor = ({ area }: Asked, { areas, locked = [] }: AssistantContext): WorkArea[] =>
  locked.filter((one) =>
    area === 'negocio'
      ? one !== 'pessoal' && areas.includes(one)
      : one === (area === 'casa' ? 'pessoal' : area),
  );
