import { useCallback, useEffect, useRef, useState } from 'react';

import { isNetErr } from '@/lib/data/sync/netError';
import { keyValue } from '@/native/keyValue';

import type { QueueTicket } from './answers';
import { ask } from './ask';

const RENEWED = 15_000;

export const isActive = (ticket: QueueTicket | null): boolean =>
  ticket?.status === 'fila' || ticket?.status === 'chamado';

/** The place in a queue that this phone holds. Its token stays on the phone, so that the same link shows it again. */
export function usePlace(slug: string) {
  const key = `fila_ticket_${slug}`;
  const [token, setToken] = useState<string | null>(null);
  const [ticket, setTicket] = useState<QueueTicket | null>(null);
  /** Until the phone has told whether it holds a place, and that place was read. */
  const [reading, setReading] = useState(true);
  const [offline, setOffline] = useState(false);
  const asked = useRef(0);

  const drop = useCallback(() => {
    asked.current += 1;
    setToken(null);
    setTicket(null);
    keyValue.remove(key).catch(() => undefined);
  }, [key]);

  /** Only the last answer asked for counts: an earlier one may come after it. */
  const take = useCallback(async (answer: Promise<QueueTicket | null>, onNone: () => void) => {
    const turn = (asked.current += 1);
    try {
      const found = await answer;
      if (turn !== asked.current) return;
      setOffline(false);
      if (found) setTicket(found);
      else onNone();
    } catch (error) {
      if (turn === asked.current && isNetErr(error)) setOffline(true);
    }
  }, []);
  const load = useCallback(
    (held: string) => take(ask('get_queue_ticket', { p_token: held }), drop),
    [take, drop],
  );

  useEffect(() => {
    const read = async () => {
      await keyValue.ready;
      const held = keyValue.get(key);
      setToken(held);
      if (held) await load(held);
      setReading(false);
    };
    void read();
    return () => void (asked.current += 1);
  }, [key, load]);

  const renews = token !== null && isActive(ticket);
  useEffect(() => {
    if (!renews) return;
    const timer = setInterval(() => void load(token), RENEWED);
    return () => clearInterval(timer);
  }, [renews, token, load]);

  return {
    ticket,
    reading,
    offline,
    /** After a failure, and only then: the ticket renews itself. */
    retry: () => void (token && load(token)),
    async hold(given: string) {
      // A browser that keeps nothing shows the place for as long as the page is open.
      await keyValue.set(key, given).catch(() => undefined);
      setToken(given);
      await load(given);
    },
    /** A refusal changes nothing: they can press again. */
    leave: async () => {
      if (token) await take(ask('leave_queue', { p_token: token }), () => undefined);
    },
    drop,
  };
}
