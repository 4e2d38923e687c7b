import { T } from '@/components/ui';
import { conflictsWith } from '@/lib/agenda/horarios/conflicts';
import type { Appointment } from '@/lib/data/records';
import { useAgenda, useData } from '@/lib/data/records/DataProvider';
import type { Day, Time } from '@/lib/format/dates';

import { Warning } from '../Warning';

type Props = { id?: string; date: Day; time: Time };

/** Names the visits around a time. It warns only: some professionals attend two clients at once. */
export function ConflictWarning(when: Props) {
  const { appointments } = useData();
  return <Conflicts visits={conflictsWith(appointments, when)}>Você ainda pode salvar se quiser.</Conflicts>;
}

/** The visits that are in the way; nothing without any. */
export function Conflicts({ visits, children }: { visits: readonly Appointment[]; children: string }) {
  const { clientById } = useAgenda();
  if (visits.length === 0) return null;
  return (
    <Warning title="Atenção: conflito de horário">
      {visits.map(({ id, clientId, time, service }) => (
        <T key={id} size={14}>{`${time} · ${clientById(clientId)?.name ?? 'Cliente'} (${service})`}</T>
      ))}
      <T size={14} tone="muted">
        {children}
      </T>
    </Warning>
  );
}

/** The same in one line for the foot of the form, where "Salvar" is in reach while the warning is out of sight. */
export function useConflictLine(when: Props): string | undefined {
  const { appointments, clientById } = useData();
  const [first, ...others] = conflictsWith(appointments, when);
  if (!first) return undefined;
  const name = clientById(first.clientId)?.name ?? 'Cliente';
  return `Já marcado: ${first.time} · ${name}${others.length > 0 ? ` e mais ${others.length}` : ''}`;
}
