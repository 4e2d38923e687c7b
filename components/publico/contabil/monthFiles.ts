/*
 * Turns a shared month into a file the reader can keep, either a printable A5 report or a CSV
 * sheet, both named after the month.
 */
import { monthCaption } from '@/lib/format/months';
import { accountantHtml } from '@/lib/impressos/accountantReport';
import { shareHtml } from '@/lib/impressos/share';
import { A5 } from '@/lib/impressos/sheet';
import type { SharedMonth } from '@/lib/negocio/contador/share';
import { accountantCSV } from '@/lib/negocio/contador/sheets';
import { shareFile } from '@/native/shareFile';

/**
 * Carries no extension: monthAsSheet adds .csv itself, while shareHtml gets the bare name.
 */
const nameOf = ({ summary }: SharedMonth): string => `relatorio-${summary.month}`;

/**
 * The professional is passed separately because the name is not read from the month.
 */
export const monthAsPdf = (month: SharedMonth, professional: string): Promise<string | null> =>
  shareHtml(accountantHtml(month, professional, monthCaption(month.summary.month), A5), nameOf(month));

export const monthAsSheet = (month: SharedMonth): Promise<void> =>
  shareFile(`${nameOf(month)}.csv`, accountantCSV(month), 'text/csv');
