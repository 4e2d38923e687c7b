import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment, Stamped } from '@/lib/data/records';
import type { Operations } from '@/lib/data/records/operations';
import type { AllStores } from '@/lib/data/stores';

import type { WhatFollows } from './records';

/**
 * Saves what follows in one transaction, clients aside. Gives the visits that were saved: who was changed meanwhile has
 * a turn later.
 */
export async function keepConsequences(
  { changes = {}, gone = [] }: Pick<WhatFollows, 'changes' | 'gone'>,
  stores: Partial<AllStores>,
  records: Pick<Operations, 'saveDerivedAppointments' | 'bringBackClients'>,
): Promise<Appointment[]> {
  const { clients = [], appointments = [], ...documents } = changes;
  for (const [name, changed] of Object.entries(documents)) {
    // The types can't follow that each list goes to its own store.
    const store = stores[name as keyof AllStores] as unknown as DocumentOperations<Stamped>;
    for (const [at, same] of groupBy(changed as readonly Stamped[], ({ updatedAt }) => updatedAt))
      store.saveDerived(same, at);
  }
  if (gone.length > 0) stores.txs!.removeDerived(gone);
  const saved = appointments.length > 0 ? await records.saveDerivedAppointments(appointments) : [];
  if (clients.length > 0) await records.bringBackClients(clients);
  return saved;
}
