import { keyValue } from './keyValue.web';

/** In a browser the database opens in one tab only. That tab holds a lock; another may ask it to let go. */
export type DataOwnership = 'mine' | 'elsewhere';

const LOCK = 'velmora-data';
/** A tab that hangs does not answer; the person may close it and ask again. */
const PATIENCE = 5000;
const channel = typeof BroadcastChannel === 'undefined' ? null : new BroadcastChannel(LOCK);
let mine = false;

export const claimData = (): Promise<DataOwnership> => request({ ifAvailable: true });

/** Asks the owning tab to let go of the data, and waits until it has. */
export async function takeOverData(): Promise<void> {
  channel?.postMessage('take');
  await request({ signal: AbortSignal.timeout(PATIENCE) });
  await keyValue.reload(); // the other tab has written since this one was opened
}

/** Calls back when another tab takes the data, and waits for what is still being written. */
export function onDataTaken(listener: () => Promise<void>): () => void {
  const taken = async () => {
    if (!mine) return;
    await listener().catch(() => undefined);
    // The browser's SQLite keeps its files open for as long as the page lives; the lock goes with the page too.
    location.reload();
  };
  const hear = () => void taken();
  channel?.addEventListener('message', hear);
  return () => channel?.removeEventListener('message', hear);
}

function request(options: LockOptions): Promise<DataOwnership> {
  if (mine || !('locks' in navigator)) return Promise.resolve('mine');
  return new Promise((done, fail) => {
    const held = (lock: Lock | null) => {
      mine = lock !== null;
      done(mine ? 'mine' : 'elsewhere');
      return mine ? new Promise<never>(() => undefined) : undefined;
    };
    navigator.locks.request(LOCK, options, held).catch(fail);
  });
}
