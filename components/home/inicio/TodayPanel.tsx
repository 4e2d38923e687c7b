/*
 * Lays out today's visits: the next one large in NextVisit, some later ones as rows, then a line
 * for what is left over. useDay splits the day into next, later and closed, and the parts below
 * read from that one result. Rows open their appointment, while the panel's action and the
 * leftover line open the agenda.
 */
import { useRouter } from 'expo-router';

import { useActions } from '@/components/agenda/ActionsProvider';
import { STATUS_GLYPH, statusColor } from '@/components/agenda/AppointmentCard';
import { Button, EmptyState, ListItem, Panel, Press, T } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { PANEL_LABEL } from '@/lib/agenda/atendimento/status';
import { STATUS_LABEL, type Appointment } from '@/lib/data/records';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { fmtLong, type Day } from '@/lib/format/dates';
import { restOfDay } from '@/lib/home/dayAtGlance';
import { useDay } from '@/lib/home/useDay';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { NextVisit } from './NextVisit';

const SHOWN = 4;

/** Who comes today, the next one first. */
export function TodayPanel({ today }: { today: Day }) {
  const { push } = useRouter();
  const { c } = useTheme();
  const { clientById, nameOf } = useAgenda();
  const { newAppointment } = useActions();
  const day = useDay(today);
  // The lookup can come back empty, and NextVisit is drawn only when both the visit and its client
  // are there.
  const client = day.next && clientById(day.next.clientId);
  const shown = day.later.slice(0, SHOWN);
  // restOfDay gets the same limit as the slice above, so the line must be kept in step with the
  // rows. An empty result leaves the line out.
  const rest = restOfDay(day, SHOWN);
  const toAgenda = () => push('/agenda');
  // The guard is given the id of the next visit, so it can tell when another one has moved into
  // the same place. The empty state also asks for no closed visits: a day whose visits are all
  // done is not announced as free.
  return (
    <Panel title={`Hoje · ${fmtLong(today)}`} action="Agenda" onAction={toAgenda}>
      {/* Once a visit is done the next one takes its place, under the finger. */}
      <DoubleTapGuard shown={day.next?.id}>
        {day.next && client && <NextVisit visit={day.next} client={client} />}
      </DoubleTapGuard>
      {shown.map((visit, place) => (
        <ListItem
          key={visit.id}
          icon={STATUS_GLYPH[visit.status]}
          iconColor={statusColor(c, visit.status)}
          title={`${visit.time} · ${nameOf(visit.clientId, '')}`}
          subtitle={visit.service}
          rightSub={whereItStands(visit)}
          last={place === shown.length - 1}
          onPress={() => push({ pathname: '/agendamento/[id]', params: { id: visit.id } })}
        />
      ))}
      {rest && (
        <Press
          label={rest}
          role="button"
          onPress={toAgenda}
          style={{ minHeight: 44, justifyContent: 'center', borderRadius: 8 }}
        >
          <T size={13} weight="600" tone="accent">
            {rest}
          </T>
        </Press>
      )}
      {!day.next && day.later.length === 0 && day.closed === 0 && (
        <EmptyState
          inPanel
          art="agenda"
          title="Dia livre"
          text="Nenhum atendimento hoje."
          action={<Button small icon="agendar" label="Agendar" onPress={() => newAppointment()} />}
        />
      )}
    </Panel>
  );
}

/**
 * The furthest step wins: a visit that has both a check-in and a start is shown as under way. Only
 * when neither is set does the label come from the status.
 */
function whereItStands({ startedAt, checkedInAt, status }: Appointment): string {
  if (startedAt) return PANEL_LABEL.atendimento;
  return checkedInAt ? PANEL_LABEL.chegou : STATUS_LABEL[status];
}
