/*
 * Sums up a class in a panel and, while it is open, shows the people, the roll call, the bookings
 * and the actions below. The caller keeps `isOpen`; the parts inside are mounted only then, so
 * their own state is lost on closing.
 */
import { Panel, T } from '@/components/ui';
import { attendanceRate, spots } from '@/lib/agenda/turmas/classes';
import { WEEKDAYS } from '@/lib/agenda/turmas/classForm';
import type { ClassGroup } from '@/lib/agenda/turmas/records';

import { ClassActions } from './ClassActions';
import { Enrolled } from './Enrolled';
import { OnlineBookings } from './OnlineBookings';
import { RollCall } from './RollCall';

type Props = { group: ClassGroup; isOpen: boolean; onToggle: () => void };

/** One class: how full it is, and when opened all that can be done about it. */
export function ClassPanel({ group, isOpen, onToggle }: Props) {
  const { name, days, time, capacity, members, wait } = group;
  const isFull = spots(group) === 0;
  const rate = attendanceRate(group);
  // Parts that don't apply are false and get filtered out before joining: 8 members of 8 with 2
  // waiting read "8/8 vagas · 2 na espera · lotada" once no spots are left.
  const filled = [
    `${members.length}/${capacity} vagas`,
    wait.length > 0 && `${wait.length} na espera`,
    isFull && 'lotada',
  ];
  return (
    <Panel title={name} action={isOpen ? 'Fechar' : 'Abrir'} onAction={onToggle}>
      <T size={14} tone="muted">
        {days.map((day) => WEEKDAYS[day]).join(', ')} · {time}
      </T>
      <T weight="700" tone={isFull ? 'warn' : 'green'}>
        {filled.filter(Boolean).join(' · ')}
      </T>
      {rate !== null && (
        <T size={14} tone="muted">
          Frequência média: {rate}%
        </T>
      )}
      {isOpen && (
        <>
          <Enrolled group={group} />
          <RollCall group={group} />
          <OnlineBookings group={group} />
          <ClassActions group={group} />
        </>
      )}
    </Panel>
  );
}
