/*
 * Asks the backend whether the signed-in user is an admin, then fetches the parts of the console
 * together and keeps the outcome as one state. A load starts when the user id appears or changes,
 * and again through `load` or `retry`; only the newest one may write its outcome.
 */
import { useCallback, useEffect, useRef, useState } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { backend } from '@/lib/data/sync/backend';

import type { AdminAuthStats, AdminEduStats, AdminErrorRow, AdminOverview, AdminUserRow } from './records';

export interface ConsoleData {
  overview: AdminOverview;
  users: AdminUserRow[];
  errors: AdminErrorRow[];
  /** Null where the backend could not tell; only their panel is missing then. */
  auth: AdminAuthStats | null;
  edu: AdminEduStats | null;
}

const DENIED = { status: 'denied' } as const;

type State = { status: 'loading' | 'denied' | 'error' } | ({ status: 'ok' } & ConsoleData);

/** What the backend tells those who run the service. `load` asks again while the last answer stays on the screen. */
export function useConsole() {
  const { user, ready } = useAuth();
  const userId = user?.id;
  const [state, setState] = useState<State>({ status: 'loading' });
  const newest = useRef(0);

  const load = useCallback(async (search = '') => {
    const turn = ++newest.current;
    const next = await ask(search).catch((): State => ({ status: 'error' }));
    // If the search for "an" is turn 2 and "ana" is turn 3, a late answer to turn 2 is dropped, so
    // the list fits the last search.
    if (turn === newest.current) setState(next);
  }, []);

  useEffect(() => {
    if (userId) void load();
  }, [userId, load]);

  const retry = (search: string) => {
    setState({ status: 'loading' });
    void load(search);
  };
  // Marks the row in the loaded list and sends nothing to the backend.
  const setBlocked = (id: string, blocked: boolean) =>
    setState((now) =>
      now.status === 'ok'
        ? { ...now, users: now.users.map((row) => (row.id === id ? { ...row, blocked } : row)) }
        : now,
    );
  // Without a user no load starts by itself, and the state could stay at loading; before `ready`
  // it is too early to say denied.
  const isStranger = ready && !userId;
  return { state: isStranger ? DENIED : state, load, retry, setBlocked };
}

async function ask(search: string): Promise<State> {
  const { data: isAdmin } = await backend.rpc('is_admin').throwOnError();
  if (isAdmin !== true) return DENIED;
  // The first three throw on an error and so fail the whole load; the last two leave their data
  // null instead.
  const [overview, users, errors, auth, edu] = await Promise.all([
    backend.rpc('admin_overview').throwOnError(),
    backend.rpc('admin_users', { p_search: search || null, p_limit: 200, p_offset: 0 }).throwOnError(),
    backend.rpc('admin_errors', { p_limit: 100 }).throwOnError(),
    backend.rpc('admin_auth_stats'),
    backend.rpc('admin_edu_stats'),
  ]);
  if (!overview.data) return { status: 'error' };
  return {
    status: 'ok',
    overview: overview.data as unknown as AdminOverview,
    users: users.data as unknown as AdminUserRow[],
    errors: errors.data as unknown as AdminErrorRow[],
    auth: auth.data as unknown as AdminAuthStats | null,
    edu: edu.data as unknown as AdminEduStats | null,
  };
}
