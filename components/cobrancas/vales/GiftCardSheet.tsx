/*
 * Shows one gift card in a sheet: state, balance and past uses above, and what can be done with it
 * below. The sheet is visible exactly while a card is given, so the owner closes it by passing
 * undefined in answer to `onClose`. Sending, copying the link and opening the page go through
 * `sendFirst` with the card's id, and the action itself is handed over as what comes next. Payment
 * and deletion don't take that path.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Badge, Button, DeleteButton, Row, Sheet, T } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { useSendFirst } from '@/lib/cobrancas/useSendFirst';
import { giftBalance, giftState, giftUsed } from '@/lib/cobrancas/vales/balance';
import { giftLink, giftMessage } from '@/lib/cobrancas/vales/giftMessage';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useRemove } from '@/lib/data/documents/useRemove';
import { fmtBR } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { useReceive } from '@/lib/negocio/receber/useReceive';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useCopyText } from '@/lib/toast/useCopyText';
import { useShareText } from '@/lib/toast/useShareText';

type Props = { card: GiftCard | undefined; onClose: () => void };

export function GiftCardSheet({ card, onClose }: Props) {
  return (
    <Sheet visible={card !== undefined} title={card && `Vale ${card.code}`} onClose={onClose}>
      {card && (
        <>
          <Details card={card} />
          <Steps card={card} onClose={onClose} />
        </>
      )}
    </Sheet>
  );
}

function Details({ card }: { card: GiftCard }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const { recipient, buyer, expires, redemptions } = card;
  // The table is keyed by what `giftState` returns for today, so a new state needs its label and
  // colour here too.
  const state = {
    ativo: { label: 'Ativo', color: c.green },
    usado: { label: 'Usado', color: c.muted },
    vencido: { label: 'Vencido', color: c.danger },
  }[giftState(card, useToday())];
  // Absent parts drop out: a card with just a buyer reads 'de Bia', and one with none of the three
  // leaves an empty list, for which no line is drawn.
  const about = [
    recipient && `Para ${recipient}`,
    buyer && `de ${buyer}`,
    expires && `válido até ${fmtBR(expires)}`,
  ].filter(Boolean);
  // One text for each redemption, in the order the card stores them.
  const uses = redemptions.map(({ date, amount }) => `${fmtBR(date)} ${money(amount)}`);
  return (
    <View style={{ gap: sp(8), marginBottom: sp(16) }}>
      <Row>
        <Badge {...state} />
        {!card.paid && <Badge label="Não pago" color={c.warn} />}
      </Row>
      <Row style={{ alignItems: 'baseline' }}>
        <T size={32} weight="800" style={{ letterSpacing: -0.8 }}>
          {money(giftBalance(card))}
        </T>
        <T tone="muted">{`de ${money(card.amount)}`}</T>
      </Row>
      {about.length > 0 && <T>{about.join(' · ')}</T>}
      {uses.length > 0 && <T size={14} tone="muted">{`Usos: ${uses.join(' · ')}`}</T>}
    </View>
  );
}

function Steps({ card, onClose }: { card: GiftCard; onClose: () => void }) {
  const remove = useRemove(giftCards);
  const sendFirst = useSendFirst(giftCards.use());
  const receive = useReceive();
  const { push } = useRouter();
  const { name } = useProfile().profile;
  const copy = useCopyText();
  const share = useShareText();
  const chat = useWhatsApp();
  // Made once for both ways of sending, so WhatsApp and the share button give the same text.
  const message = giftMessage(card, name);

  /** For what leads to the page of the card. */
  const withPage = (goOn: () => void) => () => sendFirst(card.id, goOn);
  // The sheet closes before the route changes, so it isn't left open behind the page.
  const openPage = () => {
    onClose();
    push(`/vale/${card.code}`);
  };
  // Offered just while `giftUsed` is 0. A visit paid with a card looks it up by id to show its
  // code, so a card in use has to stay.
  const discard = () => {
    remove(card.id, 'Vale excluído.');
    onClose();
  };

  // `shown` goes from 0 to 1 when the card becomes paid. At that moment the payment button goes
  // away and the delete button can move up into its place, where a quick second tap would land;
  // the number tells the guard that the buttons have changed.
  return (
    <DoubleTapGuard shown={Number(card.paid)} style={{ gap: 10 }}>
      {card.recipientPhone ? (
        <Button
          icon="whatsapp"
          label="Enviar no WhatsApp"
          onPress={withPage(() => chat(card.recipientPhone ?? '', message))}
        />
      ) : (
        <Button
          icon="share-outline"
          label="Compartilhar vale"
          onPress={withPage(() => share(message, 'Mensagem copiada.'))}
        />
      )}
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
        <Button
          variant="secondary"
          label="Copiar link"
          onPress={withPage(() => copy(giftLink(card), 'Link do vale copiado.'))}
          style={{ flex: 1 }}
        />
        <Button variant="secondary" label="Ver página" onPress={withPage(openPage)} style={{ flex: 1 }} />
      </View>
      {!card.paid && (
        <Button
          variant="success"
          icon="cash-outline"
          label="Marcar como pago"
          onPress={() => void receive([{ kind: 'gift', id: card.id }])}
        />
      )}
      {giftUsed(card) === 0 && <DeleteButton label="Excluir vale" onPress={discard} />}
    </DoubleTapGuard>
  );
}
