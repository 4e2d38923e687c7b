/*
 * Keeps the deletion behind two steps: a first button opens the warning, and the final one stays
 * disabled until deleteConfirmOk accepts the typed word. That word is also passed on to `remove`
 * from useDeletion, which does the work and reports progress and errors. While it runs, the way
 * back is disabled too.
 */
import { useState } from 'react';

import { Button, DeleteButton, ErrorText, Field, InSight, Panel, T } from '@/components/ui';
import { deleteConfirmOk } from '@/lib/conta/deleteAccount';

import { useDeletion } from './useDeletion';

/** Deletes the account, once its owner has typed the word for it. */
export function DeletePanel() {
  const [open, setOpen] = useState(false);
  const [typed, setTyped] = useState('');
  const { busy, error, remove, clearError } = useDeletion();

  // Clears the word and the error as well as closing, so that opening the panel again starts with
  // the final button disabled and no old message.
  const cancel = () => {
    setOpen(false);
    setTyped('');
    clearError();
  };
  return (
    <Panel title="Excluir conta">
      {!open && <DeleteButton label="Excluir minha conta" onPress={() => setOpen(true)} />}
      {open && (
        <InSight>
          <T style={{ marginBottom: 12 }}>
            Isto apaga para sempre sua conta e todos os dados: clientes, agenda, financeiro, fotos e backups
            na nuvem. Não dá para desfazer. Se quiser guardar uma cópia, exporte antes em Ajustes › Dados.
          </T>
          <Field
            label="Digite EXCLUIR para confirmar"
            value={typed}
            onChangeText={setTyped}
            autoCapitalize="characters"
            autoCorrect={false}
            autoComplete="off"
          />
          <ErrorText text={error} />
          <DeleteButton
            label="Excluir conta definitivamente"
            disabled={!deleteConfirmOk(typed)}
            loading={busy}
            onPress={() => void remove(typed)}
          />
          <Button variant="ghost" label="Cancelar" disabled={busy} onPress={cancel} />
        </InSight>
      )}
    </Panel>
  );
}
