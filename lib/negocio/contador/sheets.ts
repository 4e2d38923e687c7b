import { toCSV } from '@/lib/format/csv';

import type { AccountantReport } from './report';
import { ROW_HEADER } from './rows';

type Rows = Pick<AccountantReport, 'rows'>;

/** The spreadsheet of all that a month's report lists. */
export const accountantCSV = ({ rows }: Rows): string => toCSV(ROW_HEADER, rows);
