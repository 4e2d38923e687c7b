/*
 * Shows four entry points for one client: the intake, the custom forms, the waiting list and the
 * personal link. The first three push a route that carries the client's id, while the last runs an
 * asynchronous task on the spot. The subtitles tell from the client record how far things are, so
 * nothing is loaded here.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import { usePortalLink } from '@/lib/clientes/usePortalLink';
import type { Client } from '@/lib/data/records';
import { isoToBr } from '@/lib/format/dates';

/** What a client fills in, waits for and can look up. */
export function FormsPanel({ client }: { client: Client }) {
  const router = useRouter();
  const sendPortal = usePortalLink(client);
  const [, run] = useBusy();
  const { id, intake, formAnswers = [] } = client;
  // Takes the last entry for the newest, the order `ReceivedAnswers` also counts on when it
  // reverses the list. With three answers the subtitle says 3 and gives the date of the third;
  // without answers this is undefined and the subtitle invites to send a form.
  const latest = formAnswers.at(-1);
  return (
    <Panel title="Ficha e espera">
      <ListItem
        icon="document-text-outline"
        area="velmoras"
        title="Ficha de anamnese"
        subtitle={intake?.signedAt ? `Assinada em ${isoToBr(intake.signedAt)}` : 'Ainda não preenchida'}
        onPress={() => router.push(`/cliente/ficha/${id}`)}
      />
      <ListItem
        icon="clipboard-outline"
        area="velmoras"
        title="Formulários"
        subtitle={
          latest
            ? `${formAnswers.length} resposta(s) · última ${isoToBr(latest.at)}`
            : 'Enviar formulário personalizado'
        }
        onPress={() => router.push(`/cliente/formularios/${id}`)}
      />
      <ListItem
        icon="hourglass-outline"
        area="agenda"
        title="Colocar na lista de espera"
        subtitle="Avisar quando vagar um horário"
        onPress={() => router.push({ pathname: '/espera', params: { client: id } })}
      />
      <ListItem
        icon="whatsapp"
        area="clientes"
        title="Enviar histórico online"
        subtitle="Link pessoal com horários, pacotes e atendimentos"
        wrap
        onPress={() => void run(sendPortal)}
      />
    </Panel>
  );
}
