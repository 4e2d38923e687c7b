/*
 * Gathers what the calculation of the day needs from several hooks into one object, which
 * `LifeProvider` takes as its source.
 */
import { useMemo } from 'react';

import { useOwnClasses } from '@/lib/agenda/turmas/useOwnClasses';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useLists } from '@/lib/data/stores';
import { useMoneyRecords } from '@/lib/negocio/dinheiro/useSums';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';

import type { LifeRecords } from './lifeRecords';

/** The same object until something in it changes. Null until all was read from the device. */
export function useLifeRecords(): LifeRecords | null {
  const { locked } = useAreaLock();
  const { profile } = useProfile();
  const classes = useOwnClasses();
  const money = useMoneyRecords();
  const others = useOtherLists();
  // On equal keys the later spread wins, so `others` goes before `money`.
  return useMemo(
    () => (money && others ? { locked, profile, classes, ...money, ...others } : null),
    [locked, profile, classes, money, others],
  );
}

function useOtherLists() {
  const { settings } = usePessoal();
  const lists = useLists('accounts', 'bills', 'budgets', 'goals', 'cards', 'moves');
  // Needs a memo of its own: a new object on each render would defeat the one in `useLifeRecords`,
  // which has `others` among its dependencies.
  return useMemo(() => (lists.ready ? { ...lists, settings } : null), [lists, settings]);
}
