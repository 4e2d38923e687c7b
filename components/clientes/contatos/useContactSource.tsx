/*
 * Reads contacts from the phone or from a file and passes them to onLoad, along with a source name
 * to show. Failures end here as a state or a toast.
 */
import { useState } from 'react';

import { readContactFile } from '@/lib/clientes/contatos/contactFile';
import type { RawContact } from '@/lib/clientes/contatos/contacts';
import { contactsPermission, loadDeviceContacts } from '@/lib/clientes/contatos/deviceContacts';
import { REFUSALS } from '@/lib/clientes/contatos/refusals';
import { pickText } from '@/lib/extrato/files';
import { useToast } from '@/lib/toast/useToast';

/** The contacts that were read, and where they come from. */
export interface ContactBook {
  contacts: RawContact[];
  source: string;
}

/** Reads contacts out of the phone or a file. */
export function useContactSource(onLoad: (book: ContactBook) => void) {
  const { show } = useToast();
  // "granted" is never stored: after a read the state goes back to "ask".
  const [permission, setPermission] = useState<'ask' | 'loading' | 'denied' | 'blocked'>('ask');

  return {
    permission,
    async readPhone() {
      setPermission('loading');
      // A request that throws counts as "denied"; otherwise the button would stay at "loading".
      const answer = await contactsPermission(true).catch(() => 'denied' as const);
      if (answer !== 'granted') return setPermission(answer);
      try {
        onLoad({ contacts: await loadDeviceContacts(), source: 'contatos do celular' });
      } catch {
        show(REFUSALS.failed);
      }
      // Reached after a failed read as well, so the button can be pressed again.
      setPermission('ask');
    },
    async readFile() {
      // A picker that fails is treated like one that gives no file: nothing happens and nothing is
      // said.
      const file = await pickText().catch(() => null);
      if (!file) return;
      const contacts = readContactFile(file.text);
      if (contacts.length > 0) onLoad({ contacts, source: file.name });
      else show('Não encontrei contatos nesse arquivo. Use .vcf ou CSV com nome e telefone.');
    },
  };
}
