import { useEffect, useEffectEvent } from 'react';

import { useTeam } from '@/lib/agenda/useTeam';
import { useReferralRewards } from '@/lib/clientes/indicacao/useReferralRewards';
import { useData } from '@/lib/data/records/DataProvider';
import { useLists, useStores } from '@/lib/data/stores';
import { useSyncState } from '@/lib/data/sync/syncState';
import { today } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';
import { useConsumptionSync } from '@/lib/loja/consumo/useConsumptionSync';
import { useToast } from '@/lib/toast/useToast';
import { inForeground, onForeground } from '@/native/foreground';

import { keepConsequences } from './keepConsequences';
import { KINDS, type Known } from './records';
import { useFollower } from './useFollower';
import { useNews } from './useNews';
import { toldText } from './whatFollows';

/** Another phone sends one kind of records after the other: what belongs together may still be on its way. */
const QUIET = 2000;

const toldAlready = () => undefined;

/** Changes what follows from other records by itself, and tells the person. */
export function Consequences() {
  const records = useData();
  const { ready, clients, appointments, nameOf } = records;
  const stores = useStores();
  const lists = useLists(...KINDS, 'accounts', 'team');
  const members = useTeam();
  const whatFollows = useFollower(ready, { clients, appointments });
  // Nothing may follow from a list that is still being read: another package would pay in place of the missing one.
  const isReady = whatFollows !== null && lists.ready;
  const { lastSync } = useSyncState();
  const { show } = useToast();
  const tell = useNews();
  const follow = useEffectEvent(async (ended?: 'complete' | 'failed') => {
    if (!whatFollows) return;
    const known: Known = {
      clients,
      appointments,
      ...lists,
      today: today(),
      team: members,
      nameOf: (id) => nameOf(id, 'cliente'),
    };
    const follows = whatFollows(known, ended);
    const { changes, told, settle } = follows;
    const saved = await keepConsequences(follows, stores, records);
    const missing = (changes.appointments?.length ?? 0) - saved.length;
    if (missing === 0) settle();
    // Who changed a visit meanwhile leads back here.
    const isKept = saved.length > 0 || missing === 0;
    const last = told.at(-1);
    if (!last || !isKept) return;
    if (ended) tell(told);
    else show(toldText(told), { about: last.about, joins: last.joins });
  });

  const day = useToday();
  useEffect(() => {
    if (isReady) follow().catch(toldAlready);
  }, [isReady, day, appointments, lists.packages, lists.club, lists.sales]);

  useEffect(() => {
    if (!isReady || !lastSync) return;
    const isComplete = lastSync.ok && !lastSync.skipped;
    if (!isComplete) return void follow('failed').catch(toldAlready);
    let isDue = true;
    const work = () => {
      if (isDue) follow('complete').catch(toldAlready);
      isDue = false;
    };
    // Who leaves now may not be back before another sync: then it would be no news any more.
    const timer = setTimeout(work, inForeground() ? QUIET : 0);
    const stopListening = onForeground((active) => !active && work());
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [isReady, lastSync]);

  useConsumptionSync(appointments, ready);
  useReferralRewards();
  return null;
}
