import { useState } from 'react';

import { backend } from '@/lib/data/sync/backend';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useToast } from '@/lib/toast/useToast';

import { useBookingUpdate } from '../useBookingSettings';

/** The pages of the front desk: those who come without an appointment, and those who have one. */
export type Door = 'queueEnabled' | 'checkinEnabled';

const OPENED: Record<Door, string> = {
  queueEnabled: 'Fila ativada. Compartilhe o link ou deixe o QR na entrada.',
  checkinEnabled: 'Check-in ativado.',
};

const PAGE: Record<Door, string> = { queueEnabled: 'fila', checkinEnabled: 'checkin' };

/** Opens and closes them. The public address, once the business has one, needs no network any more. */
export function useDoors() {
  const booking = bookingOf(useProfile().profile);
  const change = useBookingUpdate();
  const { show } = useToast();
  const [busy, setBusy] = useState(false);

  const newSlug = async () => {
    setBusy(true);
    const { data } = await backend.rpc('ensure_booking_slug');
    setBusy(false);
    return data;
  };
  return {
    busy,
    isOpen: (door: Door) => booking[door],
    /** Empty while the page is closed. */
    link: (door: Door) => (booking[door] && booking.slug ? `${APP_URL}/${PAGE[door]}/${booking.slug}` : ''),
    async toggle(door: Door, on: boolean) {
      if (!on) return change({ [door]: false });
      const slug = booking.slug || (await newSlug());
      if (!slug) return show('Não foi possível ativar agora. Verifique a internet.');
      change({ slug, [door]: true });
      show(OPENED[door]);
    },
  };
}
