import { brl, roundCents } from '@/lib/format/money';

import type { LifeNumbers } from './records';
import { billsWord, roomNotes } from './roomWords';

export interface SpendRoom {
  /** The money does not cover the bills of the month. */
  short: boolean;
  label: string;
  /** In reais. */
  value: number;
  line: string;
}

/** How much can be spent, in the words of the last week of a month or of the weeks before. */
export function spendRoom(numbers: LifeNumbers): SpendRoom {
  const { free, perDay, perWeek, billsLeft, nextBills, goalsNeed, daysLeft, balance } = numbers;
  const bills = billsWord(numbers.invoicesLeft);
  if (free < 0) {
    return {
      short: true,
      label: 'Faltam para as contas do mês',
      value: -free,
      line: `Saldo ${brl(balance)} · ${brl(billsLeft)} em ${bills} até o fim do mês`,
    };
  }
  const room =
    daysLeft <= 7
      ? `${brl(roundCents(free - goalsNeed))} livres até o fim do mês`
      : `${brl(perWeek)} por semana`;
  const none = nextBills ? 'sem contas neste mês' : 'sem contas a vencer';
  const after =
    (billsLeft ? `depois de ${brl(billsLeft)} em ${bills}` : none) +
    (goalsNeed ? ` e ${brl(goalsNeed)} para as metas` : '');
  return {
    short: false,
    label: 'Hoje você pode gastar',
    value: perDay,
    line: [room, after, ...roomNotes(numbers)].join(' · '),
  };
}
