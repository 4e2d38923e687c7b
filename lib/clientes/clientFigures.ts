import { amountDue } from '@/lib/cobrancas/deposit';
import { isFeeCharge } from '@/lib/cobrancas/noShowFee';
import type { Appointment } from '@/lib/data/records';
import { roundCents, sum } from '@/lib/format/money';

interface ClientFigures {
  /** Reais that the client has paid, deposits and gift cards included, and still owes. */
  paid: number;
  pending: number;
  done: number;
  missed: number;
}

export function clientFigures(visits: readonly Appointment[]): ClientFigures {
  const done = visits.filter(({ status }) => status === 'Realizado');
  const charged = [...done, ...visits.filter(isFeeCharge)];
  const pending = sum(charged.filter(({ payment }) => payment === 'Pendente').map(amountDue));
  return {
    paid: roundCents(sum(charged.map(({ value }) => value)) - pending),
    pending,
    done: done.length,
    missed: visits.filter(({ status }) => status === 'No-show').length,
  };
}
