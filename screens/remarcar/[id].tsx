import { useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

import { MovedCard } from '@/components/agenda/reschedule/MovedCard';
import { SlotDays, type Slot } from '@/components/agenda/reschedule/SlotDays';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { applyReschedule } from '@/lib/agenda/atendimento/reschedule';
import { useVisit } from '@/lib/agenda/atendimento/useVisit';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

export default function Remarcar() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { ready, appointments, clientById, updateAppointment } = useData();
  const { show } = useToast();
  const [picked, setPicked] = useState<Slot | null>(null);
  const scroller = useRef<ScrollView>(null);
  const a = useVisit(id);
  if (!a) {
    return (
      // On the web the frame keeps the ref that it was first drawn with.
      <Screen title="Remarcar" back scroller={scroller}>
        {ready ? (
          <EmptyState
            icon="calendar-outline"
            title="Atendimento não encontrado"
            text="Ele pode ter sido excluído."
          />
        ) : (
          <SkeletonList />
        )}
      </Screen>
    );
  }

  const cl = clientById(a.clientId);
  const move = async (slot: Slot) => {
    const change = await updateAppointment(id, applyReschedule(a, slot.date, slot.time));
    setPicked(slot);
    scroller.current?.scrollTo({ y: 0, animated: false });
    // The time it had may be offered no more.
    const undo = change && (() => change.undo().then(() => setPicked(picked)));
    show(`Remarcado para ${relDay(slot.date)} às ${slot.time}.`, { undo: undo ?? undefined });
  };
  return (
    <Screen
      title="Remarcar"
      subtitle={`${cl?.name ?? 'Cliente'} · ${a.service} · hoje marcado ${relDay(a.date)} às ${a.time}`}
      back
      scroller={scroller}
    >
      {picked && <MovedCard a={a} cl={cl} />}
      {/* The card pushes the times down, and another one under the finger. */}
      <DoubleTapGuard shown={picked && `${picked.date} ${picked.time}`}>
        <SlotDays
          // A visit that came or went may take or leave a time.
          key={`${id} ${appointments.length}`}
          a={a}
          picked={picked}
          onPick={(slot) => void move(slot)}
        />
      </DoubleTapGuard>
    </Screen>
  );
}
