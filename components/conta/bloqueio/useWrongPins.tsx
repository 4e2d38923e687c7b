/*
 * Turns the failures kept in the shared lock state into a countdown and adds new ones to it. The
 * state is saved through the provider, so the gate and the settings share one wait.
 */
import { useEffect, useState } from 'react';

import { registerFail, waitMs } from '@/lib/conta/bloqueio/areaLock';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { warn } from '@/native/haptics';

/** Five wrong PINs in a row make everybody wait, wherever they were typed. */
export function useWrongPins() {
  const { state, save } = useAreaLock();
  const [now, setNow] = useState(Date.now);
  const wait = waitMs(state, now);

  // Ticks only during a wait. `wait` changes with each tick, so the timer is set anew each time
  // and ends once it reaches 0.
  useEffect(() => {
    if (wait === 0) return;
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [wait]);

  const count = () => {
    const at = Date.now();
    warn();
    void save(registerFail(state, at));
    // Measures the wait from the moment of the failure; `now` stands still outside a wait and may
    // be long past.
    setNow(at);
  };
  // Rounded up, so 29 400 ms reads as 30 s and a running wait never shows 0.
  const notice = wait > 0 ? `Muitas tentativas. Tente em ${Math.ceil(wait / 1000)} s.` : null;
  return { waits: wait > 0, notice, count };
}
