import { keyValue } from './keyValue.web';
import { isUnsaved } from './unsaved';

/** In a browser the database opens in one tab only. That tab holds a lock; another may ask it to let go. */
export type DataOwnership = 'mine' | 'elsewhere';

/** What tabs say to each other. */
type Message = 'take' | 'unsaved?' | 'unsaved';

const LOCK = 'velmora-data';
/** A tab that hangs does not answer; the person may close it and ask again. */
const PATIENCE = 5000;
/** A page that is reloaded may let go just after its successor asks. */
const MOMENT = 300;
/** A tab that is in use answers at once. */
const ANSWER = 500;
const channel = typeof BroadcastChannel === 'undefined' ? null : new BroadcastChannel(LOCK);
let mine = false;
let waiting: AbortController | undefined;

/** Takes the data for this tab if no other one has it, or with `takeOver` as soon as that one has let go. */
export async function claimData(takeOver: boolean): Promise<DataOwnership> {
  if (mine || !('locks' in navigator)) return 'mine';
  waiting?.abort();
  if (takeOver) channel?.postMessage('take' satisfies Message);
  await lock(AbortSignal.timeout(takeOver ? PATIENCE : MOMENT));
  if (!mine) {
    beginWhenFree();
    return 'elsewhere';
  }
  await keyValue.reload(); // another tab may have written since this one was opened
  return 'mine';
}

/** Whether the tab that has the data would lose something typed if it let go. */
export const isUnsavedElsewhere = (): Promise<boolean> =>
  new Promise((done) => {
    const hear = ({ data }: MessageEvent<Message>) => data === 'unsaved' && end(true);
    const end = (found: boolean) => {
      channel?.removeEventListener('message', hear);
      clearTimeout(timer);
      done(found);
    };
    const timer = setTimeout(() => end(false), ANSWER);
    channel?.addEventListener('message', hear);
    channel?.postMessage('unsaved?' satisfies Message);
  });

/** Calls `letGo` when another tab takes the data, and waits for what it still has to write. */
export function onDataTaken(letGo: () => Promise<void>): void {
  const taken = async () => {
    await letGo().catch(() => undefined);
    // The browser's SQLite keeps its files open for as long as the page lives; the lock goes with the page too.
    location.reload();
  };
  channel?.addEventListener('message', ({ data }: MessageEvent<Message>) => {
    if (!mine) return;
    if (data === 'take') void taken();
    if (data === 'unsaved?' && isUnsaved()) channel.postMessage('unsaved' satisfies Message);
  });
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
