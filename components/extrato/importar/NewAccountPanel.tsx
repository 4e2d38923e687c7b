import { Button, ChoiceField } from '@/components/ui';
import { pdfAccountName } from '@/lib/extrato/pdf/account';
import type { ParsedStatement } from '@/lib/extrato/records';
import { useMoney } from '@/lib/format/useMoney';
import { accounts } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

import { NEW_ACCOUNT, type Target } from './useTarget';

/** Makes the account that a PDF is of, with the balance that it began with. */
export function NewAccountPanel({ parsed, target }: { parsed: ParsedStatement; target: Target }) {
  const { save } = accounts.use();
  const { show } = useToast();
  const money = useMoney();
  const name = pdfAccountName(parsed);
  const opening = parsed.pdf?.opening ?? 0;
  const create = () => {
    target.chooseNew(save({ name, kind: 'corrente', opening, color: null, archived: false }).id);
    show(`${name} criada com o saldo do extrato.`);
  };
  return (
    <>
      {target.hasAccounts && (
        <ChoiceField
          label="Conta do extrato"
          options={target.options}
          value={target.id ?? NEW_ACCOUNT}
          onChange={target.choose}
        />
      )}
      <Button
        icon="add"
        label={`Criar conta ${name} (saldo inicial ${money(opening)})`}
        accessibilityLabel="Criar conta do extrato"
        onPress={create}
      />
    </>
  );
}
