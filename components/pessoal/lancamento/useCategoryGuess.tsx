import { useMemo, useState } from 'react';

import { categoryGuesser, type CategoryGuess } from '@/lib/pessoal/captura/learner';
import { categoriesOf, DAS } from '@/lib/pessoal/categories';
import type { EntryForm } from '@/lib/pessoal/lancamento/entryForm';
import type { Scope } from '@/lib/pessoal/records';
import { txs } from '@/lib/pessoal/stores';
import { isSpentByBusiness } from '@/lib/pessoal/whose';
import { enabledAreas, runsBusiness } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { EntryFormState } from './useEntryForm';

/** Category and owner of a new entry follow its description until the person has chosen them. */
export function useCategoryGuess({ form, type, edited }: EntryFormState, isGiven: boolean) {
  const { prefs } = useTheme();
  const [given] = useState(form.scope);
  const [isScopePicked, setScopePicked] = useState(false);
  /** "Material do salão", the tax of a MEI. */
  const scopeOf = (isOfBusiness: boolean) =>
    !edited &&
    !isScopePicked &&
    runsBusiness(enabledAreas(prefs)) && { scope: isOfBusiness ? ('negocio' as const) : given };

  const { items } = txs.use();
  const guessFor = useMemo(() => categoryGuesser(items, form.type), [items, form.type]);
  const [isPicked, setPicked] = useState(isGiven);
  const [guess, setGuess] = useState<CategoryGuess | null>(null);

  return {
    isPicked,
    /** Where the category comes from, while it is a guess. */
    guess: guess?.category === form.category ? guess : null,
    describe(description: string) {
      type({ description, ...scopeOf(form.type === 'despesa' && isSpentByBusiness(description)) });
      if (edited || isPicked || form.type === 'transferencia') return;
      const found = guessFor(description);
      const offered = found && categoriesOf(form.type).includes(found.category) ? found : null;
      setGuess(offered);
      if (offered) type({ category: offered.category });
    },
    pick(category: string) {
      type({ category, ...(category === DAS && scopeOf(true)) });
      setPicked(true);
      setGuess(null);
    },
    chooseScope(scope: Scope) {
      type({ scope });
      setScopePicked(true);
    },
    chooseType(chosen: EntryForm['type']) {
      // Its chip was pressed again: all stays as it was.
      if (chosen === form.type) return;
      type({ type: chosen, category: '' });
      setPicked(false);
    },
  };
}
