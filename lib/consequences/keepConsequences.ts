import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment, Stamped } from '@/lib/data/records';
import type { Operations } from '@/lib/data/records/operations';

import type { Lists } from './records';

/** The stores of all lists but clients and visits, which have one of their own. */
export type Stores = {
  [Name in Exclude<keyof Lists, 'clients' | 'appointments'>]: DocumentOperations<Lists[Name][number]>;
};

/** Saves what follows in one transaction, clients aside. Gives the visits that were saved: who was changed meanwhile has a turn later. */
export async function keepConsequences(
  { clients = [], appointments = [], ...documents }: Partial<Lists>,
  stores: Partial<Stores>,
  records: Pick<Operations, 'saveDerivedAppointments' | 'bringBackClients'>,
): Promise<Appointment[]> {
  for (const [name, changed] of Object.entries(documents)) {
    // The types can't follow that each list goes to its own store.
    const store = stores[name as keyof Stores] as unknown as DocumentOperations<Stamped>;
    for (const [at, same] of groupBy(changed as Stamped[], ({ updatedAt }) => updatedAt))
      store.saveDerived(same, at);
  }
  const saved = appointments.length > 0 ? await records.saveDerivedAppointments(appointments) : [];
  if (clients.length > 0) await records.bringBackClients(clients);
  return saved;
}
