import { createContext, useContext } from 'react';

import type { Clock } from '@/lib/data/clock';
import type { Sql } from '@/native/sql';

/** Small texts of one account. What an account writes after it was left is dropped. */
export interface AccountKeys {
  get(key: string): string | null;
  keys(): string[];
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Writes all of the changes or none of them; null removes. */
  write(changes: Record<string, string | null>): Promise<void>;
}

/** What the signed-in account has on this device: opened by the account gate, closed before the next one opens. */
export interface Account {
  userId: string;
  /** The account's own database, its tables being up to date. */
  sql: Sql;
  keys: AccountKeys;
  clock: Clock;
}

export const AccountContext = createContext<Account | null>(null);

/** The account in place, or null when nobody has signed in on this device yet. */
export const useAccount = (): Account | null => useContext(AccountContext);
