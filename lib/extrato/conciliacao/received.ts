import { depositPaid } from '@/lib/cobrancas/deposit';
import { groupBy } from '@/lib/data/groupBy';
import { roundCents, sum } from '@/lib/format/money';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import type { MoneyRecords, MoneyRow } from '@/lib/negocio/dinheiro/records';

import { depositOf, type Payable, payableOf, type PayableRecords, refOf } from './payableOf';

/** What the person noted as received before its line came: a second income, if nothing tied them together. */
export function receivedWithoutLine(
  records: MoneyRecords,
  { existing, cardSales }: Pick<PayableRecords, 'existing' | 'cardSales'>,
  nameOf: (clientId: string | null) => string,
): Payable[] {
  const { services, ahead, store } = incomeOf(records, EVER);
  // These come with the payout of the card machine.
  const byMachine = new Set(cardSales.map(({ saleId }) => saleId));
  const received = [
    ...services.rows.flatMap((row) => partsOf(row, nameOf(row.clientId))),
    ...ahead.rows.map((row) => payableOf(row, nameOf(row.clientId), true)),
    ...store.rows.flatMap((row) =>
      isByBank(row) && !byMachine.has(row.record.id) ? payableOf(row, nameOf(row.clientId), true) : [],
    ),
  ];

  const lines = groupBy(existing, ({ matchRef }) => matchRef);
  const all = groupBy(received, refOf);
  return received.filter((payable) => {
    const linked = lines.get(refOf(payable)) ?? [];
    const total = sum(all.get(refOf(payable))!.map(({ amount }) => amount));
    return linked.length === 0 || sum([...linked.map(({ amount }) => amount), payable.amount]) <= total;
  });
}

const EVER = { from: '0000-01-01', to: '9999-12-31' };

/** Cash needs no line, and a card's money comes with others. */
const isByBank = (row: MoneyRow): boolean =>
  row.kind === 'sale' && (row.record.method === 'pix' || row.record.method === 'fiado');

/** Deposit and rest are paid on two days. */
function partsOf(row: MoneyRow, name: string): Payable[] {
  const deposit = row.kind === 'visit' ? depositPaid(row.record) : 0;
  if (row.kind !== 'visit' || deposit === 0) return [payableOf(row, name, true)];
  const rest = roundCents(row.amount - deposit);
  const parts = [depositOf(row.record, name, true)];
  return rest > 0 ? [...parts, payableOf({ ...row, amount: rest }, name, true)] : parts;
}
