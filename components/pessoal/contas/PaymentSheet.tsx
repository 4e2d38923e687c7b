/*
 * Asks for the amount and the account and books the payment of one bill. The sheet is open while a
 * bill is set, and the form inside takes its starting values from that bill. Saving calls payBill,
 * closes the sheet and shows a toast with an undo; if the bill is split, a text with the shares is
 * handed on as well.
 */
import { ChoiceField, Field, SaveButtons, Sheet } from '@/components/ui';
import { useForm } from '@/lib/form/useForm';
import { moneyStr } from '@/lib/format/numbers';
import { splitText } from '@/lib/pessoal/contas/payment';
import { sharesOf } from '@/lib/pessoal/contas/split';
import { paymentReader } from '@/lib/pessoal/paymentForm';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import type { FinBill } from '@/lib/pessoal/records';
import { usualAccount, useAccountOptions } from '@/lib/pessoal/useOptions';
import { useShareText } from '@/lib/toast/useShareText';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  /** The bill as it is while its due date waits; undefined closes the sheet. */
  bill: FinBill | undefined;
  onClose: () => void;
};

/**
 * The form is mounted only while there is a bill, so closing drops its state and the next opening
 * starts from that bill's own amount.
 */
export const PaymentSheet = ({ bill, onClose }: Props) => (
  <Sheet visible={bill !== undefined} title={bill && `Pagar ${bill.name}`} onClose={onClose}>
    {bill && <Payment bill={bill} onClose={onClose} />}
  </Sheet>
);

/** A bill may turn out to cost nothing. */
const readPayment = paymentReader(0);

function Payment({ bill, onClose }: { bill: FinBill; onClose: () => void }) {
  const { payBill, takeBackPayment } = usePessoal();
  const accounts = useAccountOptions();
  const { show } = useToast();
  const share = useShareText();
  const { choice, field, submit } = useForm(
    { amount: moneyStr(bill.amount), accountId: usualAccount(accounts, bill.accountId) },
    readPayment,
  );

  const pay = () =>
    submit(({ paid, accountId }) => {
      // Unlike an invoice, a bill can be paid without an account; the reader's null becomes
      // undefined for payBill.
      const { id: about } = payBill(bill, paid, accountId ?? undefined);
      onClose();
      const done = bill.recurrence === 'unica' ? 'Conta paga.' : 'Conta paga. Próximo vencimento agendado.';
      // Takes both the planned and the paid amount, as the user may have changed the sum in the
      // form.
      const shares = sharesOf(bill.split ?? [], bill.amount, paid);
      // The undo holds the bill as it was when this payment was made, along with the id of the
      // booked entry.
      show(done, { about, undo: () => takeBackPayment(bill, about) });
      // Runs after the toast and repeats its text, with the same `about` id.
      if (shares.length > 0)
        share(splitText(bill, shares, paid), `${done} Texto da divisão copiado.`, { about });
    });

  return (
    <>
      <Field {...field('amount')} label="Valor pago (R$)" keyboardType="decimal-pad" />
      {accounts.length > 0 && (
        <ChoiceField {...choice('accountId')} label="Saiu da conta" options={accounts} />
      )}
      <SaveButtons label="Confirmar pagamento" onSave={pay} onCancel={onClose} />
    </>
  );
}
