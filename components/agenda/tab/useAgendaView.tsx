import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { onDay } from '@/lib/agenda/onDay';
import type { Appointment } from '@/lib/data/records';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { isValidDate, type Day } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';

export type Mode = 'dia' | 'lista' | 'semana';

/** What the agenda shows. */
export interface AgendaView {
  mode: Mode;
  setMode(mode: Mode): void;
  date: Day;
  setDate(date: Day): void;
  /** Opens a day on its own. */
  openDay(date: Day): void;
  today: Day;
  showCancelled: boolean;
  toggleCancelled(): void;
  /** False while the visits of the chosen day are still being read. */
  isRead: boolean;
  /** In order of time. */
  visitsOn(day: Day): Appointment[];
}

export function useAgendaView(): AgendaView {
  const { appointments, covers } = useAgenda();
  const today = useToday();
  const [mode, setMode] = useState<Mode>('dia');
  // None follows the days: an agenda that was left open shows today in the morning.
  const { date: asked } = useLocalSearchParams<{ date?: Day }>();
  const [other, setOther] = useState(asked && isValidDate(asked) && asked !== today ? asked : null);
  const date = other ?? today;
  const setDate = (day: Day) => setOther(day === today ? null : day);
  const [showCancelled, setShowCancelled] = useState(false);
  return {
    mode,
    setMode,
    date,
    setDate,
    openDay(day) {
      setDate(day);
      setMode('dia');
    },
    today,
    showCancelled,
    isRead: covers(date),
    toggleCancelled: () => setShowCancelled(!showCancelled),
    visitsOn: (day) =>
      onDay(appointments, day).filter(({ status }) => showCancelled || status !== 'Cancelado'),
  };
}
