import { useCallback } from 'react';

import type { PublicClassBooking } from './answers';
import { ask } from './ask';
import { useFollowed } from './useFollowed';

const waits = ({ status }: PublicClassBooking): boolean => status === 'espera';

/** A booked class behind its personal link. While it waits for a place, the page follows it. */
export function useClassBooking(token: string) {
  const load = useCallback(() => ask('get_class_booking', { p_token: token }), [token]);
  const { replace, ...state } = useFollowed(load, waits);
  const cancel = async () => {
    try {
      const booking = await ask('cancel_class_booking', { p_token: token });
      if (booking) replace(booking);
    } catch {
      // The button is still there to be pressed again.
    }
  };
  return { ...state, cancel };
}
