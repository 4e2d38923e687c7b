/*
 * Checks how `pwnedTimes` reads an answer, what it sends and when it gives up. Each test passes
 * its own `send`, so no request goes out.
 */
import { pwnedTimes } from './breaches';

/** SHA-1 of "password", as published: 5BAA6 1E4C9B93F3F0682250B6CF8331B7EE68FD8. */
const REST = '1E4C9B93F3F0682250B6CF8331B7EE68FD8';

const answer = (body: string, status = 200) => jest.fn(async () => new Response(body, { status }));

// The first row has the match on its second line in lower case, so line ends and case must not
// matter. A count of 0 and a missing line both give 0; only a failed status gives null.
test.each([
  [`0018A45C4D1DEF81644B54AB7F969B88D65:7\r\n${REST.toLowerCase()}:3\r\n`, 200, 3],
  [`${REST}:0`, 200, 0],
  ['0018A45C4D1DEF81644B54AB7F969B88D65:7', 200, 0],
  ['busy', 503, null],
])('an answer "%s" with status %i means %s', async (body, status, times) => {
  expect(await pwnedTimes('password', answer(body, status))).toBe(times);
});

test('only five digits of the hash leave the device', async () => {
  const send = answer('');
  await pwnedTimes('password', send);
  expect(send.mock.calls).toEqual([
    [
      expect.stringMatching(/\/range\/5BAA6$/),
      expect.objectContaining({ headers: { 'Add-Padding': 'true' } }),
    ],
  ]);
});

test('a service that does not answer holds nobody up', async () => {
  // Settles only through the abort signal, which the timeout of 10 ms sets off.
  const silent = async (_: unknown, options?: RequestInit) => {
    // On a busy machine time is up before the question is out.
    options?.signal?.throwIfAborted();
    return new Promise<Response>((_done, fail) =>
      options?.signal?.addEventListener('abort', () => fail(new Error('aborted'))),
    );
  };
  expect(await pwnedTimes('password', silent, 10)).toBeNull();
});
