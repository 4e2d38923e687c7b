/*
 * Leads a client through a booking: service, day, time, details, and finally the result. All steps
 * share the one state of `useBooking`; each reports its choice through `choose`, and the choices
 * made decide which steps are visible. A refusal is shown at the step it concerns, so that the
 * client can choose again there. Once there is a result, its card takes the place of the whole
 * form.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { PageStyle } from '@/lib/perfil/pageStyle';
import { peopleOf, PERSON_GONE, SERVICE_GONE, TIME_TAKEN } from '@/lib/publico/agenda';
import type { PublicAgenda } from '@/lib/publico/answers';
import { useBooking, type BookingLink } from '@/lib/publico/useBooking';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { BusinessHero } from '../frame/BusinessHero';

import { BusinessCard } from './BusinessCard';
import { DayStep } from './DayStep';
import { DetailsStep } from './DetailsStep';
import { ReferralLine } from './ReferralLine';
import { ResultCard } from './ResultCard';
import { ServiceStep } from './ServiceStep';
import { TimeStep } from './TimeStep';

type Props = {
  link: BookingLink;
  agenda: PublicAgenda;
  /**
   * Goes to `useBooking` unchanged; it may resolve to null instead of an agenda.
   */
  renew: () => Promise<PublicAgenda | null>;
  ps?: PageStyle | null;
  /**
   * Shows the notice on top, and is passed on to `useBooking` and to the result card.
   */
  isPreview: boolean;
};

/**
 * The refusals that belong to the service step. `TIME_TAKEN` is not among them, because the time
 * step shows that one.
 */
const GONE = [SERVICE_GONE, PERSON_GONE];

/** One step after the other: each appears when the one before it is done. */
export function BookingForm({ link, agenda, renew, ps, isPreview }: Props) {
  const { c } = useTheme();
  // Called once, here, so that the steps, the coupon and the result work on the same booking.
  const booking = useBooking(link, agenda, renew, isPreview);
  const { choice, choose, result, service, error } = booking;
  // A day that is not set hides the time step, and a time that is not set hides the details.
  const { day, time } = choice;
  // The result card also needs the service, the day and the time; if one of them is missing, the
  // steps are drawn even with a result. The refusals are matched by their text, and without an
  // error none matches.
  return (
    <>
      {isPreview && (
        <View style={{ padding: 14, borderRadius: 16, backgroundColor: c.warnSoft }}>
          <T size={14} weight="700" tone="warn">
            Pré-visualização: é assim que seu cliente vê. Nada é enviado.
          </T>
        </View>
      )}
      {result && service && day && time ? (
        <ResultCard
          result={result}
          agenda={agenda}
          service={service}
          day={day}
          time={time}
          coupon={booking.coupon.applied}
          isPreview={isPreview}
        />
      ) : (
        <>
          <BusinessHero style={ps} business={agenda.professional} />
          {link.referral && <ReferralLine discount={agenda.referral} />}
          <BusinessCard slug={link.slug} agenda={agenda} ps={ps} />
          <ServiceStep
            agenda={agenda}
            choice={choice}
            choose={choose}
            refusal={GONE.find((text) => text === error?.text)}
          />
          {service && <DayStep agenda={agenda} day={day} onChoose={(next) => choose({ day: next })} />}
          {service && day && (
            <TimeStep
              times={booking.times}
              time={time}
              person={peopleOf(agenda).find(({ id }) => id === choice.member)?.name}
              refusal={error?.text === TIME_TAKEN ? TIME_TAKEN : null}
              onChoose={(next) => choose({ time: next })}
              onRetry={booking.reloadTimes}
            />
          )}
          {service && day && time && (
            <DetailsStep booking={booking} agenda={agenda} service={service} day={day} time={time} />
          )}
        </>
      )}
    </>
  );
}
