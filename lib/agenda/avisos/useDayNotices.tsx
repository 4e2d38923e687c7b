/*
 * Plans the notices of coming days from birthdays, expected returns, due invites and low stock. An
 * effect waits for the records, lets a pause go by, and then has `dayPlans` ask for the figures of
 * each day it plans. The result goes to the scheduler under one prefix.
 */
import { useEffect } from 'react';

import { invitesDue } from '@/lib/clientes/convites/invites';
import { upcomingBirthdays } from '@/lib/clientes/datas/upcoming';
import { bucketOf } from '@/lib/clientes/followUp';
import { returnInfo } from '@/lib/clientes/returnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { firstName } from '@/lib/format/names';
import { useToday } from '@/lib/format/useNow';
import { useLowStock } from '@/lib/loja/useLowStock';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useAutomation } from '@/lib/pessoal/automacoes/useAutomation';

import { scheduleLocalPlans } from '../notifications';

import { dayPlans } from './dayPlans';

/** It reads all records: changes that follow each other are planned together, once the person pauses. */
const PAUSE = 5000;

/** Plans the notices of the next days anew after each change. */
export function useDayNotices(): void {
  const { ready, clients, appointments } = useData();
  const { services } = useProfile().profile;
  const { settings } = useAutomation();
  // Only the count is kept: a number is compared by value, so a new list of the same length does
  // not start the effect again.
  const lowStock = useLowStock().length;
  const today = useToday();

  useEffect(() => {
    if (!ready) return;
    const timer = setTimeout(() => {
      const birthdays = upcomingBirthdays(clients, today);
      // Worked out once, as of today. For a later day the callback takes `later` off the days
      // left: 3 days left, seen from 2 days on, are 1.
      const expected = returnInfo(clients, appointments, today, services);
      const plans = dayPlans(
        settings,
        (day, later) => ({
          birthdays: birthdays.filter(({ date }) => date === day).map(({ client }) => firstName(client.name)),
          returns: expected.filter(
            (info) =>
              info.daysLeft !== undefined &&
              bucketOf({ ...info, daysLeft: info.daysLeft - later }, day) === 'hoje',
          ).length,
          invites: invitesDue(clients, appointments, day).length,
          lowStock,
        }),
        today,
      );
      void scheduleLocalPlans('day-', plans);
    }, PAUSE);
    // Each change clears the timer that still runs, so the 5 seconds begin again and only the last
    // state is planned. Leaving the screen also drops a plan that is waiting.
    return () => clearTimeout(timer);
  }, [ready, clients, appointments, services, settings, lowStock, today]);
}
