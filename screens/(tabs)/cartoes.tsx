/*
 * Shows one credit card at a time, with chips to change between several, and puts a form in its
 * place while a card is added or edited. Two ids steer it, the chosen card and the one in the
 * form. Both are looked up in the cards in use at each render, so an archived card drops out by
 * itself.
 */
import { useState } from 'react';

import { CardPanel } from '@/components/pessoal/cartoes/CardPanel';
import { CardView } from '@/components/pessoal/cartoes/CardView';
import { Reopen } from '@/components/pessoal/Reopen';
import { Button, ChipBar, Choices, EmptyState, Screen, SkeletonList } from '@/components/ui';
import { useLists } from '@/lib/data/stores';
import { cards as cardStore } from '@/lib/pessoal/stores';

/** The credit cards with their invoices. */
export default function Cartoes() {
  const { ready, cards } = useLists('cards', 'txs');
  const { update } = cardStore.use();
  const [chosen, choose] = useState<string | null>(null);
  /** The card in the form; "novo" for one that is made, null while the form is closed. */
  const [open, setOpen] = useState<string | null>(null);
  // Archived cards leave the chips, the view and the form; Reopen gets the full list, as it needs
  // them.
  const inUse = cards.filter(({ archived }) => !archived);
  // With nothing chosen, or a chosen card that has since been archived, the first card in use
  // stands in. It is undefined when there is none, which leads to the empty state.
  const card = inUse.find(({ id }) => id === chosen) ?? inUse[0];
  // Undefined for "novo", so CardPanel opens without a card.
  const edited = inUse.find(({ id }) => id === open);

  return (
    <Screen title="Cartões" subtitle="Faturas e limite" bottomPad={32}>
      {inUse.length > 1 && (
        <ChipBar>
          <Choices
            options={inUse.map(({ id, name }) => [id, name])}
            value={card?.id ?? null}
            onChange={choose}
          />
        </ChipBar>
      )}
      {!ready ? (
        <SkeletonList />
      ) : open === 'novo' || edited ? (
        <CardPanel
          key={open}
          card={edited}
          onSaved={(id) => {
            // The id comes from the form, since a new card had none before; choosing it makes the
            // view show the card just saved.
            choose(id);
            setOpen(null);
          }}
          onClose={() => setOpen(null)}
        />
      ) : (
        <>
          {card ? (
            <CardView key={card.id} card={card} onEdit={() => setOpen(card.id)} />
          ) : (
            <EmptyState
              icon="card-outline"
              title="Nenhum cartão"
              text="Cadastre seus cartões para ver a fatura de cada mês, parcelas futuras e o limite disponível."
            />
          )}
          <Button variant="ghost" icon="add" label="Adicionar cartão" onPress={() => setOpen('novo')} />
          <Reopen list={cards} told="Cartão reaberto." update={update} />
        </>
      )}
    </Screen>
  );
}
