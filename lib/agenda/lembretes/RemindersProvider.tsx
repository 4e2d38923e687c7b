/*
 * Offers the signed-in account's reminders, and the ways to change them, through a React context.
 * The list is read from storage through useKept; each operation hands change a function from the
 * current list to the next, which is written back as JSON. With no account the context keeps its
 * defaults: an empty list, and operations that throw.
 */
import { createContext, useContext, useMemo, type PropsWithChildren } from 'react';

import { useAccount } from '@/lib/data/account';
import { uid } from '@/lib/data/ids';
import { useKept } from '@/lib/data/useKept';
import { listOf, readJson } from '@/lib/format/json';

import type { NewReminder, Reminder } from './records';

const KEY = 'reminders';
/** More than these, and the oldest go. */
const MOST = 200;

interface Reminders {
  /** In the order in which they were made. */
  reminders: Reminder[];
  addReminder(reminder: NewReminder): Reminder;
  patchReminder(id: string, change: Partial<Reminder>): void;
  removeReminder(id: string): void;
}

const closed = (): never => {
  throw new Error('No reminders are open: the provider is missing, or nobody has signed in');
};
const RemindersContext = createContext<Reminders>({
  reminders: [],
  addReminder: closed,
  patchReminder: closed,
  removeReminder: closed,
});

/** The professional's own reminders, which this device keeps for itself. */
export const useReminders = (): Reminders => useContext(RemindersContext);

export function RemindersProvider({ children }: PropsWithChildren) {
  // Signing in or out swaps the element at this place, so React mounts the children anew.
  return useAccount() ? <Opened>{children}</Opened> : children;
}

function Opened({ children }: PropsWithChildren) {
  const [reminders, change] = useKept(
    (get) => listOf(readJson(get(KEY))) as Reminder[],
    (now) => ({ [KEY]: JSON.stringify(now) }),
  );

  const operations = useMemo(
    () => ({
      addReminder(given: NewReminder): Reminder {
        const reminder = { ...given, id: uid(), done: false, firedAt: null, createdAt: Date.now() };
        // New ones go to the end, so slice(-200) on 201 entries drops the first.
        change((now) => [...now, reminder].slice(-MOST));
        return reminder;
      },
      patchReminder: (id: string, patch: Partial<Reminder>) =>
        change((now) => now.map((reminder) => (reminder.id === id ? { ...reminder, ...patch } : reminder))),
      removeReminder: (id: string) => change((now) => now.filter((reminder) => reminder.id !== id)),
    }),
    [change],
  );
  // Stays the same object while list and operations do, which spares those who use the context a
  // needless render.
  const value = useMemo(() => ({ reminders, ...operations }), [reminders, operations]);
  return <RemindersContext value={value}>{children}</RemindersContext>;
}
