import { today } from '@/lib/format/dates';
import type { Sale } from '@/lib/loja/records';
import { MOST_ASKED, ownersAsked } from '@/lib/loja/visitsSold';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { REST } from '@/lib/negocio/dinheiro/parts';
import type { MoneyRecords, MoneyRow } from '@/lib/negocio/dinheiro/records';
import { nothingSettled, paymentOf, settler, type Settled } from '@/lib/negocio/receber/settle';
import { isWhole, waysToPay } from '@/lib/negocio/receber/waysToPay';

/** What a code may have paid whole, once for each client, but for those who are asked about as owners of a visit. */
export function debtsAsked(code: Sale, records: MoneyRecords): MoneyRow[][] {
  const owners = ownersAsked(code, { ...records, today: code.date }, code.time, null);
  const ofEach = new Map<string, MoneyRow[]>();
  for (const way of waysToPay(debtsOf(records).rows, code.total).filter(isWhole)) {
    const rows = way.map(({ row }) => row);
    const [{ clientId, record }] = rows as [MoneyRow];
    const owner = clientId ?? record.id;
    if (!owners.includes(owner) && !ofEach.has(owner)) ofEach.set(owner, rows);
  }
  return [...ofEach.values()].slice(0, MOST_ASKED);
}

/** The code has paid these debts, and was no sale of its own. */
export function debtsPaid(
  code: Sale,
  debts: readonly MoneyRow[],
  records: Parameters<typeof settler>[0],
): Settled {
  const settled = nothingSettled();
  const { pay } = settler(records, settled);
  for (const row of debts) pay(paymentOf(row), { id: REST, on: today() });
  settled.sales.push({ before: code, after: { ...code, canceled: true } });
  return settled;
}
