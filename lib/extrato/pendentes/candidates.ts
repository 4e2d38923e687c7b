import { amountDue } from '@/lib/cobrancas/deposit';
import type { Appointment, Client } from '@/lib/data/records';
import { diffDays, type Day } from '@/lib/format/dates';
import type { Sale } from '@/lib/loja/records';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';

import { centsOf } from '../conciliacao/amountIndex';

/** What an entry of a statement may have settled, or the other side of its transfer. */
export type Candidate =
  | {
      kind: 'appt';
      record: Appointment;
      /** The client's name, empty when the client is gone. */
      name: string;
    }
  | { kind: 'sale'; record: Sale }
  | { kind: 'bill'; record: FinBill }
  | { kind: 'transfer'; record: FinTransaction };

interface Records {
  appointments: readonly Appointment[];
  clientById(id: string): Client | undefined;
  sales: readonly Sale[];
  bills: readonly FinBill[];
  entries: readonly FinTransaction[];
}

/** A client may pay weeks after the visit; a transfer takes a weekend at most. */
const DAYS_TO_PAY = 60;
const DAYS_TO_ARRIVE = 2;

export function candidatesFor(entry: FinTransaction, records: Records): Candidate[] {
  const cents = centsOf(entry.amount);
  const isAmount = (amount: number) => centsOf(amount) === cents;
  const isNear = (date: Day, days: number) => Math.abs(diffDays(date, entry.date)) <= days;

  const visits = () =>
    records.appointments
      .filter(
        (visit) =>
          !visit.sample &&
          visit.status === 'Realizado' &&
          visit.payment === 'Pendente' &&
          isAmount(amountDue(visit)) &&
          isNear(visit.date, DAYS_TO_PAY),
      )
      .map((record) => {
        const name = records.clientById(record.clientId)?.name ?? '';
        return { kind: 'appt' as const, record, name };
      });
  const salesOnCredit = () =>
    records.sales
      .filter(
        ({ paid, canceled, total, date }) =>
          !paid && !canceled && isAmount(total) && isNear(date, DAYS_TO_PAY),
      )
      .map((record) => ({ kind: 'sale' as const, record }));
  const bills = () =>
    records.bills
      .filter(({ active, amount }) => active && isAmount(amount))
      .map((record) => ({ kind: 'bill' as const, record }));
  const transfers = () =>
    records.entries
      .filter(
        (other) =>
          isMovable(other) &&
          !!other.accountId &&
          other.accountId !== entry.accountId &&
          other.type === (entry.type === 'receita' ? 'despesa' : 'receita') &&
          // A client's payment, say, moved between no accounts.
          !other.matchRef &&
          isAmount(other.amount) &&
          isNear(other.date, DAYS_TO_ARRIVE),
      )
      .map((record) => ({ kind: 'transfer' as const, record }));

  return [
    ...(entry.type === 'receita' ? [...visits(), ...salesOnCredit()] : bills()),
    ...(isMovable(entry) ? transfers() : []),
  ];
}

/** What was bought with a card, or pays its invoice, is no move between accounts: the invoice would lose it. */
export const isMovable = ({ cardId }: FinTransaction): boolean => !cardId;
