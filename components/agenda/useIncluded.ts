import { hasBegun, isIncluded } from '@/lib/agenda/atendimento/included';
import { isActive } from '@/lib/agenda/isActive';
import type { Appointment } from '@/lib/data/records';
import { useRecords } from '@/lib/data/useRecords';
import { today } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { useActions } from './ActionsProvider';

/**
 * "Pago", said of a visit that a package or the club pays for, is no new money. The visit is done then, and its sheet has
 * the way back for who pays it apart.
 */
export function useIncluded() {
  const { now } = useRecords();
  const { services } = useProfile().profile;
  const { complete } = useActions();
  const { show } = useToast();
  return {
    /** What "Pago" changes instead; null where it is money. `before` is the visit as it was. */
    meant(visit: Appointment, before?: Appointment): Pick<Appointment, 'status' | 'payment'> | null {
      const isSaid = visit.payment === 'Pago' && before?.payment !== 'Pago' && before?.status !== 'Realizado';
      const isDone = visit.status === 'Realizado' || (isActive(visit) && hasBegun(visit));
      const isFree =
        isSaid && (isDone || isActive(visit)) && isIncluded(visit, { ...now(), today: today() }, services);
      return isFree ? { payment: 'Pendente', status: isDone ? 'Realizado' : visit.status } : null;
    },
    settle(visit: Appointment, { status }: Pick<Appointment, 'status'>) {
      if (status === 'Realizado') void complete(visit);
      else show('Já incluído no pacote ou no clube.');
    },
  };
}
