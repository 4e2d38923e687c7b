import { useEffect, useEffectEvent, useState } from 'react';

import { classGroups } from '@/lib/agenda/turmas/stores';
import { useReferralRewards } from '@/lib/clientes/indicacao/useReferralRewards';
import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useAccount } from '@/lib/data/account';
import { media } from '@/lib/data/media/stores';
import { useData } from '@/lib/data/records/DataProvider';
import { useSyncState } from '@/lib/data/sync/syncState';
import { today } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { useConsumptionSync } from '@/lib/loja/consumo/useConsumptionSync';
import { bills, goals, txs } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

import { createFollower } from './createFollower';
import { keepFollows } from './keepFollows';
import type { Known } from './records';
import { toldText } from './whatFollows';

/** Another phone sends one kind of records after the other: what belongs together may still be on its way. */
const QUIET = 2000;

/** Nobody expects this message: it stays long enough to be read. */
const READ = { label: 'Entendi', onPress: () => undefined, stays: true };

const toldAlready = () => undefined;

/** Changes what follows from other records by itself, and tells the person. */
export function FollowUps() {
  const records = useData();
  const { ready, clients, appointments, clientById } = records;
  const stores = {
    packages: packages.use(),
    club: club.use(),
    giftCards: giftCards.use(),
    txs: txs.use(),
    bills: bills.use(),
    goals: goals.use(),
    classGroups: classGroups.use(),
    media: media.use(),
  };
  // Nothing may follow from a list that is still being read: another package would pay in place of the missing one.
  const isReady = ready && Object.values(stores).every((store) => store.ready);
  const { lastSync } = useSyncState();
  const { show } = useToast();
  const account = useAccount();
  const [whatFollows] = useState(() => createFollower(account?.keys.get('last_sync_ok') !== null));
  const follow = useEffectEvent(async (ended?: 'complete' | 'failed') => {
    const known: Known = {
      clients,
      appointments,
      packages: stores.packages.items,
      club: stores.club.items,
      giftCards: stores.giftCards.items,
      txs: stores.txs.items,
      bills: stores.bills.items,
      goals: stores.goals.items,
      classGroups: stores.classGroups.items,
      media: stores.media.items,
      today: today(),
      nameOf: (id) => clientById(id)?.name ?? 'cliente',
    };
    const { changes, told } = whatFollows(known, ended);
    const saved = await keepFollows(changes, stores, records);
    // Who changed a visit meanwhile leads back here.
    const isKept = saved.length > 0 || !changes.appointments?.length;
    if (told.length === 0 || !isKept) return;
    show(toldText(told), ended ? { action: READ } : { about: told.at(-1)?.about });
  });

  const day = useToday();
  useEffect(() => {
    if (isReady) follow().catch(toldAlready);
  }, [isReady, day, appointments, stores.packages.items, stores.club.items]);

  useEffect(() => {
    if (!isReady || !lastSync) return;
    const isComplete = lastSync.ok && !lastSync.skipped;
    if (!isComplete) return void follow('failed').catch(toldAlready);
    const timer = setTimeout(() => void follow('complete').catch(toldAlready), QUIET);
    return () => clearTimeout(timer);
  }, [isReady, lastSync]);

  useConsumptionSync(appointments, ready);
  useReferralRewards();
  return null;
}
