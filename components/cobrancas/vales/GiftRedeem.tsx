/*
 * Decides what a visit shows about gift cards: the card already used on it, a button that opens
 * the payment sheet, or nothing. The choice rests on the visit's own fields, so a saved payment,
 * or its undoing, leads to another branch at the next render. Paying happens in the sheet, and
 * taking back in `UsedCard`.
 */
import { useState } from 'react';

import { Button, Row, T } from '@/components/ui';
import { isPaidAhead } from '@/lib/agenda/byItself';
import { amountDue } from '@/lib/cobrancas/deposit';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useGiftPayment } from '@/lib/cobrancas/vales/useGiftPayment';
import type { Appointment } from '@/lib/data/records';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { GiftRedeemSheet } from './GiftRedeemSheet';

/** Pays a visit with a gift card, and takes that back. */
export function GiftRedeem({ a }: { a: Appointment }) {
  const { sp } = useTheme();
  const [isOpen, setOpen] = useState(false);
  // Checked before the conditions below, so that a use stays visible on a cancelled or paid visit.
  // The hooks stand above this return because React needs them in the same order on each render.
  if (a.giftAmount && a.giftCardId) return <UsedCard a={a} />;
  const isOff = a.status === 'Cancelado' || a.status === 'No-show';
  if (isOff || isPaidAhead(a) || a.payment === 'Pago' || amountDue(a) === 0) return null;
  return (
    <>
      <Button
        variant="secondary"
        icon="gift-outline"
        label="Pagar com vale-presente"
        onPress={() => setOpen(true)}
        style={{ marginBottom: sp(14) }}
      />
      <GiftRedeemSheet a={a} visible={isOpen} onClose={() => setOpen(false)} />
    </>
  );
}

function UsedCard({ a }: { a: Appointment }) {
  const money = useMoney();
  const card = giftCards.use().items.find(({ id }) => id === a.giftCardId);
  const { giveBack } = useGiftPayment();
  const { show } = useToast();
  const { sp } = useTheme();
  // Narrower than in `GiftRedeem`: a no-show isn't off here, so its use still reads 'descontado'
  // and can be undone.
  const isOff = a.status === 'Cancelado';
  // With 100 used on a visit of 120, the line ends in '· falta R$ 20,00'. Zero leaves that ending
  // out.
  const due = isOff || a.payment === 'Pago' ? 0 : amountDue(a);
  const undo = async () => {
    await giveBack(a);
    show('Uso do vale desfeito: saldo devolvido.');
  };
  return (
    <Row style={{ marginBottom: sp(14) }}>
      <T size={14} weight="700" tone="green">
        {`Vale-presente ${card?.code ?? ''}: ${money(a.giftAmount ?? 0)} ${isOff ? 'de volta no vale' : 'descontado'}${due > 0 ? ` · falta ${money(due)}` : ''}`}
      </T>
      {card && !isOff && <Button small variant="ghost" label="Desfazer uso do vale" onPress={undo} />}
    </Row>
  );
}
