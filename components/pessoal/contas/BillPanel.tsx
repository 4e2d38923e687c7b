/*
 * Renders the form for a new or an existing bill and leaves state, parsing and saving to
 * useBillForm. The inputs are bound by name through field and choice, so they write to one shared
 * form state, which SplitField reads as well. The barcode input is the exception: its text goes to
 * a handler that may fill in other fields too. Saving closes the panel only once the form has been
 * accepted.
 */
import {
  Chip,
  ChoiceField,
  DeleteButton,
  Field,
  FieldRow,
  IconButton,
  Panel,
  Row,
  SaveButtons,
  T,
} from '@/components/ui';
import { NOTICES_OFF, useNoticesOff } from '@/lib/agenda/avisos/permission';
import { useRemove } from '@/lib/data/documents/useRemove';
import { maskDateBR } from '@/lib/format/dates';
import { digits } from '@/lib/format/search';
import { CAT_DESPESA } from '@/lib/pessoal/categories';
import { RECURRENCE, SCOPES, type FinBill, type Recurrence } from '@/lib/pessoal/records';
import { bills } from '@/lib/pessoal/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { SplitField } from './SplitField';
import { useBillForm } from './useBillForm';

/**
 * Object.entries widens the keys to string, so the cast restores the Recurrence type for the
 * choice. Each pair is value, then label.
 */
const RECURRENCES = Object.entries(RECURRENCE) as [Recurrence, string][];

/**
 * Without `bill` the panel is for a new one: the title differs, the name takes the focus and there
 * is no delete button.
 */
export function BillPanel({ bill, onClose }: { bill?: FinBill; onClose: () => void }) {
  const state = useBillForm(bill);
  // On the barcode field, onChangeText has to stay after the spread of field('barcode'); placed
  // before it, the plain handler would win and a pasted code would fill in nothing.
  const { form, choice, type, field, accounts } = state;
  const { sp } = useTheme();
  // Only adds a hint below the reminder field; the number of days can be entered even while
  // notices are off.
  const isOff = useNoticesOff();
  const remove = useRemove(bills);
  const save = async () => {
    // A falsy result keeps the panel open, with what was typed still in it.
    if (await state.store()) onClose();
  };
  // Removes by the form's id and closes at once, without waiting for a result.
  const drop = () => {
    remove(state.id, 'Conta excluída.');
    onClose();
  };
  return (
    <Panel title={bill ? 'Editar conta' : 'Nova conta'}>
      <Field
        {...field('name')}
        label="Nome"
        placeholder="Ex.: Energia, aluguel, internet"
        maxLength={80}
        autoFocus={!bill}
      />
      <FieldRow style={{ alignItems: 'flex-start' }}>
        <Field {...field('amount')} label="Valor (R$)" placeholder="0,00" keyboardType="decimal-pad" />
        <Field
          {...field('due', maskDateBR)}
          label="Vencimento"
          placeholder="DD/MM/AAAA"
          keyboardType="number-pad"
        />
      </FieldRow>
      <ChoiceField {...choice('recurrence')} label="Repete" options={RECURRENCES} />
      <ChoiceField
        {...choice('category')}
        label="Categoria"
        options={CAT_DESPESA.map((name) => [name, name])}
      />
      {accounts.length > 0 && (
        <ChoiceField {...choice('accountId')} label="Pagar pela conta" options={accounts} />
      )}
      <ChoiceField {...choice('scope')} label="É do" options={SCOPES} />
      <Field
        {...field('remind', digits)}
        label="Avisar quantos dias antes"
        hint={isOff ? NOTICES_OFF : undefined}
        keyboardType="number-pad"
        maxLength={2}
      />
      <Field
        {...field('barcode')}
        onChangeText={state.typeCode}
        label="Código do boleto (opcional)"
        placeholder="Cole a linha digitável"
        hint="Preenche valor e vencimento sozinho"
        keyboardType="number-pad"
        selectTextOnFocus={false}
        end={
          <IconButton icon="barcode-outline" label="Ler código de barras do boleto" onPress={state.scan} />
        }
      />
      <SplitField {...state} />
      <Row style={{ marginBottom: sp(14) }}>
        <Chip
          label="Pagar sozinho no vencimento"
          selected={form.autoPay}
          onPress={() => type({ autoPay: !form.autoPay })}
        />
        {form.autoPay && (
          <T size={13} tone="muted">
            No vencimento, o app lança o pagamento sozinho (débito automático) e avança para o próximo. O
            dinheiro não sai do banco por aqui.
          </T>
        )}
      </Row>
      <SaveButtons label="Salvar conta" onSave={save} onCancel={onClose} />
      {bill && <DeleteButton label="Excluir conta" onPress={drop} />}
    </Panel>
  );
}
