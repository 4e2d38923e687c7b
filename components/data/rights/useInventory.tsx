import { useEffect, useEffectEvent, useState } from 'react';

import { useAccount } from '@/lib/data/account';
import { inventoryRows, sizeOf } from '@/lib/data/backup/inventory';
import { makeFullBackup } from '@/lib/data/backup/makeBackup';
import { useData } from '@/lib/data/records/DataProvider';
import { useArriving } from '@/lib/data/sync/syncState';
import { milestonesKey } from '@/lib/home/events/track';

interface Inventory {
  rows: ReturnType<typeof inventoryRows>;
  size: number;
}

/** What is stored, and how much; null until it was counted. Counted anew with each client and visit more or less. */
export function useInventory(): Inventory | null {
  const { ready, clients, appointments } = useData();
  const account = useAccount();
  const [inventory, setInventory] = useState<Inventory | null>(null);
  const arriving = useArriving();
  const records = ready && !arriving && `${clients.length} ${appointments.length}`;

  const count = useEffectEvent(async (): Promise<Inventory> => {
    try {
      if (!account) throw new Error('No account is open');
      const backup = await makeFullBackup(account);
      // What the app has noted about its use is no record of the person's.
      const { [milestonesKey(account.userId)]: _, ...counts } = backup.counts ?? {};
      return { rows: inventoryRows(counts), size: await sizeOf(backup) };
    } catch {
      return { rows: [], size: 0 };
    }
  });
  useEffect(() => {
    if (!records) return;
    let isLatest = true;
    void count().then((counted) => isLatest && setInventory(counted));
    return () => void (isLatest = false);
  }, [records]);
  return inventory;
}
