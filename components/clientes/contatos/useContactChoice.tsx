/*
 * Compares the contacts of a book with the clients, splits them into new and known ones, searches
 * the list of the chosen filter and saves the marked contacts as clients. Each step is memoized on
 * the one before: typing a query repeats only the search, while a change of clients repeats the
 * comparison and all that follows from it.
 */
import { useCallback, useMemo, useState } from 'react';

import { clientOf } from '@/lib/clientes/contatos/contactClient';
import { areaCodeFor } from '@/lib/clientes/contatos/contactPhone';
import {
  namelessIn,
  prepareContacts,
  searchContacts,
  type PreparedContact,
} from '@/lib/clientes/contatos/contacts';
import { useData } from '@/lib/data/records/DataProvider';
import { isMobileE164 } from '@/lib/format/e164';
import { counted } from '@/lib/format/words';
import { useToast } from '@/lib/toast/useToast';

import type { ContactBook } from './useContactSource';

export type ContactFilter = 'novos' | 'clientes' | 'todos';

const isNew = ({ dupOf }: PreparedContact): boolean => dupOf === null;

/** Which of the contacts become clients. At first all new ones are marked that can have WhatsApp. */
export function useContactChoice({ contacts }: ContactBook, filter: ContactFilter) {
  const { clients, saveClients } = useData();
  const { show } = useToast();
  const [query, setQuery] = useState('');
  const [imported, setImported] = useState(0);

  const all = useMemo(
    () => prepareContacts(contacts, clients, areaCodeFor(clients, contacts)),
    [contacts, clients],
  );
  const nameless = useMemo(() => namelessIn(contacts, all), [contacts, all]);
  const lists = useMemo(
    () => ({ novos: all.filter(isNew), clientes: all.filter((contact) => !isNew(contact)), todos: all }),
    [all],
  );
  const found = useMemo(() => searchContacts(lists[filter], query), [lists, filter, query]);
  const foundNew = useMemo(() => found.filter(isNew), [found]);

  // Runs at mount only. A contact without a mobile number starts unmarked but can be marked by
  // hand, and another book needs a new mount to get marks of its own.
  const [marked, setMarked] = useState<ReadonlySet<string>>(
    () => new Set(lists.novos.filter(({ e164 }) => isMobileE164(e164)).map(({ id }) => id)),
  );
  // Copies the set, since React takes the same reference for no change. With a and b marked,
  // mark(['b', 'c'], true) leaves a, b and c. The empty dependencies keep the function the same,
  // which the memoized rows rely on.
  const mark = useCallback((ids: string[], on: boolean) => {
    setMarked((before) => {
      const after = new Set(before);
      for (const id of ids) after[on ? 'add' : 'delete'](id);
      return after;
    });
  }, []);
  // Marks count only for contacts that are still new. One that turns into a client while marked
  // drops out here, though its id stays in the set.
  const chosen = lists.novos.filter(({ id }) => marked.has(id));

  return {
    query,
    setQuery,
    lists,
    nameless,
    found,
    foundNew,
    marked,
    mark,
    chosen: chosen.length,
    imported,
    async importChosen() {
      try {
        // The number told to the user is what saveClients returns, not how many were marked. The
        // marks are cleared only after it succeeds, so a failed import can be tried again with the
        // same choice.
        const { length } = await saveClients(chosen.map(clientOf));
        setImported(length);
        setMarked(new Set());
        show(`${importedWords(length)}.`);
      } catch {
        show('Não foi possível importar. Tente de novo.');
      }
    },
  };
}

export const importedWords = (count: number): string =>
  counted(count, 'cliente importado', 'clientes importados');
