import { MessageSheet, type MessageRequest } from '@/components/perfil/MessageSheet';
import { returnInvitation } from '@/lib/agenda/atendimento/visitMessages';
import { markContacted } from '@/lib/clientes/followUpLog';
import { returnInfo } from '@/lib/clientes/returnInfo';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';

type Props = { client: Client | null; onClose: () => void };

/** Invites a client to come back, who counts as contacted once the message was sent. */
export function ReturnMessage({ client, onClose }: Props) {
  const { appointments, clientById, saveClient } = useData();
  const { profile } = useProfile();
  const invite = (given: Client): MessageRequest => {
    const client = clientById(given.id) ?? given;
    const info = returnInfo([client], appointments, today(), profile.services)[0]!;
    return {
      ...returnInvitation(client, info, profile),
      onSent: () => void saveClient(markContacted(client, info)),
    };
  };
  return <MessageSheet req={client && invite(client)} onClose={onClose} />;
}
