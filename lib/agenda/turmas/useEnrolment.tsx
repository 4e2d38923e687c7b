import { useAgenda } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

import { enroll, setCapacity, toggleAttendance, unenroll, type Enrolment } from './classes';
import type { ClassGroup } from './records';
import { classGroups } from './stores';

const TOLD: Record<Enrolment, (name: string) => string> = {
  inscrito: (name) => `${name} inscrito.`,
  ja: () => 'Já está nesta turma.',
  espera: (name) => `Turma cheia: ${name} entrou na lista de espera.`,
};

/** Who comes to a class. Each change builds on the class as it is at that moment: taps are quicker than a screen. */
export function useEnrolment(groupId: string) {
  const { current, update } = classGroups.use();
  const { clientById } = useAgenda();
  const { show } = useToast();
  const nameOf = (id: string) => clientById(id)?.name ?? 'Cliente';
  const change = (next: (group: ClassGroup) => ClassGroup) => {
    const group = current().find(({ id }) => id === groupId);
    const changed = group && next(group);
    if (!changed || changed === group) return;
    const { capacity, members, wait, attendance } = changed;
    update(groupId, { capacity, members, wait, attendance });
  };

  return {
    enroll: (clientId: string) =>
      change((group) => {
        const { group: next, status } = enroll(group, clientId);
        show(TOLD[status](nameOf(clientId)));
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
