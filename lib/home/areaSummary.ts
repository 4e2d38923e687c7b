import { addDays } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Life } from '@/lib/life/records';
import type { DayReport } from '@/lib/loja/dayReport';

/** What an area has to say for itself: its main figure, and two lines. */
export interface AreaSummary {
  big: string;
  lines: [string, string];
}

type Money = (amount: number) => string;
type Figures = Pick<Life, 'input' | 'numbers'>;

export function householdSummary({ input, numbers }: Figures, money: Money): AreaSummary {
  const { balance, free, perWeek } = numbers;
  const until = addDays(input.today, 7);
  const due = input.bills.filter(({ active, nextDue }) => active && nextDue <= until);
  return {
    big: `${money(balance)} em contas`,
    lines: [
      free < 0
        ? `Faltam ${money(-free)} para as contas do mês`
        : `Dá para gastar ${money(perWeek)} por semana`,
      due.length === 0
        ? 'Nenhuma conta vence nos próximos 7 dias'
        : `${due.length} ${due.length === 1 ? 'conta vence' : 'contas vencem'} em 7 dias · ` +
          money(sum(due.map(({ amount }) => amount))),
    ],
  };
}

export function servicesSummary({ input }: Figures, money: Money): AreaSummary {
  const { receivable, apptsToday, contacts } = input;
  return {
    big: `${money(receivable)} a receber`,
    lines: [
      `${apptsToday} ${apptsToday === 1 ? 'atendimento' : 'atendimentos'} hoje`,
      `${contacts.length} ${contacts.length === 1 ? 'cliente' : 'clientes'} para chamar`,
    ],
  };
}

export function shopSummary(
  { total, count, profit }: Pick<DayReport, 'total' | 'count' | 'profit'>,
  low: number,
  money: Money,
): AreaSummary {
  return {
    big: `${money(total)} em vendas hoje`,
    lines: [
      `${count} ${count === 1 ? 'venda' : 'vendas'} · lucro bruto ${money(profit)}`,
      low === 0 ? 'Estoque em dia' : `${low} ${low === 1 ? 'produto' : 'produtos'} com estoque baixo`,
    ],
  };
}
