/*
 * Answers a request by writing a change to the appointment and then showing a message. Both ways
 * wait for the write, so nothing is announced when it rejects.
 */
import { depositOpen } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useToast } from '@/lib/toast/useToast';

import { accepted, DECLINED } from './onlineRequests';

/** The professional's answer to a request of the online agenda. */
export function useApproval() {
  const { updateAppointment } = useOperations();
  const { show } = useToast();
  return {
    async confirm(visit: Appointment) {
      // The message below is chosen from the `visit` that was passed in, not from the result of
      // this update.
      await updateAppointment(visit.id, accepted(visit));
      show(
        depositOpen(visit)
          ? 'Sinal recebido e horário confirmado.'
          : 'Horário confirmado. Avise o cliente pelo WhatsApp.',
      );
    },
    async decline(visit: Appointment) {
      // `change` can be missing; then the message is shown without an undo.
      const change = await updateAppointment(visit.id, DECLINED);
      show('Pedido recusado e horário liberado.', { undo: change?.undo });
    },
  };
}
