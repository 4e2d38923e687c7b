import { useMemo } from 'react';

import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { timeOf, type Day } from '@/lib/format/dates';
import { bestSlot } from '@/lib/life/bestSlot';
import { occupancy } from '@/lib/life/occupancy';
import { priceTips } from '@/lib/life/priceTips';
import { whoToContact } from '@/lib/life/whoToContact';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** Who to call, which free time to fill, and what could cost more. */
export function useForYou(today: Day) {
  const { appointments, clientById } = useData();
  const { profile } = useProfile();
  const returns = useReturnInfo();
  return useMemo(() => {
    const { services, timeOff } = profile;
    const { hours, step } = bookingOf(profile);
    const contacts = whoToContact(returns);
    const usual = contacts[0] && clientById(contacts[0].clientId)?.service;
    return {
      contacts,
      slot: bestSlot({
        appts: appointments,
        today,
        now: timeOf(new Date()),
        hours,
        step,
        durationMin: services.find(({ name }) => name === usual)?.durationMin,
        timeOff,
      }),
      prices: priceTips({
        services,
        appts: appointments,
        today,
        occupancy: occupancy(appointments, hours, today),
      }),
    };
  }, [appointments, clientById, profile, returns, today]);
}
