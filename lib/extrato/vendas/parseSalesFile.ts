/*
 * Reads a report in two stages: the bytes become a table, then a column mapping turns the table
 * into sales. The second stage also runs alone on a table returned earlier, once its mapping or
 * provider is known. Through `.steps` its pauses become those of the first.
 */
import { inSteps } from '@/lib/data/inSteps';
import { counted } from '@/lib/format/words';

import { decodeText, isLocked, isOle, isPdf, isZip } from '../bytes';
import { csvTable } from '../leitura/csv';
import { ImportError, LOCKED } from '../leitura/ImportError';
import { presetByHeader, type PresetLookup } from '../leitura/readTable';
import { signatureOf } from '../leitura/text';
import { readXlsx, unreadSheets } from '../leitura/xlsx';
import type { ColumnMapping, ParsedSales } from '../records';

import { applySalesMapping } from './applySalesMapping';
import { detectProvider } from './providers';
import { guessSalesMapping } from './salesMapping';

/** Reads a card machine's report. Workbooks need `loadZip` first. */
export const parseSalesFile = inSteps(function* (
  bytes: Uint8Array,
  fileName: string,
  lookup?: PresetLookup,
): Generator<void, ParsedSales> {
  if (isPdf(bytes) || /\.pdf$/i.test(fileName)) {
    throw new ImportError(
      'PDF não dá para ler com segurança. No painel da maquininha, exporte o relatório de vendas em CSV ou Excel (XLSX).',
    );
  }
  // Has to come before the OLE test: a workbook with a password is itself an OLE container and
  // would be reported as an old .xls.
  if (isLocked(bytes)) throw new ImportError(LOCKED);
  if (isOle(bytes) || /\.xls$/i.test(fileName)) {
    throw new ImportError('Planilha .xls antiga: abra e salve como .xlsx ou .csv.');
  }
  const table = isZip(bytes) ? readXlsx(bytes) : csvTable(decodeText(bytes));
  // A layout that `lookup` knows wins over a guess. With neither, `salesFrom` gets no mapping and
  // asks for one.
  const mapping = presetByHeader(table, lookup) ?? guessSalesMapping(table);
  yield;
  const sales = yield* salesFrom.steps(table, mapping, detectProvider(fileName, table));
  // `unread` is absent when no mapping was found, hence the empty list.
  return isZip(bytes) ? { ...sales, unread: [...(sales.unread ?? []), ...unreadSheets(bytes)] } : sales;
});

/** The sales of a table, also after the person pointed out its columns or its provider. */
export const salesFrom = inSteps(function* (
  table: string[][],
  mapping: ColumnMapping | null,
  provider: string | null,
): Generator<void, ParsedSales> {
  // The table goes back with the request, so the columns can be pointed out without reading the
  // file again.
  if (!mapping) return { provider, rows: [], skipped: 0, warnings: [], table, needsMapping: true };
  const { rows, skipped, unread } = yield* applySalesMapping.steps(table, mapping, provider);
  const warnings = [
    skipped > 0 &&
      `${counted(skipped, 'venda cancelada/estornada foi ignorada', 'vendas canceladas/estornadas foram ignoradas')}.`,
    mapping.fee === undefined &&
      mapping.net === undefined &&
      'O arquivo não traz a taxa: o líquido ficou igual ao bruto.',
  ].filter((warning) => warning !== false);
  const signature = signatureOf(table[mapping.header] ?? []);
  // A mapping that gives no sales counts as not settled, even if rows were skipped or unread.
  return {
    provider,
    rows,
    skipped,
    unread,
    warnings,
    table,
    mapping,
    signature,
    needsMapping: rows.length === 0,
  };
});
