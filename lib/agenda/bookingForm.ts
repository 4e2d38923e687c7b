/*
 * Turns the stored settings of online booking into editable text and back. `bookingForm` opens the
 * form; `readBookingForm` checks it and answers with either the values to store or a single
 * refusal. `depositExample` reads the deposit through the same `amount` as saving does, so that
 * the example and the stored value rest on one reading of the text.
 */
import { depositFor } from '@/lib/cobrancas/deposit';
import type { FormRead } from '@/lib/form/read';
import { cut } from '@/lib/format/cut';
import { brl, parseMoney } from '@/lib/format/money';
import { moneyStr } from '@/lib/format/numbers';
import { digits } from '@/lib/format/search';
import type { AmountType, BookingSettings, Service } from '@/lib/perfil/records';

import { validateHours } from './horarios/workingHours';

/**
 * These fields are held in the form just as they are stored; the others are typed as text and have
 * to be read.
 */
type Chosen = 'hours' | 'step' | 'noticeHours' | 'daysAhead' | 'cancelHours' | 'busyHidePct';

/** The settings of online booking that wait for "Salvar", as they are typed. */
export interface BookingForm extends Pick<BookingSettings, Chosen | 'feeType' | 'depositType'> {
  policy: string;
  contact: string;
  fee: string;
  deposit: string;
  waiveVisits: string;
}

export const MOST_POLICY = 1000;

/**
 * The spread also brings along stored fields that the form type does not name, such as
 * `policyText`. They keep their old values while the person types, which is why reading picks its
 * fields one by one.
 */
export const bookingForm = (booking: BookingSettings): BookingForm => ({
  ...booking,
  policy: booking.policyText ?? '',
  contact: booking.contactPhone ?? '',
  fee: moneyStr(booking.feeValue),
  deposit: moneyStr(booking.depositValue),
  waiveVisits: String(booking.depositWaiveVisits),
});

/** What was typed, as the profile keeps it; or the first thing that is wrong. */
export function readBookingForm(
  form: BookingForm,
  hasPix: boolean,
): FormRead<BookingForm, Partial<BookingSettings>> {
  // Several days may be wrong, but the first error is enough: it stands for the whole field.
  const [hours] = Object.values(validateHours(form.hours));
  if (hours) return { errors: { hours }, message: 'Confira os horários marcados em vermelho.' };
  const { step, noticeHours, daysAhead, cancelHours, feeType, depositType, busyHidePct } = form;
  // Null means that no fee is charged, and it passes the checks below. An empty or unreadable text
  // with a type chosen gives 0, as does a negative amount, and 0 is refused.
  const fee = amount(feeType, form.fee);
  const deposit = amount(depositType, form.deposit);
  // Punctuation does not count: "(71) 9999" has 6 digits and is refused, while an empty contact is
  // allowed.
  const phone = digits(form.contact).length;

  // The order decides what the person reads, because only the first row that applies is reported.
  // A missing deposit is therefore named before a missing Pix key.
  const refusals: [wrong: boolean, field: keyof BookingForm, error: string, message?: string][] = [
    [fee === 0, 'fee', 'Informe o valor da taxa.', 'Informe o valor da taxa de falta.'],
    [isOver(feeType, fee), 'fee', 'Até 100%.', 'A taxa em % vai até 100%.'],
    [deposit === 0, 'deposit', 'Informe o valor do sinal.', 'Informe o valor do sinal.'],
    [isOver(depositType, deposit), 'deposit', 'Até 100%.', 'O sinal em % vai até 100%.'],
    [
      deposit !== null && !hasPix,
      'deposit',
      'Cadastre sua chave Pix antes.',
      'Para cobrar sinal, cadastre sua chave Pix (Ajustes › Pix).',
    ],
    [phone > 0 && phone < 10, 'contact', 'DDD + número.'],
  ];
  const refusal = refusals.find(([wrong]) => wrong);
  if (refusal) return { errors: { [refusal[1]]: refusal[2] }, message: refusal[3] };

  // Blank policy and contact are stored as null. The policy is trimmed before it is cut, so spaces
  // around it use up none of its length.
  return {
    value: {
      hours: form.hours,
      step,
      noticeHours,
      daysAhead,
      cancelHours,
      feeType,
      depositType,
      busyHidePct,
      policyText: cut(form.policy.trim(), MOST_POLICY) || null,
      contactPhone: form.contact.trim() || null,
      feeValue: fee,
      depositValue: deposit,
      depositWaiveVisits: Math.min(100, Number(form.waiveVisits)),
    },
  };
}

/** What the deposit comes to for a service; null while there is no amount. */
export function depositExample(
  { depositType, deposit }: BookingForm,
  service: Service | undefined,
): string | null {
  const depositValue = amount(depositType, deposit);
  // Covers both null, where no deposit is asked, and 0, where its amount is still missing.
  if (!service || !depositValue) return null;
  const asked = depositFor({ depositType, depositValue }, service.price);
  return `Exemplo: ${service.name} (${brl(service.price)}) → sinal de ${brl(asked)}.`;
}

/** Null where nothing is asked, 0 where an amount is missing. */
const amount = (type: AmountType, typed: string): number | null =>
  type === 'none' ? null : Math.max(0, parseMoney(typed) ?? 0);

/**
 * The limit holds for percentages only: 150 is refused as a percentage but is fine as a fixed
 * amount.
 */
const isOver = (type: AmountType, value: number | null): boolean => type === 'percent' && (value ?? 0) > 100;
