/*
 * Reminds the user of clients who are owed a welcome or a thank-you for a milestone visit.
 * invitesDue works out the list from clients, appointments and today, and each row names its
 * occasion.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';

import { ListItem, Panel } from '@/components/ui';
import { invitesDue } from '@/lib/clientes/convites/invites';
import { useData } from '@/lib/data/records/DataProvider';
import type { Day } from '@/lib/format/dates';

const SHOWN = 2;

/** Clients to be thanked for a first visit, or for a round number of them; nothing without any. */
export function InvitesDue({ today }: { today: Day }) {
  const { push } = useRouter();
  const { clients, appointments } = useData();
  const due = useMemo(() => invitesDue(clients, appointments, today), [clients, appointments, today]);
  if (due.length === 0) return null;
  // The panel's action and the rows share this handler, so a row opens the list of invites, not
  // one client's message.
  const open = () => push('/convites');
  // The title still counts the whole list: five due give (5) above two rows.
  const shown = due.slice(0, SHOWN);
  return (
    <Panel title={`Boas-vindas e marcos (${due.length})`} action="Ver todos" onAction={open}>
      {shown.map(({ key, client, kind, n }) => (
        <ListItem
          key={key}
          icon="gift-outline"
          title={client.name}
          subtitle={kind === 'boasvindas' ? '1ª visita: dê as boas-vindas' : `${n}ª visita: agradeça`}
          right="Enviar"
          rightTone="accent"
          onPress={open}
        />
      ))}
    </Panel>
  );
}
