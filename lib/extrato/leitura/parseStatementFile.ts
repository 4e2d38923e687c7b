/*
 * Tells a bank's file apart by its bytes and, for PDF and OFX, also by its name, then hands it to
 * the reader for that kind. PDFs, locked files and old .xls are refused, zips are read as
 * workbooks, and the rest is decoded as text and tried as an HTML page, then OFX, then delimited
 * text. Whatever ends as a table goes through fromTable, with the columns that findPreset recalls
 * for its layout.
 */
import { inSteps } from '@/lib/data/inSteps';

import { decodeText, isLocked, isOle, isPdf, isZip } from '../bytes';
import type { ColumnMapping, ParsedStatement } from '../records';

import { csvTable } from './csv';
import { htmlTable } from './html';
import { ImportError, LOCKED } from './ImportError';
import { parseOFX } from './ofx';
import { findPreset, fromTable, type PresetLookup } from './readTable';
import { readXlsx, unreadSheets } from './xlsx';

/** Reads a bank's file, whose name often lies about its kind. Workbooks need `loadZip` first. */
export const parseStatementFile = inSteps(function* (
  bytes: Uint8Array,
  fileName: string,
  lookup?: PresetLookup,
): Generator<void, ParsedStatement> {
  const read = (table: string[][], format: 'csv' | 'xlsx') =>
    fromTable.steps(table, format, fileName, findPreset(table, lookup));

  if (isPdf(bytes) || /\.pdf$/i.test(fileName)) {
    throw new ImportError('Este arquivo é um PDF. Abra-o pela opção de importar PDF.');
  }
  // Stands before the .xls check, so a file that passes both is reported as locked.
  if (isLocked(bytes)) throw new ImportError(LOCKED);
  if (isOle(bytes)) {
    throw new ImportError(
      'Planilha .xls antiga: abra no Excel/Planilhas e salve como .xlsx ou .csv, ou exporte o extrato em OFX.',
    );
  }
  if (isZip(bytes)) {
    const statement = yield* read(readXlsx(bytes), 'xlsx');
    return { ...statement, unread: [...(statement.unread ?? []), ...unreadSheets(bytes)] };
  }

  const text = decodeText(bytes).replace(/^\ufeff/, '');
  yield;
  // A table that begins after the first 200,000 characters is not noticed. A page that yields no
  // rows falls through to OFX or CSV.
  const page = /<table[\s>]/i.test(text.slice(0, 200_000)) ? htmlTable(text) : [];
  if (page.length) return yield* read(page, 'xlsx');
  const isOfx = /<OFX>|<STMTTRN>|OFXHEADER/i.test(text) || /\.(ofx|qfx)$/i.test(fileName);
  return yield* isOfx ? parseOFX.steps(text) : read(csvTable(text), 'csv');
});

/** Reads delimited text whose columns are known. */
export const parseCSVText = (text: string, fileName: string, mapping: ColumnMapping): ParsedStatement =>
  fromTable(csvTable(text), 'csv', fileName, mapping);
