import { useState } from 'react';

import { formOf, readClientForm } from '@/lib/clientes/clientForm';
import type { PickedContact } from '@/lib/clientes/contatos/pickedContact';
import { changesOf } from '@/lib/data/changesOf';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import type { NewClient } from '@/lib/data/records/operations';
import { useForm } from '@/lib/form/useForm';
import { today } from '@/lib/format/dates';

export interface ClientFormProps {
  /** The client to change, as it was when the form opened; none for a new one. */
  client?: Client | null;
  onClose: () => void;
  /** Gets the stored client. When it gives true it has left the form itself. */
  onSaved?: (client: Client) => boolean | void;
}

/** What is typed about a client, and how it gets into the client book. */
export function useClientForm({ client, onClose, onSaved }: ClientFormProps) {
  const { clientById, saveClient } = useData();
  const [contact, setContact] = useState<PickedContact | null>(null);
  // Kept from the first save on, so that two taps make one client.
  const [id, setId] = useState(client?.id);
  const stored = id ? clientById(id) : undefined;
  // Deleted on another device meanwhile, it is made again as it was.
  const before = stored ?? client;
  const form = useForm(formOf(before), (typed) => readClientForm(typed, today(), before));

  const store = (typed: NewClient): Promise<Client> =>
    before
      ? saveClient({ ...(stored ? { id: stored.id } : before), ...changesOf(typed, before) })
      : saveClient({
          ...typed,
          ...(id && { id }),
          email: contact?.email ?? null,
          source: contact ? 'contacts' : 'app',
        });

  return {
    ...form,
    warning: contact?.warning,
    take(picked: PickedContact) {
      setContact(picked);
      form.type(picked.typed);
    },
    save: () =>
      form.submit(async (typed) => {
        const saved = await store(typed);
        setId(saved.id);
        if (!onSaved?.(saved)) onClose();
      }),
  };
}

export type ClientFormState = ReturnType<typeof useClientForm>;
