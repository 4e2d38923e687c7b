import { accepted, DECLINED } from '@/lib/agenda/onlineRequests';
import { awaitsDeposit } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useToast } from '@/lib/toast/useToast';

import { useActions } from './ActionsProvider';

/** The professional's answer to a request of the online agenda. */
export function useApproval() {
  const { updateAppointment } = useOperations();
  const { confirmMsg } = useActions();
  const { show } = useToast();
  return {
    async confirm(visit: Appointment) {
      await updateAppointment(visit.id, accepted(visit));
      // The request has left the screen by now, and with it the way to its client.
      show(
        awaitsDeposit(visit)
          ? 'Sinal recebido e horário confirmado.'
          : 'Horário confirmado. Avise o cliente pelo WhatsApp.',
        { action: { label: 'Avisar', onPress: () => confirmMsg(visit), stays: true } },
      );
    },
    async decline(visit: Appointment) {
      const change = await updateAppointment(visit.id, DECLINED);
      show('Pedido recusado e horário liberado.', { undo: change?.undo });
    },
  };
}
