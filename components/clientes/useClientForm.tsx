import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { formOf, readClientForm, type ClientForm } from '@/lib/clientes/clientForm';
import type { PickedContact } from '@/lib/clientes/pickedContact';
import { changesOf } from '@/lib/data/changesOf';
import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import type { NewClient } from '@/lib/data/records/operations';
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
  const [form, setForm] = useState(() => formOf(client));
  const [contact, setContact] = useState<PickedContact | null>(null);
  const [checked, setChecked] = useState(false);
  const [saving, setSaving] = useState(false);
  const name = useRef<TextInput>(null);
  const phone = useRef<TextInput>(null);
  const avgValue = useRef<TextInput>(null);
  const birthday = useRef<TextInput>(null);

  const read = readClientForm(form, today(), client);
  const type = (change: Partial<ClientForm>) => setForm((typed) => ({ ...typed, ...change }));

  const store = (typed: NewClient): Promise<Client> => {
    if (!client) {
      return saveClient({ ...typed, email: contact?.email ?? null, source: contact ? 'contacts' : 'app' });
    }
    // Deleted on another device meanwhile, it is made again as it was.
    const stored = clientById(client.id) ? { id: client.id } : client;
    return saveClient({ ...stored, ...changesOf(typed, client) });
  };

  return {
    form,
    type,
    name,
    phone,
    avgValue,
    birthday,
    errors: checked ? read.errors : {},
    saving,
    warning: contact?.warning,
    take(picked: PickedContact) {
      setContact(picked);
      type(picked.typed);
    },
    async save() {
      setChecked(true);
      if (!read.client) {
        // It may have scrolled out of sight.
        const wrong = Object.keys(read.errors)[0] as keyof typeof read.errors;
        ({ name, phone, avgValue, birthday })[wrong].current?.focus();
        return;
      }
      setSaving(true);
      try {
        const saved = await store(read.client);
        if (!onSaved?.(saved)) onClose();
      } catch {
        // The person has been told, and what was typed is still here.
        setSaving(false);
      }
    },
  };
}

export type ClientFormState = ReturnType<typeof useClientForm>;
