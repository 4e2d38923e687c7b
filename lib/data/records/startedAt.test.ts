/*
 * Feeds probeStartedAt a fake client whose query ends in a chosen error code or in none.
 */
import type { SupabaseClient } from '@supabase/supabase-js';

import { hasStartedAt, probeStartedAt } from './startedAt';

test('only a backend that says so lacks the column; any other failure ends the sync and is asked again', async () => {
  const client = (code?: string) => {
    const answer = { error: code === undefined ? null : { code, message: 'refused' } };
    return { from: () => ({ select: () => ({ limit: async () => answer }) }) } as unknown as SupabaseClient;
  };
  // These come before the success because a settled answer is kept in the module and would stop
  // later questions.
  for (const code of ['', '57014', 'PGRST301']) {
    await expect(probeStartedAt(client(code))).rejects.toMatchObject({ code });
  }
  expect(await probeStartedAt(client())).toBe(true);
  expect(hasStartedAt()).toBe(true);
});
