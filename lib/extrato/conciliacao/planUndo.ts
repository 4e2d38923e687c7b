import type { Settled, SettledRecords } from '@/lib/negocio/receber/settle';
import { payBill } from '@/lib/pessoal/bills';
import type { FinAccount, FinBill, FinTransaction } from '@/lib/pessoal/records';

import type { CardSale, ImportBatch, ImportRevert } from '../records';

import { joinedTransfer, linkedKey } from './joinedTransfer';
import { moneyTakenBack } from './moneyTakenBack';
import { notedPayment } from './notedPayment';
import { isOnlySavings } from './ownPlace';
import { payoutFields } from './planSales';

interface Entries {
  accounts: readonly FinAccount[];
  txs: readonly FinTransaction[];
  bills: readonly FinBill[];
  cardSales: readonly CardSale[];
  batches: readonly ImportBatch[];
}

/** Documents as they are after an import was taken back, the ids of its entries that go, and what they had paid. */
export interface UndoPlan extends Entries {
  removed: string[];
  settled: Settled;
}

/**
 * What only this import has done. Two phones may each have read a part of the same statement: the lines that another
 * import has too stay with that one.
 */
export function ownPart(batch: ImportBatch, batches: readonly ImportBatch[]): ImportBatch {
  const others = batches.filter(({ id, undone }) => id !== batch.id && !undone);
  const made = new Set(
    others.flatMap(({ txIds, saleIds, cardSaleIds }) => [txIds, saleIds, cardSaleIds].flat()),
  );
  const versionOf = ({ before }: ImportRevert) => `${before.id}|${before.updatedAt}`;
  const changed = new Set(others.flatMap(({ reverts }) => reverts.map(versionOf)));
  const isOwn = (id: string) => !made.has(id);
  return {
    ...batch,
    txIds: batch.txIds.filter(isOwn),
    saleIds: batch.saleIds.filter(isOwn),
    cardSaleIds: batch.cardSaleIds.filter(isOwn),
    reverts: batch.reverts.filter((revert) => !changed.has(versionOf(revert))),
  };
}

/** Takes back what an import has set and nobody has changed since. */
export function planUndo(batch: ImportBatch, records: Entries & SettledRecords): UndoPlan {
  const { accounts, txs, bills, cardSales } = records;
  const { kept, removed, later } = entriesOf(batch, records);
  const own = new Set(batch.cardSaleIds);
  const payouts = new Set(cardSales.flatMap(({ id, payoutTxId }) => (own.has(id) && payoutTxId) || []));
  const changed = new Set(batch.reverts.map(({ before }) => before.id));
  const freed = new Set([...removed, ...payouts]);
  const amounts = new Map(
    batch.reverts.flatMap((revert) =>
      revert.store === 'tx' && revert.amount ? [[revert.before.id, { amount: revert.amount }]] : [],
    ),
  );
  return {
    removed,
    settled: moneyTakenBack(batch, new Set(removed), records),
    txs: [
      ...kept,
      // Its sales go, so that the money which a statement has shown is income again.
      ...txs
        .filter(({ id, matchRef }) => payouts.has(id) && !changed.has(id) && matchRef?.startsWith('payout:'))
        .map((entry) => ({
          ...entry,
          matchRef: null,
          note: entry.note?.startsWith('Repasse ') ? null : entry.note,
        })),
      ...takeBack(batch, 'tx', txs, (before, now) =>
        batch.kind === 'vendas'
          ? payoutFields(batch.source, Number(now.matchRef?.split(':')[1]))
          : { ...setInEntry(before, now, batch), ...amounts.get(before.id) },
      ),
    ],
    accounts: batch.reverts.flatMap((revert) => {
      const now = accounts.find(({ id }) => id === revert.before.id);
      const isAsSet = revert.store === 'account' && now?.opening === revert.opening;
      return isAsSet ? { ...now, opening: revert.before.opening } : [];
    }),
    bills: takeBack(batch, 'bill', bills, (before) => {
      const { nextDue, active, barcode } = payBill(before, before.nextDue).next;
      return { nextDue, active, ...(barcode !== before.barcode && { barcode }) };
    }),
    // Also those of a report that was imported later.
    cardSales: cardSales
      .filter(({ id, payoutTxId }) => freed.has(payoutTxId ?? '') && !own.has(id))
      .map((sale) => ({ ...sale, payoutTxId: null })),
    batches: [...later, { ...batch, undone: true }],
  };
}

