/*
 * Draws the two answers to one request, below a notice built from the visits that `takenDuring`
 * finds for it. The notice doesn't block anything: both buttons stay enabled, and each passes the
 * request on to `useApproval`.
 */
import { View } from 'react-native';

import { Button } from '@/components/ui';
import { takenDuring } from '@/lib/agenda/horarios/conflicts';
import { acceptLabel } from '@/lib/agenda/onlineRequests';
import { useShop } from '@/lib/agenda/useShop';
import type { Appointment } from '@/lib/data/records';

import { Conflicts } from './form/Conflicts';
import { useApproval } from './useApproval';

type Props = {
  request: Appointment;
  /** Said with the buttons where several requests stand below each other. */
  client?: string;
};

/** Accepts a request or declines it. Says before that who was given its time since it was sent. */
export function RequestAnswer({ request, client }: Props) {
  const { confirm, decline } = useApproval();
  const shop = useShop();
  // The label depends on the request, and the spoken one is built from it. For the client "Bia",
  // "Confirmar" is spoken as "Confirmar pedido de Bia", while a different label is kept as it is
  // and only gets "de Bia" after it. Without `client`, no separate spoken label is composed.
  const accept = acceptLabel(request);
  return (
    <>
      <Conflicts visits={takenDuring(shop, request)}>Você ainda pode confirmar se quiser.</Conflicts>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
        <Button
          small
          variant="secondary"
          label="Recusar"
          accessibilityLabel={client && `Recusar pedido de ${client}`}
          onPress={() => void decline(request)}
          style={{ flex: 1 }}
        />
        <Button
          small
          variant="success"
          icon="checkmark"
          label={accept}
          accessibilityLabel={
            client && `${accept === 'Confirmar' ? 'Confirmar pedido' : accept} de ${client}`
          }
          onPress={() => void confirm(request)}
          style={{ flex: 1.5 }}
        />
      </View>
    </>
  );
}
