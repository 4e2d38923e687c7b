import { View } from 'react-native';

import { Button, Panel, T } from '@/components/ui';
import { acceptLabel, isRequest, typedName } from '@/lib/agenda/onlineRequests';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { TakenMeanwhile } from '../TakenMeanwhile';
import { useApproval } from '../useApproval';

/** A visit that the client booked by the public page, and its answer while that is due. */
export function OnlineBanner({ a }: { a: Appointment }) {
  const { confirm, decline } = useApproval();
  const { clientById } = useData();
  const { sp } = useTheme();
  if (a.source !== 'online') return null;
  const waiting = isRequest(a);
  const typed = typedName(a, clientById(a.clientId)?.name);
  return (
    <Panel title={waiting ? 'Pedido da agenda online' : 'Agendado pela agenda online'}>
      {typed && <T weight="700" style={{ marginBottom: sp(8) }}>{`Pedido em nome de ${typed}`}</T>}
      {a.clientNote && <T style={{ marginBottom: sp(8) }}>{`“${a.clientNote}”`}</T>}
      <T size={14} tone="muted">
        {waiting
          ? 'O cliente escolheu este horário pelo seu link. Confirme para ele ver no link de confirmação.'
          : 'O cliente marcou sozinho pelo seu link público.'}
      </T>
      {waiting && (
        <View style={{ marginTop: sp(12) }}>
          <TakenMeanwhile request={a} />
          <View style={{ flexDirection: 'row', gap: 10 }}>
            <Button
              small
              variant="secondary"
              label="Recusar"
              onPress={() => void decline(a)}
              style={{ flex: 1 }}
            />
            <Button
              small
              variant="success"
              icon="checkmark"
              label={acceptLabel(a)}
              onPress={() => void confirm(a)}
              style={{ flex: 1 }}
            />
          </View>
        </View>
      )}
    </Panel>
  );
}
