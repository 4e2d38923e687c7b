/*
 * Sells gift cards and lists those sold, filtered by their state. The stored cards feed the
 * figures, the panel and the sheet of a single card, while this screen holds the filter and the id
 * of the open card. The body waits for both the cards and the sums.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { GiftCardSheet } from '@/components/cobrancas/vales/GiftCardSheet';
import { GiftCardsPanel } from '@/components/cobrancas/vales/GiftCardsPanel';
import { GiftFigures } from '@/components/cobrancas/vales/GiftFigures';
import { SellGiftCard } from '@/components/cobrancas/vales/SellGiftCard';
import { Screen, SkeletonList, T } from '@/components/ui';
import type { GiftState } from '@/lib/cobrancas/vales/balance';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useToday } from '@/lib/format/useNow';
import { useSumsReady } from '@/lib/negocio/dinheiro/useSums';

export default function ValePresente() {
  const { novo } = useLocalSearchParams<{ novo?: string }>();
  const { items, ready } = giftCards.use();
  const isKnown = useSumsReady();
  const today = useToday();
  const [state, setState] = useState<GiftState>('ativo');
  // Keeps the id and not the card, so the sheet is given the card as stored now. With null nothing
  // is found and the sheet gets no card.
  const [openId, setOpenId] = useState<string | null>(null);
  // Sets the filter back to 'ativo' whatever was chosen before, then opens the sheet of the card
  // just sold.
  const sold = (id: string) => {
    setState('ativo');
    setOpenId(id);
  };

  return (
    <Screen title="Vale-presente" subtitle="Venda vales e receba antes do atendimento" back bottomPad={32}>
      {ready && isKnown ? (
        <>
          <GiftFigures cards={items} today={today} />
          <SellGiftCard opened={novo === '1'} onSold={sold} />
          <GiftCardsPanel cards={items} today={today} state={state} onState={setState} onOpen={setOpenId} />
          <T size={13} tone="muted">
            Para usar, abra o atendimento e toque em “Pagar com vale-presente”. O valor do vale entra na
            receita do mês em que foi vendido.
          </T>
          <GiftCardSheet card={items.find(({ id }) => id === openId)} onClose={() => setOpenId(null)} />
        </>
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}
