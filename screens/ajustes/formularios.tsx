/*
 * Switches between the list of custom forms and the editor of one, without a change of route. Both
 * get the same forms object from the hook.
 */
import { useState } from 'react';

import { FormEditor } from '@/components/clientes/fichas/FormEditor';
import { FormList } from '@/components/clientes/fichas/FormList';
import { useCustomForms } from '@/lib/clientes/fichas/useCustomForms';

export default function Formularios() {
  const forms = useCustomForms();
  // Keeps the id, not the form, so the editor is given the current record on each render. If that
  // form is no longer in the list, find gives undefined and the list shows again.
  const [open, setOpen] = useState<string | null>(null);
  const form = forms.forms.find(({ id }) => id === open);
  return form ? (
    <FormEditor key={form.id} form={form} forms={forms} onClose={() => setOpen(null)} />
  ) : (
    <FormList forms={forms} onOpen={setOpen} />
  );
}
