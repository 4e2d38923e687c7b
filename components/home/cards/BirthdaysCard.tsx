/*
 * Lists the clients whose birthday is near and offers to congratulate each of them. A tap fills
 * the birthday template from the profile with that client's data and hands the text to the chat.
 * The action in the panel's header leads to the campaigns instead.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';

import { ListItem, Panel } from '@/components/ui';
import { upcomingBirthdays, type UpcomingBirthday } from '@/lib/clientes/datas/upcoming';
import { useClientChat } from '@/lib/clientes/useClientChat';
import { useData } from '@/lib/data/records/DataProvider';
import { fmtShort, type Day } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { fillTemplate } from '@/lib/perfil/fillTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** Who has a birthday within a week; nothing without any. */
export function BirthdaysCard({ today }: { today: Day }) {
  const { push } = useRouter();
  const { clients } = useData();
  const { profile } = useProfile();
  const chat = useClientChat();
  // Worked out again only when the clients or the day change; the day comes from the caller, so
  // the list moves on when a new one is passed.
  const birthdays = useMemo(() => upcomingBirthdays(clients, today), [clients, today]);
  // Stands after the hooks, as React needs the same ones at each render.
  if (birthdays.length === 0) return null;
  return (
    <Panel title="Aniversariantes" action="Campanhas" onAction={() => push('/campanhas')}>
      {birthdays.map((birthday) => (
        <ListItem
          key={birthday.client.id}
          icon="whatsapp"
          title={birthday.client.name}
          subtitle={whenIs(birthday)}
          right="Parabenizar"
          rightTone="accent"
          chevron={false}
          accessibilityLabel={`Enviar parabéns para ${birthday.client.name} pelo WhatsApp`}
          onPress={() =>
            chat(birthday.client, fillTemplate(profile.templates.aniversario, birthday.client, null, profile))
          }
        />
      ))}
    </Panel>
  );
}

/**
 * With inDays 3 it gives the date and the days left. At 0 it says "Hoje", followed by the age
 * unless that is missing or 0.
 */
function whenIs({ date, inDays, age }: UpcomingBirthday): string {
  if (inDays > 0) return `${fmtShort(date)} · em ${counted(inDays, 'dia')}`;
  return age ? `Hoje · ${counted(age, 'ano')}` : 'Hoje';
}
