import '@expo/metro-runtime';
import '@/native/startUp.web';

import { openClientPages } from '@/components/publico/main'; // at once: on a weak signal a part costs half a second
import { needsSignIn } from '@/lib/conta/needsSignIn';
import { isClientPage } from '@/lib/publico/isClientPage';
import '@/native/links'; // takes the tokens of a sign-in out of the address before the router reads it
import { keyValue } from '@/native/keyValue';

/** The bundler's own: has a part loaded, but not run. */
declare function __prefetchImport(path: string): void;

const openApp = () => import('@/components/home/main');

async function openSignIn() {
  const { openFirstVisit } = await import('@/components/conta/FirstVisit');
  openFirstVisit(openApp);
  // The app comes while somebody types, and is there before the network may go.
  __prefetchImport('@/components/home/main');
}

// A client opens a link on a cheap phone: those pages come without router, database and screens of the app.
if (isClientPage(location)) void openClientPages();
else {
  // The app needs both. Where one is missing this ends here, and index.html says why before anybody signs up.
  new RegExp('(?<!a)');
  if (!('timeout' in AbortSignal)) throw new SyntaxError('No AbortSignal.timeout');
  // The app waits for its stored preferences, so that it never flashes in another colour.
  void keyValue.ready.then(async () => ((await needsSignIn(location.pathname)) ? openSignIn() : openApp()));
}
