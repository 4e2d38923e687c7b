/*
 * Offers Google sign-in from the stored answer first, then from the service's settings, which
 * replace both the state and the stored value. A failed request leaves the earlier answer in
 * place.
 */
import { useEffect, useState } from 'react';

import { keyValue } from '@/native/keyValue';
import { settings } from '@/native/settings';

const KEY = 'auth_google_enabled';

/** Whether the service lets people in by Google; offline, what it said last. */
export function useGoogleOffered(): boolean {
  const [offered, setOffered] = useState(false);

  useEffect(() => {
    const find = async () => {
      await keyValue.ready;
      if (keyValue.get(KEY) === '1') setOffered(true);
      const answer = await fetch(`${settings.backend}/auth/v1/settings`, {
        headers: { apikey: settings.key },
      });
      if (!answer.ok) return;
      const { external } = (await answer.json()) as { external?: { google?: unknown } };
      // Only a literal true counts; a missing field withdraws the offer and stores '0'.
      const google = external?.google === true;
      setOffered(google);
      await keyValue.set(KEY, google ? '1' : '0');
    };
    find().catch(() => undefined);
  }, []);

  return offered;
}
