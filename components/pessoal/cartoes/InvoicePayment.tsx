/*
 * Books a payment against a card's invoice. The form starts with the whole open sum and a usual
 * account; on saving, the reader's values go to payInvoice, the form closes, and a toast offers an
 * undo that removes the booked entry by its id. Without accounts, a link to the account screen
 * takes the place of the choice, and saving stays disabled.
 */
import { View } from 'react-native';

import { ChoiceField, Field, SaveButtons, TextLink } from '@/components/ui';
import { useForm } from '@/lib/form/useForm';
import type { Month } from '@/lib/format/months';
import { moneyStr } from '@/lib/format/numbers';
import { paymentReader } from '@/lib/pessoal/paymentForm';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import type { FinCard } from '@/lib/pessoal/records';
import { usualAccount, useAccountOptions } from '@/lib/pessoal/useOptions';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = { card: FinCard; month: Month; open: number; onPaid: () => void; onClose: () => void };

/**
 * The bill sheet passes 0 here, under which a payment of nothing is allowed; an invoice asks for a
 * cent or more.
 */
const readPayment = paymentReader(0.01);

/** Pays an invoice, or a part of it, from an account. */
export function InvoicePayment({ card, month, open, onPaid, onClose }: Props) {
  const { payInvoice, removeTx } = usePessoal();
  const accounts = useAccountOptions();
  const { sp } = useTheme();
  const { show } = useToast();
  const { form, choice, field, submit } = useForm(
    { amount: moneyStr(open), accountId: usualAccount(accounts, card.accountId) },
    readPayment,
  );
  const pay = () =>
    submit(({ paid, accountId }) => {
      // The reader can yield no account; this leaves without booking and narrows the id for
      // payInvoice.
      if (!accountId) return;
      // The last argument says whether the open sum is covered: with 300 open, paying 300 or 320
      // gives true, paying 120 gives false.
      const { id } = payInvoice(card, paid, accountId, month, paid >= open);
      onPaid();
      onClose();
      show('Pagamento da fatura registrado.', { about: id, undo: () => void removeTx(id) });
    });
  return (
    <View style={{ paddingVertical: sp(10) }}>
      <Field {...field('amount')} label="Valor do pagamento (R$)" keyboardType="decimal-pad" />
      {accounts.length > 0 ? (
        <ChoiceField {...choice('accountId')} label="Pagar pela conta" options={accounts} />
      ) : (
        <TextLink to="/pessoal/contas-bancarias" size={13}>
          Para pagar aqui, cadastre antes uma conta em Pessoal › Contas.
        </TextLink>
      )}
      <SaveButtons label="Confirmar" disabled={!form.accountId} onSave={pay} onCancel={onClose} />
    </View>
  );
}
