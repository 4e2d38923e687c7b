/*
 * Chooses between two messages for a client and passes the choice to `MessageSheet`, together with
 * what to store afterwards. `write` runs on each render while a client is given, so the text
 * follows the current records. Client changes are saved only from `onSent`.
 */
import { MessageSheet, type MessageRequest } from '@/components/perfil/MessageSheet';
import { returnInvitation, thanks } from '@/lib/agenda/atendimento/visitMessages';
import { markInvite } from '@/lib/clientes/convites/inviteLog';
import { markContacted } from '@/lib/clientes/followUpLog';
import { returnInfo } from '@/lib/clientes/returnInfo';
import { doneVisits, indexVisits } from '@/lib/clientes/visits';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';

type Props = { client: Client | null; onClose: () => void };

/**
 * Invites a client to come back, who counts as contacted once the message was sent. Whoever was here today or yesterday
 * is thanked instead, the first time with the welcome.
 */
export function ReturnMessage({ client, onClose }: Props) {
  const { appointments, clientById, saveClient } = useData();
  const { profile } = useProfile();
  const write = (given: Client): MessageRequest => {
    // The record found by id wins over the one passed in, which may be older, because `onSent`
    // saves an object built from this one.
    const client = clientById(given.id) ?? given;
    const day = today();
    const info = returnInfo([client], appointments, day, profile.services)[0]!;
    // 0 is today and 1 yesterday; any other value leads to the invitation.
    if (info.daysSince !== 0 && info.daysSince !== 1) {
      return {
        ...returnInvitation(client, info, profile),
        onSent: () => void saveClient(markContacted(client, info)),
      };
    }
    const done = doneVisits(indexVisits(appointments), client.id, day);
    // The first time means exactly one done visit, and that one on the date of `info.last`.
    const isFirst = done.length === 1 && done[0]!.date === info.last;
    return {
      ...thanks(client, info, profile, isFirst),
      // From the second visit on, sending the thanks saves nothing on the client.
      onSent: () => isFirst && void saveClient(markInvite(client, { kind: 'boasvindas' })),
    };
  };
  return <MessageSheet req={client && write(client)} onClose={onClose} />;
}
