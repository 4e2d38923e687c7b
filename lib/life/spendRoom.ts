import { brl, roundCents } from '@/lib/format/money';

import type { LifeNumbers } from './records';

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
  const { free, perDay, perWeek, billsLeft, goalsNeed, daysLeft, balance } = numbers;
  if (free < 0) {
    return {
      short: true,
      label: 'Faltam para as contas do mês',
      value: -free,
      line: `Saldo ${brl(balance)} · ${brl(billsLeft)} em contas até o fim do mês`,
    };
  }
  const after =
    (billsLeft ? `depois de ${brl(billsLeft)} em contas` : 'sem contas a vencer') +
    (goalsNeed ? ` e ${brl(goalsNeed)} para as metas` : '');
  const room =
    daysLeft <= 7
      ? `${brl(roundCents(free - goalsNeed))} livres até o fim do mês`
      : `${brl(perWeek)} por semana`;
  return { short: false, label: 'Hoje você pode gastar', value: perDay, line: `${room} · ${after}` };
}
