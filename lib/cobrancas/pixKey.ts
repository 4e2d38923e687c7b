/*
 * Brings a typed Pix key into the one form that codes carry, or gives null. `normalizeKey` picks
 * the check by key type; CPF and CNPJ rely on the tax number functions, the others on the patterns
 * here.
 */
import { withoutPrefix } from '@/lib/format/phone';
import { digits } from '@/lib/format/search';
import type { PixSettings } from '@/lib/perfil/records';

import { cnpjIn, validCpf } from './taxNumber';

export type PixKeyType = PixSettings['keyType'];

/** In the order in which they are offered. */
export const PIX_KEY_LABEL: Record<PixKeyType, string> = {
  cpf: 'CPF',
  cnpj: 'CNPJ',
  email: 'E-mail',
  telefone: 'Telefone',
  aleatoria: 'Chave aleatória',
};

/**
 * Lower case is enough, as the text is lowered before the test. The domain needs a dot:
 * "maria@salao" fails.
 */
const EMAIL = /^[a-z0-9.!#$%&'*+/=?^_`{|}~-]+@[a-z0-9-]+(\.[a-z0-9-]+)+$/;
const RANDOM = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/;

/** The key as banks know it; null when the text is no key of that type. */
export function normalizeKey(type: PixKeyType, typed: string): string | null {
  // Lowering suits e-mail and random keys; a CNPJ with letters still comes back in capitals.
  const text = typed.trim().toLowerCase();
  switch (type) {
    case 'cpf':
      return validCpf(text) ? digits(text) : null;
    case 'cnpj':
      return cnpjIn(text);
    case 'email':
      return text.length <= 77 && EMAIL.test(text) ? text : null;
    case 'telefone':
      return phoneKey(digits(text));
    case 'aleatoria':
      return RANDOM.test(text) ? text : null;
  }
}

function phoneKey(number: string): string | null {
  // "+55 (071) 99999-1234" arrives as 5507199991234 with its digits alone; 55 goes first when a 0
  // follows, so that the 0 is then at the front to be removed.
  const national = withoutPrefix(number.replace(/^55(?=0)/, ''));
  // Area code and number make 10 or 11 digits, so 9999-1234 without one is refused.
  return /^\d{10,11}$/.test(national) ? `+55${national}` : null;
}
