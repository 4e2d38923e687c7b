/*
 * Holds the state of one entry form and decides how it is stored. A start form is made from the
 * prefill or from the existing entry, `useRecordForm` runs it, and `useTold` watches a new one for
 * something its text already means. `store` then takes one of three ways: correct the existing
 * entry, settle what was meant, or add new records.
 */
import { useState } from 'react';

import { useTold } from '@/lib/extrato/useTold';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { today } from '@/lib/format/dates';
import {
  cardMeant,
  formOf,
  newForm,
  parcelsOf,
  readEntryForm,
  toldOf,
  type EntryFields,
  type EntryForm,
  type EntryPrefill,
} from '@/lib/pessoal/lancamento/entryForm';
import { savedText } from '@/lib/pessoal/lancamento/savedText';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { budgets, txs } from '@/lib/pessoal/stores';
import { useAccountOptions, useCardOptions } from '@/lib/pessoal/useOptions';

/** The form of one entry, from its start to the records that it leaves. An unknown id makes a new one. */
export function useEntryForm(id: string, prefill: EntryPrefill) {
  const { items, current } = txs.use();
  const limits = budgets.use();
  const { addTx, correctTx } = usePessoal();
  const accounts = useAccountOptions();
  const cards = useCardOptions();
  // Made once, on the first render, so a new day or a changed list of cards does not reset what is
  // being typed. Without cards the source falls back to 'account', whatever the prefill asked for.
  const [blank] = useState(() => {
    const form = newForm(prefill, today());
    const cardId = cardMeant(prefill, cards);
    return { ...form, cardId, source: cards.length > 0 ? form.source : 'account' };
  });
  // Fills only ids that are empty, with the first option of each list; an id already set stays.
  // Without options it stays empty.
  const withSource = (form: EntryForm): EntryForm => ({
    ...form,
    accountId: form.accountId || (accounts[0]?.[0] ?? ''),
    cardId: form.cardId || (cards[0]?.[0] ?? ''),
  });
  const state = useRecordForm(
    items.find((entry) => entry.id === id),
    (entry) => withSource(formOf(entry)),
    withSource(blank),
    (typed, entry) => readEntryForm(typed, accounts.length > 0, entry),
  );

  const told = useTold(
    state.edited ? null : toldOf(state.form, prefill),
    state.form.accountId || null,
    state.form.scope,
  );

  /** Gives what to tell the person, and the way back of what was settled. */
  const store = async (
    entry: EntryFields,
    keepCategory: boolean,
  ): Promise<[string, { undo?: () => void }?]> => {
    if (state.edited) {
      correctTx({ ...state.edited, ...entry });
      return ['Lançamento atualizado.'];
    }
    // Must be read before anything is entered or added: `savedText` gets these earlier entries
    // next to the new ones.
    const before = current();
    const { description, note } = entry;
    const settled = await told.enter({ description, note });
    if (settled) {
      const { ids, undo } = settled;
      const made = current().filter(({ id: one }) => ids.includes(one));
      return [savedText(made, before, limits.items), { undo }];
    }
    // A scope that differs from the one the form began with is kept too: begun as 'pessoal' and
    // saved as 'negocio', `keepScope` is true even if no category was picked.
    const saved = addTx({ ...entry, id: state.id }, parcelsOf(state.form), {
      keepCategory,
      keepScope: keepCategory || entry.scope !== blank.scope,
    });
    return [savedText(saved, before, limits.items)];
  };

  return { ...state, accounts, cards, meant: told.meant, store };
}

export type EntryFormState = ReturnType<typeof useEntryForm>;
