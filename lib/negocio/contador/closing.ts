import { roundCents, sum, unbrokenMoney } from '@/lib/format/money';

import type { AccountantReport, AccountantSummary } from './report';
import { isBusinessExpense } from './rows';
import { leftOut } from './sheets';

/** Something to look at before a month is closed. */
export interface ClosingCheck {
  key: 'svc' | 'fiado' | 'cat' | 'nf' | 'das' | 'mei';
  level: 'warn' | 'info';
  text: string;
}

/** A figure that is no longer what it was when the month was closed. */
export interface ClosingChange {
  label: string;
  before: number;
  after: number;
}

/** From this amount on, an expense should have an electronic invoice. */
const INVOICED_FROM = 200;

/** `money` writes the amounts: on the screen the person may have hidden them. */
export function closingChecks({ summary, rows }: AccountantReport, money = unbrokenMoney): ClosingCheck[] {
  const { servicesOpen, storeOpen, revenue, das, meiLimit, meiPct } = summary;
  const expenses = rows.filter((row) => isBusinessExpense(row) && !leftOut(row));
  const nameless = expenses.filter(([, , , , category]) => !category.trim()).length;
  const uninvoiced = expenses.filter(
    ([, , , , , state, amount]) => Math.abs(amount) >= INVOICED_FROM && !state.includes('NF-e'),
  ).length;
  const checks: (ClosingCheck | false)[] = [
    servicesOpen > 0 && {
      key: 'svc',
      level: 'warn',
      text: `${money(servicesOpen)} em serviços realizados ainda sem pagamento`,
    },
    storeOpen > 0 && {
      key: 'fiado',
      level: 'warn',
      text: `${money(storeOpen)} em vendas fiado em aberto`,
    },
    nameless > 0 && { key: 'cat', level: 'warn', text: `${nameless} despesa(s) sem categoria` },
    uninvoiced > 0 && {
      key: 'nf',
      level: 'info',
      text: `${uninvoiced} despesa(s) acima de R$ ${INVOICED_FROM} sem chave de NF-e`,
    },
    meiLimit > 0 &&
      revenue > 0 &&
      das === 0 && { key: 'das', level: 'warn', text: 'DAS do MEI não registrado neste mês' },
    meiPct >= 80 && {
      key: 'mei',
      level: 'warn',
      text: `Faturamento do ano em ${meiPct}% do limite do MEI`,
    },
  ];
  return checks.filter((check) => check !== false);
}

/** The result of the month line by line, as an accountant reads it. */
export const dreRows = (month: AccountantSummary): [label: string, amount: number][] => [
  ['Receita de serviços', month.services],
  ['Receita da loja', month.store],
  ['Outras receitas', month.otherIncome],
  ['Receita bruta', month.revenue],
  ['(−) Custo dos produtos vendidos', -month.cogs],
  ['(−) Despesas do negócio', -month.expenses],
  ['Resultado', month.profit],
  ['A receber (serviços + fiado)', sum([month.servicesOpen, month.storeOpen])],
  ['DAS pago no mês', month.das],
  ['Faturamento no ano', month.ytd],
  ['Uso do limite MEI (%)', month.meiPct],
  ['Entradas pessoais', month.personalIn],
  ['Saídas pessoais', month.personalOut],
];

const COMPARED = [
  ['revenue', 'Receita bruta'],
  ['expenses', 'Despesas'],
  ['cogs', 'Custo dos produtos'],
  ['profit', 'Resultado'],
  ['das', 'DAS'],
] as const;

/** What changed in a month since it was closed. */
export function closingDiff(
  closed: Partial<AccountantSummary>,
  current: Partial<AccountantSummary>,
): ClosingChange[] {
  return COMPARED.map(([key, label]) => ({
    label,
    before: closed[key] ?? 0,
    after: current[key] ?? 0,
  })).filter(({ before, after }) => Math.abs(roundCents(after - before)) >= 0.01);
}
