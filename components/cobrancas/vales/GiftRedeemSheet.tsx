/*
 * Pays a visit with a gift card found by its typed code or picked from a short list. Both ways
 * meet in `apply`, which waits for `pay` and gets either an error text or the changes to visit and
 * card. An error stays under the code field with the sheet open; success clears the field, closes
 * the sheet and shows a summary worked out from those changes.
 */
import { useState } from 'react';

import { Button, Field, ListItem, Sheet, T } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { amountDue } from '@/lib/cobrancas/deposit';
import { giftBalance, usableCards } from '@/lib/cobrancas/vales/balance';
import { findGift, normCode } from '@/lib/cobrancas/vales/code';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { GiftUse } from '@/lib/cobrancas/vales/redeem';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useGiftPayment } from '@/lib/cobrancas/vales/useGiftPayment';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { brl } from '@/lib/format/money';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * The most cards listed at once. One that is cut off can still be used by typing its code.
 */
const OFFERED = 6;
/**
 * Compared with the code as `normCode` leaves it, not with the raw typing, because that is what
 * the state holds.
 */
const SHORTEST_CODE = 6;

type Props = { a: Appointment; visible: boolean; onClose: () => void };

/** Finds the card by its code, or among those that can be used. */
export function GiftRedeemSheet({ a, visible, onClose }: Props) {
  const money = useMoney();
  const { items } = giftCards.use();
  const { pay } = useGiftPayment();
  const { show } = useToast();
  const [code, setCode] = useState('');
  const [error, setError] = useState('');
  const [busy, run] = useBusy();

  // `undefined` means that the code matched no card. The work goes through `run`, so the button
  // shows `busy` also while a card picked from the list is being used.
  const apply = (card: GiftCard | undefined) =>
    run(async () => {
      const use = card ? await pay(card, a) : 'Vale não encontrado. Confira o código.';
      // A missing card has already made `use` a string, but TypeScript can't link the two; testing
      // `card` as well narrows both for the lines below.
      if (!card || typeof use === 'string') return setError(String(use));
      setCode('');
      setError('');
      onClose();
      show(paidText(card, a, use));
    });
  // The error was about the code as it stood before, so a change to the text removes it.
  const type = (typed: string) => {
    setCode(normCode(typed));
    setError('');
  };

  return (
    <Sheet visible={visible} title="Pagar com vale-presente" onClose={onClose}>
      <T tone="muted" style={{ marginBottom: 12 }}>
        {`A pagar: ${money(amountDue(a))}. O vale cobre até o saldo dele; se faltar, o restante fica em Cobranças.`}
      </T>
      <Field
        label="Código do vale"
        placeholder="VPXXXXXXXX"
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={16}
        value={code}
        error={error}
        onChangeText={type}
      />
      <Button
        label="Usar este vale"
        loading={busy}
        disabled={code.length < SHORTEST_CODE}
        onPress={() => void apply(findGift(items, code))}
      />
      <Offered clientId={a.clientId} onPick={(card) => void apply(card)} />
    </Sheet>
  );
}

function Offered({ clientId, onPick }: { clientId: string; onPick: (card: GiftCard) => void }) {
  const money = useMoney();
  const { items } = giftCards.use();
  const { nameOf } = useData();
  const { sp } = useTheme();
  // The lookup by name gets '' when the client isn't found. The cut keeps the order that
  // `usableCards` gives, so the cards at its end are the ones left out.
  const cards = usableCards(items, nameOf(clientId, ''), useToday()).slice(0, OFFERED);
  if (cards.length === 0) return null;
  return (
    <>
      <T size={12} weight="700" tone="muted" style={{ marginTop: sp(18), letterSpacing: 0.8 }}>
        OU ESCOLHA
      </T>
      {cards.map((card, place) => (
        <ListItem
          key={card.id}
          icon="gift-outline"
          title={`${card.code} · ${card.recipient ?? 'Sem nome'}`}
          subtitle={`Saldo ${money(giftBalance(card))}`}
          accessibilityLabel="Usar vale"
          chevron={false}
          last={place === cards.length - 1}
          onPress={() => onPick(card)}
        />
      ))}
    </>
  );
}

/**
 * `card` and `a` are the records from before the payment, so the changes in `use` are laid over
 * them to see the result. A card of 100 on a visit of 120 gives 'R$ 100,00 pago com o vale
 * VPABCDEFGH. Falta R$ 20,00. Vale usado por completo.' When the visit ends up 'Pago', the middle
 * sentence is false and is filtered out.
 */
function paidText(card: GiftCard, a: Appointment, use: GiftUse): string {
  const paid = { ...a, ...use.visit };
  const left = giftBalance({ ...card, ...use.card });
  return [
    `${brl(paid.giftAmount ?? 0)} pago com o vale ${card.code}.`,
    paid.payment !== 'Pago' && `Falta ${brl(amountDue(paid))}.`,
    left > 0 ? `Saldo do vale: ${brl(left)}.` : 'Vale usado por completo.',
  ]
    .filter(Boolean)
    .join(' ');
}
