/*
 * Asks for an amount and, if there are accounts, for the one that the money leaves or returns to.
 * One field serves both directions: the sign of the amount decides whether money goes in or comes
 * out. `readDepositForm` turns the text into values, `deposit` records them, and the undo that it
 * returns goes to the toast.
 */
import { View } from 'react-native';

import { ChoiceField, Field, SaveButtons } from '@/components/ui';
import { useForm } from '@/lib/form/useForm';
import { amountStr } from '@/lib/format/numbers';
import { readDepositForm } from '@/lib/pessoal/metas/goalForm';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import type { FinGoal } from '@/lib/pessoal/records';
import { useAccountOptions } from '@/lib/pessoal/useOptions';
import { useToast } from '@/lib/toast/useToast';

type Props = {
  goal: FinGoal;
  /** What to put aside each month, in reais; null without a deadline. */
  perMonth: number | null;
  onClose: () => void;
};

/** Puts money into a goal, or takes it out. */
export function DepositForm({ goal, perMonth, onClose }: Props) {
  const { deposit } = usePessoal();
  const accounts = useAccountOptions();
  const { show } = useToast();
  // Begins with the monthly share, or with the text for 0 when there is no deadline. The first
  // account is chosen beforehand; with no accounts the id is '', the same value as the option "Não
  // lançar".
  const { form, choice, field, submit } = useForm(
    { amount: amountStr(perMonth ?? 0), accountId: accounts[0]?.[0] ?? '' },
    readDepositForm,
  );
  // Looks at the raw text, so the label of the account changes while one types: " -100" is trimmed
  // and counts as taken out, and a lone "-" is already enough.
  const isTaken = form.amount.trim().startsWith('-');
  const put = () =>
    submit(({ amount, accountId }) => {
      // The undo is kept in a variable because the toast offers it after the form has been closed.
      const undo = deposit(goal, amount, accountId);
      onClose();
      show(amount > 0 ? 'Valor guardado.' : 'Retirada registrada.', { undo });
    });
  return (
    <View>
      <Field
        {...field('amount')}
        label="Valor guardado (R$)"
        hint="Para retirar, digite o valor com menos: -100"
        // Money is taken out with a minus, which the keyboard for amounts lacks.
        keyboardType="numbers-and-punctuation"
        selectTextOnFocus
        autoFocus
      />
      {accounts.length > 0 && (
        <ChoiceField
          {...choice('accountId')}
          label={isTaken ? 'Voltou para a conta' : 'Saiu da conta (opcional)'}
          options={[['', 'Não lançar'], ...accounts]}
        />
      )}
      <SaveButtons label="Guardar" onSave={put} onCancel={onClose} />
    </View>
  );
}
