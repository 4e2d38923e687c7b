import type { AllRecords } from '@/lib/data/allRecords';
import { kept } from '@/lib/data/kept';
import { stableIds } from '@/lib/data/stableUuid';
import type { AllStores } from '@/lib/data/stores';
import { cut } from '@/lib/format/cut';
import { sum } from '@/lib/format/money';
import { nextSaleNumber } from '@/lib/loja/sales';
import { nothingSettled, settler } from '@/lib/negocio/receber/settle';
import type { FinAccount } from '@/lib/pessoal/records';

import { adjusted, keptBalances } from '../../openingToBe';
import type { ClosingBalance, ColumnMapping, ImportBatch, ImportKind, SalesRow } from '../../records';
import { NO_PROVIDER } from '../../vendas/providers';
import { batchesAt } from '../match/batchesAt';
import { neverCameIn } from '../match/neverCameIn';
import type { ImportContext, PreviewLine } from '../records';
import { learnedRules } from '../words/learnedRules';

import { comparedAnew } from './comparedAnew';
import { planImport, type NewEntry } from './planImport';
import { planSales } from './planSales';
import { planTold, type ToldPlan } from './planTold';
import { ownPart, planUndo } from './planUndo';
import { entryRevert, revertsOf } from './reverts';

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
  /** Writes what somebody told as its line would be, in their own words. */
  enterTold(line: PreviewLine, context: ImportContext, words: Partial<NewEntry>): Promise<ToldPlan>;
  /** The same for the report of a card machine; `asSales` also adds its sales to those of the shop. */
  commitSales(
    rows: readonly SalesRow[],
    file: { provider?: string | null; fileName?: string | null; asSales: boolean },
  ): Promise<ImportBatch>;
  /** Gives an account the balance that a file ends with. Taking the file back takes this back, too. */
  adjustOpening(batch: ImportBatch, account: FinAccount, closing: ClosingBalance): void;
  /** Takes a whole file back, but for what was changed since. Gives the account that was made for it, if that goes, too. */
  undo(batch: ImportBatch): Promise<FinAccount | undefined>;
}

/** `shownKeys` are those that were known when the person last saw the screen. */
export function importOperations(
  { accounts, batches, presets }: Pick<AllStores, 'accounts' | 'batches' | 'presets'>,
  { now, keep }: AllRecords,
  shownKeys: ReadonlySet<string>,
): ImportOperations {
  const stored = (id: string): ImportBatch => batches.current().find((batch) => batch.id === id)!;
  /** The same lines of the same place are one import, on whichever phone. */
  const importId = (place: string | null | undefined, lines: readonly { row: { key: string } }[]) =>
    stableIds(batches.current())([place, ...lines.map(({ row }) => row.key)].join('|'));

  const contextNow = (given: ImportContext) => {
    const lists = now();
    return { ...given, ...lists, knownKeys: keysOf(batchesAt(given, lists.batches, lists.txs)) };
  };
  const hasChanged = (since: Partial<Record<string, unknown>>) =>
    Object.entries(now()).some(([name, list]) => list !== since[name]);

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
      const plan = planImport(left, context, id, stableIds(context.txs));
      const count = plan.txs.length + plan.txUpdates.length;
      plan.txUpdates.push(
        ...neverCameIn(lines, context).map((before) => ({ before, after: { ...before, accountId: null } })),
      );
      const { txs, txUpdates, owed, keys, totalIn, totalOut, ...changes } = plan;
      // The batch is written with what it takes back, so that there is none without the other.
      const batch = {
        id,
        kind: 'extrato' as const,
        source,
        fileName,
        accountId: context.accountId ?? null,
        scope: context.scope,
        count,
        matched: left.filter(({ match }) => match).length,
        totalIn,
        totalOut,
        txIds: [...txs, ...owed].map((entry) => entry.id),
        saleIds: [],
        cardSaleIds: [],
        keys,
        reverts: revertsOf(plan),
        undone: false,
      };
      await keep({
        ...changes,
        batches: [batch],
        txs: [...txs, ...owed, ...txUpdates],
        accounts: keptBalances(
          context.accounts,
          txUpdates.map(({ before }) => before),
          [...txs, ...txUpdates.map(({ after }) => after)],
        ),
        rules: learnedRules(learned, context.rules),
      });
      return stored(id);
    },

    async enterTold(line, given, words) {
      const context = contextNow(given);
      const plan = planTold(line, context, words, stableIds(context.txs));
      await keep(plan.changes);
      return plan;
    },

    async commitSales(rows, { provider, fileName = null, asSales }) {
      const lists = now();
      const known = keysOf(lists.batches);
      const left = rows.filter(({ key }) => shownKeys.has(key) || !known.has(key));
      if (left.length === 0 && rows.length > 0) return batchWith(rows[0]!.key, lists.batches)!;

      const source = provider || NO_PROVIDER;
      const id = importId(
        source,
        left.map((row) => ({ row })),
      );
      const firstNumber = asSales ? nextSaleNumber(lists.sales) : null;
      const plan = planSales(
        left,
        { provider: source, txs: lists.txs, known: lists.cardSales, firstNumber },
        id,
        stableIds(lists.txs, lists.sales, lists.cardSales),
      );
      const settled = nothingSettled();
      const { pay } = settler(lists, settled);
      for (const [place, { date, visitId, isTyped }] of left.entries())
        if (visitId && (isTyped || !asSales))
          pay({ kind: 'appt', id: visitId }, { id: plan.cardSales[place]!.id, on: date });
      const sold = left.filter(({ isTyped }) => !isTyped);
      const batch = {
        id,
        kind: 'vendas' as const,
        source,
        fileName,
        accountId: null,
        scope: 'negocio' as const,
        count: sold.length,
        matched: plan.payouts.length,
        totalIn: sum(sold.map(({ gross }) => gross)),
        totalOut: sum(left.map(({ fee }) => fee)),
        txIds: plan.fees.map((entry) => entry.id),
        saleIds: plan.sales.map((sale) => sale.id),
        cardSaleIds: plan.cardSales.map((sale) => sale.id),
        keys: left.map(({ key }) => key),
        reverts: [
          ...plan.payouts.map(entryRevert),
          ...settled.appointments.map(({ before }) => ({ store: 'appt' as const, before })),
        ],
        undone: false,
      };
      await keep({
        batches: [batch],
        appointments: settled.appointments,
        sales: plan.sales,
        cardSales: [...plan.cardSales, ...plan.earlier],
        txs: [...plan.fees, ...plan.payouts],
      });
      return stored(id);
    },

    adjustOpening({ id }, account, closing) {
      const { after, revert } = adjusted(account, now().txs, closing);
      accounts.update(account.id, { opening: after.opening, knownOn: after.knownOn });
      batches.update(id, { reverts: [...stored(id).reverts, revert] });
    },

    async undo({ id }) {
      const lists = now();
      const batch = ownPart(stored(id), lists.batches);
      if (batch.undone) return undefined;
      const plan = planUndo(batch, lists);
      await keep(plan);
      return lists.accounts.find((account) => plan.gone?.accounts?.includes(account.id));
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
