/*
 * Explains where a visit came from when its source is 'online', and renders nothing for the
 * others. While isRequest holds, the panel also carries RequestAnswer; afterwards it stays as a
 * plain note on how the visit was booked.
 */
import { View } from 'react-native';

import { Panel, T } from '@/components/ui';
import { wishOf } from '@/lib/agenda/atendimento/clientResponse';
import { isRequest, typedName } from '@/lib/agenda/onlineRequests';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { RequestAnswer } from '../RequestAnswer';

/** A visit that the client booked by the public page, and its answer while that is due. */
export function OnlineBanner({ a }: { a: Appointment }) {
  const { clientById } = useData();
  const { sp } = useTheme();
  if (a.source !== 'online') return null;
  const waiting = isRequest(a);
  // A client who is not found passes undefined here instead of throwing. The line with the name
  // shows only if typedName returns something.
  const typed = typedName(a, clientById(a.clientId)?.name);
  // The text that asks for a confirmation is for a request without a wish. One that has a wish
  // gets the plain text, but still the answer below it.
  return (
    <Panel title={waiting ? 'Pedido da agenda online' : 'Agendado pela agenda online'}>
      {typed && <T weight="700" style={{ marginBottom: sp(8) }}>{`Pedido em nome de ${typed}`}</T>}
      {a.clientNote && <T style={{ marginBottom: sp(8) }}>{`“${a.clientNote}”`}</T>}
      <T size={14} tone="muted">
        {waiting && !wishOf(a)
          ? 'O cliente escolheu este horário pelo seu link. Confirme para ele ver no link de confirmação.'
          : 'O cliente marcou sozinho pelo seu link público.'}
      </T>
      {waiting && (
        <View style={{ marginTop: sp(12) }}>
          <RequestAnswer request={a} />
        </View>
      )}
    </Panel>
  );
}
