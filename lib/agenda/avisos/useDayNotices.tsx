import { useEffect } from 'react';

import { upcomingBirthdays } from '@/lib/clientes/datas/upcoming';
import { bucketOf } from '@/lib/clientes/followUp';
import { returnInfo } from '@/lib/clientes/returnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { firstName } from '@/lib/format/names';
import { useToday } from '@/lib/format/useNow';
import { lowStock } from '@/lib/loja/stock';
import { moves, products } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { scheduleLocalPlans } from '../notifications';

import { dayPlans, DEFAULT_NOTICES } from './dayPlans';

/** It reads all records: changes that follow each other are planned together, once the person pauses. */
const PAUSE = 5000;

/** Plans the notices of the next days anew after each change. */
export function useDayNotices(): void {
  const { ready, clients, appointments } = useData();
  const { services } = useProfile().profile;
  const [stock, sold] = [products.use(), moves.use()];
  const isReady = ready && stock.ready && sold.ready;
  const today = useToday();

  useEffect(() => {
    if (!isReady) return;
    const timer = setTimeout(() => {
      const birthdays = upcomingBirthdays(clients, today);
      const expected = returnInfo(clients, appointments, today, services);
      const low = lowStock(stock.items, sold.items).length;
      const plans = dayPlans(
        DEFAULT_NOTICES,
        (day, later) => ({
          birthdays: birthdays.filter(({ date }) => date === day).map(({ client }) => firstName(client.name)),
          returns: expected.filter(
            (info) =>
              info.daysLeft !== undefined &&
              bucketOf({ ...info, daysLeft: info.daysLeft - later }, day) === 'hoje',
          ).length,
          lowStock: low,
        }),
        today,
      );
      void scheduleLocalPlans('day-', plans);
    }, PAUSE);
    return () => clearTimeout(timer);
  }, [isReady, clients, appointments, services, stock.items, sold.items, today]);
}
