import { useRouter } from 'expo-router';

import { Button, Chip, Row, Section, T } from '@/components/ui';
import { freeTimes } from '@/lib/agenda/horarios/freeTimes';
import { useOwnClasses } from '@/lib/agenda/turmas/useOwnClasses';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { timeOf } from '@/lib/format/dates';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from '../ActionsProvider';

import type { AgendaView } from './useAgendaView';

/** From so many visits on, a day is full enough. */
const ENOUGH = 5;

/** Where there is room on the day, to book with one touch. */
export function FreeTimes({ view }: { view: AgendaView }) {
  const router = useRouter();
  const { sp } = useTheme();
  const { newAppointment } = useActions();
  const { appointments } = useAgenda();
  const { profile } = useProfile();
  const classes = useOwnClasses();
  const { date, today } = view;
  if (view.visitsOn(date).length >= ENOUGH) return null;

  const { hours, step } = bookingOf(profile);
  const query = { appts: appointments, classes, date, hours, step, timeOff: profile.timeOff };
  const free = freeTimes(query, today, timeOf(new Date()));
  if (!free) return null;

  const { date: day, times } = free;
  const [title, text] =
    day === date
      ? ['Horários livres', 'Toque num horário para agendar. Para divulgar, use Horários vagos.']
      : ['Horários livres amanhã', 'Hoje o expediente já acabou. Toque num horário de amanhã para agendar.'];
  return (
    <Section title={title} count={times.length}>
      <T size={14} tone="muted" style={{ marginBottom: sp(10) }}>
        {text}
      </T>
      <Row style={{ marginBottom: sp(12) }}>
        {times.map((time) => (
          <Chip key={time} label={time} onPress={() => newAppointment({ date: day, time })} />
        ))}
      </Row>
      <Button
        small
        variant="secondary"
        icon="megaphone-outline"
        label="Divulgar horários vagos"
        onPress={() => router.push('/horarios-vagos')}
      />
    </Section>
  );
}
