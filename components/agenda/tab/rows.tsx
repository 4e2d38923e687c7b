/*
 * Turns the chosen day or week into one flat list of rows and draws each row by its kind. rowsOf
 * asks the view for the visits of a day and puts a head before them; AgendaRow later turns such a
 * row into a card, a button, a note or a title. The two sides share nothing but the Row union, so
 * a new kind has to be added to both.
 */
import { Button, EmptyState, Nothing, Section } from '@/components/ui';
import type { Appointment } from '@/lib/data/records';
import { fmtLong, weekDays, type Day } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from '../ActionsProvider';
import { AppointmentCard } from '../AppointmentCard';

import type { AgendaView } from './useAgendaView';

/** The week shows so many visits of each day. */
const SHORT = 6;

type Row =
  | { kind: 'day'; day: Day; count: number }
  | { kind: 'visit'; day: Day; visit: Appointment }
  | { kind: 'more'; day: Day; count: number }
  | { kind: 'free'; day: Day };

/** The visits of one day, or of a week day by day, as the rows of one list. */
export function rowsOf({ mode, date, visitsOn }: AgendaView): Row[] {
  const isWeek = mode === 'semana';
  const days = isWeek ? weekDays(date) : [date];
  return days.flatMap((day): Row[] => {
    const visits = visitsOn(day);
    const count = visits.length;
    // In the week a day with 9 visits gives a head that counts 9, six cards and a 'more' row that
    // also says 9. With exactly 6 nothing is cut off and that row stays away.
    const shown = isWeek ? visits.slice(0, SHORT) : visits;
    return [
      { kind: 'day', day, count },
      ...shown.map((visit): Row => ({ kind: 'visit', day, visit })),
      ...(count > shown.length ? [{ kind: 'more', day, count } as const] : []),
      ...(count === 0 ? [{ kind: 'free', day } as const] : []),
    ];
  });
}

export const isHeadOf =
  (day: Day) =>
  (row: Row): boolean =>
    row.kind === 'day' && row.day === day;

/**
 * Kind and day together keep the head of a day apart from its 'more' or 'free' row.
 */
export const keyOf = (row: Row): string => (row.kind === 'visit' ? row.visit.id : `${row.kind} ${row.day}`);

export function AgendaRow({ row, view }: { row: Row; view: AgendaView }) {
  const { day } = row;
  if (row.kind === 'visit') return <AppointmentCard a={row.visit} />;
  if (row.kind === 'free') return view.mode === 'semana' ? <NoVisits /> : <FreeDay day={day} />;
  if (row.kind === 'more') {
    return (
      <Button
        small
        variant="secondary"
        label={`Ver todos os ${row.count} do dia`}
        onPress={() => view.openDay(day)}
      />
    );
  }
  // Only heads get this far, since the other kinds have returned above.
  const isToday = view.mode === 'semana' && day === view.today;
  return <Section title={`${fmtLong(day)}${isToday ? ' · hoje' : ''}`} count={row.count} />;
}

function NoVisits() {
  const { sp } = useTheme();
  return (
    <Nothing size={14} style={{ marginBottom: sp(16) }}>
      Sem atendimentos.
    </Nothing>
  );
}

function FreeDay({ day }: { day: Day }) {
  const { newAppointment } = useActions();
  return (
    <EmptyState
      art="agenda"
      title="Dia livre"
      text="Nenhum atendimento marcado."
      action={<Button small label="Agendar neste dia" onPress={() => newAppointment({ date: day })} />}
    />
  );
}
