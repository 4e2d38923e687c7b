/*
 * Takes a picked PDF from bytes to parsed movements: the native reader is loaded first, readPdf
 * then collects the lines of all pages, and parsePdfLines makes rows of them. A reading that
 * yields nothing ends in an ImportError with a text for that case, so a caller gets at least one
 * row or an error. What readPdf reports on its way is put into words by progressText.
 */
import { NEW_URL } from '@/lib/perfil/publicLinks';
import { loadPdfReader } from '@/native/pdf';

import type { PickedFile } from '../files';
import { fetched } from '../leitura/fetched';
import { ImportError } from '../leitura/ImportError';
import type { ParsedStatement } from '../records';

import { parsePdfLines } from './parsePdfLines';
import { readPdf, type PdfProgress } from './readPdf';

/** The movements in a PDF, or the words for the person why there are none. */
export async function readPdfStatement(
  { bytes, uri }: PickedFile,
  onProgress?: (progress: PdfProgress) => void,
): Promise<ParsedStatement> {
  onProgress?.({ done: 0, total: 0, phase: 'texto' });
  await fetched(loadPdfReader());
  // An ImportError keeps its own text; whatever else is thrown while reading, also by onProgress,
  // is told as LOCKED.
  const read = await readPdf(bytes, onProgress, uri).catch((reason: unknown) => {
    throw reason instanceof ImportError ? reason : new ImportError(LOCKED);
  });
  if (!read) throw new ImportError(TOO_OLD);
  if (read.lines.length === 0) throw new ImportError(NO_TEXT);
  const source = read.ocrPages > 0 ? 'ocr' : 'texto';
  const parsed = parsePdfLines(read.lines, { source });
  if (parsed.rows.length === 0) throw new ImportError(NO_MOVEMENTS);
  return parsed;
}

/** While a PDF is read. */
export function progressText({ done, total, phase }: PdfProgress): string {
  if (total === 0) return 'Abrindo o PDF…';
  // Finished pages are counted, so the current one is the next. The last report has both equal: 8
  // of 8 stays page 8, not 9.
  const page = Math.min(done + 1, total);
  return phase === 'ocr'
    ? `Lendo página escaneada ${page} de ${total} (OCR no aparelho)…`
    : `Lendo o PDF… página ${page} de ${total}`;
}

const TOO_OLD = `Atualize o app para ler extrato em PDF (ou use o site ${NEW_URL.replace(/^https?:\/\//, '')}/app).`;
const LOCKED =
  'Não consegui ler este PDF. Se ele tiver senha, abra no app do banco e baixe de novo sem senha.';
const NO_TEXT =
  'Não encontrei texto neste PDF. Se for foto/escaneado, tente uma imagem mais nítida — ou exporte o extrato em OFX/CSV no app do banco.';
const NO_MOVEMENTS =
  'Li o PDF, mas não reconheci os lançamentos (data, descrição e valor). Envie o extrato em OFX/CSV ou mande este layout para o suporte.';
