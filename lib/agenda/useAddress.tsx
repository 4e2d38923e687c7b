import { createContext, useContext, useState } from 'react';

import { useOperations } from '@/lib/data/records/DataProvider';
import { backend } from '@/lib/data/sync/backend';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { useBookingUpdate } from './useBookingSettings';

/** Asks how clients know the business. Empty when that was passed over, null when the question was put away. */
export const AskNameContext = createContext<() => Promise<string | null>>(async () => '');

/**
 * Gives the last part of the business's public addresses. It is made of its name the first time, and stays: clients save
 * the links. Null where it can't be made now, which the person is told.
 */
export function useAddress() {
  const { profile, update } = useProfile();
  const { sync } = useOperations();
  const { show } = useToast();
  const askName = useContext(AskNameContext);
  const change = useBookingUpdate();
  const [isAsking, setAsking] = useState(false);
  const { slug } = bookingOf(profile);

  const make = async (failed: string) => {
    const name = profile.name || (await askName());
    if (name === null) return null;
    if (name !== profile.name) update({ name });
    // The backend takes the name that it has.
    await sync().catch(() => undefined);
    const { data } = await backend.rpc('ensure_booking_slug');
    if (data) change({ slug: data });
    else show(failed);
    return data;
  };
  return {
    slug,
    isAsking,
    async address(failed = 'Não foi possível ativar agora. Verifique a internet.') {
      if (slug || isAsking) return slug;
      setAsking(true);
      return make(failed).finally(() => setAsking(false));
    },
  };
}
