import { diffDays, type Day } from '@/lib/format/dates';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';

import { centsOf } from '../conciliacao/amountIndex';
import { payersIn, peopleOf } from '../conciliacao/payableLinks';
import type { Payable } from '../conciliacao/payableOf';
import { payablesOf, type PayableRecords } from '../conciliacao/payables';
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

export function candidatesFor(entry: FinTransaction, records: Records): Candidate[] {
  const cents = centsOf(entry.amount);
  const isAmount = (amount: number) => centsOf(amount) === cents;
  const isNear = (date: Day, days: number) => Math.abs(diffDays(date, entry.date)) <= days;

  const payables = () => {
    const payers = payersIn(entry.description, peopleOf(records));
    return payablesOf(records)
      .map((record) => ({ kind: 'payable' as const, record, isNamed: payers.has(record.clientId ?? '') }))
      .filter(({ record: { amount, day, isReceived, isNameless }, isNamed }) => {
        // Of what was noted as received, most has come in cash.
        const isLikely = !isReceived || isNamed || isNameless;
        return isLikely && isAmount(amount) && isNear(day, DAYS_TO_PAY);
      });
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
