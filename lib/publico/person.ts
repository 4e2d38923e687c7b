import { isNetErr } from '@/lib/data/sync/netError';
import { hasAreaCode } from '@/lib/format/phone';

import { refusalText, type Refusals } from './refusals';

/** Who joins a queue or a class. */
export interface Person {
  name: string;
  phone: string;
}

export const NOBODY: Person = { name: '', phone: '' };

/** What is still to be typed; null when nothing is missing. */
export function missingOf({ name, phone }: Person): string | null {
  if (name.trim().length < 2) return 'Informe seu nome.';
  return hasAreaCode(phone) ? null : 'Informe o telefone com DDD.';
}

/** Why a request was not taken, for pages that are used on the spot: there a missing network is said as such. */
export const failureText = (error: unknown, refusals: Refusals, otherwise: string): string =>
  isNetErr(error) ? 'Sem internet. Tente de novo.' : refusalText(error, refusals, otherwise);
