import { readToken } from './token';
import type { Caller, Db, Keys, Queryable, Role } from './types';

/** Refused before anything ran: no key, or a token that is not ours or has run out. */
export class NotAllowed extends Error {
  readonly status = 401;
}

/**
 * Who sends this request. Signed out, the client sends the publishable key as its bearer, so that means a stranger.
 */
export function callerOf(headers: Headers, keys: Keys): Caller {
  const key = headers.get('apikey');
  const bearer = headers.get('authorization')?.replace(/^bearer /i, '') ?? key;
  if (!bearer || (key !== null && key !== keys.publishable && key !== keys.service)) {
    throw new NotAllowed('No API key found in request');
  }
  if (bearer === keys.service) return { role: 'service_role', claims: { role: 'service_role' } };
  if (bearer === keys.publishable) return { role: 'anon', claims: { role: 'anon' } };
  const claims = readToken(bearer, keys.secret);
  if (!claims?.sub) throw new NotAllowed('JWT expired');
  return { role: 'authenticated', claims };
}

interface As {
  caller: Caller;
  headers?: Headers;
  /** Reads and stable procedures may not write, as on the hosted service. */
  readOnly?: boolean;
}

/**
 * How long one statement may take: nobody keeps the database busy for the others, nor through a function that strangers
 * call and that asks as the service. The embedded database can't end a statement.
 */
const PATIENCE: Record<Role, string> = { anon: '10s', authenticated: '60s', service_role: '60s' };

/**
 * Runs the work in one transaction as the caller, so that the row policies decide what it sees and changes. A statement
 * takes the time that holds when it begins, so that no procedure can give itself more.
 */
export function asCaller<T>(db: Db, as: As, work: (tx: Queryable) => Promise<T>): Promise<T> {
  return db.transaction(async (tx) => {
    await tx.query(
      `select set_config('role', $1, true), set_config('request.jwt.claims', $2, true),
              set_config('request.headers', $3, true), set_config('transaction_read_only', $4, true),
              set_config('statement_timeout', $5, true)`,
      [
        as.caller.role,
        JSON.stringify(as.caller.claims),
        JSON.stringify(Object.fromEntries(as.headers ?? [])),
        as.readOnly ? 'on' : 'off',
        PATIENCE[as.caller.role],
      ],
    );
    return work(tx);
  });
}
