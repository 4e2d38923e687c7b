import type { SupabaseClient } from '@supabase/supabase-js';

/** A backend that is older than this app may lack the column; appointments then keep their start on the device. */
let column: 'unknown' | 'present' | 'absent' = 'unknown';

/** Whether the backend is known to keep when a service started. */
export const hasStartedAt = (): boolean => column === 'present';

/** What Postgres says of a column that is not there. */
const NO_COLUMN = '42703';

/** Asks the backend once in the life of the app. Any other error says nothing of the column, and ends the sync. */
export async function probeStartedAt(client: SupabaseClient): Promise<boolean> {
  if (column === 'unknown') {
    const { error } = await client.from('appointments').select('started_at').limit(0);
    if (error && error.code !== NO_COLUMN) throw error;
    column = error ? 'absent' : 'present';
  }
  return hasStartedAt();
}
