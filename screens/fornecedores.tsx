/*
 * Lists the suppliers and lets a new one be added on the same screen. One flag, adding, swaps the
 * button for the form, and the form's onClose swaps it back; the list below reads the store by
 * itself.
 */
import { useState } from 'react';

import { SupplierForm } from '@/components/loja/fornecedores/SupplierForm';
import { SupplierList } from '@/components/loja/fornecedores/SupplierList';
import { Button, EmptyState, Panel, Screen, SkeletonList } from '@/components/ui';
import { suppliers } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

export default function Fornecedores() {
  // An empty list means "no suppliers" only once ready is true, so the empty state waits for it
  // and the add button stays disabled until then.
  const { items, ready } = suppliers.use();
  const { sp } = useTheme();
  // Also hides the empty state, which would otherwise sit under the open form.
  const [adding, setAdding] = useState(false);
  return (
    <Screen title="Fornecedores" subtitle="Contatos e pedidos de reposição" back bottomPad={40}>
      {adding ? (
        <Panel title="Novo fornecedor">
          <SupplierForm onClose={() => setAdding(false)} />
        </Panel>
      ) : (
        <Button
          icon="add"
          label="Novo fornecedor"
          disabled={!ready}
          onPress={() => setAdding(true)}
          style={{ marginBottom: sp(14) }}
        />
      )}
      {!ready && <SkeletonList />}
      {items.length > 0 && <SupplierList />}
      {ready && items.length === 0 && !adding && (
        <EmptyState
          icon="business-outline"
          title="Nenhum fornecedor"
          text="Cadastre quem te vende os produtos para pedir reposição pelo WhatsApp com um toque."
        />
      )}
    </Screen>
  );
}
