import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { T } from '@/components/ui/T';
import type { Day, Time } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { formatPhone } from '@/lib/format/phone';
import { dayLabel, TIME_TAKEN } from '@/lib/publico/agenda';
import type { PublicAgenda } from '@/lib/publico/answers';
import type { BookingState } from '@/lib/publico/useBooking';

import { Button } from '../frame/Button';
import { ErrorLine } from '../frame/ErrorLine';
import { CouponField } from './CouponField';
import { DepositNote } from './DepositNote';
import { PolicyBox } from './PolicyBox';
import { Step } from './Step';

type Props = { booking: BookingState; agenda: PublicAgenda; day: Day; time: Time };

export function DetailsStep({ booking, agenda, day, time }: Props) {
  const { details, fill, deposit, price, coupon, service, error } = booking;
  const { policy, professional } = agenda;
  return (
    <Step title="4. Seus dados">
      <View>
        <Field
          label="Nome"
          value={details.name}
          onChangeText={(name) => fill({ name })}
          autoCapitalize="words"
          autoComplete="name"
          maxLength={80}
        />
        <Field
          label="WhatsApp"
          value={details.phone}
          onChangeText={(phone) => fill({ phone: formatPhone(phone) })}
          inputMode="tel"
          autoComplete="tel"
          placeholder="(71) 99999-1234"
        />
        <Field
          label="Observação (opcional)"
          value={details.note}
          onChangeText={(note) => fill({ note })}
          multiline
          maxLength={300}
        />
        {agenda.has_coupons && <CouponField coupon={coupon} />}
      </View>
      {policy && (
        <PolicyBox
          policy={policy}
          accepted={details.accepted}
          onToggle={() => fill({ accepted: !details.accepted })}
        />
      )}
      {deposit > 0 && <DepositNote deposit={brl(deposit)} price={price > 0 ? brl(price) : null} />}
      {error && error !== TIME_TAKEN && <ErrorLine text={error} />}
      <Button
        icon="check"
        label={sendLabel(deposit, agenda.auto_confirm)}
        loading={booking.sending}
        onPress={() => void booking.send()}
      />
      <T size={13} tone="muted" style={{ textAlign: 'center' }}>
        {`${service?.name ?? 'Atendimento'} · ${dayLabel(day)} às ${time}. Seus dados ficam só com ${professional}.`}
      </T>
    </Step>
  );
}

function sendLabel(deposit: number, isConfirmedAtOnce: boolean): string {
  if (deposit > 0) return 'Agendar e pagar o sinal';
  return isConfirmedAtOnce ? 'Confirmar agendamento' : 'Enviar pedido';
}
