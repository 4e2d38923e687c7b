import type { Changes } from '@/lib/data/allRecords';
import { groupBy } from '@/lib/data/groupBy';
import type { Stamped } from '@/lib/data/records/index';
import type { SettledRecords } from '@/lib/negocio/receber/settle';
import type { Expense } from '@/lib/negocio/records';
import { payBill } from '@/lib/pessoal/bills';
import type { FinAccount, FinBill, FinCard, FinTransaction } from '@/lib/pessoal/records';

import { accountMadeFor } from '../../accountMade';
import { openingsBack } from '../../openingToBe';
import type { CardSale, ImportBatch, ImportRevert } from '../../records';
import { linkedKey } from '../match/joinedTransfer';
import { isOnlySavings } from '../words/ownPlace';

import { moneyTakenBack } from './moneyTakenBack';

interface Entries {
  accounts: readonly FinAccount[];
  txs: readonly FinTransaction[];
  bills: readonly FinBill[];
  cards: readonly FinCard[];
  expenses: readonly Expense[];
  cardSales: readonly CardSale[];
  batches: readonly ImportBatch[];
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

/** What changes when an import is taken back: what it has set and nobody has changed since. */
export function planUndo(batch: ImportBatch, records: Entries & SettledRecords): Changes {
  const { accounts, txs, bills, expenses, cardSales } = records;
  const { kept, removed, later } = entriesOf(batch, records);
  const own = new Set(batch.cardSaleIds);
  const payouts = new Set(cardSales.flatMap(({ id, payoutTxId }) => (own.has(id) && payoutTxId) || []));
  const changed = new Set(batch.reverts.map(({ before }) => before.id));
  const freed = new Set([...removed, ...payouts]);
  const entries = [
    ...kept,
    // Its sales go, so that the money which a statement has shown is income again.
    ...txs
      .filter(({ id, matchRef }) => payouts.has(id) && !changed.has(id) && matchRef?.startsWith('payout:'))
      .map((entry) => ({
        ...entry,
        matchRef: null,
        note: entry.note?.startsWith('Repasse ') ? null : entry.note,
      })),
    ...takeBack(
      txs,
      batch.reverts.filter((revert) => revert.store === 'tx'),
    ),
  ];
  const gone = new Set([...removed, ...entries.map(({ id }) => id)]);
  const left = [...txs.filter(({ id }) => !gone.has(id)), ...entries];
  const made = accountMadeFor(batch, { ...records, txs: left });
  return {
    ...moneyTakenBack(batch, new Set([...removed, ...own]), records),
    gone: {
      txs: removed,
      sales: batch.saleIds,
      cardSales: batch.cardSaleIds,
      accounts: made ? [made.id] : [],
    },
    txs: entries,
    accounts: openingsBack(
      accounts.filter((account) => account !== made),
      batch.reverts,
      txs,
      left,
    ),
    expenses: takeBack(
      expenses,
      batch.reverts.filter((revert) => revert.store === 'expense'),
    ),
    bills: takeBack(
      bills,
      batch.reverts.flatMap((revert) => {
        if (revert.store !== 'bill') return [];
        const { before } = revert;
        const { nextDue, active, barcode, paidBarcode } = payBill(before, before.nextDue).next;
        const set = { nextDue, active, ...(barcode !== before.barcode && { barcode, paidBarcode }) };
        return { before, set };
      }),
    ),
    // Also those of a report that was imported later.
    cardSales: cardSales
      .filter(({ id, payoutTxId }) => freed.has(payoutTxId ?? '') && !own.has(id))
      .map((sale) => ({ ...sale, payoutTxId: null })),
    batches: [...later, { ...batch, undone: true }],
  };
}

/**
 * Gives back the fields that are still as the import has set them. A bill may have been paid several times: the last goes
 * first.
 */
function takeBack<Item extends Stamped>(
  records: readonly Item[],
  changes: readonly { before: Item; set: Partial<Item> }[],
): Item[] {
  const byId = groupBy(changes, ({ before }) => before.id);
  return records.flatMap(
    (now) =>
      byId.get(now.id)?.reduceRight((later, { before, set }) => {
        const names = (Object.keys(set) as (keyof Item)[]).filter(
          (name) => (later[name] ?? null) === (set[name] ?? null),
        );
        return { ...later, ...Object.fromEntries(names.map((name) => [name, before[name] ?? null])) };
      }, now) ?? [],
  );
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
