import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { fmtBR, fmtShort, iso, type Day } from '@/lib/format/dates';
import { brl, roundCents, sum } from '@/lib/format/money';
import { monthLabel, type Month } from '@/lib/format/months';
import { numStr } from '@/lib/format/numbers';
import type { Payout, Sale, TeamMember } from '@/lib/loja/records';
import { doneIn, salesIn } from '@/lib/negocio/relatorios/periods';
import type { Service } from '@/lib/perfil/records';

import { earnedShares, soldWorth } from './commissions';
import { ratesIn } from './rates';

export interface CommissionLine {
  date: Day;
  kind: 'servico' | 'venda';
  label: string;
  /** What the visit or the sale brought in, in reais; `pct` percent of it are `value`. */
  base: number;
  pct: number;
  value: number;
}

/** A month of one person, service by service and sale by sale. */
export interface CommissionStatement {
  lines: CommissionLine[];
  /** Of the lines as they are written: a few cents beside `commissions`, which rounds the month once. */
  total: number;
  /** How many visits and sales there are. */
  services: number;
  sales: number;
}

export function statement(
  member: TeamMember,
  appointments: readonly Appointment[],
  sales: readonly Sale[],
  month: Month,
  nameOf: (clientId: string) => string = () => '',
  services: readonly Service[] = [],
): CommissionStatement {
  const isOwn = ({ memberId }: { memberId?: string | null }) => memberId === member.id;
  const line = (fields: Omit<CommissionLine, 'value'>): CommissionLine => ({
    ...fields,
    value: roundCents((fields.base * fields.pct) / 100),
  });
  const rates = ratesIn(member, month);
  const visits = doneIn(appointments, month).filter(isOwn);
  const served = visits.flatMap((visit) =>
    earnedShares(rates, visit, services).map(({ service, ...earned }) =>
      line({
        date: visit.date,
        kind: 'servico',
        label: [service, nameOf(visit.clientId)].filter(Boolean).join(' · '),
        ...earned,
      }),
    ),
  );
  const worth = soldWorth(appointments);
  const sold = salesIn(sales, month)
    .filter((sale) => isOwn(sale) && worth(sale) > 0)
    .map((sale) =>
      line({
        date: sale.date,
        kind: 'venda',
        label: `Venda nº ${sale.number || ''}`.trim(),
        base: worth(sale),
        pct: rates.pctProduct,
      }),
    );
  return {
    lines: [...served, ...sold].sort((a, b) => compare(a.date, b.date)),
    total: sum([...served, ...sold].map(({ value }) => value)),
    services: visits.length,
    sales: sold.length,
  };
}

/** What is still to be paid of a month. */
export const unpaidOf = ({ total }: CommissionStatement, { payouts }: TeamMember, month: Month): number =>
  Math.max(0, roundCents(total - (payouts[month]?.amount ?? 0)));

/** The same for everybody, by their ids. */
export const unpaidIn = (
  members: readonly TeamMember[],
  appointments: readonly Appointment[],
  sales: readonly Sale[],
  month: Month,
  services: readonly Service[],
): ReadonlyMap<string, number> =>
  new Map(
    members.map((member) => {
      const earned = statement(member, appointments, sales, month, undefined, services);
      return [member.id, unpaidOf(earned, member, month)];
    }),
  );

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

/** The person with so much more of a month's commission paid, or for null without the last payment. */
export function setPayout(
  member: TeamMember,
  month: Month,
  amount: number | null,
  at = Date.now(),
): TeamMember {
  const { [month]: earlier, ...others } = member.payouts;
  const now =
    amount === null
      ? earlier?.earlier
      : { ...earlier, amount: roundCents((earlier?.amount ?? 0) + amount), at, ...(earlier && { earlier }) };
  return { ...member, payouts: now ? { ...others, [month]: now } : others };
}
