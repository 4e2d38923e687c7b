/*
 * Offers three ways to a first client: typing one in, the phone's contacts or a spreadsheet. The
 * first goes through the shared actions; the two imports are screens of their own, pushed so that
 * going back leads here again.
 */
import { useRouter } from 'expo-router';

import { useActions } from '@/components/agenda/ActionsProvider';
import { Button, EmptyState, Row } from '@/components/ui';

/** The client book before its first client. */
export function NoClients() {
  // `newClient` is called without arguments, so the press event does not end up as one.
  const actions = useActions();
  const router = useRouter();
  return (
    <EmptyState
      art="clientes"
      title="Cadastre seu primeiro cliente"
      text="Leva menos de 30 segundos: nome e WhatsApp."
      action={
        <Row style={{ justifyContent: 'center' }}>
          <Button small label="Novo cliente" onPress={() => actions.newClient()} />
          <Button
            small
            variant="secondary"
            label="Importar do celular"
            onPress={() => router.push('/contatos')}
          />
          <Button
            small
            variant="secondary"
            label="Importar planilha"
            onPress={() => router.push('/importar')}
          />
        </Row>
      }
    />
  );
}
