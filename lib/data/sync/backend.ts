import { createClient } from '@supabase/supabase-js';

import { authStorage } from '@/lib/data/account/authStorage';
import { lastingLogin } from '@/lib/data/account/lastingLogin';
import type { Database } from '@/lib/database.types';
import { onForeground } from '@/native/foreground';
import { settings } from '@/native/settings';

import { patienceFor } from './patience';
import { resilientFetch } from './resilientFetch';
import { withinTime } from './withinTime';

const renewLogin = async () => (await backend.auth.refreshSession()).data.session?.access_token;
const send = lastingLogin(renewLogin, (request, options) =>
  withinTime(patienceFor(request, options))(request, options),
);

/** The one client of the backend: tables, procedures, sign-in, files, change feed and server functions. */
export const backend = createClient<Database>(settings.backend, settings.key, {
  global: { fetch: (request, options) => resilientFetch(request, options, send) },
  auth: {
    storage: authStorage,
    persistSession: true,
    autoRefreshToken: true,
    detectSessionInUrl: false,
    flowType: 'implicit',
  },
});

export type BackendClient = typeof backend;

// Offline, a query would try again for seven seconds before it says so. The next sync tries again anyway.
Object.assign((backend as unknown as { rest: object }).rest, { retry: false });

/** What could not be renewed without a signal, the client would not try again for a minute. To be called once there is one. */
export const renewAgain = (): void => void Object.assign(backend.auth, { lastRefreshFailure: null });

// A login is renewed only while the app is in use: a phone asleep must not wake the network.
onForeground((active) => void (active ? backend.auth.startAutoRefresh() : backend.auth.stopAutoRefresh()));
