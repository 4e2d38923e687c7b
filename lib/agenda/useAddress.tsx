import { useState } from 'react';

import { useOperations } from '@/lib/data/records/DataProvider';
import { backend } from '@/lib/data/sync/backend';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useBusinessName } from '@/lib/perfil/useBusinessName';
import { useToast } from '@/lib/toast/useToast';

import { useBookingUpdate } from './useBookingSettings';

/**
 * Gives the last part of the business's public addresses. It is made of its name the first time, and stays: clients save
 * the links. Null where it can't be made now, which the person is told.
 */
export function useAddress() {
  const { profile } = useProfile();
  const { sync } = useOperations();
  const { show } = useToast();
  const nameOfBusiness = useBusinessName();
  const change = useBookingUpdate();
  const [isAsking, setAsking] = useState(false);
  const { slug } = bookingOf(profile);

  const make = async (failed: string) => {
    if ((await nameOfBusiness()) === null) return null;
    // The backend takes the name that it has.
    await sync().catch(() => undefined);
    const { data } = await backend.rpc('ensure_booking_slug');
    if (data) change({ slug: data });
    else if (failed) show(failed);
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
