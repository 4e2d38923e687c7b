import type { Day } from '@/lib/format/dates';
import { monthOf, shiftMonth, type Month } from '@/lib/format/months';

/** What money is expected for, in the order in which it is shown. */
export const FLOW_KIND_LABEL = {
  receber: 'A receber',
  agendado: 'Agendados',
  clube: 'Clube',
  fiado: 'Fiado',
  receita: 'Outras entradas',
  conta: 'Contas a pagar',
  despesa: 'Despesas lançadas',
  fatura: 'Faturas de cartão',
  das: 'DAS MEI',
};
export type FlowKind = keyof typeof FLOW_KIND_LABEL;

/** Money that is expected to come, or to go when below zero. In reais. */
export interface CashFlowItem {
  date: Day;
  amount: number;
  label: string;
  kind: FlowKind;
}

/** The days looked at. What should have moved before them is expected today. */
export interface Span {
  today: Day;
  end: Day;
}

/** This month and those after it. */
export const monthsFrom = (today: Day, count: number): Month[] =>
  Array.from({ length: count }, (_, later) => shiftMonth(monthOf(today), later));
