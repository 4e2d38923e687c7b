import { kept } from '@/lib/data/kept';
import type { Client } from '@/lib/data/records';
import { firstName } from '@/lib/format/names';

import type { AssistantContext } from './records';

const byId = kept((clients: readonly Client[]) => new Map(clients.map((client) => [client.id, client])));

type Clients = Pick<AssistantContext, 'clients'>;

export const clientOf = ({ clients }: Clients, id?: string | null): Client | undefined =>
  byId(clients).get(id ?? '');

/** The first name of a client, or "Cliente" for one who is not known. */
export const nameOf = (context: Clients, id: string | null | undefined): string =>
  firstName(clientOf(context, id)?.name ?? '') || 'Cliente';
