import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { kindOf } from '@/lib/data/documents/kindOf';
import type { Json } from '@/lib/database.types';
import { cut } from '@/lib/format/cut';

import type { CardSale, ImportBatch, ImportPreset } from './records';

// To TypeScript, the records in a way back are no JSON.
type SentBatch = Omit<ImportBatch, 'reverts'> & { reverts: Json[] };

const WHOLE_NAME = kindOf<SentBatch>()({
  key: 'imp_batches',
  table: 'import_batches',
  fields: [
    'kind',
    'source',
    'fileName',
    'accountId',
    'scope',
    'count',
    'matched',
    'totalIn',
    'totalOut',
    'txIds',
    'saleIds',
    'cardSaleIds',
    'keys',
    'reverts',
    'undone',
  ],
  // Two phones read the same file, and one took it back before they met: the other's lines are there, and so is the file.
  shape: { steps: { undone: [true, false] } },
}) as unknown as DocumentKind<ImportBatch>;

export const BATCHES: DocumentKind<ImportBatch> = {
  ...WHOLE_NAME,
  toRow: (batch) => WHOLE_NAME.toRow({ ...batch, fileName: cut(batch.fileName ?? '', 200) || null }),
};

export const PRESETS = kindOf<ImportPreset>()({
  key: 'imp_presets',
  table: 'import_presets',
  fields: ['kind', 'signature', 'label', 'mapping'],
});

export const CARD_SALES = kindOf<CardSale>()({
  key: 'imp_card_sales',
  table: 'card_sales',
  fields: [
    'provider',
    'extId',
    'key',
    'date',
    'gross',
    'fee',
    'net',
    'method',
    'installments',
    'payoutDate',
    'saleId',
    'batchId',
    'payoutTxId',
  ],
});
