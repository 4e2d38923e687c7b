import { listsNow } from '@/lib/data/documents/listsNow';
import { kept } from '@/lib/data/kept';
import type { DataOperations } from '@/lib/data/records/DataProvider';
import type { Appointment, Content } from '@/lib/data/records/index';
import { stableIds } from '@/lib/data/stableUuid';
import type { AllStores } from '@/lib/data/stores';
import { cut } from '@/lib/format/cut';
import { sum } from '@/lib/format/money';
import { nextSaleNumber } from '@/lib/loja/sales';
import { changeOf, keepTogether } from '@/lib/negocio/receber/keepTogether';
import { afterOf, changesOf, visitsOf, type SettledStores } from '@/lib/negocio/receber/writeSettled';
import type { FinAccount } from '@/lib/pessoal/records';

import type { ColumnMapping, ImportBatch, ImportKind, SalesRow } from '../../records';
import { NO_PROVIDER } from '../../vendas/providers';
import { batchesAt } from '../match/batchesAt';
import { neverCameIn } from '../match/neverCameIn';
import type { ImportContext, PreviewLine } from '../records';
import { learnedRules } from '../words/learnedRules';

import { comparedAnew } from './comparedAnew';
import { planImport } from './planImport';
import { planSales } from './planSales';
import { ownPart, planUndo } from './planUndo';
import { entryRevert, revertsOf } from './reverts';

export type ImportStores = SettledStores &
  Pick<AllStores, 'accounts' | 'txs' | 'bills' | 'expenses' | 'rules' | 'batches' | 'presets' | 'cardSales'>;

export interface ImportOperations {
  /** Remembers where files of this layout have their columns. */
  savePreset(kind: ImportKind, signature: string, mapping: ColumnMapping, label?: string | null): void;
  /**
   * Writes the chosen lines, all or none, and learns from those whose category the person changed. All are compared
   * anew: what was imported or typed since their preview is left out. Fails when the device did not keep it; the person
   * has been told then.
   */
  commitStatement(
    lines: readonly PreviewLine[],
    context: ImportContext,
    file: { source?: string | null; fileName?: string | null; learned?: readonly PreviewLine[] },
  ): Promise<ImportBatch>;
  /** The same for the report of a card machine; `asSales` also adds its sales to those of the shop. */
  commitSales(
    rows: readonly SalesRow[],
    file: { provider?: string | null; fileName?: string | null; asSales: boolean },
  ): Promise<ImportBatch>;
  /** Gives an account the opening balance that goes with the lines of a file. Taking the file back takes this back, too. */
  adjustOpening(batch: ImportBatch, account: FinAccount, opening: number): void;
  /** Takes a whole file back, but for what was changed since. */
  undo(batch: ImportBatch): Promise<void>;
}

