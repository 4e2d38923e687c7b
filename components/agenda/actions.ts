import type { DunningStage } from '@/lib/cobrancas/dunning';
import type { Appointment, Client } from '@/lib/data/records';

import type { Prefill } from './form/useVisitForm';

export type OnClient = (client: Client) => boolean | void;

/** What every screen can do with visits and clients, in the same way. */
export interface Actions {
  /** Asks before something that can't be taken back. */
  confirm(title: string, text: string, action: () => void): void;
  /** With `onSaved`, the form opens over the screen; the client goes there. */
  newClient(onSaved?: OnClient): void;
  editClient(client: Client): void;
  newAppointment(prefill?: Omit<Prefill, 'id'>): void;
  editAppointment(id: string): void;
  /** Messages to the client of a visit: a reminder, a charge, a confirmation. */
  remind(visit: Appointment): void;
  charge(visit: Appointment, stage?: DunningStage): void;
  confirmMsg(visit: Appointment): void;
  messageReturn(client: Client): void;
  /** Marks the visit as done, then offers to book the next one. */
  complete(visit: Appointment): Promise<void>;
  /** Gives it another time. */
  reschedule(visit: Appointment): void;
  /** Opens everything about a visit. */
  more(visit: Appointment): void;
}
