import { loadZip } from '@/lib/format/zip';

import { isPdf, isZip } from './bytes';
import type { PickedFile } from './files';
import { ImportError } from './leitura/ImportError';
import { parseStatementFile } from './leitura/parseStatementFile';
import type { PresetLookup } from './leitura/readTable';
import type { ParsedStatement } from './records';

/** Reads what a person brings, whatever a bank made it of. `presetFor` gives the columns pointed out earlier. */
export async function readStatement(
  { name, bytes }: PickedFile,
  presetFor: PresetLookup,
): Promise<ParsedStatement> {
  if (isPdf(bytes) || /\.pdf$/i.test(name)) return readPdfStatement();
  if (isZip(bytes)) await loadZip();
  return parseStatementFile(bytes, name, presetFor);
}

/** PDFs come in here, once there is a reader for them. */
async function readPdfStatement(): Promise<ParsedStatement> {
  throw new ImportError(
    'Ainda não leio extrato em PDF. No app do banco, baixe o mesmo extrato em OFX, CSV ou Excel.',
  );
}
