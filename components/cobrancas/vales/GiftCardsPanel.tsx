/*
 * Lists the gift cards of the selected state under a bar of chips that carry a count for each
 * state. The selection lives with the caller: a chip reports through `onState`, and the list
 * follows when the new `state` comes back as a prop. A card's state is worked out from the card
 * and `today`, so it can move to another chip as the days pass.
 */
import { ChipBar, Choices, EmptyState, ListItem, Panel } from '@/components/ui';
import { giftBalance, giftState, type GiftState } from '@/lib/cobrancas/vales/balance';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import { fmtBR, type Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';

/**
 * The order here is the order of the chips. The id goes to the filter, and the label shows with
 * its count, as in 'Ativos (3)'.
 */
const STATES: [GiftState, string][] = [
  ['ativo', 'Ativos'],
  ['usado', 'Usados'],
  ['vencido', 'Vencidos'],
];

type Props = {
  cards: readonly GiftCard[];
  /**
   * One day for the whole panel, so that the counts and the list agree.
   */
  today: Day;
  state: GiftState;
  onState: (state: GiftState) => void;
  onOpen: (id: string) => void;
};

/** The cards of one state, the newest first. */
export function GiftCardsPanel({ cards, today, state, onState, onOpen }: Props) {
  const of = (wanted: GiftState) => cards.filter((card) => giftState(card, today) === wanted);
  // `filter` has made a new array, so sorting in place leaves the `cards` prop as it was.
  const shown = of(state).sort((a, b) => b.createdAt - a.createdAt);
  return (
    <>
      <ChipBar>
        <Choices
          options={STATES.map(([id, label]) => [id, `${label} (${of(id).length})`])}
          value={state}
          onChange={onState}
        />
      </ChipBar>
      {shown.length > 0 ? (
        <Panel title="Vales">
          {shown.map((card, place) => (
            <CardRow
              key={card.id}
              card={card}
              last={place === shown.length - 1}
              onPress={() => onOpen(card.id)}
            />
          ))}
        </Panel>
      ) : (
        <EmptyState
          icon="gift-outline"
          title={`Nenhum vale ${state}`}
          text="Vale-presente é ótimo para datas como Dia das Mães e Natal: você recebe na hora e o cliente novo chega com o serviço pago."
        />
      )}
    </>
  );
}

function CardRow({ card, last, onPress }: { card: GiftCard; last: boolean; onPress: () => void }) {
  const money = useMoney();
  const { code, recipient, amount, expires, paid } = card;
  const title = `${code} · ${recipient ?? 'Sem nome'}`;
  const balance = `Saldo ${money(giftBalance(card))} de ${money(amount)}`;
  return (
    <ListItem
      icon="gift-outline"
      title={title}
      accessibilityLabel={`Vale ${title}`}
      subtitle={[balance, expires && `até ${fmtBR(expires)}`, !paid && 'não pago']
        .filter(Boolean)
        .join(' · ')}
      wrap
      last={last}
      onPress={onPress}
    />
  );
}
