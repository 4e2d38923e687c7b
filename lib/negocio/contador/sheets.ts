import { toCSV } from '@/lib/format/csv';

import type { AccountantReport } from './report';
import type { AccountantRow } from './rows';

const HEADER = ['Data', 'Área', 'Tipo', 'Descrição', 'Categoria', 'Situação/forma', 'Valor (R$)'];

export const rowsCSV = (rows: AccountantRow[]): string => toCSV(HEADER, rows);

/** The spreadsheet of all that a month's report lists. */
export const accountantCSV = ({ rows }: Pick<AccountantReport, 'rows'>): string => rowsCSV(rows);

/** Why the sums are without a row: "já contado acima". */
export const leftOut = ([, , , , , state]: AccountantRow): string | undefined => state.split(' · ')[1];
