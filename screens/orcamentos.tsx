/*
 * Lists the quotes and switches between three states: the list, the editor in its place, and a
 * sheet for one quote. State holds the quote as it was picked, but what is displayed is looked up
 * again in the store, so an answer that arrives meanwhile shows at once.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { QuoteEditor } from '@/components/cobrancas/orcamentos/QuoteEditor';
import { QuoteFigures } from '@/components/cobrancas/orcamentos/QuoteFigures';
import { QuoteList, type QuoteFilter } from '@/components/cobrancas/orcamentos/QuoteList';
import { QuoteSheet } from '@/components/cobrancas/orcamentos/QuoteSheet';
import { Button, Screen, SkeletonList } from '@/components/ui';
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { quotes } from '@/lib/cobrancas/orcamentos/stores';

export default function Orcamentos() {
  const { novo, cliente, id } = useLocalSearchParams<{ novo?: string; cliente?: string; id?: string }>();
  const { items, ready } = quotes.use();
  // The parameter novo=1 opens an empty editor, read for the initial state only; closing the
  // editor does not bring it back.
  const [editing, setEditing] = useState<Quote | 'new' | null>(novo === '1' ? 'new' : null);
  const [selected, setSelected] = useState<Quote | null>(null);
  /** The one that the screen was opened for. */
  const [linked, setLinked] = useState(id);
  const [filter, setFilter] = useState<QuoteFilter>('aberto');
  /** As it is by now: the answer may come while it is open. */
  const current = (quote: Quote) => items.find(({ id }) => id === quote.id) ?? quote;

  // Three outcomes: undefined for a new quote, null when nothing is being edited, otherwise the
  // stored version of the quote.
  const edited = editing === 'new' ? undefined : editing && current(editing);
  // An answered quote is not changed any more: the list comes back, with the answer.
  if (ready && editing && (!edited || edited.status === 'enviado')) {
    return (
      <QuoteEditor
        quote={edited ?? undefined}
        clientId={cliente}
        onClose={() => setEditing(null)}
        onSaved={(quote) => {
          // Leaves the editor and opens the sheet on the saved quote, with the list behind it set
          // to the open ones.
          setEditing(null);
          setSelected(quote);
          setFilter('aberto');
        }}
      />
    );
  }
  return (
    <Screen title="Orçamentos" subtitle="O cliente aceita pelo link" back>
      {ready ? (
        <>
          <QuoteFigures quotes={items} />
          <Button
            icon="add"
            label="Novo orçamento"
            onPress={() => setEditing('new')}
            style={{ marginVertical: 14 }}
          />
          <QuoteList quotes={items} filter={filter} onFilter={setFilter} onOpen={setSelected} />
        </>
      ) : (
        <SkeletonList n={5} />
      )}
      <QuoteSheet
        quote={selected ? current(selected) : (edited ?? items.find((quote) => quote.id === linked) ?? null)}
        onClose={() => {
          // The sheet takes its quote from selected, then the edited one, then the linked one. All
          // three are cleared, or closing would merely uncover the next.
          setSelected(null);
          setLinked(undefined);
          setEditing(null);
        }}
        onEdit={(quote) => {
          // Clearing these two keeps the sheet from reappearing when the editor closes.
          setSelected(null);
          setLinked(undefined);
          setEditing(quote);
        }}
      />
    </Screen>
  );
}
