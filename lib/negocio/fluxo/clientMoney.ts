import { dueOf, isPaid } from '@/lib/cobrancas/clube/dues';
import { inClub } from '@/lib/cobrancas/clube/inClub';
import { roundCents } from '@/lib/format/money';

import { debtsOf } from '../dinheiro/debtsOf';
import { payableAhead } from '../dinheiro/expectedIn';
import type { MoneyRecords } from '../dinheiro/records';
import { whatOf } from '../dinheiro/rowText';

import { monthsFrom, type CashFlowItem, type Span } from './cashFlowItem';

// What clients are expected to pay. Example data is no money.

/** What they owe already, which has no day for its payment. */
export function owedNow(records: MoneyRecords, { today }: Span): CashFlowItem[] {
  const names = new Map(records.clients.map(({ id, name }) => [id, name]));
  return debtsOf(records).rows.map((row): CashFlowItem => {
    const { amount, clientId } = row;
    if (row.kind === 'sale') return { date: today, amount, label: 'Venda fiado', kind: 'fiado' };
    if (row.kind === 'club') {
      const label = `Mensalidade em atraso (${row.record.planName})`;
      return { date: today, amount, label, kind: 'clube' };
    }
    const label = [`A receber: ${whatOf(row)}`, names.get(clientId ?? '')].filter(Boolean).join(' · ');
    return { date: today, amount, label, kind: 'receber' };
  });
}

/** Of visits to come, less the part of the clients who usually stay away. What is paid already brings nothing more. */
export const booked = (records: MoneyRecords, { today, end }: Span, rate: number): CashFlowItem[] =>
  payableAhead(records)
    .filter(({ date }) => date >= today && date <= end)
    .map((row) => ({
      date: row.date,
      amount: roundCents(row.amount * rate),
      label: `Agendado: ${whatOf(row)}`,
      kind: 'agendado',
    }));

/** The months of the club that fall due. */
export const clubFees = ({ club, clients }: MoneyRecords, { today, end }: Span): CashFlowItem[] =>
  inClub(club, clients)
    .filter(({ status }) => status === 'ativo')
    .flatMap((member) =>
      monthsFrom(today, 5)
        .map((month) => ({ month, date: dueOf(member, month) }))
        .filter(
          ({ month, date }) =>
            date > today && date <= end && date >= member.startDate && !isPaid(member, month),
        )
        .map(({ date }) => ({
          date,
          amount: member.price,
          label: `Mensalidade: ${member.planName}`,
          kind: 'clube',
        })),
    );
