/*
 * Serves uploads, downloads, signed links, listings and removals of files over HTTP. A route turns
 * the request into a place and a way to run queries, either as the caller or directly on the
 * database, and hands both to the object store or the listing. Refusals are thrown from any depth
 * and become JSON in the one error handler. The routes with a fixed word such as `list`, `sign` or
 * `public` stand before the general ones, which would otherwise take that word for a bucket.
 */
import { statfs } from 'node:fs/promises';
import path from 'node:path';

import { Hono, type Context } from 'hono';
import { bodyLimit } from 'hono/body-limit';

import { asCaller, callerOf } from './caller';
import { receivedFile, sentFile } from './storage/fileBody';
import { listFolder } from './storage/listing';
import { objectStore, type Place, type Run } from './storage/objects';
import { refusalOf, refuse } from './storage/refusal';
import { readToken, signToken } from './token';
import type { Backend } from './types';

/**
 * Bounds the whole request body, form parts included; a bucket's own limit measures the file
 * alone.
 */
const LARGEST_BODY = 52_428_800;

/** The file storage. Each request runs as its caller on `storage.objects`, so the deployed policies decide. */
export function storageRoutes({ db, keys, folder }: Backend): Hono {
  const store = objectStore(path.join(folder, 'objects'));
  // Runs without a caller, so a route that uses it must first establish the right to read: by a
  // signed token or by the bucket being public.
  const anyone: Run = (work) => work(db);
  const callerIn = (c: Context): Run => {
    const { headers } = c.req.raw;
    const caller = callerOf(headers, keys);
    return (work) => asCaller(db, { caller, headers }, work);
  };

  async function bucketOf({ bucket }: Place): Promise<Bucket> {
    const [row] = await db.query<Bucket>(
      'select public, file_size_limit as size, allowed_mime_types as types from storage.buckets where id = $1',
      [bucket],
    );
    return row ?? refuse(404, 'Bucket not found');
  }

  const app = new Hono();

  app.post('/object/list/:bucket', async (c) =>
    c.json(await listFolder(callerIn(c), c.req.param('bucket'), await c.req.json())),
  );

  app.post('/object/sign/:bucket/:name{.+}', async (c) => {
    const place = placeOf(c);
    const { expiresIn } = await c.req.json<{ expiresIn: number }>();
    // Looked up as the caller, so nobody can sign a link to a file that they can't see themselves.
    if (!(await store.find(callerIn(c), place))) refuse(404, 'Object not found');
    const url = `${place.bucket}/${place.name}`;
    // expiresIn counts seconds, as exp does. The token names one object and carries the stranger's
    // role.
    const token = signToken(
      { role: 'anon', url, exp: Math.floor(Date.now() / 1000) + expiresIn },
      keys.secret,
    );
    return c.json({ signedURL: `/object/sign/${url}?token=${token}` });
  });

  app.get('/object/sign/:bucket/:name{.+}', async (c) => {
    const place = placeOf(c);
    const right = readToken(c.req.query('token') ?? '', keys.secret);
    // A missing, altered or expired token reads as null and fails here too, as does one signed for
    // another file.
    if (right?.url !== `${place.bucket}/${place.name}`) refuse(400, 'The link is not valid or has run out');
    return sentFile(await store.read(anyone, place));
  });

  app.get('/object/public/:bucket/:name{.+}', async (c) => {
    const place = placeOf(c);
    // A private bucket gets the same answer as one that doesn't exist.
    if (!(await bucketOf(place)).public) refuse(404, 'Bucket not found');
    return sentFile(await store.read(anyone, place));
  });

  app.get('/object/:bucket/:name{.+}', async (c) => sentFile(await store.read(callerIn(c), placeOf(c))));

  app.post(
    '/object/:bucket/:name{.+}',
    bodyLimit({ maxSize: LARGEST_BODY, onError: tooLarge }),
    async (c) => {
      const place = placeOf(c);
      const { size, types } = await bucketOf(place);
      const file = await receivedFile(c.req);
      // Null means no limit of the bucket's own; with a limit of 1000, a file of 1000 bytes passes
      // and one of 1001 doesn't.
      if (size !== null && file.bytes.length > size) tooLarge();
      if (types && !types.includes(file.type)) refuse(415, `mime type ${file.type} is not supported`);
      if (!(await leavesRoom(folder, file.bytes.length))) refuse(403, 'The disk has no more room for files');
      // Without the header, a name already taken ends in a 409 refusal.
      const id = await store.save(callerIn(c), place, file, c.req.header('x-upsert') === 'true');
      return c.json({ Id: id, Key: `${place.bucket}/${place.name}` });
    },
  );

  app.delete('/object/:bucket', async (c) => {
    // Despite their name, these are matched as whole object names, so a folder's name doesn't
    // remove what lies in it.
    const { prefixes } = await c.req.json<{ prefixes: string[] }>();
    return c.json(await store.remove(callerIn(c), c.req.param('bucket'), prefixes));
  });

  // As hosted, a refusal travels as 400 and its real status in the body.
  app.onError((error, c) => {
    // An error that is no refusal is logged here, and the client learns nothing of its cause.
    const refusal = refusalOf(error);
    if (!refusal) console.error(error);
    const { status, message } = refusal ?? { status: 500, message: 'Internal Server Error' };
    return c.json({ statusCode: String(status), error: message, message }, refusal ? 400 : 500);
  });
  return app;
}

/**
 * Whether the disk keeps its last tenth, or 5 GB of a large one, for the database: without any room nobody's records
 * would be kept.
 */
async function leavesRoom(folder: string, bytes: number): Promise<boolean> {
  const { bavail, blocks, bsize } = await statfs(folder);
  // A 20 GB disk keeps 2 GB free and a 100 GB one 5 GB; the file's size is taken off before
  // comparing.
  return bavail * bsize - bytes > Math.min((blocks * bsize) / 10, 5e9);
}

interface Bucket {
  public: boolean;
  size: number | null;
  types: string[] | null;
}

/** Names hold what the hosted storage takes, so that no file works here only. */
function placeOf(c: Context): Place {
  const { bucket = '', name = '' } = c.req.param() as Record<string, string>;
  // `\w` covers ASCII alone, so accented letters are refused, and so is an empty name. `a/../b`
  // fails, but `a..b` passes.
  if (!/^[\w/!.*'() &$@=;:+,?-]+$/.test(name) || name.split('/').includes('..')) refuse(400, 'Invalid key');
  return { bucket, name };
}

function tooLarge(): never {
  return refuse(413, 'The object exceeded the maximum allowed size');
}
