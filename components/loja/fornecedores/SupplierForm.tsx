/*
 * Edits one supplier or creates a new one, with useRecordForm holding the typed text and supplying
 * the id. Saving, the toast and onClose follow in that order inside the submit callback.
 */
import { Field, SaveButtons } from '@/components/ui';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { formatPhone } from '@/lib/format/phone';
import type { Supplier } from '@/lib/loja/records';
import { suppliers } from '@/lib/loja/stores';
import { formOf, readSupplierForm } from '@/lib/loja/supplierForm';
import { useToast } from '@/lib/toast/useToast';

/** The form of one supplier; without `supplier`, of a new one. */
export function SupplierForm({ supplier, onClose }: { supplier?: Supplier; onClose: () => void }) {
  const { save } = suppliers.use();
  const { show } = useToast();
  const { id, field, submit } = useRecordForm(supplier, formOf, formOf(), readSupplierForm);
  const store = () =>
    submit((typed) => {
      // Only the values read from the form and the id are passed on; nothing is copied from
      // `supplier`. A new supplier field therefore has to go through formOf and readSupplierForm
      // to be part of what is saved here.
      save({ ...typed, id });
      show('Fornecedor salvo.');
      onClose();
    });
  return (
    <>
      <Field {...field('name')} label="Nome" maxLength={120} autoFocus />
      <Field {...field('phone', formatPhone)} label="WhatsApp / telefone" keyboardType="phone-pad" />
      <Field {...field('email')} label="E-mail" keyboardType="email-address" autoCapitalize="none" />
      <Field {...field('doc')} label="CNPJ/CPF" />
      <Field {...field('notes')} label="Observações (prazo, pedido mínimo…)" maxLength={400} multiline />
      <SaveButtons onSave={store} onCancel={onClose} />
    </>
  );
}
