import type { Appointment } from '@/lib/data/records';

/** Still to come: neither done, nor cancelled, nor missed. */
export const isActive = ({ status }: Pick<Appointment, 'status'>): boolean =>
  status === 'Agendado' || status === 'Confirmado';