/** What an import has set in an entry that was there: the other side of a transfer, or a payment noted before. */
function setInEntry(
  before: FinTransaction,
  now: FinTransaction,
  { accountId = null, id }: ImportBatch,
): Partial<FinTransaction> {
  const key = linkedKey(now.matchRef);
  if (now.importId && !before.importId) return notedPayment(before, accountId, now.importId, id);
  return joinedTransfer(before, accountId, key ?? '', id);
}

interface StoreOf {
  tx: FinTransaction;
  bill: FinBill;
}

/** Gives back the fields that are still as the import has `set` them. */
function takeBack<Store extends keyof StoreOf>(
  { reverts }: ImportBatch,
  store: Store,
  records: readonly StoreOf[Store][],
  set: (before: StoreOf[Store], now: StoreOf[Store]) => Partial<StoreOf[Store]>,
): StoreOf[Store][] {
  const mine = reverts.filter((revert) => revert.store === store) as (ImportRevert & {
    before: StoreOf[Store];
  })[];
  const befores = new Map(mine.map(({ before }) => [before.id, before]));
  return records.flatMap((now) => {
    const before = befores.get(now.id);
    if (!before) return [];
    const fields = set(before, now);
    const names = Object.keys(fields) as (keyof StoreOf[Store])[];
    const standing = names.filter((name) => (now[name] ?? null) === (fields[name] ?? null));
    return { ...now, ...Object.fromEntries(standing.map((name) => [name, before[name] ?? null])) };
  });
}

/**
 * The entries that an import made go, but for a transfer whose other side is of another account: that side stays, and
 * belongs to the later import that it came with, if any. What the person joined with a line of this import stays too.
 */
function entriesOf(batch: ImportBatch, { txs, batches, accounts }: Entries) {
  const isHere = (id?: string | null) => !!id && id === batch.accountId;
  // The other account's line says by itself that money was put aside.
  const isKnown = accounts.some(({ id }) => isHere(id) && isOnlySavings(id, accounts));
  const made = new Set(batch.txIds);
  const own = new Set(batch.keys);
  const reverted = new Set(batch.reverts.map(({ before }) => before.id));
  const later = new Map<string, ImportBatch>();
  const kept: FinTransaction[] = [];
  for (const entry of txs) {
    const key = linkedKey(entry.matchRef);
    const isMade = made.has(entry.id);
    if (!key || isMade === own.has(key) || reverted.has(entry.id)) continue;
    const without = (id?: string | null) => (isHere(id) && !isKnown ? null : id);
    const side = {
      ...entry,
      accountId: without(entry.accountId),
      toAccountId: without(entry.toAccountId),
      matchRef: null,
    };
    if (!isMade) {
      kept.push(side);
      continue;
    }
    const there = isHere(entry.accountId) ? entry.toAccountId : entry.accountId;
    const found = batches.find(
      ({ undone, accountId, keys }) => !undone && accountId === there && keys.includes(key),
    );
    if (found) {
      const other = later.get(found.id) ?? found;
      later.set(found.id, {
        ...other,
        txIds: [...other.txIds, entry.id],
        reverts: other.reverts.filter(({ before }) => before.id !== entry.id),
      });
    }
    kept.push({ ...side, importId: found ? key : null, batchId: found?.id ?? null });
    made.delete(entry.id);
  }
  return { kept, removed: [...made], later: [...later.values()] };
}
