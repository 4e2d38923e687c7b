import type { Queryable } from '../types';

import type { Procedure } from './catalogue';
import { asJson, mostRows, quoted, type Answer } from './sql';

/** Calls a procedure with named arguments. */
export async function call(
  tx: Queryable,
  procedure: Procedure,
  given: Record<string, unknown>,
): Promise<Answer & { status: number | null }> {
  const args = [...procedure.args];
  const record = args.map(([name, type]) => `${quoted(name)} ${type}`).join(', ');
  const named = args.map(([name]) => `${quoted(name)} => _args.${quoted(name)}`).join(', ');
  const source = args.length > 0 ? `json_to_record($1::json) as _args(${record}),` : '';
  const result = `select _row from ${source} lateral public.${quoted(procedure.name)}(${named}) _row limit ${mostRows}`;
  // A procedure may set the status itself, as on the hosted service. After the rows, so that it has run by then.
  const status = `, nullif(current_setting('response.status', true), '')::int as status`;
  const [answer] = await tx.query<Answer & { status: number | null }>(
    asJson(result, status),
    args.length > 0 ? [JSON.stringify(given)] : [],
  );
  return answer!;
}
