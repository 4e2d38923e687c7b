import { uid } from '@/lib/data/ids';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { TimeOffPeriod } from '@/lib/perfil/records';
import { useToast } from '@/lib/toast/useToast';

import { isActive } from '../isActive';
import { placesByLink } from '../turmas/bookings';
import { useOwnClasses } from '../turmas/useOwnClasses';

import { missingHolidays } from './holidays';

const NONE: TimeOffPeriod[] = [];

/** The days on which nobody can be booked. What was booked before stays booked. */
export function useDaysOff() {
  const { appointments } = useAgenda();
  const classes = useOwnClasses();
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { timeOff = NONE } = profile;
  const add = (periods: Omit<TimeOffPeriod, 'id'>[]) => {
    const added = periods.map((period) => ({ ...period, id: uid() }));
    update((now) => ({ timeOff: [...(now.timeOff ?? []), ...added] }));
  };

  return {
    timeOff,
    block(period: Omit<TimeOffPeriod, 'id'>) {
      add([period]);
      const { start, end } = period;
      const visits = appointments.filter(
        (visit) => isActive(visit) && visit.date >= start && visit.date <= end,
      ).length;
      const places = placesByLink(classes, start, end);
      const booked = [visits && `${visits} atendimento(s)`, places && `${places} lugar(es) em turma`];
      show(
        visits + places > 0
          ? `Bloqueado. Atenção: ${booked.filter(Boolean).join(' e ')} já marcado(s) nesse período.`
          : 'Período bloqueado. Some da agenda online.',
      );
    },
    addHolidays() {
      const holidays = missingHolidays(timeOff, today());
      add(holidays.map(({ date, name }) => ({ start: date, end: date, label: name })));
      show(`${counted(holidays.length, 'feriado nacional adicionado', 'feriados nacionais adicionados')}.`);
    },
    unblock(period: TimeOffPeriod) {
      update((now) => ({ timeOff: now.timeOff?.filter(({ id }) => id !== period.id) }));
      show('Bloqueio removido.', {
        undo: () => update((now) => ({ timeOff: [...(now.timeOff ?? []), period] })),
      });
    },
  };
}
