/*
 * Offers the records an entry could be linked to and hands the tapped one to `onLink`; the linking
 * itself is left to the parent. The candidates are worked out once, from the entry and the context
 * of its account and scope, and then stay as they are.
 */
import { useState } from 'react';

import { ListItem, Panel } from '@/components/ui';
import { candidatesFor, type Candidate } from '@/lib/extrato/pendentes/candidates';
import { candidateText } from '@/lib/extrato/pendentes/candidateText';
import { useImport } from '@/lib/extrato/useImport';
import { useMoneyText } from '@/lib/format/useMoney';
import type { FinTransaction } from '@/lib/pessoal/records';
import { useSourceNames } from '@/lib/pessoal/useOptions';

type Props = { entry: FinTransaction; onLink: (candidate: Candidate) => void };

/** What an entry may have settled; nothing where no record fits. */
export function CandidatesPanel({ entry, onLink }: Props) {
  // The list is made in the first render only, so another `entry` given to the same mounted panel
  // would still show the old candidates. The parent therefore has to key the panel by the entry's
  // id, as `ResolveSheet` does.
  const { ctxFor } = useImport();
  const accounts = useSourceNames();
  const moneyText = useMoneyText();
  // Nothing changes while the sheet is open.
  const [candidates] = useState(() => candidatesFor(entry, ctxFor(entry.accountId ?? null, entry.scope)));
  if (candidates.length === 0) return null;
  return (
    <Panel title="Ligar a">
      {candidates.map((candidate, place) => {
        // The subtitle is taken out because it still has to pass through `moneyText`; the other
        // texts go to the row as they are.
        const { subtitle, ...texts } = candidateText(entry, candidate, accounts);
        return (
          <ListItem
            key={place}
            {...texts}
            subtitle={moneyText(subtitle)}
            rightTone="accent"
            chevron={false}
            wrap
            onPress={() => onLink(candidate)}
          />
        );
      })}
    </Panel>
  );
}
