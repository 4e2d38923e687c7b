/*
 * Turns HTTP requests into reads, writes and procedure calls made with the rights of the caller.
 * The middleware stores the caller first, since the routes take it from the context. Each route
 * then looks its target up in the catalogue and reads query or body before `asCaller` starts, so a
 * malformed request fails without a transaction. `respond` shapes the result while that
 * transaction is still open, and whatever is thrown on the way ends in `answerError`.
 */
import { Hono, type Context } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import { asCaller, callerOf } from './caller';
import { findProcedure, findTable } from './rest/catalogue';
import { answerError, RestError } from './rest/errors';
import { call } from './rest/procedures';
import { parseQuery } from './rest/query';
import type { Answer } from './rest/sql';
import { insert, read, remove, update, type Resolution, type Row } from './rest/tables';
import type { Backend, Caller } from './types';

type RestContext = Context<{ Variables: { caller: Caller } }>;

/** Tables and procedures of the schema `public`, in the query language of the hosted service. */
export function restRoutes({ db, keys }: Backend) {
  const app = new Hono<{ Variables: { caller: Caller } }>();
  app.onError(answerError);
  app.use(async (c, next) => {
    c.set('caller', callerOf(c.req.raw.headers, keys));
    await next();
  });

  app.post('/rpc/:name', async (c) => {
    // The body is read before the lookup because its keys decide which procedure of that name
    // fits. An empty body counts as no arguments.
    const given = ((await body(c)) ?? {}) as Row;
    const procedure = await findProcedure(db, c.req.param('name'), Object.keys(given));
    return asCaller(db, { ...as(c), readOnly: procedure.readOnly }, async (tx) => {
      const answer = await call(tx, procedure, given);
      if (procedure.returns === 'nothing') return c.body(null, 204);
      return respond(
        c,
        answer,
        (answer.status ?? 200) as ContentfulStatusCode,
        procedure.returns === 'value',
      );
    });
  });

  // Hono sends HEAD requests through the GET routes as well, which is why the method is looked at
  // inside.
  app.get('/:table', async (c) => {
    const table = await findTable(db, c.req.param('table'));
    const query = parseQuery(new URL(c.req.url).searchParams);
    // Only the number of rows is wanted.
    if (c.req.method === 'HEAD') query.limit = 0;
    return asCaller(db, { ...as(c), readOnly: true }, async (tx) =>
      respond(c, await read(tx, table, query, prefers(c, 'count=exact')), 200),
    );
  });

  app.on(['POST', 'PATCH', 'DELETE'], '/:table', async (c) => {
    const table = await findTable(db, c.req.param('table'));
    const query = parseQuery(new URL(c.req.url).searchParams);
    const returning = prefers(c, 'return=representation');
    const sent = c.req.method === 'DELETE' ? null : await body(c);
    return asCaller(db, as(c), async (tx) => {
      if (c.req.method === 'DELETE') {
        return respond(c, await remove(tx, table, query, returning), returning ? 200 : 204);
      }
      if (c.req.method === 'PATCH') {
        return respond(c, await update(tx, table, query, sent as Row, returning), returning ? 200 : 204);
      }
      // A single object is inserted as a list of one, so `insert` handles just one form.
      const rows = (Array.isArray(sent) ? sent : [sent]) as Row[];
      return respond(c, await insert(tx, table, query, rows, resolution(c), returning), 201);
    });
  });
  return app;
}

const as = (c: RestContext) => ({ caller: c.get('caller'), headers: c.req.raw.headers });

/**
 * Looks for a part of the header, as one header may carry several wishes:
 * `return=representation,count=exact` satisfies both.
 */
const prefers = (c: RestContext, wish: string) => c.req.header('prefer')?.includes(wish) ?? false;

function resolution(c: RestContext): Resolution {
  if (prefers(c, 'resolution=merge-duplicates')) return 'merge';
  return prefers(c, 'resolution=ignore-duplicates') ? 'ignore' : undefined;
}

async function body(c: RestContext): Promise<unknown> {
  const text = await c.req.text();
  try {
    return text === '' ? null : JSON.parse(text);
  } catch {
    throw new RestError(400, 'PGRST102', 'Empty or invalid json');
  }
}

/** Called inside the transaction: when one row was asked for and the answer is another, nothing stays written. */
function respond(
  c: RestContext,
  answer: Answer,
  status: ContentfulStatusCode | 204,
  single = false,
): Response {
  c.header('content-range', `*/${answer.total ?? '*'}`);
  // Without a body there is nothing to unwrap, so this leaves before the check for exactly one
  // row.
  if (answer.body === null) return c.newResponse(null, status);
  const one = single || c.req.header('accept')?.startsWith('application/vnd.pgrst.object+json');
  if (one && answer.rows !== 1) {
    const details = `The result contains ${answer.rows} rows`;
    throw new RestError(406, 'PGRST116', 'Cannot coerce the result to a single JSON object', details);
  }
  c.header('content-type', 'application/json; charset=utf-8');
  // The body is the text of a JSON list, known here to hold one entry when `one` is set. Cutting
  // the brackets leaves that entry: `[{"id":1}]` becomes `{"id":1}`.
  return c.newResponse(one ? answer.body.slice(1, -1) : answer.body, status);
}
