import type { Appointment } from '@/lib/data/records';
import { relDay, today } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';

import { useActions } from './ActionsProvider';

/** The form has to be gone before the message to the client comes up. */
export const LEAVING = 300;

/** What is to be done about a new visit: its client is told, or, its day being over, it is marked as done. */
export function useAfterBooking(): (visit: Appointment) => void {
  const { complete, confirmMsg } = useActions();
  const { show } = useToast();
  return (visit) => {
    if (visit.status === 'Realizado') return show(`Horário de ${relDay(visit.date)} salvo.`);
    if (visit.date >= today()) {
      // The message ends with "Cancelar", which is not about the visit.
      show(`Horário de ${relDay(visit.date)}, ${visit.time}, salvo.`, { outlasts: true });
      return void setTimeout(() => confirmMsg(visit), LEAVING);
    }
    show(`Horário de ${relDay(visit.date)} salvo. Já foi atendido?`, {
      action: { label: 'Concluir', onPress: () => complete(visit), stays: true },
    });
  };
}
