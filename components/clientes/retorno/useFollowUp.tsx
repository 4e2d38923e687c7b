import { useMemo } from 'react';

import { calledText } from '@/lib/clientes/followUp';
import { markContacted, snoozeClient, undoContact, type FollowUpChange } from '@/lib/clientes/followUpLog';
import { invitation } from '@/lib/clientes/invitation';
import type { ExpectedClient } from '@/lib/clientes/returnInfo';
import { useClientChat } from '@/lib/clientes/useClientChat';
import { useOperations } from '@/lib/data/records/DataProvider';
import { firstName } from '@/lib/format/names';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

export interface FollowUp {
  /** Opens WhatsApp with the invitation to come back. */
  invite(info: ExpectedClient): void;
  /** The professional has called the client in some other way. */
  called(info: ExpectedClient): void;
  snooze(info: ExpectedClient, days: number): void;
  backToList(info: ExpectedClient): void;
}

/** Stays the same while nothing of it changes: the rows of a long list hold it. */
export function useFollowUp(): FollowUp {
  const { saveClient } = useOperations();
  const { show } = useToast();
  const chat = useClientChat();
  const { profile } = useProfile();

  return useMemo(() => {
    /** A change that fails is told by the one who saves, here as in an undo. */
    const save = (change: FollowUpChange, message: string, undone?: FollowUpChange) => {
      const undo = undone && (() => saveClient(undone).then(noop, noop));
      saveClient(change).then(() => show(message, { undo }), noop);
    };
    return {
      invite(info) {
        const { client } = info;
        if (!chat(client, invitation(profile, info))) return;
        const usual = `${firstName(client.name)} marcado como chamado.`;
        save(markContacted(client, info), calledText(info, usual));
      },
      called(info) {
        const { client } = info;
        const text = calledText(info, 'Marcado como chamado.');
        save(markContacted(client, info, 'manual'), text, undoContact(client));
      },
      snooze: ({ client }, days) =>
        save(snoozeClient(client, days), `Adiado por ${days} dias.`, {
          id: client.id,
          returnSnoozeUntil: client.returnSnoozeUntil ?? null,
        }),
      backToList: ({ client }) => save(undoContact(client), 'Voltou para a lista.'),
    };
  }, [saveClient, show, chat, profile]);
}

const noop = () => undefined;
