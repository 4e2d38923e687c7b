import type { Appointment } from '@/lib/data/records';
import { sum } from '@/lib/format/money';

interface ClientFigures {
  /** Reais of what was done and is paid, and of what was done and is not. */
  paid: number;
  pending: number;
  done: number;
  missed: number;
}

export function clientFigures(visits: readonly Appointment[]): ClientFigures {
  const done = visits.filter(({ status }) => status === 'Realizado');
  const total = (payment: Appointment['payment']) =>
    sum(done.filter((visit) => visit.payment === payment).map(({ value }) => value));
  return {
    paid: total('Pago'),
    pending: total('Pendente'),
    done: done.length,
    missed: visits.filter(({ status }) => status === 'No-show').length,
  };
}
