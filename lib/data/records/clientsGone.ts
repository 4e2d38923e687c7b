import type { Statements } from '@/native/sqlQueue';

/** The clients that were deleted before this time, here or elsewhere, and never came back. */
export async function clientsGone(sql: Statements, before: number): Promise<Set<string>> {
  const rows = await sql.all<{ id: string }>(
    `select id from deletions where store = 'clients' and abs(at) < ? and id not in (select id from clients)`,
    [before],
  );
  return new Set(rows.map(({ id }) => id));
}
