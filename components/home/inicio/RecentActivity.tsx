/*
 * Shows the latest closed visits as statement rows, or a hint on how to get some when there are
 * none.
 */
import { useRouter } from 'expo-router';

import { StatementRow } from '@/components/negocio/StatementRow';
import { Panel, T } from '@/components/ui';
import { isActive } from '@/lib/agenda/isActive';
import { useData } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';

const SHOWN = 5;

/** The visits that were closed last. */
export function RecentActivity({ today }: { today: Day }) {
  const { push } = useRouter();
  const { appointments } = useData();
  // The order rests on the appointments arriving oldest first: slice takes the end and reverse
  // puts the latest on top, so of seven the rows are 7, 6, 5, 4, 3. filter has made a new array,
  // so reversing leaves the shared list untouched.
  const shown = appointments
    .filter((visit) => visit.date <= today && !isActive(visit))
    .slice(-SHOWN)
    .reverse();
  return (
    <Panel title="Atividade recente" action="Extrato" onAction={() => push('/financeiro')}>
      {shown.map((visit, place) => (
        <StatementRow key={visit.id} a={visit} last={place === shown.length - 1} />
      ))}
      {shown.length === 0 && (
        <T size={14} tone="muted">
          Sem movimentações ainda. Marque um atendimento como Feito para ele aparecer aqui.
        </T>
      )}
    </Panel>
  );
}
