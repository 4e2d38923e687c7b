/*
 * Turns typed Pix settings into either a value ready for the codes or a message for each field
 * that failed.
 */
import type { FormRead } from '@/lib/form/read';
import type { PixSettings } from '@/lib/perfil/records';

import { sanitize } from './pixCode';
import { normalizeKey, PIX_KEY_LABEL } from './pixKey';

/** What was typed, as the codes will carry it. */
export function readPixForm(typed: PixSettings): FormRead<PixSettings, PixSettings> {
  const { keyType } = typed;
  const key = normalizeKey(keyType, typed.key);
  // The same limits as in `buildPix`, so what is kept is what a code shows. A name of signs only,
  // like "✨", ends up empty and counts as missing.
  const name = sanitize(typed.name, 25);
  const city = sanitize(typed.city, 15);
  if (key && name && city) return { value: { keyType, key, name, city } };
  return {
    errors: {
      key: key ? undefined : `${PIX_KEY_LABEL[keyType]} inválido. Confira e tente de novo.`,
      name: name ? undefined : 'Informe o nome do recebedor (como no banco).',
      city: city ? undefined : 'Informe a cidade.',
    },
  };
}
