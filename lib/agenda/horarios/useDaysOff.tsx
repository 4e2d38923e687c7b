/*
 * Gives a screen the blocked periods of the profile and the actions that add, fill in or remove
 * them. Adding stores the periods in the profile first and then looks through the appointments and
 * classes for what is already booked on those days, so that the toast can warn of it. Removing can
 * be undone from its toast.
 */
import { uid } from '@/lib/data/ids';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { compare } from '@/lib/format/compare';
import { today } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { TimeOffPeriod } from '@/lib/perfil/records';
import { useToast } from '@/lib/toast/useToast';

import { isActive } from '../isActive';
import { placesByLink } from '../turmas/bookings';
import { useOwnClasses } from '../turmas/useOwnClasses';

import { blockedBy } from './daysOff';
import { missingHolidays } from './holidays';

/**
 * One array for all renders, so that a profile without periods doesn't give a new timeOff each
 * time.
 */
const NONE: TimeOffPeriod[] = [];

/**
 * The days on which nobody can be booked. What was booked before stays booked: `openBooked` leads to the first visit of
 * such days, or to the classes where there is none.
 */
export function useDaysOff(openBooked?: (visitId?: string) => void) {
  const { appointments } = useAgenda();
  const classes = useOwnClasses();
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { timeOff = NONE } = profile;
  const add = (periods: Omit<TimeOffPeriod, 'id'>[]) => {
    const added = periods.map((period) => ({ ...period, id: uid() }));
    // Appends to the periods as they are when the update runs, not to those of this render, so
    // changes made in between are kept.
    update((now) => ({ timeOff: [...(now.timeOff ?? []), ...added] }));
  };
  /** Tells what was done, and what is booked on these days; without that, `free` is all there is to say. */
  const tell = (done: string, free: string, periods: Pick<TimeOffPeriod, 'start' | 'end'>[]) => {
    // Only the new periods are searched, not the stored ones. The filter makes a new array, so
    // sorting leaves the agenda's own order alone.
    const visits = appointments
      .filter((visit) => isActive(visit) && blockedBy(periods, visit.date))
      .sort((a, b) => compare(a.date + a.time, b.date + b.time));
    const places = periods.reduce((count, { start, end }) => count + placesByLink(classes, start, end), 0);
    // A count of zero is dropped below: two visits and no places read "2 atendimento(s)", without
    // " e ".
    const booked = [
      visits.length && `${visits.length} atendimento(s)`,
      places && `${places} lugar(es) em turma`,
    ];
    if (visits.length + places === 0) return show(free);
    show(
      `${done} Atenção: ${booked.filter(Boolean).join(' e ')} já marcado(s) nesse período.`,
      openBooked && { action: { label: 'Ver', onPress: () => openBooked(visits[0]?.id) } },
    );
  };

  return {
    timeOff,
    block(period: Omit<TimeOffPeriod, 'id'>) {
      add([period]);
      tell('Bloqueado.', 'Período bloqueado. Some da agenda online.', [period]);
    },
    addHolidays() {
      // Holidays on which a period already begins are left out, so a second call doesn't add them
      // again.
      const holidays = missingHolidays(timeOff, today()).map(({ date, name }) => ({
        start: date,
        end: date,
        label: name,
      }));
      add(holidays);
      const done = `${counted(holidays.length, 'feriado nacional adicionado', 'feriados nacionais adicionados')}.`;
      tell(done, done, holidays);
    },
    unblock(period: TimeOffPeriod) {
      update((now) => ({ timeOff: now.timeOff?.filter(({ id }) => id !== period.id) }));
      show('Bloqueio removido.', {
        // The period returns with its old id but at the end of the list, and where periods overlap
        // the first one names the day.
        undo: () => update((now) => ({ timeOff: [...(now.timeOff ?? []), period] })),
      });
    },
  };
}
