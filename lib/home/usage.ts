import { amrOf } from '@/lib/conta/accessToken';
import { loginToRecord } from '@/lib/conta/loginToRecord';
import { onFault } from '@/lib/data/faults';
import { backend } from '@/lib/data/sync/backend';
import { onFailure } from '@/native/failures';
import { keyValue } from '@/native/keyValue';

import { bootBucket } from './events/startTime';
import { flush, track, trackError } from './events/track';

let reporting = false;

/** From now on, errors are noted that nothing catches, or only to tell the person. */
export function reportFailures(): void {
  if (reporting) return;
  reporting = true;
  let last: unknown;
  const note = (error: unknown, name: string) => {
    // On its way up it is told by everyone who catches it.
    if (error === last) return;
    last = error;
    trackError(error, name);
    void flush();
  };
  onFailure((error, fatal) => note(error, fatal ? 'fatal' : 'global'));
  onFault((error) => note(error, 'app'));
}

let openedFor: string | null = null;

/** Notes how long the app took to open, once for each person who signs in. */
export function recordOpening(userId: string): void {
  if (openedFor === userId) return;
  openedFor = userId;
  track('open', 'app', 'geral', bootBucket());
}

/** Notes how the person signed in, when that was not long ago and is not known yet. */
export async function recordSignIn(): Promise<void> {
  const { data } = await backend.auth.getSession();
  const signIn = amrOf(data.session?.access_token ?? '');
  const record = loginToRecord(signIn, keyValue.get('login_seen'), Date.now() / 1000);
  if (!record) return;
  track('login', record.method, 'geral');
  await keyValue.set('login_seen', record.key);
}
