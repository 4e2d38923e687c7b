import { BOASVINDAS_DEFAULT, MARCO_DEFAULT } from '../inviteTexts';
import type { Profile } from '../records';

import { PRESETS, presetFor } from './presets';

/** The thanks after a first visit, or for a number of them: the person's own text, else that of the trade. */
export function inviteTemplate(
  { templates, profession }: Pick<Profile, 'templates' | 'profession'>,
  key: 'boasvindas' | 'marco',
): string {
  const fallback = key === 'boasvindas' ? BOASVINDAS_DEFAULT : MARCO_DEFAULT;
  const text = templates[key];
  const isStock = !text || text === fallback || Object.values(PRESETS).some((kit) => kit[key] === text);
  return isStock ? presetFor(profession)[key] || fallback : text;
}
