/*
 * Sets whether a booking through the link asks for a Pix deposit and how large it is. The type of
 * deposit gates the rest: with "none", neither the amount nor the notes are drawn. The notes read
 * the profile as well as the form, because they depend on the Pix key, the first service and the
 * automatic confirmation.
 */
import { router } from 'expo-router';
import { View } from 'react-native';

import { Button, Choices, Field, Panel, T } from '@/components/ui';
import { depositExample } from '@/lib/agenda/bookingForm';
import type { SettingsProps } from '@/lib/agenda/useBookingSettings';
import { canReceive } from '@/lib/cobrancas/appointmentPix';
import { maskAmount } from '@/lib/format/money';
import { digits } from '@/lib/format/search';
import { useMoneyText } from '@/lib/format/useMoney';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { AmountField } from './AmountField';

/**
 * "none" must stay the value for no deposit, since the amount and the notes are hidden by
 * comparing with it.
 */
const DEPOSITS = [
  ['none', 'Sem sinal'],
  ['fixed', 'Sinal fixo (R$)'],
  ['percent', 'Sinal em % do valor'],
] as const;

/** What clients pay to keep a time. */
export function DepositRules(props: SettingsProps) {
  const { form, choice, field } = props;
  const { sp } = useTheme();
  // Inside the condition the type can only be "fixed" or "percent", as AmountField demands: the
  // first shows "Sinal (R$)" with 20,00 as its example, the second "Sinal (%)" with 30.
  return (
    <Panel title="Sinal por Pix">
      <T size={14} tone="muted" style={{ marginBottom: sp(12) }}>
        Quem agenda pelo link paga um sinal por Pix para garantir o horário. O horário fica “aguardando sinal”
        até você conferir o Pix e tocar em “Sinal recebido”. O sinal é descontado na cobrança final.
      </T>
      <View style={{ marginBottom: sp(14) }}>
        <Choices {...choice('depositType')} options={DEPOSITS} />
      </View>
      {form.depositType !== 'none' && (
        <>
          <AmountField
            {...field('deposit', maskAmount)}
            name="Sinal"
            type={form.depositType}
            examples={['20,00', '30']}
          />
          <DepositNotes {...props} />
        </>
      )}
    </Panel>
  );
}

function DepositNotes({ form, field }: SettingsProps) {
  const moneyText = useMoneyText();
  const { profile } = useProfile();
  const { sp } = useTheme();
  // The form keeps this as text. An empty field becomes 0 and so gets the same hint as a typed 0,
  // while "3" gives the hint for clients with 3 or more visits.
  const visits = Number(form.waiveVisits);
  // Worked out for the first service of the profile, which is undefined while the list is empty.
  // Without a result, no example is shown.
  const example = depositExample(form, profile.services[0]);
  // The missing Pix key comes first and takes the place of the example, which would otherwise show
  // a deposit that isn't charged. The note on automatic confirmation appears only when that
  // setting is on, because a deposit overrides it.
  return (
    <>
      {!canReceive(profile.pix) ? (
        <>
          <T size={14} tone="warn" style={{ marginBottom: sp(8) }}>
            Você ainda não cadastrou sua chave Pix: sem ela, o sinal não é cobrado.
          </T>
          <Button
            small
            variant="secondary"
            icon="qr-code-outline"
            label="Cadastrar chave Pix"
            onPress={() => router.push('/ajustes/pix')}
            style={{ alignSelf: 'flex-start', marginBottom: sp(14) }}
          />
        </>
      ) : (
        example && (
          <T size={14} weight="600" style={{ marginBottom: sp(14) }}>
            {moneyText(example)}
          </T>
        )
      )}
      {bookingOf(profile).autoConfirm && (
        <T size={13} tone="muted" style={{ marginBottom: sp(14) }}>
          Com sinal, o horário só é confirmado depois que você confirmar o Pix (mesmo com “Confirmar
          automaticamente”).
        </T>
      )}
      <Field
        {...field('waiveVisits', digits)}
        label="Dispensar sinal a partir de quantos atendimentos?"
        hint={
          visits > 0
            ? `Clientes com ${visits} ou mais atendimentos realizados não pagam sinal. Você também pode dispensar um cliente no perfil dele.`
            : '0 = sempre cobrar (dispense clientes um a um no perfil)'
        }
        placeholder="0"
        keyboardType="number-pad"
        maxLength={3}
      />
    </>
  );
}
