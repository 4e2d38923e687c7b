import { clientWith } from '@/lib/clientes/clientWith';
import { useData } from '@/lib/data/records/DataProvider';
import { fmtBR, today } from '@/lib/format/dates';

import { calledBy } from './quoteForm';
import type { Quote } from './records';
import { quotes } from './stores';

/**
 * Gives the client of an accepted quote, for the visit that follows. Somebody whom name and number don't tell becomes one: a
 * family may share its number.
 */
export function useQuoteClient(): (quote: Quote) => Promise<string> {
  const { clients, clientById, saveClient } = useData();
  const { update } = quotes.use();
  return async ({ id, clientId, clientName, clientPhone, items, total }) => {
    if (clientId && clientById(clientId)) return clientId;
    const name = clientName || 'Cliente';
    const first = calledBy(name);
    const client =
      clientWith(
        clients.filter((one) => calledBy(one.name) === first),
        clientPhone,
        name,
      ) ??
      (await saveClient({
        name,
        phone: clientPhone ?? '',
        service: items[0]?.desc ?? '',
        avgValue: total,
        notes: `Orçamento aceito em ${fmtBR(today())}`,
        source: 'app',
      }));
    update(id, { clientId: client.id });
    return client.id;
  };
}
