import type { Appointment } from '@/lib/data/records';

/** A booked visit, with what matters to a test laid over it. */
export const visit = (fields: Partial<Appointment> = {}): Appointment => ({
  id: 'visit',
  clientId: 'ana',
  date: '2027-03-08',
  time: '10:00',
  service: 'Corte',
  value: 50,
  payment: 'Pendente',
  createdAt: 0,
  updatedAt: 0,
  ...fields,
  status: fields.status ?? 'Agendado',
});
