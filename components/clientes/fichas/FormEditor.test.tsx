/*
 * Runs the editor on the state of useCustomForms and checks that "Pronto" adds a question still
 * being typed, but only once it is complete.
 */
import { fireEvent, screen } from '@testing-library/react';
import { useState } from 'react';

import { useCustomForms } from '@/lib/clientes/fichas/useCustomForms';
import { openScreen } from '@/lib/data/testing/openScreen';

import { FormEditor } from './FormEditor';

jest.mock('expo-router', () => ({ useRouter: () => ({}) }));

/**
 * Once the editor is closed, the stored questions are printed as text, so the test reads what was
 * kept and not what was typed.
 */
function Editor() {
  const forms = useCustomForms();
  const [isOpen, setOpen] = useState(true);
  const [form] = forms.forms;
  if (!form) return <button onClick={forms.create}>Criar</button>;
  return isOpen ? (
    <FormEditor form={form} forms={forms} onClose={() => setOpen(false)} />
  ) : (
    <p>{form.fields.map(({ label, options }) => `${label} ${options?.join()}`)}</p>
  );
}

test('"Pronto" takes along the question that was typed last, once nothing is missing in it', async () => {
  const { press } = await openScreen(<Editor />);
  const type = (label: string, value: string) =>
    fireEvent.change(screen.getByLabelText(label), { target: { value } });
  await press('Criar');
  type('Pergunta', 'Qual o tamanho?');
  await press('Escolha');
  // This press must not close the editor: a choice without options is incomplete, and the options
  // field is needed next.
  await press('Pronto');
  type('Opções (separe por vírgula)', 'P, M');
  await press('Pronto');
  screen.getByText('Qual o tamanho? P,M');
});
