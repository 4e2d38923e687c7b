import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment, Stamped } from '@/lib/data/records';
import type { Operations } from '@/lib/data/records/operations';
import type { AllStores } from '@/lib/data/stores';

import type { Lists } from './records';

/**
 * Saves what follows in one transaction, clients aside. Gives the visits that were saved: who was changed meanwhile has
 * a turn later.
 */
export async function keepConsequences(
  { clients = [], appointments = [], ...documents }: Partial<Lists>,
  stores: Partial<AllStores>,
  records: Pick<Operations, 'saveDerivedAppointments' | 'bringBackClients'>,
): Promise<Appointment[]> {
  for (const [name, changed] of Object.entries(documents)) {
    // The types can't follow that each list goes to its own store.
    const store = stores[name as keyof AllStores] as unknown as DocumentOperations<Stamped>;
    for (const [at, same] of groupBy(changed as readonly Stamped[], ({ updatedAt }) => updatedAt))
      store.saveDerived(same, at);
  }
  const saved = appointments.length > 0 ? await records.saveDerivedAppointments(appointments) : [];
  if (clients.length > 0) await records.bringBackClients(clients);
  return saved;
}
