import type { WorkArea } from '@/lib/theme/areas';

/** The notices of each day, see `dayPlans`. */
export type DayNotice = 'aniversario' | 'voltar' | 'convites' | 'estoque' | 'semana' | 'prolabore' | 'resumo';
type Start = 'bill' | 'rem' | 'edu' | `day-${DayNotice}`;

interface Kind {
  /** Of whose records it tells; null for what is the professional's own, and for what tells no more than the time. */
  area: WorkArea | null;
  /** Where it leads. */
  href: string;
}

/** What the beginning of a notice's id says. That of a visit begins with the visit's own id. */
const NOTICES: Record<Start, Kind> = {
  bill: { area: 'pessoal', href: '/contas' },
  rem: { area: null, href: '/lembretes' },
  edu: { area: null, href: '/aprender' },
  'day-aniversario': { area: 'servicos', href: '/campanhas' },
  'day-voltar': { area: 'servicos', href: '/velmoras' },
  'day-convites': { area: 'servicos', href: '/convites' },
  'day-estoque': { area: 'loja', href: '/produtos?filtro=baixo' },
  'day-semana': { area: null, href: '/relatorio-semanal?semana=passada' },
  'day-prolabore': { area: 'pessoal', href: '/pessoal/lancamento/novo' },
  'day-resumo': { area: null, href: '/resumo-do-dia' },
};

export function areaOfNotice(id: string): WorkArea | null {
  const kind = kindOf(id);
  return kind ? kind.area : 'servicos';
}

/** The screen of what a notice tells of, from what the notice carries; null for one that carries nothing known. */
export function screenOfNotice({
  appointmentId,
  reminder = '',
  href,
}: Record<string, unknown>): string | null {
  if (typeof appointmentId === 'string') return `/agendamento/${appointmentId}`;
  if (typeof href === 'string') return href;
  const id = String(reminder);
  const [, bill] = /^bill-(.+)-\d+$/.exec(id) ?? [];
  return bill ? `${NOTICES.bill.href}?pagar=${bill}` : (kindOf(id)?.href ?? null);
}

const kindOf = (id: string): Kind | undefined =>
  Object.entries(NOTICES).find(([start]) => id.startsWith(`${start}-`))?.[1];
