import { useMemo } from 'react';

import { useOwnClasses } from '@/lib/agenda/turmas/useOwnClasses';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useLists } from '@/lib/data/stores';
import { useMoneyRecords } from '@/lib/negocio/dinheiro/useSums';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { enabledAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { LifeRecords } from './lifeRecords';

/** The same object until something in it changes. Null until all was read from the device. */
export function useLifeRecords(): LifeRecords | null {
  const { areas: chosen } = useTheme().prefs;
  const { locked } = useAreaLock();
  const { profile } = useProfile();
  const classes = useOwnClasses();
  const money = useMoneyRecords();
  const household = useHousehold();
  return useMemo(
    () =>
      money && household
        ? { areas: enabledAreas({ areas: chosen }), locked, profile, classes, ...money, ...household }
        : null,
    [chosen, locked, profile, classes, money, household],
  );
}

function useHousehold() {
  const { settings } = usePessoal();
  const lists = useLists('accounts', 'bills', 'budgets', 'goals', 'cards');
  return useMemo(() => (lists.ready ? { ...lists, settings } : null), [lists, settings]);
}
