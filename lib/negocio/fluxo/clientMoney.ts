import { dueMonths, dueOf, isPaid } from '@/lib/cobrancas/clube/dues';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { amountDue } from '@/lib/cobrancas/deposit';
import { pendingCharges } from '@/lib/cobrancas/monthReport';
import { isFeeCharge } from '@/lib/cobrancas/noShowFee';
import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';

import { monthsFrom, type CashFlowItem, type Span } from './cashFlowItem';

// What clients are expected to pay.

/** Of visits that are done, and of missed ones with a fee. Example data is no money. */
export const receivables = (
  appts: readonly Appointment[],
  { today }: Span,
  clientName?: (id: string) => string | null | undefined,
): CashFlowItem[] =>
  pendingCharges(appts)
    .filter(({ sample }) => !sample)
    .map((a) => {
      const amount = amountDue(isFeeCharge(a) ? { ...a, value: Number(a.noShowFee) } : a);
      const label = [`A receber: ${a.service}`, clientName?.(a.clientId)].filter(Boolean).join(' · ');
      return { date: today, amount, label, kind: 'receber' } as const;
    })
    .filter(({ amount }) => amount > 0);

/** Of visits to come, less the part of the clients who usually stay away. What is paid ahead brings nothing more. */
export const booked = (appts: readonly Appointment[], { today, end }: Span, rate: number): CashFlowItem[] =>
  appts
    .filter(
      ({ date, status, payment, sample, packageId, clubMemberId }) =>
        date >= today &&
        date <= end &&
        (status === 'Agendado' || status === 'Confirmado') &&
        payment === 'Pendente' &&
        !(sample || packageId || clubMemberId),
    )
    .map((a) => ({
      date: a.date,
      amount: roundCents(amountDue(a) * rate),
      label: `Agendado: ${a.service}`,
      kind: 'agendado' as const,
    }))
    .filter(({ amount }) => amount > 0);

/** Of sales on account, which have no day for their payment. */
export const unpaidSales = (sales: readonly Sale[], { today }: Span): CashFlowItem[] =>
  sales
    .filter(({ paid, canceled, total }) => !paid && !canceled && total > 0)
    .map(({ total }) => ({ date: today, amount: roundCents(total), label: 'Venda fiado', kind: 'fiado' }));

export const clubFees = (club: readonly ClubMember[], { today, end }: Span): CashFlowItem[] =>
  club
    .filter(({ status }) => status === 'ativo')
    .flatMap((member) => {
      const fee = (date: Day, label: string) =>
        ({ date, amount: member.price, label, kind: 'clube' }) as const;
      const coming = monthsFrom(today, 5).filter((month) => {
        const due = dueOf(member, month);
        return due > today && due <= end && due >= member.startDate && !isPaid(member, month);
      });
      return [
        ...dueMonths(member, today).map(() => fee(today, `Mensalidade em atraso (${member.planName})`)),
        ...coming.map((month) => fee(dueOf(member, month), `Mensalidade: ${member.planName}`)),
      ];
    });
