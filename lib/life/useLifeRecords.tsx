import { useMemo } from 'react';

import { club } from '@/lib/cobrancas/clube/stores';
import { useExtraReceived } from '@/lib/cobrancas/useExtraReceived';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { monthOf } from '@/lib/format/months';
import { useToday } from '@/lib/format/useNow';
import { sales } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { accounts, bills, budgets, cards, goals, txs } from '@/lib/pessoal/stores';
import { enabledAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { LifeRecords } from './lifeRecords';

/** The same object until something in it changes. Null until all was read from the device. */
export function useLifeRecords(): LifeRecords | null {
  const today = useToday();
  const { areas: chosen } = useTheme().prefs;
  const { locked } = useAreaLock();
  const { profile } = useProfile();
  const { clients, appointments, ready } = useData();
  const business = useBusiness(today);
  const household = useHousehold();

  return useMemo(
    () =>
      ready && business && household
        ? {
            today,
            areas: enabledAreas({ areas: chosen }),
            locked,
            profile,
            clients,
            appointments,
            ...business,
            ...household,
          }
        : null,
    [today, chosen, locked, profile, clients, appointments, ready, business, household],
  );
}

function useBusiness(today: string) {
  const extra = useExtraReceived(monthOf(today));
  const [members, sold] = [club.use(), sales.use()];
  const ready = members.ready && sold.ready;
  return useMemo(
    () => (ready ? { extra, club: members.items, sales: sold.items } : null),
    [ready, extra, members.items, sold.items],
  );
}

function useHousehold() {
  const { settings } = usePessoal();
  const stores = [accounts.use(), txs.use(), bills.use(), budgets.use(), goals.use(), cards.use()] as const;
  const ready = stores.every((store) => store.ready);
  const [places, entries, due, limits, plans, ofCards] = stores;
  return useMemo(
    () =>
      ready
        ? {
            accounts: places.items,
            txs: entries.items,
            bills: due.items,
            budgets: limits.items,
            goals: plans.items,
            cards: ofCards.items,
            settings: settings.id ? settings : null,
          }
        : null,
    [ready, places.items, entries.items, due.items, limits.items, plans.items, ofCards.items, settings],
  );
}
