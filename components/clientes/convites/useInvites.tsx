/*
 * Derives from the clients and appointments which invites are due and which were dealt with, and
 * offers the actions on them. It keeps no list of its own: send, skip and undo each save a changed
 * client, and both lists are worked out again when the clients change.
 */
import { useMemo } from 'react';

import { invitesSent, markInvite, undoInvite, type SentInvite } from '@/lib/clientes/convites/inviteLog';
import { inviteMessage } from '@/lib/clientes/convites/inviteMessage';
import { invitesDue, type InviteDue } from '@/lib/clientes/convites/invites';
import { useData } from '@/lib/data/records/DataProvider';
import { firstName } from '@/lib/format/names';
import { useNow, useToday } from '@/lib/format/useNow';
import { inviteTemplate } from '@/lib/perfil/kits/inviteTemplate';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { bookingLink } from '@/lib/perfil/publicLinks';
import { useWhatsApp } from '@/lib/perfil/useWhatsApp';
import { useToast } from '@/lib/toast/useToast';

/** How long what was sent can be looked up. */
const KEPT = 30 * 86_400_000;

/** The messages of thanks: those that can be sent, those that were, and what can be done with them. */
export function useInvites() {
  const { clients, appointments, clientById, saveClient, ready } = useData();
  const { profile } = useProfile();
  const { show } = useToast();
  const chat = useWhatsApp();
  const now = useNow();
  const today = useToday();
  const due = useMemo(() => invitesDue(clients, appointments, today), [clients, appointments, today]);
  // The window moves with now, so an entry can leave the list without any change to a client.
  const sent = useMemo(() => invitesSent(clients, now - KEPT), [clients, now]);

  // With hasFuture set no booking link is passed, even if the profile has one. The cards and send
  // both take their text from here, so what is read is what goes out.
  const textOf = (invite: InviteDue) =>
    inviteMessage(inviteTemplate(profile, invite.kind), invite, {
      link: invite.hasFuture ? '' : bookingLink(profile.booking),
      profissional: profile.name,
    });
  /** A change that fails is told by the one who saves. */
  const save = (change: ReturnType<typeof undoInvite>, message?: string) =>
    void saveClient(change).then(() => message && show(message), noop);

  return {
    ready,
    due,
    sent,
    textOf,
    // The save is handed to chat as a callback: the client is marked, and the toast shown, only if
    // chat calls it.
    send(invite: InviteDue) {
      const { client, kind } = invite;
      const message = `${KIND_NAME[kind]} enviado para ${firstName(client.name)}.`;
      chat(client.phone, textOf(invite), () => save(markInvite(client, invite), message));
    },
    // Leaves the same kind of mark as sending does, with skipped added, so undo works for both.
    skip: (invite: InviteDue) =>
      save(
        markInvite(invite.client, invite, { skipped: true }),
        'Pulado. Fica em Enviados por 30 dias, se quiser desfazer.',
      ),
    undo({ client: { id }, kind, n = 1 }: SentInvite) {
      // The change is built on the client's current record, not on the copy inside the entry. If
      // the client is gone, there is nothing to undo.
      const client = clientById(id);
      if (client) save(undoInvite(client, { kind, n }));
    },
  };
}

export type Invites = ReturnType<typeof useInvites>;

export const KIND_NAME: Record<InviteDue['kind'], string> = { boasvindas: 'Boas-vindas', marco: 'Marco' };

/**
 * Takes the rejection of a failed save, which would otherwise surface as an unhandled promise.
 */
const noop = () => undefined;
