import { useMemo, useState } from 'react';

import { waitlist } from '@/lib/agenda/espera/stores';
import { queueStore as queue } from '@/lib/agenda/fila/stores';
import { classBookings, classGroups } from '@/lib/agenda/turmas/stores';
import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { quotes } from '@/lib/cobrancas/orcamentos/stores';
import { giftCards as gifts } from '@/lib/cobrancas/vales/stores';
import { progressStore as learning } from '@/lib/escola/stores';
import { batches, cardSales, presets } from '@/lib/extrato/stores';
import { cash, moves, products, sales, suppliers, team } from '@/lib/loja/stores';
import { trips } from '@/lib/negocio/deslocamentos/stores';
import { expenses } from '@/lib/negocio/stores';
import { autoSettings, rules } from '@/lib/pessoal/automacoes/stores';
import { accounts, bills, budgets, cards, goals, settingsStore as settings, txs } from '@/lib/pessoal/stores';

import type { DocumentOperations } from './documents/documentOperations';
import { useOpenStores, type SyncedStore } from './documents/syncedStore';
import { kept } from './kept';
import { media } from './media/stores';
import type { Appointment, Client } from './records';

/** Whatever keeps documents in the app, under the one name that its list has everywhere. */
const STORES = {
  ...{ waitlist, queue, classBookings, classGroups },
  ...{ packages, club, quotes, gifts, media },
  ...{ cash, moves, products, sales, suppliers, team },
  ...{ expenses, trips, batches, cardSales, presets },
  ...{ accounts, bills, budgets, cards, goals, settings, txs, autoSettings, rules, learning },
};
type Kind = keyof typeof STORES;
type RecordOf<Name extends Kind> =
  (typeof STORES)[Name] extends SyncedStore<infer Document> ? Document : never;

/** All lists of records. A rule picks those that it reads, and is given them as they are. */
export type AllLists = { clients: readonly Client[]; appointments: readonly Appointment[] } & {
  [Name in Kind]: readonly RecordOf<Name>[];
};

/** What can be done with each of them. */
export type AllStores = { [Name in Kind]: DocumentOperations<RecordOf<Name>> };

/**
 * Several lists, each under its own name: the same object until one of them changes. `ready` is false until all were read
 * from the device.
 */
export function useLists<Name extends Kind>(...names: Name[]): Pick<AllLists, Name> & { ready: boolean } {
  const documents = names.map((name) => STORES[name].use());
  const [together] = useState(() =>
    kept((ready: boolean, ...lists: unknown[]) => ({
      ...Object.fromEntries(names.map((name, place) => [name, lists[place]])),
      ready,
    })),
  );
  const ready = documents.every((one) => one.ready);
  return together(ready, ...documents.map(({ items }) => items)) as ReturnType<typeof useLists<Name>>;
}

/** What can be done with all documents, for who shows none of them: that is never drawn anew. */
export function useStores(): AllStores {
  const open = useOpenStores();
  return useMemo(() => {
    const stores = Object.entries(STORES).map(([name, store]) => [name, store.in(open).operations]);
    return Object.fromEntries(stores) as AllStores;
  }, [open]);
}
