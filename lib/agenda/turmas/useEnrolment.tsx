import { useOperations } from '@/lib/data/records/DataProvider';
import { fmtLong, today, type Day } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

import { bookingsByDate, tooManyOn } from './bookings';
import { enroll, setCapacity, toggleAttendance, unenroll, type Enrolment } from './classes';
import type { ClassGroup } from './records';
import { classBookings, classGroups } from './stores';

const TOLD: Record<Enrolment, (name: string) => string> = {
  inscrito: (name) => `${name} inscrito.`,
  ja: () => 'Já está nesta turma.',
  espera: (name) => `Turma cheia: ${name} entrou na lista de espera.`,
};

/** Nobody expects this message: it stays long enough to be read. */
const READ = { label: 'Entendi', onPress: () => undefined, stays: true };

/** Who comes to a class. Each change builds on the class as it is at that moment: taps are quicker than a screen. */
export function useEnrolment(groupId: string) {
  const { current, update } = classGroups.use();
  const bookings = classBookings.use();
  const { current: records } = useOperations();
  // As they are by now: somebody new may have been made with the same tap.
  const nameOf = (clientId: string) => records().clients.find(({ id }) => id === clientId)?.name ?? 'Cliente';
  const { show } = useToast();
  const change = (next: (group: ClassGroup) => ClassGroup) => {
    const group = current().find(({ id }) => id === groupId);
    const changed = group && next(group);
    if (!changed || changed === group) return;
    const { capacity, members, wait, attendance } = changed;
    update(groupId, { capacity, members, wait, attendance });
  };

  /** The first day on which somebody has booked by the link what would be the place of a new member. */
  const dayTaken = (group: ClassGroup) =>
    [...bookingsByDate(bookings.items, group.id)]
      .filter(([day, ofDay]) => day >= today() && tooManyOn(group, ofDay) > 0)
      .map(([day]) => day)
      .sort()[0];

  return {
    enroll: (clientId: string) =>
      change((group) => {
        const { group: next, status } = enroll(group, clientId);
        const told = TOLD[status](nameOf(clientId));
        const day = status === 'inscrito' && dayTaken(next);
        if (day) show(`${told} Em ${fmtLong(day)} a vaga já é de uma reserva pelo link.`, { action: READ });
        else show(told);
        return next;
      }),
    remove: (clientId: string) =>
      change((group) => {
        const { group: next, promoted } = unenroll(group, clientId);
        if (promoted) show(`${nameOf(promoted)} saiu da espera e entrou na turma. Avise pelo WhatsApp.`);
        return next;
      }),
    addPlaces: (more: number) => change((group) => setCapacity(group, group.capacity + more)),
    mark: (day: Day, clientId: string) => change((group) => toggleAttendance(group, day, clientId)),
  };
}
