import { debounce } from '@/lib/data/debounce';
import { onConnection } from '@/native/network';

import { renewAgain, type BackendClient } from './backend';

/** "off" without a signed-in user; "ao-vivo" while changes made elsewhere arrive by themselves. */
export type LiveState = 'off' | 'conectando' | 'ao-vivo' | 'offline';

export const LIVE_TABLES = [
  'clients',
  'appointments',
  'loyalty_redemptions',
  'profiles',
  'services',
  'message_templates',
  'photos',
  'walkins',
] as const;

const BURST = 700;
const RECONNECT_AFTER = 15_000;

/** Keeps one live channel of the signed-in user's changes open. Returns a function that ends it. */
export function startRealtime(
  backend: BackendClient,
  onChange: () => void,
  onState: (state: LiveState) => void,
): () => void {
  const changed = debounce(onChange, BURST);
  const reconnect = debounce(() => void connect(), RECONNECT_AFTER);
  let stopped = false;
  let connected = true;
  let channel: ReturnType<BackendClient['channel']> | null = null;

  const tryAgain = () => {
    onState(connected ? 'conectando' : 'offline');
    reconnect();
  };
  const connect = async () => {
    const { data, error } = await backend.auth.getSession();
    if (stopped) return;
    // Offline, a login that ran out can't be renewed.
    if (error) return tryAgain();
    const userId = data.session?.user.id;
    if (!userId) return onState('off');
    reconnect.cancel();
    const previous = channel;
    channel = null;
    if (previous) await backend.removeChannel(previous);
    // Another call may have come this far while the old channel closed.
    if (stopped || channel) return;
    onState(connected ? 'conectando' : 'offline');
    const opened = backend.channel(`live-${userId}`);
    channel = opened;
    for (const table of LIVE_TABLES) {
      const filter = `user_id=eq.${userId}`;
      opened.on('postgres_changes', { event: '*', schema: 'public', table, filter }, changed);
    }
    opened.subscribe((status) => {
      if (stopped || channel !== opened) return;
      if (status === 'SUBSCRIBED') {
        onState('ao-vivo');
        changed(); // catches up with what changed while nobody listened
      } else tryAgain();
    });
  };

  const { data: auth } = backend.auth.onAuthStateChange((event) => {
    // Not from within the callback: the client holds its session lock there.
    if (event === 'SIGNED_IN' || event === 'SIGNED_OUT') setTimeout(() => void connect(), 0);
  });
  const stopListening = onConnection((online) => {
    connected = online;
    if (!online) return onState('offline');
    renewAgain();
    onChange();
    void connect();
  });
  void connect();

  return () => {
    stopped = true;
    changed.cancel();
    reconnect.cancel();
    auth.subscription.unsubscribe();
    stopListening();
    if (channel) void backend.removeChannel(channel);
  };
}
