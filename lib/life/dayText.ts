import { fmtShort, type Day } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { counted } from '@/lib/format/words';

/** What a day brought, in reais. */
export interface DayTextFacts {
  date: Day;
  /** Of the business; may be empty. */
  name: string;
  total: number;
  spent: number;
  /** Visits done, and what is still to be received for those of the day. */
  attended: number;
  pending: number;
  /** Visits of tomorrow, and the bills due by then. */
  tomorrow: number;
  billsTomorrow: number;
  billsAmount: number;
  /** From `lifeNumbers`; null without an account. */
  perWeek: number | null;
  free: number | null;
  /** Title of a post for this week. */
  idea: string | null;
}

/** The summary of a day, to share. */
export function dayText(facts: DayTextFacts): string {
  const { name, attended, pending, billsTomorrow, idea } = facts;
  const bills = counted(billsTomorrow, 'conta') + (billsTomorrow > 0 ? ` (${brl(facts.billsAmount)})` : '');
  return [
    `☀️ Resumo do dia ${fmtShort(facts.date)}${name && ` · ${name}`}`,
    `Entrou hoje: ${brl(facts.total)} · Gastos de hoje: ${brl(facts.spent)}`,
    attended > 0 && `Atendimentos: ${attended}${pending ? ` · a receber ${brl(pending)}` : ''}`,
    facts.free !== null && roomLine(facts.free, facts.perWeek),
    `Amanhã: ${counted(facts.tomorrow, 'agendamento')} · ${bills}`,
    idea && `Ideia de post: ${idea}`,
  ]
    .filter(Boolean)
    .join('\n');
}

function roomLine(free: number, perWeek: number | null): string {
  if (free < 0) return `Faltam ${brl(-free)} para as contas do mês`;
  return `Sobra até o fim do mês: ${brl(free)}${perWeek ? ` (${brl(perWeek)} por semana)` : ''}`;
}
