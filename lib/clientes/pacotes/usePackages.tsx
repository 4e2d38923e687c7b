import { useMemo } from 'react';

import type { Draft } from '@/lib/data/documents/documentOperations';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useToast } from '@/lib/toast/useToast';

import type { Package } from './records';
import { endingPackages, remainingSessions, usedSessions } from './sessions';
import { packages } from './stores';

/** The packages that were sold, and what is left of them. */
export function usePackages() {
  const { items, ready, save, remove, restore } = packages.use();
  const { appointments } = useData();
  const { show } = useToast();
  const today = useToday();
  const ending = useMemo(() => endingPackages(items, appointments, today), [items, appointments, today]);
  return {
    ready,
    packages: items,
    /** Whose client should hear of a next one. */
    ending,
    used: (sold: Package) => usedSessions(sold, appointments),
    remaining: (sold: Package) => remainingSessions(sold, appointments),
    savePackage(draft: Draft<Package>): Package {
      const isNew = !items.some(({ id }) => id === draft.id);
      const saved = save(draft);
      show(isNew ? 'Pacote criado. As próximas sessões realizadas serão descontadas.' : 'Pacote atualizado.');
      return saved;
    },
    removePackage(id: string) {
      const removed = remove(id);
      if (removed) show('Pacote excluído.', { undo: () => restore(removed) });
    },
  };
}
