import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { capital } from '@/lib/format/words';

import type { LifeNumbers } from './records';

/** What a sum of bills is made of. */
export const billsWord = (invoices: number): string => (invoices > 0 ? 'contas e faturas' : 'contas');

type Room = Pick<LifeNumbers, 'daysLeft' | 'nextBills' | 'perWeekUnsaved'>;

/** What is to be known beside the amount that can be spent. */
export const roomNotes = ({ daysLeft, nextBills: next, perWeekUnsaved: unsaved }: Room): string[] => [
  ...(next
    ? [`guarde ${brl(next.amount)} para as ${billsWord(next.invoices)} até ${fmtShort(next.until)}`]
    : []),
  ...(unsaved === null
    ? []
    : [`sem mexer na poupança e nos investimentos, ${brl(unsaved)}${daysLeft > 7 ? ' por semana' : ''}`]),
];

/** The same as sentences, to stand behind others. */
export const roomSentences = (room: Room): string =>
  roomNotes(room)
    .map((note) => ` ${capital(note)}.`)
    .join('');
