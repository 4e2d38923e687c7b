import { addDays, diffDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { partText } from '@/lib/negocio/dinheiro/rowText';
import { isWhole, waysToPay, type PaidDebt } from '@/lib/negocio/receber/waysToPay';
import type { FinBill, FinTransaction } from '@/lib/pessoal/records';

import { centsOf } from '../conciliacao/match/amountIndex';
import { familiesOf } from '../conciliacao/match/families';
import { invoicedTo } from '../conciliacao/match/invoicedTo';
import { linkOf } from '../conciliacao/match/linkOf';
import type { Payable, PayableRecords } from '../conciliacao/match/payableOf';
import { bookingsOf, KINDS, payablesOf } from '../conciliacao/match/payables';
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
  const daysTo = (date: Day) => Math.abs(diffDays(date, entry.date));
  const isNear = (date: Day, days: number) => daysTo(date) <= days;

  const payables = () => {
    const payers = new Set([
      ...payersIn(entry.description, peopleOf(records)),
      ...invoicedTo(records)(entry.description),
    ]);
    const { familyOf, familyIn } = familiesOf(records.clients);
    const family = familyIn(entry.description);
    const isNamed = ({ clientId }: Payable) => payers.has(clientId ?? '');
    // A father may pay for his child bit by bit.
    const isTheirs = (one: Payable) => isNamed(one) || (!!family && familyOf(one.clientId) === family);
    const ways = (some: Payable[]) =>
      waysToPay(some, entry.amount, familyOf).filter(
        (way) => isWhole(way) || way.every(({ row }) => !row.isReceived && isTheirs(row)),
      );

    // What was noted as received came between the visit and then.
    const isNoted = ({ date, notedOn = date }: Payable) =>
      entry.date >= addDays(date, -DAYS_TO_NOTE) && entry.date <= addDays(notedOn, DAYS_TO_NOTE);
    const near = payablesOf(records, addDays(entry.date, -DAYS_TO_PAY)).filter((one) =>
      one.isReceived && !isNamed(one) ? isNoted(one) : isNear(one.date, DAYS_TO_PAY),
    );
    // A wedding is paid months ahead.
    const booked = payers.size > 0 ? bookingsOf(records, entry.date).filter(isNamed) : [];
    const isOfThatDay = ({ date }: Payable) => date === entry.date;
    return [
      ...ways([...near, ...booked.filter(isOfThatDay)]),
      ...ways(booked.filter((one) => !isOfThatDay(one))),
    ]
      .map((way) => offerOf(way, records))
      .sort(
        (a, b) =>
          Number(a.isReceived) - Number(b.isReceived) ||
          KINDS.indexOf(a.kind) - KINDS.indexOf(b.kind) ||
          Number(isNamed(b)) - Number(isNamed(a)) ||
          daysTo(a.date) - daysTo(b.date),
      )
      .map((record) => ({ kind: 'payable' as const, record, isNamed: isNamed(record) }));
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

/** One of them, maybe in part, or several: "Davi Lucena · 5 em aberto". */
function offerOf(way: readonly PaidDebt<Payable>[], { clients }: Records): Payable {
  const { row: first } = way[0]!;
  const payers = new Set(way.map(({ row }) => row.clientId));
  const names = clients.filter(({ id }) => payers.has(id)).map(({ name }) => name);
  const [amount, price] = [sum(way.map((one) => one.amount)), sum(way.map(({ row }) => row.amount))];
  const text = `${names.join(', ') || 'Cliente'} · ${way.length} ${first.isReceived ? 'recebimentos' : 'em aberto'}`;
  const { kind, ids, shows, pays } = linkOf(way, '');
  return {
    ...first,
    ...{ kind, id: ids[0]!, shows, pays, amount },
    ...(way.length > 1 && { title: text, label: text, whose: undefined }),
    part: amount < price ? partText(amount, price) : undefined,
  };
}

/** What was bought with a card, or pays its invoice, is no move between accounts: the invoice would lose it. */
export const isMovable = ({ cardId }: FinTransaction): boolean => !cardId;
