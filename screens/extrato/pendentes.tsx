/*
 * Lists the imported entries that are still pending and opens one at a time in a sheet to resolve
 * it. The counts in the subtitle and the rows come from the same status, so they change together
 * when an entry is resolved.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';

import { PendingRow } from '@/components/extrato/pendentes/PendingRow';
import { ResolveSheet } from '@/components/extrato/pendentes/ResolveSheet';
import { Button, EmptyState, Panel, Screen, ShowMore, SkeletonList, usePaged } from '@/components/ui';
import { reconStatus } from '@/lib/extrato/conciliacao/words/reconStatus';
import { counted } from '@/lib/format/words';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { useSourceNames } from '@/lib/pessoal/useOptions';

/** Imported entries that don't say yet what they were for. */
export default function Pendentes() {
  const { push } = useRouter();
  // Each row looks up its source by the account's id, or by the card's id if the entry has no
  // account.
  const names = useSourceNames();
  // Only the id is kept. Once the entry has left the pending list, the search finds nothing and
  // the sheet gets undefined.
  const [open, setOpen] = useState<string | null>(null);
  const status = useSums(statusOf);
  const ready = status !== null;
  // The status of an empty list stands in during loading, because usePaged below is a hook and has
  // to run with a list on every render. Its pending count is then 0, which is why the "Tudo
  // conciliado" state also asks for ready: otherwise it would appear before anything was read.
  const { reconciled, pending, pendingList } = status ?? reconStatus([]);
  const { shown, rest } = usePaged(pendingList);
  return (
    <Screen
      title="Pendências da conciliação"
      subtitle={ready ? `${counted(reconciled, 'conciliado')}, ${counted(pending, 'pendente')}` : ' '}
      back
      bottomPad={24}
    >
      {!ready && <SkeletonList />}
      {ready && pending === 0 && (
        <EmptyState
          icon="checkmark-done-outline"
          title="Tudo conciliado"
          text="Todos os lançamentos importados têm categoria ou estão ligados a recebimentos, contas ou transferências."
          action={<Button small label="Importar extrato" onPress={() => push('/extrato/importar')} />}
        />
      )}
      {pending > 0 && (
        <Panel title="Toque para resolver">
          {shown.map((entry, place) => (
            <PendingRow
              key={entry.id}
              entry={entry}
              source={names.get(entry.accountId ?? entry.cardId ?? '')}
              last={place === shown.length - 1}
              onPress={setOpen}
            />
          ))}
          <ShowMore {...rest} noun="lançamentos" />
        </Panel>
      )}
      <ResolveSheet entry={pendingList.find(({ id }) => id === open)} onClose={() => setOpen(null)} />
    </Screen>
  );
}

/**
 * Called without a month, unlike the monthly figure on the overview screen, so entries of any date
 * can turn up as pending. It stands outside the component to remain the same function between
 * renders.
 */
const statusOf = ({ txs }: MoneyRecords) => reconStatus(txs);
