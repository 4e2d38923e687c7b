import { ClientScreen } from '@/components/clientes/ClientScreen';
import { IntakePanels } from '@/components/clientes/fichas/IntakePanels';
import { SendIntake } from '@/components/clientes/fichas/SendIntake';

export default function Ficha() {
  return (
    <ClientScreen title="Ficha de anamnese" shortTitle="Ficha">
      {(client) => (
        <>
          <SendIntake client={client} />
          <IntakePanels client={client} />
        </>
      )}
    </ClientScreen>
  );
}
