/*
 * Lists the imported files page by page and opens one of them in a sheet. The sorted copy is used
 * only for the rows, while the count in the title and the search for the open batch use the full
 * list.
 */
import { useState } from 'react';

import { BatchRow } from '@/components/extrato/historico/BatchRow';
import { BatchSheet } from '@/components/extrato/historico/BatchSheet';
import { EmptyState, Panel, Screen, ShowMore, SkeletonList, usePaged } from '@/components/ui';
import { useImport } from '@/lib/extrato/useImport';
import { counted } from '@/lib/format/words';
import { useSourceNames } from '@/lib/pessoal/useOptions';

/** All imported files, newest first. */
export default function Historico() {
  const { ready, batches } = useImport();
  const names = useSourceNames();
  // An id, not the batch itself: the sheet gets the current record on each render, and undefined
  // once that batch is no longer in the list.
  const [open, setOpen] = useState<string | null>(null);
  // Copied first, because sort works in place and would reorder the array that useImport handed
  // out. With createdAt 100 and 200, b - a puts 200 first.
  const newest = [...batches].sort((a, b) => b.createdAt - a.createdAt);
  // Pages after sorting, so the first page holds the newest files.
  const { shown, rest } = usePaged(newest);
  return (
    <Screen
      title="Histórico de importações"
      subtitle="Desfaça um arquivo inteiro se algo saiu errado"
      back
      bottomPad={24}
    >
      {!ready && <SkeletonList />}
      {ready && batches.length === 0 && (
        <EmptyState
          icon="time-outline"
          title="Nenhuma importação ainda"
          text="Os extratos e relatórios importados aparecem aqui."
        />
      )}
      {ready && batches.length > 0 && (
        <Panel title={`${counted(batches.length, 'importação', 'importações')}`}>
          {shown.map((batch, place) => (
            <BatchRow
              key={batch.id}
              batch={batch}
              account={names.get(batch.accountId ?? '')}
              last={place === shown.length - 1}
              onPress={() => setOpen(batch.id)}
            />
          ))}
          <ShowMore {...rest} noun="importações" />
        </Panel>
      )}
      <BatchSheet batch={batches.find(({ id }) => id === open)} onClose={() => setOpen(null)} />
    </Screen>
  );
}
