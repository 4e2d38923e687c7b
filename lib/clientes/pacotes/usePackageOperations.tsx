import { BY_ITSELF } from '@/lib/agenda/byItself';
import type { Content } from '@/lib/data/documents/documentOperations';
import { useData } from '@/lib/data/records/DataProvider';
import { useToast } from '@/lib/toast/useToast';

import type { Package } from './records';
import { packages } from './stores';

/** What is done with the packages that were sold. */
export function usePackageOperations() {
  const { save, remove, restore } = packages.use();
  const { appointments, updateAppointments } = useData();
  const { show } = useToast();
  const idsOf = (sessions: typeof appointments) => sessions.map((visit) => visit.id);

  return {
    savePackage(draft: Content<Package>) {
      save(draft);
      show('Pacote criado. As próximas sessões realizadas serão descontadas.');
    },

    /** Its sessions stay as they are paid, and no other package takes them. */
    async removePackage(id: string) {
      const sessions = idsOf(appointments.filter(({ packageId }) => packageId === id));
      const removed = remove(id);
      if (!removed) return;
      try {
        await updateAppointments(sessions, () => ({ packageId: BY_ITSELF }));
      } catch {
        return restore(removed); // it was told already
      }
      show('Pacote excluído.', {
        async undo() {
          restore(removed);
          await updateAppointments(sessions, ({ packageId }) =>
            packageId === BY_ITSELF ? { packageId: id } : null,
          );
        },
      });
    },
  };
}
