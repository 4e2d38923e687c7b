import { servicesNamed } from '@/lib/agenda/atendimento/combo';
import { kept } from '@/lib/data/kept';
import type { Client } from '@/lib/data/records';
import { diffDays, type Day } from '@/lib/format/dates';
import type { Service } from '@/lib/perfil/records';
import { serviceKey, underAllNames } from '@/lib/perfil/serviceKey';

/** After how many days a client is expected back, and how that is known. */
export interface ReturnInterval {
  days: number;
  basis: 'historico' | 'servico' | 'cliente';
}

export const BASIS_LABEL: Record<ReturnInterval['basis'], string> = {
  historico: 'pelo histórico',
  servico: 'pelo serviço',
  cliente: 'pelo cadastro',
};

/** Visits closer together belong to one piece of work: a touch-up, a second session. */
const SHORTEST_GAP = 5;
const GAPS_USED = 5;
const DEFAULT_DAYS = 30;
/** Whoever stayed away for longer may have been lost in between, unless a visit is known to last longer. */
const LONGEST = 120;

/** The client's own rhythm, else that of the service, else what the client's record says. */
export function expectedInterval(
  client: Client,
  visitDays: readonly Day[],
  service: string,
  services: readonly Service[],
): ReturnInterval {
  const days = lastsFor(service, services);
  // An oil change is due every half year, whoever it is for.
  const learned = learnedInterval(visitDays, Math.max(LONGEST, days, client.frequencyDays || 0));
  if (learned !== null) return { days: learned, basis: 'historico' };
  if (days) return { days, basis: 'servico' };
  return { days: client.frequencyDays || DEFAULT_DAYS, basis: 'cliente' };
}

/** What the client's record says. The 30 days that everybody gets yield to a last service that lasts longer. */
export const recordedInterval = (
  { frequencyDays }: Pick<Client, 'frequencyDays'>,
  lastService: string,
  services: readonly Service[],
): number =>
  frequencyDays === DEFAULT_DAYS ? Math.max(DEFAULT_DAYS, lastsFor(lastService, services)) : frequencyDays;

/**
 * For how many days a visit lasts, as its text names the services: whichever is due first brings the client back. 0 where the
 * price list doesn't know.
 */
export const lastsFor = (text: string, services: readonly Service[]): number => lasting(services, text);

const lasting = kept((services: readonly Service[], text: string): number => {
  const names = servicesNamed(text, underAllNames(services)).map(serviceKey);
  const days = underAllNames(services)
    .filter(({ name, frequencyDays }) => frequencyDays > 0 && names.includes(serviceKey(name)))
    .map(({ frequencyDays }) => frequencyDays);
  return days.length > 0 ? Math.min(...days) : 0;
});

/** The median of the last gaps between visits; null before there are two. */
export function learnedInterval(visitDays: readonly Day[], longest = LONGEST): number | null {
  const days = [...visitDays].sort();
  const gaps: number[] = [];
  // From the latest on: of years of visits only these few count.
  for (let at = days.length - 1; at > 0 && gaps.length < GAPS_USED; at -= 1) {
    const gap = diffDays(days[at]!, days[at - 1]!);
    if (gap >= SHORTEST_GAP) gaps.push(gap);
  }
  return gaps.length < 2 ? null : Math.min(longest, Math.max(7, Math.round(median(gaps))));
}

function median(values: number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  const middle = sorted.length >> 1;
  const upper = sorted[middle] as number;
  return sorted.length % 2 ? upper : ((sorted[middle - 1] as number) + upper) / 2;
}
