import { useState } from 'react';

import { useBookingUpdate } from '@/lib/agenda/useBookingSettings';
import { backend } from '@/lib/data/sync/backend';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useToast } from '@/lib/toast/useToast';

import { classesUrl } from './bookings';
import type { ClassGroup } from './records';
import { classGroups } from './stores';

/** Opens classes for bookings by the link, and closes them. Only the first time needs the network: it makes the link. */
export function useOnlineClasses() {
  const { slug } = bookingOf(useProfile().profile);
  const { update } = classGroups.use();
  const { show } = useToast();
  const changeSettings = useBookingUpdate();
  const [opening, setOpening] = useState(false);

  const setOnline = async ({ id }: ClassGroup, online: boolean) => {
    if (opening) return;
    if (online && !slug) {
      setOpening(true);
      const { data: made } = await backend.rpc('ensure_booking_slug');
      setOpening(false);
      if (!made) return show('Não foi possível ativar agora. Verifique a internet.');
      changeSettings({ slug: made });
    }
    update(id, { online });
    show(online ? 'Agenda online ativada. Compartilhe o link.' : 'Agenda online desativada.');
  };
  return { link: slug ? classesUrl(APP_URL, slug) : '', setOnline };
}
