/*
 * Checks which sign-ins yield a key to record, counted in seconds against a fixed time: 172,800
 * are two days, past the limit of one.
 */
import { loginToRecord } from './loginToRecord';

const NOW = 1_000_000;

test.each([
  ['a sign-in of a moment ago', { method: 'otp', at: NOW - 100 }, null, 'otp:999900'],
  ['the same at the next start', { method: 'otp', at: NOW - 100 }, 'otp:999900', undefined],
  ['one of two days ago', { method: 'password', at: NOW - 172_800 }, null, undefined],
  ['a renewed session', { method: 'token_refresh', at: NOW }, null, undefined],
  ['no session', null, null, undefined],
])('%s', (_, signIn, lastKey, key) => expect(loginToRecord(signIn, lastKey, NOW)?.key).toBe(key));
