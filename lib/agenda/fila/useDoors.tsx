import { useEffect, useEffectEvent } from 'react';

import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { useToast } from '@/lib/toast/useToast';

import { useAddress } from '../useAddress';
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
  const { profile, known } = useProfile();
  const booking = bookingOf(profile);
  const change = useBookingUpdate();
  const { slug, isAsking, address } = useAddress();
  const { show } = useToast();

  // The queue of a barber is open from the beginning: its link is made when somebody looks for it.
  const lacksLink = known && !slug && (booking.queueEnabled || booking.checkinEnabled);
  const makeLink = useEffectEvent(() => void address());
  useEffect(() => {
    if (lacksLink) makeLink();
  }, [lacksLink]);

  return {
    busy: isAsking,
    isOpen: (door: Door) => booking[door],
    /** Empty while the page is closed. */
    link: (door: Door) => (booking[door] && slug ? `${APP_URL}/${PAGE[door]}/${slug}` : ''),
    async toggle(door: Door, on: boolean) {
      if (on && !(await address())) return;
      change({ [door]: on });
      if (on) show(OPENED[door]);
    },
  };
}
