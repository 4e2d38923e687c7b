/*
 * Packs a month's report into a zip archive in memory, with a read-me, a printable page and four
 * CSV files. Each file is first made as text from the same report, then turned into bytes and put
 * into a folder named after the month. The checks and the closing time come from the caller and
 * appear only in the read-me. Nothing is saved or sent here; the caller gets the bytes.
 */
import { toCSV } from '@/lib/format/csv';
import { fmtMoment } from '@/lib/format/dates';
import { zipLib } from '@/lib/format/zip';
import { accountantHtml } from '@/lib/impressos/accountantReport';

import { dreRows, type ClosingCheck } from './closing';
import type { AccountantReport } from './report';
import { isBusinessExpense, isBusinessIncome } from './rows';
import { accountantCSV, rowsCSV } from './sheets';

/** A month in files, for the accountant's folders: the bytes of an archive. `loadZip` has to come first. */
export function closingZip(
  report: AccountantReport,
  professional: string,
  caption: string,
  checks: ClosingCheck[],
  closedAt?: string | null,
): Uint8Array<ArrayBuffer> {
  const { summary, rows } = report;
  // The keys become the file names, and their order is the order in the archive.
  const files = {
    'LEIA-ME.txt': readMe(`${caption} — ${professional}`, checks, closedAt),
    'relatorio.html': accountantHtml(report, professional, caption),
    'lancamentos.csv': accountantCSV(report),
    'receitas.csv': rowsCSV(rows.filter(isBusinessIncome)),
    'despesas.csv': rowsCSV(rows.filter(isBusinessExpense)),
    'dre.csv': toCSV(['Linha', 'Valor (R$)'], dreRows(summary)),
  };
  // Fetched within the call, not when the module loads, because the library is there only after
  // `loadZip`.
  const { zipSync, strToU8 } = zipLib();
  // The folder keeps months apart when several are unpacked in one place, such as
  // `fechamento-2026-03/dre.csv`.
  const entries = Object.entries(files).map(([name, text]) => [
    `fechamento-${summary.month}/${name}`,
    strToU8(text),
  ]);
  return zipSync(Object.fromEntries(entries));
}

/**
 * Without a closing time, the text says that the month is still open, so a draft can be told from
 * a closed month. An empty list of checks gets a sentence of its own instead of a heading with
 * nothing below it.
 */
const readMe = (title: string, checks: ClosingCheck[], closedAt?: string | null): string =>
  [
    `Fechamento ${title}`,
    closedAt ? `Mês fechado em ${fmtMoment(new Date(closedAt))}` : 'Mês ainda não fechado no app',
    '',
    'Arquivos:',
    '- relatorio.html: abra no navegador e use Imprimir > Salvar como PDF',
    '- lancamentos.csv: todos os lançamentos (separador ;)',
    '- receitas.csv / despesas.csv: só do negócio',
    '- dre.csv: resumo do resultado',
    '',
    ...(checks.length > 0
      ? ['Pendências apontadas pelo app:', ...checks.map(({ text }) => `- ${text}`)]
      : ['Sem pendências apontadas pelo app.']),
    '',
    'Valores informados pelo próprio profissional no app Velmora. Não substitui escrituração contábil.',
  ].join('\r\n');
