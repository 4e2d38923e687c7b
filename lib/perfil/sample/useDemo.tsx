import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import type { Documents } from '@/lib/data/documents/openStore';
import { uid } from '@/lib/data/ids';
import type { Stamped } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { moves, products, sales } from '@/lib/loja/stores';
import { accounts, bills, budgets, goals, txs } from '@/lib/pessoal/stores';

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

type Store<T extends Stamped = Stamped> = Pick<Documents<T>, 'ready' | 'items' | 'current' | 'removeMany'>;

/** Example data, to see the app at work before anything real is in it. */
export function useDemo(): Demo {
  const data = useData();
  const { ready, profile, update } = useProfile();
  const shop = { products: products.use(), moves: moves.use(), sales: sales.use() };
  const house = {
    accounts: accounts.use(),
    txs: txs.use(),
    bills: bills.use(),
    budgets: budgets.use(),
    goals: goals.use(),
  };
  const stores: Store[] = [...Object.values(shop), ...Object.values(house)];
  const sold = [packages.use(), club.use()];
  const hasClients = data.clients.some(({ sample }) => sample);
  const hasDocuments = leftOver(stores.flatMap(({ items }) => items)).size > 0;

  return {
    ready: ready && data.ready && [...stores, ...sold].every((store) => store.ready),
    hasDemo: hasClients || hasDocuments || profile.services.some(({ id }) => isDemoServiceId(id)),

    async load() {
      if (!hasClients) await data.loadSample(buildSeed());
      if (!hasDocuments) {
        const [loja, pessoal] = [buildLojaSeed(today()), buildPessoalSeed(today())];
        shop.products.saveMany(loja.products);
        shop.moves.saveMany(loja.moves);
        shop.sales.saveMany(loja.sales);
        house.accounts.saveMany(pessoal.accounts);
        house.txs.saveMany(pessoal.txs);
        house.bills.saveMany(pessoal.bills);
        house.budgets.saveMany(pessoal.budgets);
        house.goals.saveMany(pessoal.goals);
      }
      update(({ profession, services }) => {
        const existingNames = services.map(({ name }) => name);
        return { services: [...services, ...buildSampleServices({ profession, existingNames })] };
      });
    },

    async clear() {
      await data.clearSample(
        new Set(sold.flatMap((store) => store.current().map(({ clientId }) => clientId))),
      );
      const gone = leftOver(stores.flatMap((store) => store.current()));
      for (const store of stores) {
        const ids = store.current().map(({ id }) => id);
        store.removeMany(ids.filter((id) => gone.has(id)));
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
