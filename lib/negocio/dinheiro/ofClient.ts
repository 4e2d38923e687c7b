import { indexVisits } from '@/lib/clientes/visits';

import type { MoneyRecords } from './records';

/** What has to do with one client. Gift cards name their buyer in words, so all of them stay. */
export function ofClient(records: MoneyRecords, client: string): MoneyRecords {
  const isOwn = ({ clientId }: { clientId?: string | null }) => clientId === client;
  return {
    ...records,
    appointments: indexVisits(records.appointments).get(client) ?? [],
    packages: records.packages.filter(isOwn),
    club: records.club.filter(isOwn),
    sales: records.sales.filter(isOwn),
    txs: [],
    expenses: [],
  };
}
