/*
 * Edits an account, makes a new one, or archives one that exists. `useRecordForm` supplies the id
 * and the field bindings, and `submit` hands over the typed values for the store. Archiving skips
 * the form and changes only one flag, so the record and its id stay.
 */
import { Button, ChoiceField, Field, Panel, SaveButtons } from '@/components/ui';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { formOf, readAccountForm } from '@/lib/pessoal/accountForm';
import { ACCOUNT_KIND, type AccountKind, type FinAccount } from '@/lib/pessoal/records';
import { accounts } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

/**
 * `Object.entries` types its keys as plain strings, so the cast gives them back their account kind
 * for the choice field.
 */
const KINDS = Object.entries(ACCOUNT_KIND) as [AccountKind, string][];

/** The form of one account; without `account`, of a new one. */
export function AccountPanel({ account, onClose }: { account?: FinAccount; onClose: () => void }) {
  const { save, update } = accounts.use();
  const { show } = useToast();
  const { id, choice, field, submit } = useRecordForm(account, formOf, formOf(), readAccountForm);

  const keep = () =>
    submit((typed) => {
      // Defaults come first, then the stored account, then what was typed. A new account gets no
      // color and is not archived, while an edited one keeps both as they were.
      save({ color: null, archived: false, ...account, ...typed, id });
      show('Conta salva.');
      onClose();
    });
  // Typed changes that were not saved are dropped here, since only `archived` is written. The undo
  // in the toast still works after the panel has closed because it holds the id itself.
  const archive = (id: string) => {
    update(id, { archived: true });
    onClose();
    show('Conta arquivada (o histórico continua).', { undo: () => void update(id, { archived: false }) });
  };

  return (
    <Panel title={account ? 'Editar conta' : 'Nova conta'}>
      <Field
        {...field('name')}
        label="Nome"
        placeholder="Ex.: Nubank, Caixa, Carteira"
        maxLength={60}
        autoFocus
      />
      <ChoiceField {...choice('kind')} label="Tipo" options={KINDS} />
      <Field
        {...field('opening')}
        label="Saldo inicial (R$)"
        hint="Quanto tinha nesta conta no dia em que começou a usar o app (pode ser negativo)."
        placeholder="0,00"
        keyboardType="numbers-and-punctuation"
        selectTextOnFocus
      />
      <SaveButtons label="Salvar conta" onSave={keep} onCancel={onClose} />
      {account && (
        <Button
          variant="ghost"
          icon="archive-outline"
          label="Arquivar conta"
          onPress={() => archive(account.id)}
        />
      )}
    </Panel>
  );
}
