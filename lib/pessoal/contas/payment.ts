import type { Draft } from '@/lib/data/documents/documentOperations';
import { cut } from '@/lib/format/cut';
import type { Day } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';

import type { BillShare, FinBill, FinTransaction } from '../records';

/** The parts of the others, as money to receive. */
export const owedShares = (
  { name, scope }: FinBill,
  shares: BillShare[],
  accountId: string | null,
  today: Day,
): Draft<FinTransaction>[] =>
  shares.map((part) => ({
    date: today,
    description: cut(`Parte de ${part.name} — ${name}`, 120),
    amount: part.share,
    type: 'receita',
    category: 'Reembolso',
    accountId,
    toAccountId: null,
    cardId: null,
    billId: null,
    paid: false,
    scope,
  }));

/** Tells the others what to pay. They have to read the amounts, whatever the person hides on the own screen. */
export const splitText = ({ name }: FinBill, shares: BillShare[], paid: number): string =>
  [`${name}: ${brl(paid)} dividido.`, ...shares.map((part) => `${part.name}: ${brl(part.share)}`)].join('\n');
