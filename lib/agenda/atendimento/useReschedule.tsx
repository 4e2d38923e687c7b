import { useState } from 'react';

import { isFeePaid, sameAgain } from '@/lib/cobrancas/visitPrice';
import type { Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay, type Day, type Time } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

import { applyReschedule } from './reschedule';
import { useVisit } from './useVisit';

export interface Slot {
  date: Day;
  time: Time;
}

/**
 * Gives a visit another time, and another one after that. A missed visit whose fee is paid is over, so that a new one is
 * booked in its place: from then on that is the visit.
 */
export function useReschedule(id: string) {
  const { saveAppointment, updateAppointment, deleteAppointment } = useData();
  const { show } = useToast();
  const [picked, setPicked] = useState<Slot | null>(null);
  const [newId, setNewId] = useState<string | null>(null);
  const visit = useVisit(newId ?? id);

  const bookAnew = async (missed: Appointment, slot: Slot) => {
    const { memberId } = missed;
    const { id: booked } = await saveAppointment({ ...sameAgain(missed), ...slot, memberId });
    setNewId(booked);
    return () => {
      setNewId(null);
      return deleteAppointment(booked);
    };
  };

  const move = async (slot: Slot) => {
    if (!visit) return;
    const undo = isFeePaid(visit)
      ? await bookAnew(visit, slot)
      : (await updateAppointment(visit.id, applyReschedule(visit, slot.date, slot.time)))?.undo;
    setPicked(slot);
    show(`Remarcado para ${relDay(slot.date)} às ${slot.time}.`, {
      // The time it had may be offered no more.
      undo: undo && (() => undo().then(() => setPicked(picked))),
    });
  };
  return { visit, picked, move };
}
