/*
 * Shows what came of a booking: whether it is confirmed, requested or waiting for its deposit,
 * with the service, the time and an entry for the calendar. textsOf turns the result into one set
 * of words and icons, and the card lays them out. The button opens the booking's own page by its
 * token. In a preview a note stands in its place, since nothing was sent.
 */
import { useContext } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { Day, Time } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { APP_URL } from '@/lib/perfil/publicLinks';
import { dayLabel } from '@/lib/publico/agenda';
import type { BookingResult, PublicAgenda, PublicService } from '@/lib/publico/answers';
import { CALENDAR_UID_DOMAIN } from '@/lib/publico/calendar';
import type { AppliedCoupon } from '@/lib/publico/useCoupon';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { AddToCalendar } from '../frame/AddToCalendar';
import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { Icon } from '../frame/Icon';
import { PageHost } from '../frame/PageHost';
import { useIntoView } from '../frame/useIntoView';

import { CouponLine } from './CouponLine';

type Props = {
  result: BookingResult;
  agenda: PublicAgenda;
  service: PublicService;
  day: Day;
  time: Time;
  /**
   * Null when no coupon was applied; its line is then left out.
   */
  coupon: AppliedCoupon | null;
  isPreview: boolean;
};

export function ResultCard({ result, agenda, service, day, time, coupon, isPreview }: Props) {
  const { c } = useTheme();
  const { open } = useContext(PageHost);
  const view = useIntoView('start');
  // An empty token gives the calendar entry no link, and its uid is made from day and time
  // instead: "2027-03-05" and "10:00" give "2027-03-0510:00" before the @. Either way the same
  // booking gives the same uid each time.
  const { token } = result;
  // The words for a deposit carry no isDone, so it reads as undefined there and the icon is
  // "agenda", whatever the status says.
  const says = textsOf(result, agenda.professional);
  return (
    <View ref={view}>
      <Card style={{ gap: 14 }}>
        <Icon
          name={says.isDone ? 'done' : 'agenda'}
          color={result.deposit > 0 ? c.accentInk : c.green}
          size={44}
        />
        <T size={26} weight="800" heading={1} accessibilityLiveRegion="polite">
          {says.title}
        </T>
        <T size={17} weight="700">{`${service.name} · ${dayLabel(day)} às ${time}`}</T>
        {coupon && <CouponLine coupon={coupon} />}
        <T tone="muted">{says.text}</T>
        {!isPreview && (
          <>
            <Button icon={says.icon} label={says.button} onPress={() => open(`/c/${token}`)} />
            <T size={13} tone="muted">
              {says.keep}
            </T>
          </>
        )}
        {isPreview && (
          <T size={14} tone="muted">
            Pré-visualização: nada foi enviado. É assim que seu cliente vê depois de agendar.
          </T>
        )}
        <AddToCalendar
          ev={{
            title: `${service.name} · ${agenda.professional}`,
            date: day,
            time,
            durationMin: service.duration,
            details: token && `Gerencie seu horário: ${APP_URL}/c/${token}`,
            uid: `${token || day + time}@${CALENDAR_UID_DOMAIN}`,
          }}
        />
      </Card>
    </View>
  );
}

/**
 * The deposit comes before the status: as long as one is due, the client is told to pay, and the
 * button and the advice about the link speak of paying too.
 */
function textsOf({ deposit, status }: BookingResult, professional: string) {
  if (deposit > 0) {
    const amount = brl(deposit);
    return {
      title: 'Falta só o sinal',
      text: `Pague o sinal de ${amount} por Pix para garantir o horário. ${professional} confirma assim que o Pix chegar; o sinal é descontado do valor do atendimento.`,
      icon: 'qr',
      button: `Pagar sinal de ${amount} por Pix`,
      keep: 'Guarde este link para pagar, remarcar ou cancelar.',
    } as const;
  }
  // Only "confirmado" counts as done. Any other status gets the words of a request, so "pendente"
  // with a deposit of 0 reads "Pedido enviado!".
  const isDone = status === 'confirmado';
  // The literal types keep each icon as its exact name, where a plain object would widen it to
  // string.
  return {
    isDone,
    title: isDone ? 'Horário confirmado!' : 'Pedido enviado!',
    text: isDone
      ? `${professional} já recebeu seu agendamento.`
      : `${professional} vai confirmar seu horário em breve.`,
    icon: 'arrow',
    button: 'Ver meu horário',
    keep: 'Guarde este link para remarcar ou cancelar.',
  } as const;
}
