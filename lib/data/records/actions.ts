import { noteFault } from '@/lib/data/faults';
import { requestSync } from '@/lib/data/sync/syncers';
import { AFTER_TOAST, successMoment } from '@/lib/home/reviewPrompt';
import { celebrate } from '@/lib/toast/celebrate';
import type { Toasts } from '@/lib/toast/useToast';

import type { Operations, Undo } from './operations';

import { STATUS_LABEL, type Payment, type Status } from './';

/** Changes documents that go with a deletion: they are kept together, or neither is. Gives what takes it back. */
export type Along = () => () => void;

/**
 * The operations as a person meets them: what one may regret shows a message with "Desfazer", a failure is told, and
 * each change asks for a sync.
 */
export interface Actions extends Omit<Operations, 'deleteClient' | 'deleteAppointment'> {
  deleteClient(id: string, along?: Along): Promise<void>;
  deleteAppointment(id: string, along?: Along): Promise<void>;
  /** `warning` is a sentence of what stands against it. */
  setStatus(id: string, status: Status, warning?: string): Promise<void>;
  setPayment(id: string, payment: Payment): Promise<void>;
}

export function createActions(operations: Operations, show: Toasts['show']): Actions {
  const told = async <T>(change: Promise<T>): Promise<T> => {
    try {
      const result = await change;
      if (result !== null) requestSync();
      return result;
    } catch (error) {
      noteFault(error);
      show('O aparelho não guardou a alteração. Tente de novo.');
      throw error;
    }
  };
  const offerUndo = (message: string, undo: Undo | undefined | null) => {
    if (undo) show(message, { undo: () => told(undo()) });
  };

  const remove = async (message: string, change: () => Promise<Undo | null>, along?: Along) => {
    const takeBack = along?.();
    const undo = await change().catch((error: unknown) => {
      takeBack?.();
      throw error;
    });
    const undoBoth = () => {
      takeBack?.();
      return undo!();
    };
    offerUndo(message, undo && undoBoth);
  };

  const all = { ...operations };
  for (const name of Object.keys(operations) as (keyof Operations)[]) {
    const change = operations[name] as (...args: unknown[]) => Promise<unknown>;
    // The types can't follow that each still takes and gives the same.
    all[name] = ((...args: unknown[]) => told(change(...args))) as never;
  }

  return {
    ...all,
    async updateAppointment(id, fields) {
      const change = await all.updateAppointment(id, fields);
      return change && { ...change, undo: () => told(change.undo()) };
    },
    deleteClient: (id, along) => remove('Cliente excluído.', () => all.deleteClient(id), along),
    deleteAppointment: (id, along) => remove('Atendimento excluído.', () => all.deleteAppointment(id), along),
    async setStatus(id, status, warning) {
      const change = await all.updateAppointment(id, { status });
      const message = status === 'No-show' ? `Marcado: ${STATUS_LABEL[status]}.` : `Marcado como ${status}.`;
      if (status !== 'Realizado') offerUndo(warning ? `${message} ${warning}` : message, change?.undo);
    },
    async setPayment(id, payment) {
      const change = await all.updateAppointment(id, { payment });
      if (change && payment === 'Pago') {
        celebrate();
        if (!change.appointment.sample) setTimeout(successMoment, AFTER_TOAST);
      }
      offerUndo(payment === 'Pago' ? 'Pagamento recebido.' : 'Marcado como pendente.', change?.undo);
    },
  };
}
