import { groupBy } from '@/lib/data/groupBy';
import { compare } from '@/lib/format/compare';
import { addDays, diffDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { partText } from '@/lib/negocio/dinheiro/rowText';
import { inOrder } from '@/lib/negocio/receber/settledBy';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';

import { centsOf } from '../conciliacao/match/amountIndex';
import { familiesOf } from '../conciliacao/match/families';
import { severalOf } from '../conciliacao/match/partLinks';
import type { Payable, PayableRecords } from '../conciliacao/match/payableOf';
import { bookingsOf, payablesOf } from '../conciliacao/match/payables';
import { payersIn, peopleOf } from '../conciliacao/match/payers';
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
    const { familyOf, familyIn } = familiesOf(records.clients);
    const family = familyIn(entry.description);
    // A father may pay for his child bit by bit.
    const isTheirs = (one: Payable) => isNamed(one) || (!!family && familyOf(one.clientId) === family);
    const near = [...all, ...all.filter(isTheirs).flatMap(inPart)].filter((payable) => {
      const { amount, day, isReceived } = payable;
      // What was noted as received was noted about when it came.
      return isAmount(amount) && isNear(day, isReceived && !isNamed(payable) ? DAYS_TO_NOTE : DAYS_TO_PAY);
    });
    const open = all
      .filter(({ clientId, isReceived, isDeposit }) => clientId && !isReceived && !isDeposit)
      .filter(({ day }) => isNear(day, DAYS_TO_PAY))
      .sort((a, b) => compare(a.day, b.day));
    // A mother of another name may pay for brother and sister at once.
    const owed = [
      ...groupBy(open, ({ clientId }) => clientId).values(),
      ...groupBy(open, ({ clientId }) => familyOf(clientId) ?? clientId).values(),
    ];
    const several = inOneSum(owed, entry.amount, isTheirs, records);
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
    records.txs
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

/** "Davi Lucena · 5 em aberto": all of them exactly, or by who is named or of the family the last one in part. */
function inOneSum(
  owed: readonly (readonly [Payable, ...Payable[]])[],
  amount: number,
  mayPayInPart: (one: Payable) => boolean,
  { clients }: Records,
): Payable[] {
  const sums = owed.flatMap((all) => {
    const paid = severalOf(all, amount) ?? (mayPayInPart(all[0]) ? inOrder(all, amount) : undefined);
    return paid && paid.length > 1 ? [[paid.map(([{ id }]) => id).join(), paid] as const] : [];
  });
  return [...new Map(sums).values()].map((paid) => {
    const [[first]] = paid as [[Payable, number]];
    const ids = new Set(paid.map(([{ clientId }]) => clientId));
    const names = clients.filter(({ id }) => ids.has(id)).map(({ name }) => name);
    const text = `${names.join(', ') || 'Cliente'} · ${paid.length} em aberto`;
    const price = sum(paid.map(([one]) => one.amount));
    const pays = paid.map(([{ kind, id }, part]) => ({ kind, id, amount: part }));
    const part = amount < price ? partText(amount, price) : undefined;
    return { ...first, amount, pays, title: text, label: text, part };
  });
}

/** What was bought with a card, or pays its invoice, is no move between accounts: the invoice would lose it. */
export const isMovable = ({ cardId }: FinTransaction): boolean => !cardId;