/** `shownKeys` are those that were known when the person last saw the screen. */
export function importOperations(
  stores: ImportStores,
  {
    appointments,
    updateAppointments,
  }: Pick<DataOperations, 'updateAppointments'> & { appointments: readonly Appointment[] },
  shownKeys: ReadonlySet<string>,
): ImportOperations {
  const { accounts, txs, bills, expenses, sales, rules, batches, presets, cardSales } = stores;
  /** The batch is written with what it takes back, so that there is none without the other. */
  const batchOf = (batch: Content<ImportBatch> & { id: string }) => changeOf(batches, [batch]);
  const stored = (id: string): ImportBatch => batches.current().find((batch) => batch.id === id)!;
  /** The same lines of the same place are one import, on whichever phone. */
  const importId = (place: string | null | undefined, lines: readonly { row: { key: string } }[]) =>
    stableIds(batches.current())([place, ...lines.map(({ row }) => row.key)].join('|'));

  const contextNow = (given: ImportContext) => {
    const lists = listsNow(stores);
    const here = batchesAt(given, lists.batches, lists.txs);
    return { ...given, ...lists, txs: lists.txs, knownKeys: keysOf(here) };
  };
  const hasChanged = (since: Partial<Record<string, unknown>>) =>
    Object.entries(listsNow(stores)).some(([name, list]) => list !== since[name]);

  return {
    savePreset(kind, signature, mapping, label) {
      const same = presets.current().find((preset) => preset.kind === kind && preset.signature === signature);
      presets.save({ id: same?.id, kind, signature, mapping, label: label ? cut(label, 60) : null });
    },

    async commitStatement(shown, given, { source = null, fileName = null, learned = [] }) {
      let context, lines;
      // What changes meanwhile is looked at again: between that and the writing nothing may wait.
      do {
        context = contextNow(given);
        lines = await comparedAnew(shown, context, learned);
      } while (hasChanged(context));
      const left = lines.filter(({ include }) => include);
      const first = shown.find(({ include }) => include);
      const earlier =
        left.length === 0 &&
        first &&
        batchWith(first.row.key, batchesAt(context, context.batches, context.txs));
      if (earlier) return earlier;

      const id = importId(context.cardId ?? context.accountId, left);
      const plan = planImport(left, context, id, stableIds(txs.current()));
      const count = plan.txs.length + plan.txUpdates.length;
      plan.txUpdates.push(
        ...neverCameIn(lines, context).map((before) => ({ before, after: { ...before, accountId: null } })),
      );
      const batch = batchOf({
        id,
        kind: 'extrato',
        source,
        fileName,
        accountId: context.accountId ?? null,
        scope: context.scope,
        count,
        matched: left.filter(({ match }) => match).length,
        totalIn: plan.totalIn,
        totalOut: plan.totalOut,
        txIds: plan.txs.map((entry) => entry.id),
        saleIds: [],
        cardSaleIds: [],
        keys: plan.keys,
        reverts: revertsOf(plan),
        undone: false,
      });
      await keepTogether(
        [
          batch,
          changeOf(txs, [...plan.txs, ...afterOf(plan.txUpdates)]),
          ...changesOf(stores, plan),
          // A bill may have been paid several times: it is kept as it is in the end.
          changeOf(bills, [...new Map(afterOf(plan.bills).map((bill) => [bill.id, bill])).values()]),
          changeOf(expenses, afterOf(plan.expenses)),
          changeOf(cardSales, afterOf(plan.cardSales)),
          changeOf(rules, learnedRules(learned, rules.current())),
        ],
        () => updateAppointments(...visitsOf(plan)),
      );
      return stored(id);
    },

    async commitSales(rows, { provider, fileName = null, asSales }) {
      const known = keysOf(batches.current());
      const left = rows.filter(({ key }) => shownKeys.has(key) || !known.has(key));
      if (left.length === 0 && rows.length > 0) return batchWith(rows[0]!.key, batches.current())!;

      const source = provider || NO_PROVIDER;
      const id = importId(
        source,
        left.map((row) => ({ row })),
      );
      const firstNumber = asSales ? nextSaleNumber(sales.current()) : null;
      const plan = planSales(
        left,
        { provider: source, txs: txs.current(), known: cardSales.current(), firstNumber },
        id,
        stableIds(txs.current(), sales.current(), cardSales.current()),
      );
      const batch = batchOf({
        id,
        kind: 'vendas',
        source,
        fileName,
        accountId: null,
        scope: 'negocio',
        count: left.length,
        matched: plan.payouts.length,
        totalIn: sum(left.map(({ gross }) => gross)),
        totalOut: sum(left.map(({ fee }) => fee)),
        txIds: plan.fees.map((entry) => entry.id),
        saleIds: plan.sales.map((sale) => sale.id),
        cardSaleIds: plan.cardSales.map((sale) => sale.id),
        keys: left.map(({ key }) => key),
        reverts: plan.payouts.map(entryRevert),
        undone: false,
      });
      await keepTogether(
        [
          batch,
          changeOf(sales, plan.sales),
          changeOf(cardSales, [...plan.cardSales, ...plan.earlier]),
          changeOf(txs, [...plan.fees, ...afterOf(plan.payouts)]),
        ],
        () => updateAppointments([], () => null),
      );
      return stored(id);
    },

    adjustOpening({ id }, account, opening) {
      accounts.update(account.id, { opening });
      const { reverts } = stored(id);
      batches.update(id, { reverts: [...reverts, { store: 'account', before: account, opening }] });
    },

    async undo({ id }) {
      const batch = ownPart(stored(id), batches.current());
      if (batch.undone) return;
      const plan = planUndo(batch, { appointments, ...listsNow(stores) });
      await keepTogether(
        [
          changeOf(batches, [...plan.batches]),
          changeOf(accounts, [...plan.accounts]),
          changeOf(txs, [...plan.txs], plan.removed),
          ...changesOf(stores, plan.settled),
          changeOf(sales, [], batch.saleIds),
          changeOf(bills, [...plan.bills]),
          changeOf(expenses, [...plan.expenses]),
          changeOf(cardSales, [...plan.cardSales], batch.cardSaleIds),
        ],
        () => updateAppointments(...visitsOf(plan.settled)),
      );
    },
  };
}

/** Of all lines that were imported and not undone. Each part of a screen asks for the same list, of maybe 20,000 lines. */
export const keysOf = kept(
  (batches: readonly ImportBatch[]): ReadonlySet<string> =>
    new Set(batches.flatMap(({ undone, keys }) => (undone ? [] : keys))),
);

/** Who presses twice gets the import that the first press has made. */
const batchWith = (key: string, batches: readonly ImportBatch[]): ImportBatch | undefined =>
  batches.find(({ undone, keys }) => !undone && keys.includes(key));
