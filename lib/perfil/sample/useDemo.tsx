import { uid } from '@/lib/data/ids';
import type { Stamped } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useLists, useStores } from '@/lib/data/stores';
import { today } from '@/lib/format/dates';

import { useProfile } from '../ProfileProvider';

import { buildSeed } from './agenda';
import { leftOver } from './leftOver';
import { buildLojaSeed } from './loja';
import { isDemoServiceId } from './mark';
import { buildPessoalSeed } from './pessoal';
import { buildSampleServices, isSampleService } from './services';

export interface Demo {
  /** False until everything was read from the device: before that, nothing can be told or done. */
  ready: boolean;
  hasDemo: boolean;
  /** Adds what is missing of the example data. */
  load(): Promise<void>;
  /** Removes the example data, and nothing that the person has made their own. */
  clear(): Promise<void>;
}

/** The documents among the examples, which come beside clients and visits. */
const KINDS = ['products', 'moves', 'sales', 'accounts', 'txs', 'bills', 'budgets', 'goals'] as const;

/** Example data, to see the app at work before anything real is in it. */
export function useDemo(): Demo {
  const data = useData();
  const { ready, profile, update } = useProfile();
  const stores = useStores();
  const lists = useLists(...KINDS, 'packages', 'club');
  const hasClients = data.clients.some(({ sample }) => sample);
  const hasDocuments = leftOver(KINDS.flatMap((name): readonly Stamped[] => lists[name])).size > 0;

  return {
    ready: ready && data.ready && lists.ready,
    hasDemo: hasClients || hasDocuments || profile.services.some(({ id }) => isDemoServiceId(id)),

    async load() {
      if (!hasClients) await data.loadSample(buildSeed());
      if (!hasDocuments) {
        const [loja, pessoal] = [buildLojaSeed(today()), buildPessoalSeed(today())];
        stores.products.saveMany(loja.products);
        stores.moves.saveMany(loja.moves);
        stores.sales.saveMany(loja.sales);
        stores.accounts.saveMany(pessoal.accounts);
        stores.txs.saveMany(pessoal.txs);
        stores.bills.saveMany(pessoal.bills);
        stores.budgets.saveMany(pessoal.budgets);
        stores.goals.saveMany(pessoal.goals);
      }
      update(({ profession, services }) => {
        const existingNames = services.map(({ name }) => name);
        return { services: [...services, ...buildSampleServices({ profession, existingNames })] };
      });
    },

    async clear() {
      await data.clearSample(
        new Set([...stores.packages.current(), ...stores.club.current()].map(({ clientId }) => clientId)),
      );
      const gone = leftOver(KINDS.flatMap((name): Stamped[] => stores[name].current()));
      for (const { current, removeMany } of KINDS.map((name) => stores[name])) {
        removeMany(current().flatMap(({ id }) => (gone.has(id) ? id : [])));
      }
      update(({ services }) => ({
        services: services
          .filter((service) => !isSampleService(service))
          // As an example nobody could book it.
          .map((service) => (isDemoServiceId(service.id) ? { ...service, id: uid() } : service)),
      }));
    },
  };
}
