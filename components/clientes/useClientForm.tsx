import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { formOf, readClientForm, type ClientForm } from '@/lib/clientes/clientForm';
import type { PickedContact } from '@/lib/clientes/pickedContact';
import { useData } from '@/lib/data/DataProvider';
import type { Client } from '@/lib/data/records';
import { today } from '@/lib/format/dates';

export interface ClientFormProps {
  /** The client to change; none for a new one. */
  client?: Client | null;
  onClose: () => void;
  /** Gets the stored client. When it gives true it has left the form itself. */
  onSaved?: (client: Client) => boolean | void;
}

/** What is typed about a client, and how it gets into the client book. */
export function useClientForm({ client, onClose, onSaved }: ClientFormProps) {
  const { saveClient } = useData();
  const [form, setForm] = useState(() => formOf(client));
  const [contact, setContact] = useState<PickedContact | null>(null);
  const [checked, setChecked] = useState(false);
  const [saving, setSaving] = useState(false);
  const name = useRef<TextInput>(null);
  const phone = useRef<TextInput>(null);
  const birthday = useRef<TextInput>(null);

  const read = readClientForm(form, today());
  const type = (change: Partial<ClientForm>) => setForm((typed) => ({ ...typed, ...change }));

  return {
    form,
    type,
    name,
    phone,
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
        (read.errors.name ? name : read.errors.phone ? phone : birthday).current?.focus();
        return;
      }
      const origin = { email: contact?.email ?? null, source: contact ? 'contacts' : 'app' };
      setSaving(true);
      try {
        const saved = await saveClient({ ...read.client, ...(client ? { id: client.id } : origin) });
        if (!onSaved?.(saved)) onClose();
      } catch {
        // The person has been told, and what was typed is still here.
        setSaving(false);
      }
    },
  };
}

export type ClientFormState = ReturnType<typeof useClientForm>;
