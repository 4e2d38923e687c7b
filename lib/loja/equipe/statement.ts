import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { fmtBR, fmtShort, iso, type Day } from '@/lib/format/dates';
import { brl, roundCents, sum } from '@/lib/format/money';
import { monthLabel, type Month } from '@/lib/format/months';
import { numStr } from '@/lib/format/numbers';
import type { Payout, Sale, TeamMember } from '@/lib/loja/records';
import { doneIn, salesIn } from '@/lib/negocio/relatorios/periods';

import { servicePercent } from './commissions';

export interface CommissionLine {
  date: Day;
  kind: 'servico' | 'venda';
  label: string;
  /** What the visit or the sale brought in, in reais; `pct` percent of it are `value`. */
  base: number;
  pct: number;
  value: number;
}

/** A month of one person, visit by visit and sale by sale. */
export interface CommissionStatement {
  lines: CommissionLine[];
  /** Of the lines as they are written: a few cents beside `commissions`, which rounds the month once. */
  total: number;
  /** How many lines of each kind there are. */
  services: number;
  sales: number;
}

export function statement(
  member: TeamMember,
  appointments: readonly Appointment[],
  sales: readonly Sale[],
  month: Month,
  nameOf: (clientId: string) => string = () => '',
): CommissionStatement {
  const isOwn = ({ memberId }: { memberId?: string | null }) => memberId === member.id;
  const line = (fields: Omit<CommissionLine, 'value'>): CommissionLine => ({
    ...fields,
    value: roundCents((fields.base * fields.pct) / 100),
  });
  const served = doneIn(appointments, month)
    .filter(isOwn)
    .map(({ date, service, value, clientId }) =>
      line({
        date,
        kind: 'servico',
        label: [service, nameOf(clientId)].filter(Boolean).join(' · '),
        base: value,
        pct: servicePercent(member, service),
      }),
    );
  const sold = salesIn(sales, month)
    .filter(isOwn)
    .map(({ date, number, total }) =>
      line({
        date,
        kind: 'venda',
        label: `Venda nº ${number || ''}`.trim(),
        base: total,
        pct: member.pctProduct,
      }),
    );
  return {
    lines: [...served, ...sold].sort((a, b) => compare(a.date, b.date)),
    total: sum([...served, ...sold].map(({ value }) => value)),
    services: served.length,
    sales: sold.length,
  };
}

const MOST_LINES = 60;

/** The statement as a message to the person. */
export function statementText(
  { name, payouts }: TeamMember,
  { lines, total }: CommissionStatement,
  month: Month,
  business: string,
): string {
  const payout = payouts[month];
  const left = lines.length - MOST_LINES;
  return [
    `*Comissões de ${monthLabel(month)}* — ${name}`,
    ...(business ? [business] : []),
    '',
    ...lines
      .slice(0, MOST_LINES)
      .map((line) => `${fmtShort(line.date)} ${line.label}: ${reckoning(line)} = ${brl(line.value)}`),
    ...(lines.length === 0 ? ['Sem atendimentos ou vendas no mês.'] : []),
    ...(left > 0 ? [`… e mais ${left}`] : []),
    '',
    `*Total: ${brl(total)}*`,
    ...(payout ? [payoutText(payout)] : []),
  ].join('\n');
}

/** R$ 50,00 × 40% */
export const reckoning = ({ base, pct }: CommissionLine): string => `${brl(base)} × ${numStr(pct)}%`;

export const payoutText = ({ amount, at }: Payout): string =>
  `Pago em ${fmtBR(iso(new Date(at)))}: ${brl(amount)}`;

/** The person with the commission of a month paid, or for null no longer paid. */
export function setPayout(
  member: TeamMember,
  month: Month,
  amount: number | null,
  at = Date.now(),
): TeamMember {
  const { [month]: _, ...others } = member.payouts;
  return {
    ...member,
    payouts: amount === null ? others : { ...others, [month]: { amount: roundCents(amount), at } },
  };
}
