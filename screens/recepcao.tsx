/*
 * Brings the waiting queue, the arrivals and the settings of the check-in pages onto one screen.
 * The stored queue items yield both the active queue and today's figures, while serving and doors
 * are created here once and handed to the panels that share them. The only state of its own is
 * whether the sheet for adding someone is open.
 */
import { useState } from 'react';

import { useActions } from '@/components/agenda/ActionsProvider';
import { AddSheet } from '@/components/agenda/recepcao/AddSheet';
import { Arrived } from '@/components/agenda/recepcao/Arrived';
import { Doors } from '@/components/agenda/recepcao/Doors';
import { QueuePanel } from '@/components/agenda/recepcao/QueuePanel';
import { TurnPanel } from '@/components/agenda/recepcao/TurnPanel';
import { Row, Screen, Stat, T } from '@/components/ui';
import { activeQueue, todayStats } from '@/lib/agenda/fila/queue';
import { useQueue } from '@/lib/agenda/fila/stores';
import { useDoors } from '@/lib/agenda/fila/useDoors';
import { useServing } from '@/lib/agenda/fila/useServing';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The front desk: who waits, who has come, and the pages by which they say so. */
export default function Recepcao() {
  const { sp } = useTheme();
  const { items } = useQueue();
  // The same object goes to the turn panel and the queue panel, so both act on one state. The turn
  // panel appears only while the rotation is on.
  const serving = useServing(useActions().editAppointment);
  const doors = useDoors();
  const [adding, setAdding] = useState(false);
  const queue = activeQueue(items);
  // A null average hides the whole closing line, the number who left included. An average of 0 is
  // still shown, because the check is against null.
  const { served, left, avgWaitMin } = todayStats(items);
  return (
    <Screen title="Recepção" subtitle="Fila e check-in" back>
      <Row style={{ marginBottom: sp(14) }}>
        <Stat label="Na fila" value={queue.length} />
        <Stat label="Atendidos hoje" value={served} />
      </Row>
      {serving.rotation.on && <TurnPanel serving={serving} />}
      <QueuePanel
        queue={queue}
        serving={serving}
        isOpen={doors.isOpen('queueEnabled')}
        onAdd={() => setAdding(true)}
      />
      <Arrived />
      <Doors doors={doors} />
      {avgWaitMin !== null && (
        <T size={13} tone="muted" style={{ textAlign: 'center' }}>
          {`Espera média hoje: ${avgWaitMin} min · ${left} desistiram`}
        </T>
      )}
      <AddSheet visible={adding} onClose={() => setAdding(false)} />
    </Screen>
  );
}
