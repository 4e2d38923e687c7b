import { hasBegun, whatPays } from '@/lib/agenda/atendimento/included';
import { isActive } from '@/lib/agenda/isActive';
import type { Appointment } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useRecords } from '@/lib/data/useRecords';
import { today } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { useActions } from './ActionsProvider';

type Meant = Pick<Appointment, 'status' | 'payment' | 'packageId'>;

/**
 * "Pago", said of a visit that a package or the club pays for, is no new money. The visit is done then, and its sheet has
 * the way back for who pays it apart.
 */
export function useIncluded() {
  const { now } = useRecords();
  const { services } = useProfile().profile;
  const { complete } = useActions();
  const { updateAppointments } = useOperations();
  const { show } = useToast();
  return {
    /** What "Pago" changes instead; null where it is money. `before` is the visit as it was. */
    meant(visit: Appointment, before?: Appointment): Meant | null {
      const isSaid = visit.payment === 'Pago' && before?.payment !== 'Pago' && before?.status !== 'Realizado';
      const isDone = visit.status === 'Realizado' || (isActive(visit) && hasBegun(visit));
      const records = { ...now(), today: today() };
      const payer = isSaid && (isDone || isActive(visit)) ? whatPays(visit, records, services) : null;
      if (!payer) return null;
      // Of a package that is still owed it is a part of the price.
      const owed = isDone && records.packages.find(({ id, paid }) => id === payer.packageId && !paid);
      if (owed) return { payment: 'Pago', status: 'Realizado', packageId: owed.id };
      return { payment: 'Pendente', status: isDone ? 'Realizado' : visit.status };
    },
    async settle(visit: Appointment, meant: Meant) {
      if (meant.status !== 'Realizado') return show('Já incluído no pacote ou no clube.');
      if (meant.packageId) await updateAppointments([visit.id], () => meant);
      await complete(visit);
    },
  };
}
