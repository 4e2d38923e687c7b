/*
 * Offers free times as chips that start a booking, with a button to the page for sharing them. A
 * day that already has ENOUGH visits shows nothing. Otherwise freeTimes looks for room and may
 * answer with another day than the one on view, and the title, the text and the bookings follow
 * its answer.
 */
import { useRouter } from 'expo-router';

import { Button, Chip, Row, Section, T } from '@/components/ui';
import { freeTimes } from '@/lib/agenda/horarios/freeTimes';
import { useShop } from '@/lib/agenda/useShop';
import { timeOf } from '@/lib/format/dates';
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
  const shop = useShop();
  const { date, today } = view;
  // This return and the next one stand after the hooks, since React needs the same hooks in the
  // same order on each render.
  if (view.visitsOn(date).length >= ENOUGH) return null;

  // The clock is read while rendering, so the times are as fresh as the last render.
  const free = freeTimes({ ...shop, date }, today, timeOf(new Date()));
  if (!free) return null;

  // The chips book day and not date: once today's hours are over the times belong to tomorrow, and
  // date would put the visit on the wrong day.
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
