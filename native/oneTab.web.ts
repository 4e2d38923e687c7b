import { keyValue } from './keyValue.web';

/** In a browser the database opens in one tab only. That tab holds a lock; another may ask it to let go. */
export type DataOwnership = 'mine' | 'elsewhere';

const LOCK = 'velmora-data';
/** A tab that hangs does not answer; the person may close it and ask again. */
const PATIENCE = 5000;
/** A page that is reloaded may let go just after its successor asks. */
const MOMENT = 300;
const channel = typeof BroadcastChannel === 'undefined' ? null : new BroadcastChannel(LOCK);
let mine = false;
let waiting: AbortController | undefined;

/** Takes the data for this tab if no other one has it, or with `takeOver` as soon as that one has let go. */
export async function claimData(takeOver: boolean): Promise<DataOwnership> {
  if (mine || !('locks' in navigator)) return 'mine';
  waiting?.abort();
  if (takeOver) channel?.postMessage('take');
  await lock(AbortSignal.timeout(takeOver ? PATIENCE : MOMENT));
  if (!mine) {
    beginWhenFree();
    return 'elsewhere';
  }
  await keyValue.reload(); // another tab may have written since this one was opened
  return 'mine';
}

/** Calls `letGo` when another tab takes the data, and waits for what it still has to write. */
export function onDataTaken(letGo: () => Promise<void>): void {
  const taken = async () => {
    if (!mine) return;
    await letGo().catch(() => undefined);
    // The browser's SQLite keeps its files open for as long as the page lives; the lock goes with the page too.
    location.reload();
  };
  channel?.addEventListener('message', () => void taken());
}

/** The other tab may be closed; or it was the page before this one, which took its time to leave. */
function beginWhenFree(): void {
  waiting = new AbortController();
  navigator.locks.request(LOCK, { signal: waiting.signal }, () => location.reload()).catch(() => undefined);
}

/** Ends when the lock is there, which then stays for as long as the page lives, or when patience ends. */
function lock(signal: AbortSignal): Promise<void> {
  return new Promise((done) => {
    const held = () => {
      mine = true;
      done();
      return new Promise<never>(() => undefined);
    };
    navigator.locks.request(LOCK, { signal }, held).catch(() => done());
  });
}
