/*
 * Draws nothing itself: it watches the account, the records and the preferences, and passes a
 * snapshot of them to the widgets. One effect empties the widgets when nobody is signed in; the
 * other builds and publishes the day once the data is there. Both end in publish, whose queue
 * keeps them in the order they were asked for.
 */
import { useEffect } from 'react';

import { useReminders } from '@/lib/agenda/lembretes/RemindersProvider';
import { useAuth } from '@/lib/conta/AuthProvider';
import { LOCK_AREAS, modeOf } from '@/lib/conta/bloqueio/areaLock';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useAccount } from '@/lib/data/account';
import { useData } from '@/lib/data/records/DataProvider';
import { useLists } from '@/lib/data/stores';
import { today } from '@/lib/format/dates';
import { buildDays } from '@/lib/home/widgets/snapshot';
import { shownIncome } from '@/lib/negocio/dinheiro/shownMoney';
import { useMoneyRecords } from '@/lib/negocio/dinheiro/useSums';
import { totalBalance } from '@/lib/pessoal/balances';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { emptyWidgets, publishWidget } from './publish';

/** Many changes at once are drawn once. */
const CALM = 1500;

/** Keeps the widgets of the home screen as the records are. */
export function WidgetSync() {
  const { user, ready: asked } = useAuth();
  const keys = useAccount()?.keys;
  const { appointments, clientById } = useData();
  const money = useMoneyRecords();
  const { ready, accounts, bills } = useLists('accounts', 'bills');
  const { reminders } = useReminders();
  const { state: locks } = useAreaLock();
  const { isDark: dark, prefs } = useTheme();
  const { hideValues } = prefs;

  // A missing user counts only once the account has been asked for. Before that, each start of the
  // app would empty the widgets for a moment.
  const signedOut = asked && !user;
  useEffect(() => {
    if (signedOut) emptyWidgets().catch(() => undefined);
  }, [signedOut]);

  // Half-loaded records would publish a day with too few visits or a wrong balance, so the widgets
  // keep their last picture until then.
  const complete = user !== null && money !== null && ready;
  useEffect(() => {
    if (!complete || !money || !keys) return;
    const timer = setTimeout(() => {
      // Taken when the timer fires, not when the effect ran. The passing of midnight alone starts
      // no new drawing; that takes a change in the records or settings.
      const date = today();
      const snapshot = buildDays({
        date,
        received: shownIncome(money, date).total,
        appointments,
        clientById,
        reminders,
        hideValues,
        dark,
        balance: totalBalance(accounts, money.txs),
        bills,
        locked: LOCK_AREAS.filter((area) => modeOf(locks, area) !== 'off'),
        now: new Date(),
      });
      publishWidget(snapshot, keys).catch(() => undefined);
    }, CALM);
    // A change within the 1500 ms drops the waiting drawing and starts the wait again. Signing out
    // makes complete false and so drops it too.
    return () => clearTimeout(timer);
  }, [complete, keys, appointments, clientById, accounts, money, bills, reminders, hideValues, dark, locks]);
  return null;
}
