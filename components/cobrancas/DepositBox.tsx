/*
 * Shows the deposit of an appointment in a box whose border and title take the colour of its
 * status. Amount and status are written out, a note may say what is still to be done, and the
 * buttons below change the status. The box holds no state: what it shows follows from the
 * appointment passed in.
 */
import { View } from 'react-native';

import { T, toneColor, type Tone } from '@/components/ui';
import { isActive } from '@/lib/agenda/isActive';
import { awaitsDeposit, DEPOSIT_LABEL, depositOpen, type DepositStatus } from '@/lib/cobrancas/deposit';
import type { Appointment } from '@/lib/data/records';
import { fmtMoment } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useIsOwed } from '@/lib/negocio/dinheiro/useIsOwed';
import { leftToPay } from '@/lib/negocio/dinheiro/visitMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { DepositButtons } from './DepositButtons';

const TONE: Record<DepositStatus, Tone> = {
  pendente: 'accent',
  informado: 'warn',
  pago: 'green',
  devolvido: 'muted',
};

/** The deposit of an appointment, and what the professional can do with it. */
export function DepositBox({ a }: { a: Appointment }) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const { deposit, depositStatus: status } = a;
  // What is left counts only while the visit is owed; otherwise 0 keeps the note about the rest
  // away.
  const left = useIsOwed(a) ? leftToPay(a) : 0;
  // An open deposit that is no longer awaited is hidden as well. The hooks stand above this return
  // because React needs them in the same order on every render.
  if (!deposit || !status || (depositOpen(a) && !awaitsDeposit(a))) return null;

  const amount = money(deposit);
  const note = noteOf(a, left, money);
  return (
    <View
      role="group"
      aria-label={`Sinal de ${amount}: ${DEPOSIT_LABEL[status]}`}
      style={{
        gap: sp(4),
        padding: sp(14),
        marginBottom: sp(14),
        borderRadius: 16,
        borderWidth: 1.5,
        borderColor: toneColor(c, TONE[status]),
        backgroundColor: c.surface,
      }}
    >
      <T size={12} weight="800" tone={TONE[status]} style={{ letterSpacing: 1 }}>
        SINAL POR PIX
      </T>
      <T weight="700">{`${amount} · ${DEPOSIT_LABEL[status]}`}</T>
      {note && (
        <T size={13} tone="muted">
          {note}
        </T>
      )}
      <DepositButtons a={a} amount={amount} />
    </View>
  );
}

/**
 * Chooses the note by status. With `left` at 70 a paid deposit names 70 as still to come; with 0
 * it has no note.
 */
function noteOf(a: Appointment, left: number, money: (amount: number) => string): string | null {
  if (a.depositStatus === 'pendente') {
    return `O cliente ainda não avisou que pagou.${isActive(a) ? ' O horário fica aguardando o sinal.' : ''}`;
  }
  // Without a time of report there is nothing to print, so such a deposit falls through to the
  // last line and gets null.
  if (a.depositStatus === 'informado' && a.depositReportedAt) {
    const at = fmtMoment(new Date(a.depositReportedAt));
    return `Cliente avisou em ${at}. Confira no extrato do banco antes de confirmar.`;
  }
  return a.depositStatus === 'pago' && left > 0 ? `Falta receber ${money(left)} no atendimento.` : null;
}
