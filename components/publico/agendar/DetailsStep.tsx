/*
 * Draws the fourth step, where the client says who is coming and sends the booking. The booking
 * object holds all the state: what is typed or ticked goes in through fill, and the button calls
 * its send. The agenda decides whether the coupon field and the policy appear, and the deposit
 * decides on the note and the words of the button.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { Day, Time } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { dayLabel, NO_NAME, NO_PHONE, TIME_TAKEN } from '@/lib/publico/agenda';
import type { PublicAgenda, PublicService } from '@/lib/publico/answers';
import type { BookingState } from '@/lib/publico/useBooking';

import { Button } from '../frame/Button';
import { ErrorLine } from '../frame/ErrorLine';

import { ContactFields } from './ContactFields';
import { CouponField } from './CouponField';
import { DepositNote } from './DepositNote';
import { PolicyBox } from './PolicyBox';
import { Step } from './Step';

type Props = { booking: BookingState; agenda: PublicAgenda; service: PublicService; day: Day; time: Time };

/** Errors that stand beside what they speak of. */
const ELSEWHERE = [NO_NAME, NO_PHONE, TIME_TAKEN];

export function DetailsStep({ booking, agenda, service, day, time }: Props) {
  // A deposit of 0 leaves the note out. A price of 0 reaches the note as null, so that no "R$
  // 0,00" is shown.
  const { details, fill, deposit, price, coupon, error } = booking;
  const { policy, professional } = agenda;
  // Errors are told apart by their text, so one listed in ELSEWHERE is held back here only if it
  // is exactly the same string.
  return (
    <Step title="4. Seus dados">
      <View>
        <ContactFields details={details} fill={fill} error={error} />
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
      {error && !ELSEWHERE.includes(error.text) && <ErrorLine text={error.text} />}
      <Button
        icon="check"
        label={sendLabel(deposit, agenda.auto_confirm)}
        loading={booking.sending}
        onPress={() => void booking.send()}
      />
      <T size={13} tone="muted" style={{ textAlign: 'center' }}>
        {`${service.name} · ${dayLabel(day)} às ${time}. Seus dados ficam só com ${professional}.`}
      </T>
    </Step>
  );
}

/**
 * The deposit is asked about first: with one due, the button speaks of paying even where the
 * agenda confirms at once.
 */
function sendLabel(deposit: number, isConfirmedAtOnce: boolean): string {
  if (deposit > 0) return 'Agendar e pagar o sinal';
  return isConfirmedAtOnce ? 'Confirmar agendamento' : 'Enviar pedido';
}
