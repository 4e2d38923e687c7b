import type { Content } from '@/lib/data/records';
import type { FinCard } from '@/lib/pessoal/records';

import { bankName } from './leitura/banks';

/** The card that an invoice is of, for someone who has not entered it yet. Banks close it eleven days before it is due. */
export const invoiceCard = (bank: string | null, dueDay = 10): Content<FinCard> => ({
  name: `Cartão ${bankName(bank) ?? 'Banco'}`,
  creditLimit: 0,
  closingDay: ((dueDay + 23) % 28) + 1,
  dueDay,
  accountId: null,
  archived: false,
});
