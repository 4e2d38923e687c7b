/*
 * Sells a gift card, starting from a button that gives way to the form. `submit` calls back with
 * the data read from the form; the card is then saved with a free code, a message shows, and the
 * caller gets the new id. The form state is held above the early return, so closing the form
 * doesn't lose it.
 */
import { useState } from 'react';

import { Button, InSight } from '@/components/ui';
import { freeGiftCode } from '@/lib/cobrancas/vales/code';
import { NEW_GIFT, readGiftForm } from '@/lib/cobrancas/vales/giftForm';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useForm } from '@/lib/form/useForm';
import { useToday } from '@/lib/format/useNow';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { GiftCardForm } from './GiftCardForm';

type Props = { opened: boolean; onSold: (id: string) => void };

/** The button that opens the form, and the form, which keeps what was typed while it is closed. */
export function SellGiftCard({ opened, onSold }: Props) {
  const { current, save } = giftCards.use();
  const { show } = useToast();
  const { sp } = useTheme();
  // `opened` counts only at the first render; a later change of the prop neither opens nor closes
  // the form.
  const [isOpen, setOpen] = useState(opened);
  const state = useForm(NEW_GIFT, readGiftForm(useToday()));
  const { form, submit, reset } = state;
  if (!isOpen) {
    return (
      <Button
        icon="gift-outline"
        label="Vender vale-presente"
        onPress={() => setOpen(true)}
        style={{ marginBottom: sp(14) }}
      />
    );
  }

  const sell = async () => {
    const { amount, months, method } = form;
    const isSold = await submit((sold) => {
      // `current()` is called at the moment of saving, so the new code is chosen against the cards
      // known then.
      const { id, code } = save({ ...sold, code: freeGiftCode(current()) });
      show(`Vale ${code} criado.`);
      setOpen(false);
      onSold(id);
    });
    // The next one is often sold in the same way, but to somebody else.
    if (isSold) reset({ amount, months, method });
  };
  // The form is reset to the values it already has, so the text is still there when it opens
  // again.
  const cancel = () => {
    reset(form);
    setOpen(false);
  };
  return (
    <InSight>
      <GiftCardForm state={state} onSave={sell} onCancel={cancel} />
    </InSight>
  );
}
