import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import type { Documents } from '@/lib/data/documents/openStore';
import type { Stamped } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { moves, products, sales } from '@/lib/loja/stores';
import { accounts, bills, budgets, goals, txs } from '@/lib/pessoal/stores';

import { useProfile } from '../ProfileProvider';

import { buildSeed } from './agenda';
import { buildLojaSeed } from './loja';
import { isDemo, isDemoServiceId } from './mark';
import { buildPessoalSeed } from './pessoal';
import { buildSampleServices } from './services';

export interface Demo {
  /** False until everything was read from the device: before that, nothing can be told or done. */
  ready: boolean;
  hasDemo: boolean;
  /** Adds what is missing of the example data. */
  load(): Promise<void>;
  /** Removes the example data, and nothing of the person's own. */
  clear(): Promise<void>;
}

type Store<T extends Stamped = Stamped> = Pick<Documents<T>, 'ready' | 'items' | 'current' | 'removeMany'>;

const removeFrom = <T extends Stamped>(store: Store<T>, isExample: (item: T) => boolean): void =>
  store.removeMany(
    store
      .current()
      .filter(isExample)
      .map(({ id }) => id),
  );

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
  const hasDocuments = stores.some(({ items }) => items.some(isDemo));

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
      const clients = new Set(data.clients.filter(({ sample }) => sample).map(({ id }) => id));
      await data.clearSample();
      // What was tried out with them alone would stay as money that never was.
      const isExample = (id?: string | null) => !!id && isDemo({ id });
      removeFrom(house.txs, ({ billId }) => isExample(billId));
      removeFrom(shop.moves, ({ productId }) => isExample(productId));
      removeFrom(
        shop.sales,
        ({ items }) => items.length > 0 && items.every(({ productId }) => isExample(productId)),
      );
      for (const store of sold)
        removeFrom<Stamped & { clientId: string }>(store, ({ clientId }) => clients.has(clientId));
      for (const store of stores) removeFrom(store, isDemo);
      update(({ services }) => ({ services: services.filter(({ id }) => !isDemoServiceId(id)) }));
    },
  };
}
