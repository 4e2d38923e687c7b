import { addDays, diffDays, type Day } from '@/lib/format/dates';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';

import { centsOf } from '../conciliacao/amountIndex';
import { payersIn, peopleOf } from '../conciliacao/payableLinks';
import type { Payable, PayableRecords } from '../conciliacao/payableOf';
import { payablesOf } from '../conciliacao/payables';
import type { ImportContext } from '../records';

/** What an entry of a statement may have settled, or the other side of its transfer. */
export type Candidate =
  | {
      kind: 'payable';
      record: Payable;
      /** The entry names whose payment it is. */
      isNamed: boolean;
    }
  | { kind: 'bill'; record: FinBill }
  | { kind: 'transfer'; record: FinTransaction };

type Records = PayableRecords & Pick<ImportContext, 'bills'>;

/** A client may pay weeks after the visit; a transfer takes a weekend at most. */
const DAYS_TO_PAY = 60;
const DAYS_TO_ARRIVE = 2;
const DAYS_TO_NOTE = 3;

export function candidatesFor(entry: FinTransaction, records: Records): Candidate[] {
  const cents = centsOf(entry.amount);
  const isAmount = (amount: number) => centsOf(amount) === cents;
  const isNear = (date: Day, days: number) => Math.abs(diffDays(date, entry.date)) <= days;

  const payables = () => {
    const payers = payersIn(entry.description, peopleOf(records));
    return payablesOf(records, addDays(entry.date, -DAYS_TO_PAY))
      .map((record) => ({ kind: 'payable' as const, record, isNamed: payers.has(record.clientId ?? '') }))
      .filter(({ record: { amount, day, isReceived }, isNamed }) => {
        // What was noted as received was noted about when it came.
        const days = isReceived && !isNamed ? DAYS_TO_NOTE : DAYS_TO_PAY;
        return isAmount(amount) && isNear(day, days);
      })
      .sort((a, b) => Number(a.record.isReceived) - Number(b.record.isReceived));
  };
  const bills = () =>
    records.bills
      .filter(({ active, amount }) => active && isAmount(amount))
      .map((record) => ({ kind: 'bill' as const, record }));
  const transfers = () =>
    records.existing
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

  return [...(entry.type === 'receita' ? payables() : bills()), ...(isMovable(entry) ? transfers() : [])];
}

/** What was bought with a card, or pays its invoice, is no move between accounts: the invoice would lose it. */
export const isMovable = ({ cardId }: FinTransaction): boolean => !cardId;
