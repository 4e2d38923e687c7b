import { useCallback, useEffect, useState } from 'react';

import { createClock } from '@/lib/data/clock';
import { createQueue } from '@/lib/data/queue';
import { keyValue } from '@/native/keyValue';
import { claimData, onDataTaken } from '@/native/oneTab';
import { deleteSql } from '@/native/sql';

import { accountKeys, dbNameFor, forgetEntries, switchAccount } from './accountSwitch';
import { openAccountData } from './openAccountData';

import type { Account } from './';

type AccountData =
  /** Nobody has signed in since the app started. */
  | { state: 'none' }
  | { state: 'opening' }
  | { state: 'open'; account: Account }
  /** Another tab of the browser has the data open. */
  | { state: 'elsewhere'; takeOver: () => void }
  | { state: 'unreadable'; retry: () => void };

/** One attempt at opening an account's data. */
interface Turn {
  userId: string;
  takeOver: boolean;
}

/** A sign-in may pass through another account for a moment; only the one that stays is opened. */
const SETTLE = 150;
const settle = (userId: string): number => (userId === keyValue.get('data_owner') ? 0 : SETTLE);

export interface OpenAccount {
  data: AccountData;
  /** Closes and opens the data once more. */
  reopen: () => void;
  /** The same, with work on the data in between, while nothing else can touch it. Fails when the work does. */
  rework: <Result>(work: (account: Account) => Promise<Result>) => Promise<Result>;
  /** Removes everything of an account from this device, once it was deleted and its person signed out. */
  forget: (userId: string) => Promise<void>;
}

/**
 * Opens the data of the account that signs in, and closes that of the one before it. `onLeft` takes back what this
 * device still has of an account elsewhere: it is called once another one takes over, and when one is removed.
 */
export function useOpenAccount(userId: string | null, onLeft: () => Promise<void>): OpenAccount {
  const [turn, setTurn] = useState<Turn | null>(null);
  const [result, setResult] = useState<{ of: Turn; data: AccountData } | null>(null);
  const data = turn === null ? NONE : result?.of === turn ? result.data : OPENING;

  if (userId !== null && userId !== turn?.userId) setTurn({ userId, takeOver: false });
  // Signing out leaves open data in place: the same person mostly comes back.
  if (userId === null && turn !== null && data.state !== 'open') setTurn(null);

  const again = useCallback((takeOver: boolean) => setTurn((last) => last && { ...last, takeOver }), []);
  const reopen = useCallback(() => again(false), [again]);
  const rework = useCallback(
    <Result,>(work: (account: Account) => Promise<Result>) => {
      if (opened === null) return Promise.reject(new Error('No account is open'));
      const { userId: owner } = opened;
      reopen(); // whatever works with the data ends, and the opening waits for its turn
      return inTurn(async () => work(await openNow(owner)));
    },
    [reopen],
  );
  const forget = useCallback(
    (deleted: string) => {
      setTurn(null); // whatever works with the data ends
      return inTurn(async () => {
        await close();
        const files = await forgetEntries(deleted);
        await Promise.all([onLeft(), ...files.map(deleteSql)]);
      });
    },
    [onLeft],
  );

  useEffect(() => {
    if (turn === null) return;
    let current = true;
    const open = async () => {
      const found = await openInTurn(turn, () => current, onLeft).catch(() => 'unreadable' as const);
      const show = (data: AccountData) => current && setResult({ of: turn, data });
      if (found === 'elsewhere') show({ state: found, takeOver: () => again(true) });
      else if (found === 'unreadable') show({ state: found, retry: reopen });
      else if (found) show({ state: 'open', account: found });
    };
    const timer = setTimeout(() => void open(), settle(turn.userId));
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [turn, again, reopen, onLeft]);

  return { data, reopen, rework, forget };
}

const NONE: AccountData = { state: 'none' };
const OPENING: AccountData = { state: 'opening' };

let opened: Account | null = null;
/** A second switch that comes while entries are moved waits for the first to end. */
const inTurn = createQueue();

function openInTurn(
  { userId, takeOver }: Turn,
  stillWanted: () => boolean,
  onLeft: () => Promise<void>,
): Promise<Account | 'elsewhere' | null> {
  return inTurn(async () => {
    if (!stillWanted()) return null;
    if ((await claimData(takeOver)) === 'elsewhere') return 'elsewhere';
    return openNow(userId, onLeft);
  });
}

async function openNow(userId: string, onLeft?: () => Promise<void>): Promise<Account> {
  await close();
  if (await switchAccount(userId)) await onLeft?.();
  const keys = accountKeys();
  const sql = await openAccountData(userId, dbNameFor('velmora.db'), keys);
  opened = { userId, sql, keys, clock: createClock(keys) };
  return opened;
}

/** What was asked of the database before is still written. */
async function close(): Promise<void> {
  const previous = opened;
  opened = null;
  await previous?.sql.close();
}

onDataTaken(close);
