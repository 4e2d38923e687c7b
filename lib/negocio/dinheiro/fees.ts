import { dueMonths, dueOf } from '@/lib/cobrancas/clube/dues';
import { inClub } from '@/lib/cobrancas/clube/inClub';
import { addDays, type Day } from '@/lib/format/dates';

import type { MoneyRecords, MoneyRow } from './records';

/** So many days before a month of the club falls due, its money may come. */
export const FEE_DAYS_AHEAD = 15;

/** The months of the club that are unpaid and fall due until a day. */
export const feesUntil = ({ club, clients }: Pick<MoneyRecords, 'club' | 'clients'>, day: Day): MoneyRow[] =>
  inClub(club, clients).flatMap((record) =>
    dueMonths(record, day).map((month): MoneyRow => {
      const { price: amount, clientId } = record;
      return { kind: 'club', record, month, date: dueOf(record, month), amount, clientId };
    }),
  );

/** Those that nobody owes yet, but may pay. */
export const feesAhead = (records: Pick<MoneyRecords, 'club' | 'clients' | 'today'>): MoneyRow[] =>
  feesUntil(records, addDays(records.today, FEE_DAYS_AHEAD)).filter(({ date }) => date > records.today);
