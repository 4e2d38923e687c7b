/*
 * Draws the form for a new gift card from a form state that the caller owns. Each input spreads
 * the props that `field` or `choice` hands out for one key, so the component keeps no state of its
 * own, and saving and cancelling go straight to the callbacks. The amount has two inputs over one
 * value: the chips and the text field both read and write `form.amount`.
 */
import { ChoiceField, Field, Panel, SaveButtons } from '@/components/ui';
import { PAID_BY } from '@/lib/cobrancas/paidBy';
import type { GiftForm } from '@/lib/cobrancas/vales/giftForm';
import type { FormState } from '@/lib/form/useForm';
import { maskAmount, parseMoney } from '@/lib/format/money';
import { formatPhone } from '@/lib/format/phone';
import { METHOD_LABEL } from '@/lib/loja/records';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/**
 * Quick amounts in reais. A chip writes its number as text, 150 becoming '150', and the text is
 * parsed back to a number to tell which chip is chosen.
 */
const AMOUNTS = [50, 100, 150, 200];
const MONTHS = [3, 6, 12];

type Props = { state: FormState<GiftForm, unknown>; onSave: () => Promise<void>; onCancel: () => void };

export function GiftCardForm({ state: { form, choice, type, field }, onSave, onCancel }: Props) {
  // Just the first service serves as the example in the placeholder. With an empty list `service`
  // is undefined and the fixed example shows instead.
  const [service] = useProfile().profile.services;
  return (
    <Panel title="Novo vale-presente">
      <ChoiceField
        label="Valor"
        options={AMOUNTS.map((amount) => [amount, `R$ ${amount}`])}
        value={parseMoney(form.amount)}
        onChange={(amount) => type({ amount: String(amount) })}
      />
      <Field {...field('amount', maskAmount)} label="Valor do vale (R$)" keyboardType="decimal-pad" />
      <Field {...field('recipient')} label="Para quem (nome)" autoCapitalize="words" maxLength={80} />
      <Field
        {...field('recipientPhone', formatPhone)}
        label="WhatsApp de quem ganhou (opcional)"
        placeholder="(71) 99999-1234"
        keyboardType="phone-pad"
      />
      <Field {...field('buyer')} label="De quem (quem comprou)" autoCapitalize="words" maxLength={80} />
      <Field
        {...field('service')}
        label="Serviço sugerido (opcional)"
        placeholder={service?.name ?? 'Ex.: Corte + escova'}
        maxLength={80}
      />
      <Field
        {...field('message')}
        label="Mensagem no vale (opcional)"
        placeholder="Feliz aniversário!"
        maxLength={300}
        multiline
      />
      <ChoiceField
        {...choice('months')}
        label="Validade"
        options={MONTHS.map((months) => [months, `${months} meses`])}
      />
      <ChoiceField
        {...choice('method')}
        label="Pagamento"
        options={[
          ...PAID_BY.map((method) => [method, METHOD_LABEL[method]] as const),
          [null, 'Ainda não pagou'],
        ]}
      />
      <SaveButtons label="Criar vale" onSave={onSave} onCancel={onCancel} />
    </Panel>
  );
}
