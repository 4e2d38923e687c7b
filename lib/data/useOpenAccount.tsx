import { useCallback, useEffect, useState } from 'react';

import { claimData, onDataTaken, takeOverData } from '@/native/oneTab';

import type { Account } from './account';
import { accountKeys, dbNameFor, switchAccount } from './accountSwitch';
import { createClock } from './clock';
import { openAccountData } from './openAccountData';

type AccountData =
  /** Nobody has signed in since the app started. */
  | { state: 'none' }
  | { state: 'opening' }
  | { state: 'open'; account: Account }
  /** Another tab of the browser has the data open. */
  | { state: 'elsewhere'; takeOver: () => void }
  | { state: 'unreadable'; retry: () => void };

/** A sign-in may pass through another account for a moment; only the one that stays is opened. */
const SETTLE = 150;

/** Opens the data of the account that signs in, and closes that of the one before it. */
export function useOpenAccount(userId: string | null): AccountData {
  const [wanted, setWanted] = useState<string | null>(null);
  const [attempt, setAttempt] = useState(0);
  const [result, setResult] = useState<{ of: string; data: AccountData } | null>(null);

  // Signing out leaves the data in place: the same person mostly comes back.
  if (userId !== null && userId !== wanted) setWanted(userId);

  const again = useCallback(() => {
    setResult(null);
    setAttempt((count) => count + 1);
  }, []);

  useEffect(() => {
    if (wanted === null) return;
    let current = true;
    const show = (data: AccountData) => current && setResult({ of: wanted, data });
    const open = async () => {
      try {
        const opened = await openInTurn(wanted, () => current);
        if (opened === 'elsewhere')
          show({ state: 'elsewhere', takeOver: () => void takeOverData().then(again, again) });
        else if (opened) show({ state: 'open', account: opened });
      } catch {
        show({ state: 'unreadable', retry: again });
      }
    };
    const timer = setTimeout(() => void open(), SETTLE);
    const stopListening = onDataTaken(close);
    return () => {
      current = false;
      clearTimeout(timer);
      stopListening();
    };
  }, [wanted, attempt, again]);

  if (wanted === null) return { state: 'none' };
  return result?.of === wanted ? result.data : { state: 'opening' };
}

let opened: Account | null = null;
let lastTurn: Promise<unknown> = Promise.resolve();

/** One switch after the other: a second one that comes while entries are moved waits for the first to end. */
function openInTurn(userId: string, stillWanted: () => boolean): Promise<Account | 'elsewhere' | null> {
  const turn = lastTurn.then(async () => {
    if (!stillWanted()) return null;
    if ((await claimData()) === 'elsewhere') return 'elsewhere';
    await close();
    await switchAccount(userId);
    const sql = await openAccountData(userId, dbNameFor('velmora.db'));
    opened = { userId, sql, keys: accountKeys(), clock: createClock() };
    return opened;
  });
  lastTurn = turn.catch(() => undefined);
  return turn;
}

async function close(): Promise<void> {
  const previous = opened;
  opened = null;
  await previous?.sql.close();
}
