import { useState } from 'react';

import { changesOf } from '@/lib/data/changesOf';
import { uid } from '@/lib/data/ids';
import { useForm } from '@/lib/form/useForm';
import { today } from '@/lib/format/dates';
import {
  formOf,
  newForm,
  parcelsOf,
  readEntryForm,
  type EntryFields,
  type EntryPrefill,
} from '@/lib/pessoal/lancamento/entryForm';
import { savedText } from '@/lib/pessoal/lancamento/savedText';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { budgets, txs } from '@/lib/pessoal/stores';
import { useAccountOptions, useCardOptions } from '@/lib/pessoal/useOptions';

/** The form of one entry, from its start to the records that it leaves. An unknown id makes a new one. */
export function useEntryForm(id: string, prefill: EntryPrefill) {
  const entries = txs.use();
  const limits = budgets.use();
  const { addTx } = usePessoal();
  const accounts = useAccountOptions();
  const cards = useCardOptions();
  const stored = entries.items.find((entry) => entry.id === id);
  const [opened] = useState(stored);
  // Deleted on another device meanwhile, it is made again as it was.
  const edited = stored ?? opened;
  const [blank] = useState(() => newForm(prefill, today()));
  // Given once, so that two taps make one entry.
  const [newId] = useState(uid);

  const start = edited ? formOf(edited) : blank;
  const accountId = start.accountId || (accounts[0]?.[0] ?? '');
  const cardId = start.cardId || (cards[0]?.[0] ?? '');
  const form = useForm({ ...start, accountId, cardId }, (typed) =>
    readEntryForm(typed, accounts.length > 0, edited),
  );

  /** Gives what to tell the person. */
  const store = (entry: EntryFields, keepCategory: boolean): string => {
    if (!edited) {
      const before = entries.current();
      const saved = addTx({ ...entry, id: newId }, parcelsOf(form.form), {
        keepCategory,
        keepScope: keepCategory || entry.scope !== blank.scope,
      });
      return savedText(saved, before, limits.items);
    }
    if (stored) entries.update(stored.id, changesOf(entry, stored));
    else entries.save({ ...edited, ...entry });
    return 'Lançamento atualizado.';
  };

  return { ...form, edited, accounts, cards, store };
}

export type EntryFormState = ReturnType<typeof useEntryForm>;
