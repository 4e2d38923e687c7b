import { useMemo } from 'react';

import { useOwnClasses } from '@/lib/agenda/turmas/useOwnClasses';
import { useReturnInfo } from '@/lib/clientes/useReturnInfo';
import { useData } from '@/lib/data/records/DataProvider';
import { timeOf, type Day } from '@/lib/format/dates';
import { useNow } from '@/lib/format/useNow';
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
  const classes = useOwnClasses();
  const returns = useReturnInfo();
  // With the clock: a free time is of no use once it has passed.
  const now = timeOf(new Date(useNow()));

  const { contacts, prices } = useMemo(() => {
    const { services } = profile;
    const { hours } = bookingOf(profile);
    return {
      contacts: whoToContact(returns),
      prices: priceTips({
        services,
        appts: appointments,
        today,
        occupancy: occupancy(appointments, hours, today),
      }),
    };
  }, [appointments, profile, returns, today]);

  const slot = useMemo(() => {
    const { services, timeOff } = profile;
    const { hours, step } = bookingOf(profile);
    const usual = contacts[0] && clientById(contacts[0].clientId)?.service;
    const durationMin = services.find(({ name }) => name === usual)?.durationMin;
    return bestSlot({ appts: appointments, classes, today, now, hours, step, durationMin, timeOff });
  }, [appointments, classes, clientById, profile, contacts, today, now]);

  return { contacts, slot, prices };
}
