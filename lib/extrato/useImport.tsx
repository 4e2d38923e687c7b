import type { Scope, FinAccount, FinTransaction } from '@/lib/pessoal/records';

import type {
  CardSale,
  ColumnMapping,
  ImportBatch,
  ImportContext,
  ImportKind,
  PreviewLine,
  SalesRow,
} from './records';

export interface Import extends ImportOperations {
  /** False until all was read from the device: until then nothing can be compared or imported. */
  ready: boolean;
  /** What a preview looks at. A card's invoice has a card and no account. */
  ctxFor(accountId: string | null, scope: Scope, cardId?: string | null): ImportContext;
  /** Where a layout has its columns, if the person has said so. */
  presetFor(kind: ImportKind): (signature: string) => ColumnMapping | undefined;
  batches: ImportBatch[];
  cardSales: CardSale[];
  accounts: FinAccount[];
  txs: FinTransaction[];
  /** Of all lines that were imported and not undone. */
  knownKeys: ReadonlySet<string>;
}

export interface ImportOperations {
  savePreset(kind: ImportKind, signature: string, mapping: ColumnMapping, label?: string | null): void;
  /**
   * Writes the chosen lines, all or none, and learns from those whose category the person changed. Fails when the
   * device did not keep them.
   */
  commitStatement(
    lines: readonly PreviewLine[],
    context: ImportContext,
    file: { source?: string | null; fileName?: string | null; learned?: readonly PreviewLine[] },
  ): Promise<ImportBatch>;
  /** Writes the report of a card machine; `asSales` also adds its sales to those of the shop. */
  commitSales(
    rows: readonly SalesRow[],
    file: { provider?: string | null; fileName?: string | null; asSales: boolean },
  ): Promise<ImportBatch>;
  /** Takes a whole file back, except what was changed since. */
  undo(batch: ImportBatch): Promise<void>;
}

export function useImport(): Import {
  throw new Error('Not built yet');
}
