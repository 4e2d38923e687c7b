import { groupBy } from '@/lib/data/groupBy';
import { compare } from '@/lib/format/compare';
import { addDays, diffDays, type Day } from '@/lib/format/dates';
import { partText } from '@/lib/negocio/dinheiro/rowText';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';

import { centsOf } from '../conciliacao/amountIndex';
import { severalOf } from '../conciliacao/partLinks';
import type { Payable, PayableRecords } from '../conciliacao/payableOf';
import { bookingsOf, payablesOf } from '../conciliacao/payables';
import { payersIn, peopleOf } from '../conciliacao/payers';
import type { ImportContext } from '../conciliacao/records';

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

  const inPart = (payable: Payable): Payable[] => {
    const { kind, id, isReceived, isDeposit } = payable;
    const isWhole = isReceived || isDeposit || kind === 'gift' || kind === 'club';
    if (isWhole || payable.amount <= entry.amount) return [];
    const { amount } = entry;
    return [{ ...payable, amount, pays: [{ kind, id, amount }], part: partText(amount, payable.amount) }];
  };
  const payables = () => {
    const payers = payersIn(entry.description, peopleOf(records));
    const all = payablesOf(records, addDays(entry.date, -DAYS_TO_PAY));
    const isNamed = ({ clientId }: Payable) => payers.has(clientId ?? '');
    const near = [...all, ...all.filter(isNamed).flatMap(inPart)].filter((payable) => {
      const { amount, day, isReceived } = payable;
      // What was noted as received was noted about when it came.
      return isAmount(amount) && isNear(day, isReceived && !isNamed(payable) ? DAYS_TO_NOTE : DAYS_TO_PAY);
    });
    // A father of another name may pay for all of them.
    const open = all.filter((one) => one.clientId && !one.isReceived && !one.isDeposit);
    const several = [...groupBy(open, ({ clientId }) => clientId).values()].flatMap((owed) =>
      inOneSum(
        owed.filter(({ day }) => isNear(day, DAYS_TO_PAY)),
        entry.amount,
        records,
      ),
    );
    // A wedding is paid months ahead.
    const booked = payers.size > 0 ? bookingsOf(records).filter(isNamed) : [];
    const ahead = [...booked, ...booked.flatMap(inPart)].filter(({ amount }) => isAmount(amount));
    return [...near, ...several, ...ahead]
      .map((record) => ({ kind: 'payable' as const, record, isNamed: isNamed(record) }))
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

/** "Davi Lucena · 5 em aberto" */
function inOneSum(owed: readonly Payable[], amount: number, { clients }: Records): Payable[] {
  const paid = severalOf(
    [...owed].sort((a, b) => compare(a.day, b.day)),
    amount,
  );
  if (!paid) return [];
  const [[first]] = paid as [[Payable, number]];
  const name = clients.find(({ id }) => id === first.clientId)?.name ?? 'Cliente';
  const text = `${name} · ${paid.length} em aberto`;
  return [{ ...first, amount, pays: paid.flatMap(([{ pays }]) => pays), title: text, label: text }];
}

/** What was bought with a card, or pays its invoice, is no move between accounts: the invoice would lose it. */
export const isMovable = ({ cardId }: FinTransaction): boolean => !cardId;
