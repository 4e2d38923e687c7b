import { fmtLong } from '@/lib/format/dates';
import { digits } from '@/lib/format/search';

import type { OpenClass } from './answers';
import type { Refusals } from './refusals';

/** Pilates · seg, 5 jan 18:00 */
export const classLabel = ({ name, date, time }: OpenClass): string => `${name} · ${fmtLong(date)} ${time}`;

export const placesLabel = ({ spots, waiting }: OpenClass): string =>
  spots > 0 ? `${spots} vaga(s)` : `lotada, ${waiting} na espera`;

/** What a client still has to tell before a place can be booked; null when nothing is missing. */
export function missingContact(name: string, phone: string): string | null {
  if (name.trim().length < 2) return 'Informe seu nome.';
  return digits(phone).length < 10 ? 'Informe o telefone com DDD.' : null;
}

export const CLASS_REFUSALS: Refusals = [
  ['telefone', 'Telefone inválido. Use o DDD.'],
  ['muitas', 'Muitas reservas agora. Tente mais tarde.'],
];
