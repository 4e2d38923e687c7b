import { keyValue } from '@/native/keyValue';

import { APP_URL, NEW_URL, OLD_URL, setAppUrl } from './publicLinks';

const PATIENCE = 8000;
let probed = false;

/** Finds out, once after each start, whether client links may use the preferred address. Never fails. */
export async function probeDomain(): Promise<void> {
  if (probed || NEW_URL === OLD_URL || APP_URL === NEW_URL) return;
  probed = true;
  await keyValue.ready.catch(() => undefined);
  // Until the answer is there, the last one holds.
  if (keyValue.get('domain_ok') === NEW_URL) setAppUrl(true);
  const answers = await asks(`${NEW_URL}/manifest.webmanifest?probe=${Date.now()}`);
  setAppUrl(answers);
  await keyValue.set('domain_ok', answers ? NEW_URL : '').catch(() => undefined);
}

async function asks(address: string): Promise<boolean> {
  const waiting = new AbortController();
  const timer = setTimeout(() => waiting.abort(), PATIENCE);
  try {
    return (await fetch(address, { cache: 'no-store', signal: waiting.signal })).ok;
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}
