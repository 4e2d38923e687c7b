import type { Stamped } from '@/lib/data/records';

export type WalkInStatus = 'fila' | 'chamado' | 'atendido' | 'saiu';

/** Somebody who came without an appointment, and waits for their turn. Moments are milliseconds. */
export interface WalkIn extends Stamped {
  /** Opens their place in the queue on their own phone. */
  token: string;
  name: string;
  /** Empty when it was not given. */
  phone: string;
  service: string | null;
  /** How long the service is expected to take. */
  durationMin: number;
  status: WalkInStatus;
  /** Added at the reception, or by themselves through the public link. */
  source: 'app' | 'link';
  joinedAt: number;
  calledAt: number | null;
  /** When they were served, or left. */
  doneAt: number | null;
  /** The visit that came of it. */
  appointmentId: string | null;
}
