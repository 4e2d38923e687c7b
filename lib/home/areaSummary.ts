/*
 * Puts the figures of the household, the services and the shop into one main text and two lines
 * each. The functions keep no state. Amounts go through the `money` function that the caller hands
 * in, while counts are written directly, so hiding amounts leaves the counts readable.
 */
import { addDays } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { counted } from '@/lib/format/words';
import { visitsLeft } from '@/lib/life/businessItems';
import type { Life } from '@/lib/life/records';
import type { DayReport } from '@/lib/loja/dayReport';
import { toPayUntil } from '@/lib/pessoal/invoicesToPay';

/** What an area has to say for itself: its main figure, and two lines. */
export interface AreaSummary {
  big: string;
  lines: [string, string];
}

type Money = (amount: number) => string;
type Figures = Pick<Life, 'input' | 'numbers'>;

export function householdSummary({ input, numbers }: Figures, money: Money): AreaSummary {
  const { balance, free, perWeek } = numbers;
  // The limit is a date and not the end of the month: on 30 March it is 6 April, so next month's
  // bills can be among these.
  const due = toPayUntil(input, addDays(input.today, 7));
  // A negative `free` is told as what is missing, with its sign turned: -150 reads "Faltam R$
  // 150,00". At exactly 0 nothing is missing, and the weekly amount is shown.
  return {
    big: `${money(balance)} em contas`,
    lines: [
      free < 0
        ? `Faltam ${money(-free)} para as contas do mês`
        : `Dá para gastar ${money(perWeek)} por semana`,
      due.length === 0
        ? 'Nenhuma conta vence nos próximos 7 dias'
        : `${counted(due.length, 'conta vence', 'contas vencem')} em 7 dias · ` +
          money(sum(due.map(({ amount }) => amount))),
    ],
  };
}

export function servicesSummary({ input }: Figures, money: Money): AreaSummary {
  const { receivable, toCall } = input;
  return {
    big: `${money(receivable)} a receber`,
    lines: [visitsLeft(input), `${counted(toCall, 'cliente')} para chamar`],
  };
}

export function shopSummary(
  { total, count, profit }: Pick<DayReport, 'total' | 'count' | 'profit'>,
  low: number,
  money: Money,
): AreaSummary {
  // `low` counts products, not pieces; 0 gets a sentence of its own.
  return {
    big: `${money(total)} em vendas hoje`,
    lines: [
      `${counted(count, 'venda')} · lucro bruto ${money(profit)}`,
      low === 0 ? 'Estoque em dia' : `${counted(low, 'produto')} com estoque baixo`,
    ],
  };
}
