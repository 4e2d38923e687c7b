/*
 * Leads to tomorrow's reminders and tells how many clients are in that queue; an empty queue shows
 * nothing. With large a second text is passed on, which gives the banner its bigger form.
 */
import { useRouter } from 'expo-router';

import { tomorrowQueue } from '@/lib/agenda/tomorrowQueue';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { addDays, type Day } from '@/lib/format/dates';

import { Banner } from './Banner';

/** The way to tomorrow's reminders, while there is anyone to remind. */
export function TomorrowBanner({ today, large }: { today: Day; large?: boolean }) {
  const router = useRouter();
  const { appointments, clientById } = useAgenda();
  // Tomorrow is counted from the today passed in and not from the clock, so it agrees with the day
  // the caller shows.
  const count = tomorrowQueue(appointments, clientById, addDays(today, 1)).length;
  if (count === 0) return null;

  // 1 gives "1 cliente" and 2 gives "2 clientes"; 0 has already returned.
  const clients = `${count} cliente${count > 1 ? 's' : ''}`;
  const texts = large
    ? { title: 'Enviar lembretes de amanhã', text: `${clients} · mensagem e link de confirmação prontos` }
    : { title: `Lembretes de amanhã · ${clients}` };
  return (
    <Banner
      {...texts}
      icon="whatsapp"
      area="mensagens"
      testID="banner-lembretes-amanha"
      onPress={() => router.push('/lembretes-amanha')}
    />
  );
}
