/*
 * Runs the account-opening hook against in-memory databases and checks what it shows as people
 * sign in, switch, sign out and retry. `signIn` renders the hook and gives helpers that change its
 * user and let real time pass, since opening starts from a timer. The tests share the files and
 * the `full` switch, and the hook's module keeps its opened account between them too.
 */
import { act, renderHook } from '@testing-library/react';

import { memoryFile, type MemoryFile } from '@/lib/data/testing/sql';
import { openSql } from '@/native/sql';

import { useOpenAccount } from './useOpenAccount';

jest.mock('@/native/sql', () => ({ openSql: jest.fn(), deleteSql: jest.fn() }));

/**
 * Kept by name, so closing an account and opening it again reaches the same file.
 */
const files = new Map<string, MemoryFile>();
/**
 * While true, every opening fails. A test that sets it has to set it back, because `beforeEach`
 * does not.
 */
let full = false;
const left = jest.fn(async () => undefined);
beforeEach(() => {
  left.mockClear();
  jest.mocked(openSql).mockImplementation(async (name) => {
    if (full) throw new Error('no space');
    if (!files.has(name)) files.set(name, await memoryFile());
    return files.get(name)!.open();
  });
});

function signIn(first: string | null) {
  const { result, rerender } = renderHook(({ user }) => useOpenAccount(user, left), {
    initialProps: { user: first },
  });
  const state = () => {
    const { data } = result.current;
    return data.state === 'open' ? data.account.userId : data.state;
  };
  return {
    state,
    data: () => result.current.data,
    reopen: () => act(() => result.current.reopen()),
    forget: (user: string) => act(() => result.current.forget(user)),
    user: (user: string | null) => rerender({ user }),
    // 300 ms outlasts the 150 ms that an account other than the last one waits before it is
    // opened.
    wait: (time = 300) => act(() => new Promise<void>((done) => setTimeout(done, time))),
  };
}

test('the data of whoever signs in opens, and stays open when they sign out', async () => {
  const { user, state, wait, data } = signIn(null);
  expect(state()).toBe('none');
  user('ana');
  expect(state()).toBe('opening');
  await wait();
  const open = data();
  user(null);
  user('ana');
  expect([state(), data()]).toEqual(['ana', open]);
});

test('someone else signs in for a moment: what shows is never the closed data of before', async () => {
  const { user, state, wait, data } = signIn('ana');
  await wait();
  user('bia');
  // Just past those 150 ms, so the timer has fired; a shorter wait would only cancel it and leave
  // ana's database open.
  await wait(160); // hers is being opened
  user('ana');
  expect(state()).toBe('opening');
  await wait();
  const ana = data();
  // The query proves that the connection is live: one closed during the switch would reject.
  expect(ana.state === 'open' && (await ana.account.sql.all('select 1 as one'))).toEqual([{ one: 1 }]);
});

test('opened again, nothing that still runs on the data of before can write', async () => {
  const { reopen, state, wait, data } = signIn('ana');
  await wait();
  const before = data();
  reopen();
  expect(state()).toBe('opening');
  await wait();
  const after = data();
  if (before.state !== 'open' || after.state !== 'open') throw new Error('not open');
  await after.account.keys.set('profile', 'restored');
  // The late write must resolve without reaching the new value, while the old database below
  // rejects.
  await before.account.keys.set('profile', 'late');
  expect(after.account.keys.get('profile')).toBe('restored');
  await expect(before.account.sql.run('delete from clients')).rejects.toThrow('closed');
});

test('data that does not open can be tried again, or left by signing out', async () => {
  full = true;
  const { user, state, wait, data } = signIn('ana');
  await wait();
  expect(state()).toBe('unreadable');
  user(null);
  expect(state()).toBe('none');
  user('ana');
  await wait();
  full = false;
  const closed = data();
  // A retry copies the turn, and the new object makes the effect run again for the same user.
  act(() => void (closed.state === 'unreadable' && closed.retry()));
  await wait();
  expect(state()).toBe('ana');
});

test('what the device has of an account elsewhere goes with it, even if the next one does not open', async () => {
  const { user, state, wait, forget } = signIn('ana');
  await wait();
  // Opening ana may itself have replaced the account of an earlier test, so those calls don't
  // count.
  left.mockClear();
  user(null);
  user('ana');
  expect(left).not.toHaveBeenCalled();

  full = true;
  user('bia');
  await wait();
  // `left` runs before the database is opened, hence one call although opening failed.
  expect([state(), left.mock.calls.length]).toEqual(['unreadable', 1]);
  full = false;
  user(null);
  await forget('bia');
  // `forget` calls it once more by itself: 1 + 1 = 2.
  expect(left).toHaveBeenCalledTimes(2);
});
