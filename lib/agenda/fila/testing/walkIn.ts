import type { WalkIn } from '../records';

/** Somebody who waits, with what matters to a test laid over it. */
export const walkIn = (fields: Partial<WalkIn> = {}): WalkIn => ({
  id: 'walk-in',
  token: 'token',
  name: 'Bia Lima',
  phone: '',
  service: null,
  durationMin: 30,
  status: 'fila',
  source: 'app',
  joinedAt: 0,
  calledAt: null,
  doneAt: null,
  appointmentId: null,
  createdAt: 0,
  updatedAt: 0,
  ...fields,
});
