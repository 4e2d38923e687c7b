import { useEffect, useEffectEvent, useState } from 'react';

import { useBackup } from '@/components/data/backup/useBackup';
import { inventoryRows, sizeOf } from '@/lib/data/backup/inventory';
import { useData } from '@/lib/data/records/DataProvider';

interface Inventory {
  rows: ReturnType<typeof inventoryRows>;
  size: number;
}

/** What is stored, and how much; null until it was counted. Counted anew with each client and visit more or less. */
export function useInventory(): Inventory | null {
  const { ready, clients, appointments } = useData();
  const { makeFullBackup } = useBackup();
  const [inventory, setInventory] = useState<Inventory | null>(null);
  const records = ready && `${clients.length} ${appointments.length}`;

  const count = useEffectEvent(async (): Promise<Inventory> => {
    try {
      const backup = await makeFullBackup();
      return { rows: inventoryRows(backup.counts ?? {}), size: await sizeOf(backup) };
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
