/*
 * Leaves finding the client to ClientScreen, which calls the function below with the record that
 * both parts then share.
 */
import { ClientScreen } from '@/components/clientes/ClientScreen';
import { ReceivedAnswers } from '@/components/clientes/fichas/ReceivedAnswers';
import { SendForms } from '@/components/clientes/fichas/SendForms';

export default function ClienteFormularios() {
  return (
    <ClientScreen title="Formulários">
      {(client) => (
        <>
          <SendForms client={client} />
          <ReceivedAnswers client={client} />
        </>
      )}
    </ClientScreen>
  );
}
