/*
 * Edits the note above the products; typed text stays here until the button hands it to
 * `saveNote`.
 */
import { useState } from 'react';

import { Button, Field, Panel } from '@/components/ui';
import { useCatalog } from '@/lib/loja/catalogo/useCatalog';

/** What clients read before the products. */
export function CatalogNote() {
  const { note, saveNote } = useCatalog();
  const [typed, setTyped] = useState<string>();
  // Undefined means untouched and shows the saved note. An emptied field is '' and stays empty,
  // which `||` would not allow.
  const shown = typed ?? note;
  return (
    <Panel title="Aviso no topo (opcional)">
      <Field
        label="Ex.: horário de pedidos, entrega, retirada"
        maxLength={200}
        value={shown}
        onChangeText={setTyped}
      />
      <Button small icon="checkmark" label="Salvar aviso" onPress={() => saveNote(shown)} />
    </Panel>
  );
}
