import { T } from '@/components/ui';
import type { Taken } from '@/lib/agenda/horarios/conflicts';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { momentOf } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';

import { Warning } from '../Warning';

type Props = {
  visits: readonly Taken[];
  /** They are of several days. */
  dated?: boolean;
  children: string;
};

/** What is in the way; nothing without any. It warns only: some professionals attend two clients at once. */
export function Conflicts({ visits, dated, children }: Props) {
  const nameOf = useNameOf();
  if (visits.length === 0) return null;
  return (
    <Warning title="Atenção: conflito de horário">
      {visits.map((visit) => (
        <T key={visit.id} size={14}>
          {`${dated ? momentOf(visit) : visit.time} · ${nameOf(visit)} (${visit.service})`}
        </T>
      ))}
      <T size={14} tone="muted">
        {children}
      </T>
    </Warning>
  );
}

/** The same in one line for the foot of the form, where "Salvar" is in reach while the warning is out of sight. */
export function useConflictLine([first, ...others]: readonly Taken[], dated: boolean): string | undefined {
  const nameOf = useNameOf();
  if (!first) return undefined;
  const name = 'name' in first ? first.name : firstName(nameOf(first));
  return `Já marcado: ${dated ? momentOf(first) : first.time} · ${name}${others.length > 0 ? ` e mais ${others.length}` : ''}`;
}

function useNameOf(): (taken: Taken) => string {
  const { nameOf } = useAgenda();
  return (taken) => ('name' in taken ? taken.name : nameOf(taken.clientId));
}
