/*
 * Puts the letterhead together from the profile, and loads the logo in an effect, so `logo` is
 * null on the first render.
 */
import { useEffect, useState } from 'react';

import { imageData } from '@/lib/perfil/pageImages/imageData';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import type { Letterhead } from './letter';

/** What the business of this account has on its paper. */
export function useLetterhead(): Letterhead {
  const { name, profession, brandColor, pageStyle } = useProfile().profile;
  const picture = pageStyle?.logo ?? null;
  const [logo, setLogo] = useState<string | null>(null);
  useEffect(() => {
    // Cleared when the picture changes or the component goes, so that a slow load of an older
    // picture can't replace the newer logo.
    let current = true;
    void (picture ? imageData(picture) : Promise.resolve(null)).then((data) => current && setLogo(data));
    return () => {
      current = false;
    };
  }, [picture]);
  return { professional: name, profession, logo, brand: brandColor };
}
