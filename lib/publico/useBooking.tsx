import { useState } from 'react';

import type { Day, Time } from '@/lib/format/dates';

import {
  BOOKING_REFUSALS,
  COUPON_REFUSED,
  expectedDeposit,
  missingDetail,
  newPriceText,
  OUTDATED,
  OWNER,
  PERSON_GONE,
  PRICE_ROSE,
  SERVICE_GONE,
  TIME_TAKEN,
  type Details,
} from './agenda';
import type { BookingResult, PublicAgenda } from './answers';
import { book } from './ask';
import { refusalText } from './refusals';
import { useCoupon } from './useCoupon';
import { useFreeTimes } from './useFreeTimes';

/** What the link to the page has already chosen. */
export interface BookingLink {
  slug: string;
  service: string | null;
  member: string | null;
  referral: string | null;
}

interface Choice {
  service: string | null;
  member: string;
  day: Day | null;
  time: Time | null;
}

const NO_DETAILS: Details = { name: '', phone: '', note: '', accepted: false };

const FAILED = 'Não foi possível enviar agora. Tente de novo.';

/**
 * One booking, from the choice of a service to the answer of the business. `renew` loads the agenda anew. A preview sends
 * nothing.
 */
export function useBooking(
  link: BookingLink,
  agenda: PublicAgenda,
  renew: () => Promise<PublicAgenda | null>,
  isPreview: boolean,
) {
  const [choice, setChoice] = useState<Choice>({
    service: link.service,
    member: link.member ?? OWNER,
    day: null,
    time: null,
  });
  const [details, setDetails] = useState(NO_DETAILS);
  const [sending, setSending] = useState(false);
  /** A new one each time: the page leads to its place again. */
  const [error, setError] = useState<{ text: string } | null>(null);
  const [result, setResult] = useState<BookingResult | null>(null);

  const { day, time } = choice;
  // An old link may name a service that is no longer offered: every day would look full.
  const service = agenda.services.find(({ id }) => id === choice.service) ?? null;
  const member = agenda.members.some(({ id }) => id === choice.member) ? choice.member : OWNER;
  const asked = {
    slug: link.slug,
    service: service?.id ?? null,
    day,
    member: agenda.members.length > 0 ? member : null,
  };
  const { times, reload } = useFreeTimes(asked, isPreview);
  const coupon = useCoupon(link.slug, service);
  const price = coupon.applied?.price ?? service?.price ?? 0;

  /** Another service, day or person has other free times. What is on its way to the business stays as it is. */
  const choose = (change: Partial<Choice>) => {
    if (sending) return;
    setChoice((now) => ({ ...now, time: null, ...change }));
    setError(null);
  };
  const fill = (change: Partial<Details>) => {
    setDetails((now) => ({ ...now, ...change }));
    setError(null);
  };

  /** The page shows what holds by now, and what was typed stays. */
  const tellNews = async (text: string) => {
    const now = await renew().catch(() => null);
    const offer = now?.services.find(({ id }) => id === asked.service);
    if (!offer) return now ? SERVICE_GONE : FAILED;
    return text === PRICE_ROSE ? newPriceText(offer.price) : text;
  };

  const send = async () => {
    if (!service || !day || !time || sending) return;
    const missing = missingDetail(details, agenda.policy);
    if (missing) return setError({ text: missing });
    if (isPreview) return setResult({ token: '', status: 'pendente', deposit: 0 });
    setSending(true);
    setError(null);
    try {
      // One that is refused is told first: nobody books at a price they didn't expect.
      const used = coupon.isOpen ? await coupon.apply() : coupon.applied;
      if (coupon.isOpen && !used) return;
      const answer = await book('request_booking', [service.id, day, time, asked.member], {
        p_slug: asked.slug,
        p_service: service.id,
        p_price: service.price,
        p_date: day,
        p_time: time,
        p_name: details.name,
        p_phone: details.phone,
        p_note: details.note || null,
        p_coupon: used?.code ?? null,
        p_member: asked.member,
        ...(agenda.policy && { p_accept: true }),
        ...(link.referral && { p_ref: link.referral }),
      });
      setResult(answer);
    } catch (refusal) {
      const text = refusalText(refusal, BOOKING_REFUSALS, FAILED);
      // Used meanwhile: its own field says so, and the price is the whole one again.
      if (text === COUPON_REFUSED) return void (await coupon.apply());
      setError({ text: OUTDATED.includes(text) ? await tellNews(text) : text });
      if (text === PERSON_GONE) setChoice((now) => ({ ...now, time: null }));
      if (text === TIME_TAKEN) {
        setChoice((now) => ({ ...now, time: null }));
        reload();
      }
    } finally {
      setSending(false);
    }
  };

  return {
    choice: { ...choice, member },
    service,
    choose,
    times,
    reloadTimes: reload,
    coupon,
    price,
    deposit: expectedDeposit(agenda, price),
    details,
    fill,
    send,
    sending,
    error,
    result,
  };
}

export type BookingState = ReturnType<typeof useBooking>;
