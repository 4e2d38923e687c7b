import type { PixSettings } from '@/lib/perfil/records';

import { sanitize } from './pixCode';
import { normalizeKey, PIX_KEY_LABEL } from './pixKey';

type Errors = Partial<Record<'key' | 'name' | 'city', string>>;

/** What was typed, as the codes will carry it; without settings while something is missing or wrong. */
export function readPixForm(typed: PixSettings): { settings: PixSettings | null; errors: Errors } {
  const { keyType } = typed;
  const key = normalizeKey(keyType, typed.key);
  const name = sanitize(typed.name, 25);
  const city = sanitize(typed.city, 15);
  if (key && name && city) return { settings: { keyType, key, name, city }, errors: {} };
  return {
    settings: null,
    errors: {
      key: key ? undefined : `${PIX_KEY_LABEL[keyType]} inválido. Confira e tente de novo.`,
      name: name ? undefined : 'Informe o nome do recebedor (como no banco).',
      city: city ? undefined : 'Informe a cidade.',
    },
  };
}
