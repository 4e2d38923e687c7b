/*
 * Edits the cancellation policy, the latest time to cancel, the contact number and the no-show
 * fee. All of it is bound to the shared booking form through the choice and field helpers, so the
 * panel keeps no state. The fee type decides whether the amount is asked for at all.
 */
import { ChoiceField, Field, Panel, T } from '@/components/ui';
import { MOST_POLICY } from '@/lib/agenda/bookingForm';
import type { SettingsProps } from '@/lib/agenda/useBookingSettings';
import { maskAmount } from '@/lib/format/money';
import { formatPhone } from '@/lib/format/phone';

import { AmountField } from './AmountField';

/**
 * Hours before the appointment: 24 reads "24 h antes", and 0 sets no limit.
 */
const LIMITS = [0, 2, 12, 24, 48].map(
  (hours) => [hours, hours === 0 ? 'Qualquer hora' : `${hours} h antes`] as const,
);
/**
 * The first item is the value in the form. The literals matter: "none" hides the amount, and the
 * other two are the types that AmountField accepts.
 */
const FEES = [
  ['none', 'Sem taxa'],
  ['fixed', 'Valor fixo (R$)'],
  ['percent', '% do atendimento'],
] as const;

/** What clients agree to, and what happens when they don't come. */
export function CancelRules({ form, choice, field }: SettingsProps) {
  // The check against "none" also narrows the type for AmountField: "fixed" gives the label "Taxa
  // (R$)" with the example 30,00, "percent" gives "Taxa (%)" with 50.
  return (
    <Panel title="Cancelamento e faltas">
      <Field
        {...field('policy')}
        label="Política de cancelamento (o cliente aceita ao agendar)"
        placeholder="Ex.: Cancelamentos com até 24 h de antecedência. Faltas sem aviso pagam 50% do valor."
        multiline
        numberOfLines={4}
        maxLength={MOST_POLICY}
      />
      <ChoiceField {...choice('cancelHours')} label="Cancelar pelo link só até" options={LIMITS} />
      <Field
        {...field('contact', formatPhone)}
        label="Seu WhatsApp para contato (aparece quando não dá mais para cancelar e na página do sinal)"
        placeholder="(71) 99999-1234"
        keyboardType="phone-pad"
      />
      <ChoiceField {...choice('feeType')} label="Taxa de falta" options={FEES} />
      {form.feeType !== 'none' && (
        <AmountField
          {...field('fee', maskAmount)}
          name="Taxa"
          type={form.feeType}
          examples={['30,00', '50']}
        />
      )}
      <T size={13} tone="muted">
        Ao marcar “Faltou”, o app oferece “Cobrar taxa”: a cobrança vai para Cobranças, com Pix. Com política
        ou taxa, a agenda online pede “Li e aceito”.
      </T>
    </Panel>
  );
}
