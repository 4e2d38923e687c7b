import { useMemo, useState } from 'react';

import { categoryGuesser, type CategoryGuess } from '@/lib/pessoal/captura/learner';
import { categoriesOf, type EntryForm } from '@/lib/pessoal/lancamento/entryForm';
import { txs } from '@/lib/pessoal/stores';

import type { EntryFormState } from './useEntryForm';

/** The category of a new entry follows its description until the person has chosen one. */
export function useCategoryGuess({ form, type, edited }: EntryFormState, isGiven: boolean) {
  const { items } = txs.use();
  const guessFor = useMemo(() => categoryGuesser(items, form.type), [items, form.type]);
  const [isPicked, setPicked] = useState(isGiven);
  const [guess, setGuess] = useState<CategoryGuess | null>(null);

  return {
    isPicked,
    /** Where the category comes from, while it is a guess. */
    guess: guess?.category === form.category ? guess : null,
    describe(description: string) {
      type({ description });
      if (edited || isPicked || form.type === 'transferencia') return;
      const found = guessFor(description);
      const offered = found && categoriesOf(form.type).includes(found.category) ? found : null;
      setGuess(offered);
      if (offered) type({ category: offered.category });
    },
    pick(category: string) {
      type({ category });
      setPicked(true);
      setGuess(null);
    },
    chooseType(chosen: EntryForm['type']) {
      // Its chip was pressed again: all stays as it was.
      if (chosen === form.type) return;
      type({ type: chosen, category: '' });
      setPicked(false);
    },
  };
}
