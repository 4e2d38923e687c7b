/*
 * Covers the locks of the areas from the bottom up: digest and PIN hash, the stored record, the
 * waits after wrong PINs, and the gates met while moving between screens. The gate tests drive a
 * lock by a clock that they advance by hand, so minutes pass without waiting. The last test uses
 * two accounts to show that a reset stays with the one it was asked for.
 */
import { createHash } from 'node:crypto';

import { keyValue } from '@/native/keyValue';

import {
  clearFails,
  emptyLock,
  modeOf,
  needsUnlock,
  parseLock,
  registerFail,
  setArea,
  waitMs,
} from './areaLock';
import { loadLock, resetAtSignIn, saveLock, settleReset } from './lockStore';
import { checkPin, hashPin, makePin } from './pin';
import { sha256 } from './sha256';
import { createUserLock } from './userLock';

const SALT = '00112233445566778899aabbccddeeff';
const PIN = makePin('1234', SALT);
const MINUTE = 60_000;

// The lengths sit around SHA-256's block of 64 bytes: with 55 the padding still fits into the same
// block, 56 needs a second one, and 64 fills one exactly. The last text has characters of several
// bytes, so its length must be counted in bytes.
test.each(['', 'abc', 'x'.repeat(55), 'x'.repeat(56), 'x'.repeat(64), 'São João 🎉'.repeat(40)])(
  'the digest of "%s" is the standard one',
  (text) => expect(sha256(text)).toBe(createHash('sha256').update(text).digest('hex')),
);

test('a PIN is kept as three thousand salted digests', () => {
  const digest = (text: string) => createHash('sha256').update(text).digest('hex');
  let expected = digest(`${SALT}:1234`);
  expect(hashPin('1234', SALT, 1)).toBe(expected);
  // The first digest is made above, so the loop adds 2999 to reach 3000. The salt stands before
  // the PIN in the first round and after the previous digest in the others.
  for (let round = 1; round < 3000; round++) expected = digest(expected + SALT);
  expect(PIN).toEqual({ mode: 'pin', pinHash: expected, salt: SALT, len: 4 });
  // Without a given salt each call draws its own, so the same PIN gives another hash.
  expect(makePin('1234').pinHash).not.toBe(PIN.pinHash);
  expect(makePin('1234').salt).toMatch(/^[0-9a-f]{32}$/);
  expect(() => makePin('123')).toThrow('PIN deve ter de 4 a 6 números');
});

test.each([
  ['1234', PIN, true],
  ['1235', PIN, false],
  ['12345678', PIN, false],
  ['abcd', PIN, false],
  ['1234', { ...PIN, pinHash: PIN.pinHash.slice(1) }, false],
  ['1234', { mode: 'bio' as const }, false],
  ['1234', undefined, false],
])('%s opens %j: %s', (pin, entry, opens) => expect(checkPin(entry, pin)).toBe(opens));

test.each<[string | null, object]>([
  [null, {}],
  ['{"areas', {}],
  ['[]', {}],
  ['{"afterMin": 60}', {}],
  ['{"afterMin": "5"}', {}],
  ['{"afterMin": 0, "fails": "3", "failAt": 7, "v": 2}', { afterMin: 0, fails: 3, failAt: 7 }],
  [
    JSON.stringify({ areas: { loja: { ...PIN, len: 7 }, tudo: PIN } }),
    { areas: { loja: { ...PIN, len: undefined } } },
  ],
  [
    '{"areas": {"loja": {"mode": "pin", "pinHash": "a"}, "pessoal": {"mode": "bio"}}}',
    { areas: { pessoal: { mode: 'bio' } } },
  ],
])('the stored record %s is read as %j', (text, read) => {
  // Each case lists just what differs from an empty lock. Bad parts fall away one by one: an
  // unknown area or an incomplete PIN entry is dropped, while an odd len costs the length alone
  // and the PIN stays.
  expect(parseLock(text)).toEqual({ ...emptyLock(), ...read });
});

// The fifth wrong PIN brings a wait of 30 s, the sixth one of 60 s. The twelfth stops at 15
// minutes, where doubling each time would have reached 64.
test.each([
  [4, 0, 0],
  [5, 0, 30_000],
  [5, 30_000, 0],
  [6, 1, 59_999],
  [12, 0, 15 * MINUTE],
  // The clock was set back by a day.
  [5, -1440 * MINUTE, 30_000],
])('after %s wrong PINs and %s ms, no other is taken for %s ms', (fails, since, wait) => {
  expect(waitMs({ ...emptyLock(), fails, failAt: 1e12 }, 1e12 + since)).toBe(wait);
});

