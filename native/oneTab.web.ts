/** In a browser the database opens in one tab only. That tab holds a lock; another may ask it to let go. */
export type DataOwnership = 'mine' | 'elsewhere';

const LOCK = 'velmora-data';
const channel = typeof BroadcastChannel === 'undefined' ? null : new BroadcastChannel(LOCK);
let release: (() => void) | null = null;

export const claimData = (): Promise<DataOwnership> => request({ ifAvailable: true });

/** Asks the owning tab to close its database, and waits until it has; a tab that hangs is not waited for. */
export async function takeOverData(): Promise<void> {
  channel?.postMessage('take');
  const patience = AbortSignal.timeout(5000);
  await request({ signal: patience }).catch(() => request({ steal: true }));
}

/** Calls back when another tab takes the data. What the listener closes is closed before the other tab opens it. */
export function onDataTaken(listener: () => Promise<void>): () => void {
  const taken = async () => {
    if (!release) return;
    await listener().catch(() => undefined);
    release();
    release = null;
  };
  const hear = () => void taken();
  channel?.addEventListener('message', hear);
  return () => channel?.removeEventListener('message', hear);
}

function request(options: LockOptions): Promise<DataOwnership> {
  if (release || typeof navigator === 'undefined' || !('locks' in navigator)) return Promise.resolve('mine');
  return new Promise((done, fail) => {
    navigator.locks
      .request(LOCK, options, (lock) => {
        if (!lock) return done('elsewhere');
        done('mine');
        return new Promise<void>((letGo) => (release = letGo));
      })
      .catch(fail);
  });
}
