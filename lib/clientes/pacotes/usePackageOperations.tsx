import { BY_ITSELF } from '@/lib/agenda/byItself';
import type { Content } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

import type { Package } from './records';
import { doneBefore, leftBy } from './sessions';
import { packages } from './stores';

/** What is done with the packages that were sold. */
export function usePackageOperations() {
  const { save, remove, restore } = packages.use();
  const { appointments, updateAppointments } = useData();
  const { show } = useToast();
  const idsOf = (sessions: typeof appointments) => sessions.map((visit) => visit.id);

  return {
    async savePackage(draft: Content<Package>) {
      const { id } = save(draft);
      try {
        // In the same breath: none of them takes a session meanwhile.
        const done = idsOf(doneBefore(draft, appointments, today()));
        await updateAppointments(done, () => ({ packageId: BY_ITSELF }));
      } catch (error) {
        remove(id);
        throw error;
      }
      show('Pacote criado. As próximas sessões realizadas serão descontadas.');
    },

    /** No other package takes its sessions. What it has paid stays so; what is owed or paid by itself counts by itself. */
    async removePackage(id: string) {
      const sessions = idsOf(leftBy(new Set([id]), appointments));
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