test.each([
  [0, 0, true],
  [1, MINUTE - 1, false],
  [1, MINUTE, true],
])('asking after %s min, an area left for %s ms asks: %s', (afterMin, away, asks) => {
  const state = { ...setArea(emptyLock(), 'loja', PIN), afterMin };
  expect(needsUnlock(state, 'loja', 1, 1e6, 1e6 + away)).toBe(asks);
  // An area not unlocked before asks whatever the minutes say; one without a lock never does.
  expect(needsUnlock(state, 'loja', undefined, undefined, 0)).toBe(true);
  expect(needsUnlock(state, 'pessoal', undefined, undefined, 0)).toBe(false);
});

describe('the doors between the areas', () => {
  // The clock runs on from test to test; what counts is the time between two steps.
  let now = 1e12;
  const pass = (seconds: number) => (now += seconds * 1000);
  // Leaves the test on the open servicos screen, with pessoal still locked and loja without any
  // lock.
  async function open(afterMin: number) {
    const lock = createUserLock('ana', () => now);
    await lock.save({ ...setArea(setArea(emptyLock(), 'servicos', PIN), 'pessoal', PIN), afterMin });
    lock.enter('servicos');
    expect(lock.snapshot().gated).toBe('servicos');
    lock.unlock('servicos');
    expect(lock.snapshot().gated).toBeNull();
    return lock;
  }

  test('an area left for longer than agreed asks again', async () => {
    const lock = await open(1);
    lock.enter('loja');
    pass(30);
    lock.enter('servicos');
    expect(lock.snapshot().gated).toBeNull();
    // Entering no area leaves servicos, and 61 s exceed the agreed minute. The 30 s before did
    // not.
    lock.enter();
    pass(61);
    expect([lock.isLocked('servicos'), lock.isLocked('loja'), lock.isLocked('pessoal')]).toEqual([
      true,
      false,
      true,
    ]);
    lock.enter('servicos');
    expect(lock.snapshot().gated).toBe('servicos');
    // Turning away from the gate and back does not open it.
    lock.enter('loja');
    lock.enter('servicos');
    expect(lock.snapshot().gated).toBe('servicos');
  });

  test('the time in the background counts, and is looked at when the next screen shows', async () => {
    const lock = await open(1);
    lock.leaveApp();
    pass(30);
    lock.comeBack();
    expect(lock.snapshot().gated).toBeNull();
    // The count runs from leaving the app, and coming back does not restart it: 30 + 31 = 61 s,
    // more than the minute.
    pass(31);
    lock.enter('servicos');
    expect(lock.snapshot().gated).toBe('servicos');
  });

  test('a screen with records of two areas asks for both, and keeps both open', async () => {
    const lock = await open(0);
    lock.enter('servicos', 'loja', 'pessoal');
    // The gate is for pessoal, as servicos is already open and loja has no lock.
    expect(lock.snapshot().gated).toBe('pessoal');
    lock.unlock('pessoal');
    expect(lock.snapshot()).toMatchObject({ gated: null, locked: [] });
    // Now servicos is off the screen, and with 0 minutes it locks at once. While both were on
    // show, neither did.
    lock.enter('pessoal');
    expect(lock.snapshot()).toMatchObject({ gated: null, locked: ['servicos'] });
  });

  test('asking always, every return and every change of area asks', async () => {
    const lock = await open(0);
    lock.leaveApp();
    lock.comeBack();
    expect(lock.snapshot().gated).toBe('servicos');
    lock.unlock('servicos');
    lock.enter('loja');
    lock.enter('servicos');
    expect(lock.snapshot().gated).toBe('servicos');
  });
});

test('a forgotten PIN goes at the next sign-in of its own account, with the wrong tries', async () => {
  const locked = registerFail(setArea(setArea(emptyLock(), 'loja', PIN), 'pessoal', PIN), 5);
  for (const user of ['ana', 'bia']) await saveLock(user, locked);
  await resetAtSignIn('ana', 'loja');
  expect(loadLock('bia')).toEqual(locked);
  const opened = clearFails(setArea(locked, 'loja'));
  expect(loadLock('ana')).toEqual(opened);
  // Reading already gave the area without its lock. Settling must keep that result and remove the
  // pending request from the store.
  await settleReset('ana');
  expect([loadLock('ana'), keyValue.get('area_lock_reset:ana')]).toEqual([opened, null]);
  expect(modeOf(opened, 'pessoal')).toBe('pin');
});
