/*
 * Lets a real request run into its time limit, to check that the resulting error is taken for a
 * lost connection.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { isNetErr } from './netError';
import { withinTime } from './withinTime';

test('a backend that takes a request and never answers counts as out of reach', async () => {
  const server = createServer(() => undefined).listen(0);
  const { port } = server.address() as AddressInfo;
  const error = await withinTime(50)(`http://localhost:${port}`).catch((reason: unknown) => reason);
  // `close` alone would wait for the connection that was never answered.
  server.close().closeAllConnections();
  expect(isNetErr(error)).toBe(true);
});
