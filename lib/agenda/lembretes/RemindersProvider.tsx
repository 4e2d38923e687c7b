import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useMemo,
  useState,
  type PropsWithChildren,
} from 'react';

import { useAccount, type Account } from '@/lib/data/account';
import { useUnwritten } from '@/lib/data/documents/useUnwritten';
import { uid } from '@/lib/data/ids';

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
  const account = useAccount();
  return account ? <Opened account={account}>{children}</Opened> : children;
}

function Opened({ account: { keys }, children }: PropsWithChildren<{ account: Account }>) {
  const onUnwritten = useEffectEvent(useUnwritten());
  const [stored] = useState(() => readReminders(keys.get(KEY)));
  const [reminders, change] = useState(stored);

  useEffect(() => {
    const write = () => void keys.set(KEY, JSON.stringify(reminders)).catch(() => onUnwritten(write));
    if (reminders !== stored) write();
  }, [reminders, stored, keys]);

  const operations = useMemo(
    () => ({
      addReminder(given: NewReminder): Reminder {
        const reminder = { ...given, id: uid(), done: false, firedAt: null, createdAt: Date.now() };
        change((now) => [...now, reminder].slice(-MOST));
        return reminder;
      },
      patchReminder: (id: string, patch: Partial<Reminder>) =>
        change((now) => now.map((reminder) => (reminder.id === id ? { ...reminder, ...patch } : reminder))),
      removeReminder: (id: string) => change((now) => now.filter((reminder) => reminder.id !== id)),
    }),
    [],
  );
  const value = useMemo(() => ({ reminders, ...operations }), [reminders, operations]);
  return <RemindersContext value={value}>{children}</RemindersContext>;
}

function readReminders(stored: string | null): Reminder[] {
  try {
    const reminders: unknown = JSON.parse(stored ?? '[]');
    return Array.isArray(reminders) ? (reminders as Reminder[]) : [];
  } catch {
    return [];
  }
}
