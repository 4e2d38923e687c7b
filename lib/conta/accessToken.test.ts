/*
 * Checks that the newest entry counts, that a missing timestamp reads as 0 with the first of
 * equals winning, and that tokens without entries or with unreadable claims give null.
 */
import { amrOf } from './accessToken';

const token = (claims: unknown) =>
  `head.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.signature`;

test.each([
  [
    token({
      name: 'João',
      amr: [
        { method: 'password', timestamp: 100 },
        { method: 'otp', timestamp: 200 },
      ],
    }),
    { method: 'otp', at: 200 },
  ],
  [token({ amr: [{ method: 'oauth' }, { method: 'password' }] }), { method: 'oauth', at: 0 }],
  [token({ amr: [] }), null],
  [token({}), null],
  ['head.not base64!.signature', null],
  ['', null],
])('%s tells of the sign-in %o', (accessToken, method) => {
  expect(amrOf(accessToken)).toEqual(method);
});
