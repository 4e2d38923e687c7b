import { useLocalSearchParams } from 'expo-router';
import { useRef } from 'react';
import type { ScrollView } from 'react-native';

import { MovedCard } from '@/components/agenda/reschedule/MovedCard';
import { SlotDays } from '@/components/agenda/reschedule/SlotDays';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { useReschedule, type Slot } from '@/lib/agenda/atendimento/useReschedule';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';

export default function Remarcar() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { ready, appointments, clientById, nameOf } = useData();
  const { visit: a, picked, move } = useReschedule(id);
  const scroller = useRef<ScrollView>(null);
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
  const pick = async (slot: Slot) => {
    await move(slot);
    scroller.current?.scrollTo({ y: 0, animated: false });
  };
  return (
    <Screen
      title="Remarcar"
      subtitle={`${nameOf(a.clientId)} · ${a.service} · hoje marcado ${relDay(a.date)} às ${a.time}`}
      back
      scroller={scroller}
    >
      {picked && <MovedCard a={a} cl={cl} />}
      {/* The card pushes the times down, and another one under the finger. */}
      <DoubleTapGuard shown={picked && `${picked.date} ${picked.time}`}>
        <SlotDays
          // A visit that came or went may take or leave a time.
          key={`${a.id} ${appointments.length}`}
          a={a}
          picked={picked}
          onPick={(slot) => void pick(slot)}
        />
      </DoubleTapGuard>
    </Screen>
  );
}
