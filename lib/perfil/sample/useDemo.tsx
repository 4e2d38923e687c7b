import { uid } from '@/lib/data/ids';
import type { Stamped } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useLists } from '@/lib/data/stores';
import { useRecords } from '@/lib/data/useRecords';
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
  const { now, keep } = useRecords();
  const lists = useLists(...KINDS, 'packages', 'club');
  const hasClients = data.clients.some(({ sample }) => sample);
  const hasDocuments = leftOver(KINDS.flatMap((name): readonly Stamped[] => lists[name])).size > 0;

  return {
    ready: ready && data.ready && lists.ready,
    hasDemo: hasClients || hasDocuments || profile.services.some(({ id }) => isDemoServiceId(id)),

    async load() {
      if (!hasClients) await data.loadSample(buildSeed());
      if (!hasDocuments) await keep({ ...buildLojaSeed(today()), ...buildPessoalSeed(today()) });
      update(({ profession, services }) => {
        const existingNames = services.map(({ name }) => name);
        return { services: [...services, ...buildSampleServices({ profession, existingNames })] };
      });
    },

    async clear() {
      const all = now();
      await data.clearSample(new Set([...all.packages, ...all.club].map(({ clientId }) => clientId)));
      const left = leftOver(KINDS.flatMap((name): readonly Stamped[] => all[name]));
      const idsOf = (list: readonly Stamped[]) => list.flatMap(({ id }) => (left.has(id) ? id : []));
      await keep({ gone: Object.fromEntries(KINDS.map((name) => [name, idsOf(all[name])])) });
      update(({ services }) => ({
        services: services
          .filter((service) => !isSampleService(service))
          // As an example nobody could book it.
          .map((service) => (isDemoServiceId(service.id) ? { ...service, id: uid() } : service)),
      }));
    },
  };
}
