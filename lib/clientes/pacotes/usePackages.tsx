import { useMemo } from 'react';

import type { Content } from '@/lib/data/documents/documentOperations';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useToast } from '@/lib/toast/useToast';

import type { Package } from './records';
import { endingPackages, remainingSessions, usedSessions } from './sessions';
import { packages } from './stores';

/** The packages that were sold, and what is left of them. */
export function usePackages() {
  const { items, ready, save, update, remove, restore } = packages.use();
  const { appointments, clientById, updateAppointment } = useData();
  const { show } = useToast();
  const today = useToday();
  // What a client who was deleted has bought still counts as income, but there is nobody to tell.
  const ending = useMemo(
    () => endingPackages(items, appointments, today).filter(({ clientId }) => clientById(clientId)),
    [items, appointments, today, clientById],
  );
  return {
    ready,
    packages: items,
    /** Whose client should hear of a next one. */
    ending,
    used: (sold: Package) => usedSessions(sold, appointments),
    remaining: (sold: Package) => remainingSessions(sold, appointments),

    savePackage(draft: Content<Package>) {
      save(draft);
      show('Pacote criado. As próximas sessões realizadas serão descontadas.');
    },
    /** The money has come: the sessions that were taken so far are paid with it. */
    async receivePackage({ id }: Package) {
      const open = appointments.filter((visit) => visit.packageId === id && visit.payment === 'Pendente');
      const paid = await Promise.all(open.map((visit) => updateAppointment(visit.id, { payment: 'Pago' })));
      update(id, { paid: true });
      show('Pacote atualizado.', {
        async undo() {
          update(id, { paid: false });
          await Promise.all(paid.map((change) => change?.undo()));
        },
      });
    },
    removePackage(id: string) {
      const removed = remove(id);
      if (removed) show('Pacote excluído.', { undo: () => restore(removed) });
    },
  };
}
