import { useEffect, useEffectEvent, useRef } from 'react';

import { classGroups } from '@/lib/agenda/turmas/stores';
import { useReferralRewards } from '@/lib/clientes/indicacao/useReferralRewards';
import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useAccount } from '@/lib/data/account';
import { useData } from '@/lib/data/records/DataProvider';
import { useSyncState } from '@/lib/data/sync/syncState';
import { today } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { useConsumptionSync } from '@/lib/loja/consumo/useConsumptionSync';
import { bills, goals, txs } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

import { keepFollows } from './keepFollows';
import { newsSince } from './newsSince';
import type { Lists } from './records';
import { AFTER_SYNC, AT_ONCE, OFFLINE } from './rules';
import { toldText, whatFollows } from './whatFollows';

/** Changes what follows from other records by itself, and tells the person. */
export function FollowUps() {
  const { ready, appointments, clientById, saveDerivedAppointments } = useData();
  const stores = {
    packages: packages.use(),
    club: club.use(),
    giftCards: giftCards.use(),
    txs: txs.use(),
    bills: bills.use(),
    goals: goals.use(),
    classGroups: classGroups.use(),
  };
  // Nothing may follow from a list that is still being read: another package would pay in place of the missing one.
  const isReady = ready && Object.values(stores).every((store) => store.ready);
  const { lastSync } = useSyncState();
  const { show } = useToast();
  const hasSynced = useAccount()?.keys.get('last_sync_ok') !== null;
  const followed = useRef<typeof lastSync>(null);
  /** The records after the last complete sync. What a phone gets with its first one is no news. */
  const before = useRef<Lists | null>(null);

  const follow = useEffectEvent(async () => {
    const lists: Lists = {
      appointments,
      packages: stores.packages.items,
      club: stores.club.items,
      giftCards: stores.giftCards.items,
      txs: stores.txs.items,
      bills: stores.bills.items,
      goals: stores.goals.items,
      classGroups: stores.classGroups.items,
    };
    if (hasSynced) before.current ??= lists;
    const isSynced = lastSync !== followed.current;
    const isComplete = isSynced && lastSync?.ok === true && !lastSync.skipped;
    const news = newsSince(before.current ?? lists, lists);
    followed.current = lastSync;
    if (isComplete) before.current = lists;

    const rules = isComplete ? AFTER_SYNC : isSynced ? OFFLINE : [];
    const nameOf = (id: string) => clientById(id)?.name ?? 'cliente';
    const known = { ...lists, today: today(), nameOf };
    const { changes, told } = whatFollows([...rules, ...AT_ONCE], known, news);
    const saved = await keepFollows(changes, stores, saveDerivedAppointments);
    // Who changed a visit meanwhile leads back here.
    const isKept = saved.length > 0 || !changes.appointments?.length;
    if (told.length > 0 && isKept) show(toldText(told), { about: told.at(-1)?.about });
  });

  const day = useToday();
  useEffect(() => {
    if (isReady) follow().catch(() => undefined); // a failure was told already
  }, [isReady, lastSync, day, appointments, stores.packages.items, stores.club.items]);

  useConsumptionSync(appointments, ready);
  useReferralRewards();
  return null;
}
