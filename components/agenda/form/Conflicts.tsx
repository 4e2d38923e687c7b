import { T } from '@/components/ui';
import type { Appointment } from '@/lib/data/records';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { momentOf } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';

import { Warning } from '../Warning';

type Props = {
  visits: readonly Appointment[];
  /** They are of several days. */
  dated?: boolean;
  children: string;
};

/** The visits that are in the way; nothing without any. It warns only: some professionals attend two clients at once. */
export function Conflicts({ visits, dated, children }: Props) {
  const { clientById } = useAgenda();
  if (visits.length === 0) return null;
  return (
    <Warning title="Atenção: conflito de horário">
      {visits.map((visit) => (
        <T key={visit.id} size={14}>
          {`${dated ? momentOf(visit) : visit.time} · ${clientById(visit.clientId)?.name ?? 'Cliente'} (${visit.service})`}
        </T>
      ))}
      <T size={14} tone="muted">
        {children}
      </T>
    </Warning>
  );
}

/** The same in one line for the foot of the form, where "Salvar" is in reach while the warning is out of sight. */
export function useConflictLine(
  [first, ...others]: readonly Appointment[],
  dated: boolean,
): string | undefined {
  const { clientById } = useAgenda();
  if (!first) return undefined;
  const name = firstName(clientById(first.clientId)?.name ?? 'Cliente');
  return `Já marcado: ${dated ? momentOf(first) : first.time} · ${name}${others.length > 0 ? ` e mais ${others.length}` : ''}`;
}
