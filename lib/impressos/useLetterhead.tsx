import { useProfile } from '@/lib/perfil/ProfileProvider';

import type { Letterhead } from './letter';

/** What the business of this account has on its paper. */
export function useLetterhead(): Letterhead {
  const { name, profession, brandColor } = useProfile().profile;
  return { professional: name, profession, brand: brandColor };
}
