/*
 * Derives suggestions from the records, the profile and the shop's hours, in two memos that run in
 * order. The first needs no clock; the second takes the contacts of the first and the present
 * time. Kept apart, a passing minute renews the free time without working out contacts and prices
 * again.
 */
import { useMemo } from 'react';

import { useShop } from '@/lib/agenda/useShop';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { timeOf, type Day } from '@/lib/format/dates';
import { useNow } from '@/lib/format/useNow';
import { bestSlot } from '@/lib/life/bestSlot';
import { occupancy } from '@/lib/life/occupancy';
import { priceTips } from '@/lib/life/priceTips';
import { whoToContact } from '@/lib/life/whoToContact';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** Who to call, which free time to fill, and what could cost more. */
export function useForYou(today: Day) {
  const { appointments, clientById } = useData();
  const { services } = useProfile().profile;
  const shop = useShop();
  const returns = useReturnInfo();
  // With the clock: a free time is of no use once it has passed.
  const now = timeOf(new Date(useNow()));

  const { contacts, prices } = useMemo(() => {
    return {
      contacts: whoToContact(returns),
      prices: priceTips({
        services,
        appts: appointments,
        today,
        occupancy: occupancy(appointments, shop.hours, today),
      }),
    };
  }, [appointments, services, shop.hours, returns, today]);

  // The slot is sized for the first contact: the usual service gives its minutes. With no contact,
  // or a service the profile does not list, `durationMin` stays undefined.
  const slot = useMemo(() => {
    const usual = contacts[0] && clientById(contacts[0].clientId)?.service;
    const durationMin = services.find(({ name }) => name === usual)?.durationMin;
    return bestSlot({ ...shop, today, now, durationMin });
  }, [shop, services, clientById, contacts, today, now]);

  return { contacts, slot, prices };
}
