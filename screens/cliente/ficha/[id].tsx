/*
 * Joins the sending and the filling in of the intake form; the panels report typed text through
 * setTyped, and the state goes up to ClientScreen as isTyped.
 */
import { useState } from 'react';

import { ClientScreen } from '@/components/clientes/ClientScreen';
import { IntakePanels } from '@/components/clientes/fichas/IntakePanels';
import { SendIntake } from '@/components/clientes/fichas/SendIntake';

export default function Ficha() {
  const [isTyped, setTyped] = useState(false);
  return (
    <ClientScreen title="Ficha de anamnese" shortTitle="Ficha" isTyped={isTyped}>
      {(client) => (
        <>
          <SendIntake client={client} />
          <IntakePanels client={client} onTyped={setTyped} />
        </>
      )}
    </ClientScreen>
  );
}
