import { useMemo } from 'react';

import { ListItem, Panel } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { candidatesFor, type Candidate } from '@/lib/extrato/pendentes/candidates';
import { candidateText } from '@/lib/extrato/pendentes/candidateText';
import { sales } from '@/lib/loja/stores';
import type { FinTransaction } from '@/lib/pessoal/records';
import { bills, txs } from '@/lib/pessoal/stores';
import { useSourceNames } from '@/lib/pessoal/useOptions';

type Props = { entry: FinTransaction; onLink: (candidate: Candidate) => void };

/** What an entry may have settled; nothing where no record fits. */
export function CandidatesPanel({ entry, onLink }: Props) {
  const { appointments, clientById } = useData();
  const [{ items: sold }, { items: due }, { items: entries }] = [sales.use(), bills.use(), txs.use()];
  const accounts = useSourceNames();
  const candidates = useMemo(
    () => candidatesFor(entry, { appointments, clientById, sales: sold, bills: due, entries }),
    [entry, appointments, clientById, sold, due, entries],
  );
  if (candidates.length === 0) return null;
  return (
    <Panel title="Ligar a">
      {candidates.map((candidate, place) => (
        <ListItem
          key={`${candidate.kind}:${candidate.record.id}`}
          {...candidateText(entry, candidate, accounts)}
          rightTone="accent"
          chevron={false}
          wrap
          last={place === candidates.length - 1}
          onPress={() => onLink(candidate)}
        />
      ))}
    </Panel>
  );
}
