import type { Appointment, Client } from '@/lib/data/records';
import { fold } from '@/lib/format/search';
import { isDemo } from '@/lib/perfil/sample/mark';
import type { FinTransaction } from '@/lib/pessoal/records';
import { ALL_AREAS, type WorkArea } from '@/lib/theme/areas';

import type { EventArea } from './events/events';

/** What shows that the app has become of use to a new person. */
export const FIRST_WINS = [
  'primeiro_cliente',
  'primeiro_agendamento',
  'primeiro_recibo',
  'primeiro_extrato',
  'primeiro_lancamento',
] as const;

/** What a person reaches for the first time; each is noted once. */
export type Milestone = 'onboarding' | (typeof FIRST_WINS)[number];

export const MILESTONE_AREA: Record<Milestone, EventArea> = {
  onboarding: 'geral',
  primeiro_cliente: 'servicos',
  primeiro_agendamento: 'servicos',
  primeiro_recibo: 'servicos',
  primeiro_extrato: 'pessoal',
  primeiro_lancamento: 'pessoal',
};

export const MILESTONE_LABEL: Record<Milestone, string> = {
  onboarding: 'Terminou o início',
  primeiro_cliente: '1º cliente',
  primeiro_agendamento: '1º agendamento',
  primeiro_recibo: '1º recibo',
  primeiro_extrato: '1º extrato',
  primeiro_lancamento: '1º lançamento',
};

/** The milestones that the person's own records tell of, in the order in which they are noted. */
export function reachedMilestones(
  clients: Pick<Client, 'sample'>[],
  appointments: Pick<Appointment, 'sample'>[],
  entries: Pick<FinTransaction, 'id' | 'importId'>[],
): Milestone[] {
  const isOwn = ({ sample }: { sample?: boolean }) => !sample;
  const own = entries.filter((entry) => !isDemo(entry));
  const reached: [Milestone, boolean][] = [
    ['primeiro_cliente', clients.some(isOwn)],
    ['primeiro_agendamento', appointments.some(isOwn)],
    ['primeiro_lancamento', own.some((entry) => !entry.importId)],
    ['primeiro_extrato', own.some((entry) => entry.importId)],
  ];
  return reached.filter(([, yes]) => yes).map(([name]) => name);
}

/** The chosen areas and the kind of work, in the short form that the operators' figures are made from. */
export function onboardingDetail(areas: readonly WorkArea[], kind = ''): string {
  const chosen = ALL_AREAS.filter((area) => areas.includes(area)).sort();
  const word = fold(kind)
    .replace(/[^a-z0-9_-]/g, '')
    .slice(0, 30);
  return `areas=${chosen.join('+') || 'nenhuma'};prof=${word || 'outro'}`;
}
