/*
 * Draws the agenda either as a day view or as a list of rows, depending on the mode. One view
 * object from useAgendaView is handed to the controls and to the body alike, so they work on the
 * same date and mode. Until that view has been read, the same frame and controls stand above a
 * skeleton. Pulling to refresh is wired up for the list of rows only.
 */
import { useRouter } from 'expo-router';

import { useActions } from '@/components/agenda/ActionsProvider';
import { BlockedBanner } from '@/components/agenda/BlockedBanner';
import { DayView } from '@/components/agenda/tab/DayView';
import { FreeTimes } from '@/components/agenda/tab/FreeTimes';
import { ModeRow } from '@/components/agenda/tab/ModeRow';
import { AgendaRow, isHeadOf, keyOf, rowsOf } from '@/components/agenda/tab/rows';
import { TomorrowBanner } from '@/components/agenda/tab/TomorrowBanner';
import { useAgendaView } from '@/components/agenda/tab/useAgendaView';
import { WeekStrip } from '@/components/agenda/tab/WeekStrip';
import { Button, Fab, Screen, ScreenTip, SkeletonList } from '@/components/ui';
import { useOperations } from '@/lib/data/records/DataProvider';
import { fmtShort, relDay, weekStart } from '@/lib/format/dates';

/** The days of the business: one on a timeline or as a list, or the whole week. */
export default function Agenda() {
  const router = useRouter();
  const { refresh } = useOperations();
  const { newAppointment } = useActions();
  const view = useAgendaView();
  const { mode, date, today } = view;

  // Shared by the branches below, so title and buttons stay the same while the body changes. The
  // date for a new appointment is never earlier than today: with today the 10th and the view on
  // the 3rd the form gets the 10th, with the view on the 12th it gets the 12th.
  const frame = {
    title: 'Agenda',
    subtitle: mode === 'semana' ? `Semana de ${fmtShort(weekStart(date))}` : relDay(date),
    right: (
      <Button
        small
        variant="secondary"
        icon="tablet-landscape-outline"
        label="Painel"
        accessibilityLabel="Abrir o modo painel (tablet)"
        onPress={() => router.push('/painel')}
      />
    ),
    fab: <Fab label="Agendar" onPress={() => newAppointment({ date: date < today ? today : date })} />,
  };
  const controls = (
    <>
      <ScreenTip id="agenda" />
      <ModeRow view={view} />
      <WeekStrip view={view} />
    </>
  );

  if (!view.isRead) {
    return (
      <Screen {...frame}>
        {controls}
        <SkeletonList n={5} />
      </Screen>
    );
  }
  // Screen doesn't scroll or pad here, and the controls go in as children of DayView, which places
  // them.
  if (mode === 'dia') {
    return (
      <Screen {...frame} scroll={false} bottomPad={0}>
        <DayView view={view}>{controls}</DayView>
      </Screen>
    );
  }
  // If no row is the head of today, findIndex gives -1 and Math.max turns it into 0, so the week
  // opens at its first row.
  const rows = rowsOf(view);
  return (
    <Screen
      // What stands above the rows differs: a list that was there before would look for today where it was then.
      key={mode}
      {...frame}
      onRefresh={refresh}
      list={{
        data: rows,
        keyOf,
        // Of a week that has begun, today comes first.
        openAt: mode === 'semana' ? Math.max(0, rows.findIndex(isHeadOf(today))) : 0,
        render: (row) => <AgendaRow row={row} view={view} />,
        footer: mode === 'lista' ? <FreeTimes view={view} /> : undefined,
      }}
    >
      {controls}
      {mode === 'lista' && date === today && <TomorrowBanner today={today} large />}
      {mode === 'lista' && <BlockedBanner date={date} />}
    </Screen>
  );
}
