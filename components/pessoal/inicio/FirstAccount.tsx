/*
 * Shows a starting panel, with a button to the account screen and a demo link, while the account
 * store is empty.
 */
import { useRouter } from 'expo-router';

import { DemoLink } from '@/components/perfil/DemoLink';
import { Button, EmptyState, Panel } from '@/components/ui';
import { accounts } from '@/lib/pessoal/stores';

/** The way into household money for somebody new; gone with the first account. */
export function FirstAccount() {
  const { push } = useRouter();
  const { items } = accounts.use();
  // There is no check for archived accounts, so an archived one among the items is enough to hide
  // the panel.
  if (items.length > 0) return null;
  return (
    <Panel title="Comece por aqui">
      <EmptyState
        inPanel
        icon="wallet-outline"
        title="Cadastre suas contas"
        text="Conta do banco, poupança e carteira. O saldo de cada uma é calculado pelos lançamentos."
        action={
          <Button
            small
            icon="add"
            label="Adicionar conta"
            onPress={() => push('/pessoal/contas-bancarias')}
          />
        }
      />
      <DemoLink />
    </Panel>
  );
}
