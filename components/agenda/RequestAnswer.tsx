import { View } from 'react-native';

import { Button } from '@/components/ui';
import { wishOf } from '@/lib/agenda/atendimento/clientResponse';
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
  /** Chooses another time; none where that is offered beside it. */
  onNewTime?: () => void;
};

/**
 * Accepts a request or declines it. Says before that who was given its time since it was sent. Nobody confirms a time whose
 * client has asked for another.
 */
export function RequestAnswer({ request, client, onNewTime }: Props) {
  const { confirm, decline } = useApproval();
  const shop = useShop();
  const accept = acceptLabel(request);
  const wish = wishOf(request);
  return (
    <>
      <Conflicts visits={wish ? [] : takenDuring(shop, request)}>
        Você ainda pode confirmar se quiser.
      </Conflicts>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
        <Button
          small
          variant="secondary"
          label="Recusar"
          accessibilityLabel={client && `Recusar pedido de ${client}`}
          onPress={() => void decline(request)}
          style={{ flex: 1 }}
        />
        {wish && onNewTime && (
          <Button
            small
            icon="calendar-outline"
            label="Novo horário"
            accessibilityLabel={client && `Escolher novo horário para ${client}`}
            onPress={onNewTime}
            style={{ flex: 1.5 }}
          />
        )}
        {!wish && (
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
        )}
      </View>
    </>
  );
}
