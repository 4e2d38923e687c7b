import type { SupabaseClient } from '@supabase/supabase-js';

import { isNetErr } from '@/lib/data/sync/netError';

/** A backend that is older than this app may lack the column; appointments then keep their start on the device. */
let column: 'unknown' | 'present' | 'absent' = 'unknown';

/** Whether the backend is known to keep when a service started. */
export const hasStartedAt = (): boolean => column === 'present';

/** Asks the backend once in the life of the app; without a connection, again next time. */
export async function probeStartedAt(client: SupabaseClient): Promise<boolean> {
  if (column === 'unknown') {
    const { error } = await client.from('appointments').select('started_at').limit(0);
    if (!error) column = 'present';
    else if (!isNetErr(error)) column = 'absent';
  }
  return hasStartedAt();
}
