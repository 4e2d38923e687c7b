import { Button } from '@/components/ui';
import type { LaunchCommand } from '@/lib/assistant/records';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import type { FinBill } from '@/lib/pessoal/records';
import { usualAccount, useAccountOptions } from '@/lib/pessoal/useOptions';

import { ConfirmCard } from './ConfirmCard';

type Props = {
  command: LaunchCommand;
  bill: FinBill;
  /** Gets what was paid, in words, and the way back. */
  done: (text: string, undo: () => void) => void;
  /** It was something else: an expense of its own. */
  other: () => void;
  cancel: () => void;
};

/** Money that went for a bill that waits: entered as an expense, it would be asked for again. */
export function BillCard({ command: { amount, date, source }, bill, done, other, cancel }: Props) {
  const money = useMoney();
  const { payBill, takeBackPayment } = usePessoal();
  const account = usualAccount(useAccountOptions(), source?.id ?? bill.accountId);
  const pay = () => {
    const { id } = payBill(bill, amount, account || undefined, date);
    done(`Conta paga: ${bill.name}, ${money(amount)}.`, () => takeBackPayment(bill, id));
  };
  return (
    <ConfirmCard
      title="Entendi um pagamento"
      what={`− ${money(amount)}`}
      details={`${bill.name} · conta de ${fmtShort(bill.nextDue)}`}
      action={{ label: 'Paguei', icon: 'checkmark', onPress: pay }}
      onCancel={cancel}
    >
      <Button small variant="ghost" label="É outro gasto" onPress={other} />
    </ConfirmCard>
  );
}
