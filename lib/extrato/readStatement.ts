import { unhurried } from '@/lib/data/inSteps';
import { loadZip } from '@/lib/format/zip';

import { isZip } from './bytes';
import type { PickedFile } from './files';
import { fetched } from './leitura/fetched';
import { parseStatementFile } from './leitura/parseStatementFile';
import type { PresetLookup } from './leitura/readTable';
import { isPdfBytes } from './pdf/parsePdfLines';
import type { PdfProgress } from './pdf/readPdf';
import { readPdfStatement } from './pdf/readPdfStatement';
import type { ParsedStatement } from './records';

/** Reads what a person brings, whatever a bank made it of. `presetFor` gives the columns pointed out earlier. */
export async function readStatement(
  file: PickedFile,
  presetFor: PresetLookup,
  /** For PDFs, whose pages may take a while. */
  onProgress?: (progress: PdfProgress) => void,
): Promise<ParsedStatement> {
  const { name, bytes } = file;
  if (isPdfBytes(bytes) || /\.pdf$/i.test(name)) return readPdfStatement(file, onProgress);
  if (isZip(bytes)) await fetched(loadZip());
  return unhurried(parseStatementFile.steps(bytes, name, presetFor));
}
