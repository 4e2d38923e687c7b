import type { Appointment } from '@/lib/data/records';
import { settings } from '@/native/settings';

import type { BookingSettings } from './records';

const bare = (address: string): string => address.replace(/\/+$/, '');

/** The public address that clients should see, and the one that works when it can't be reached. */
export const NEW_URL = bare(settings.publicBase);
export const OLD_URL = bare(settings.publicFallback);

/** Base of every link sent to a client. It changes when the preferred address answers: read it where a link is made. */
export let APP_URL = OLD_URL;

export function setAppUrl(preferredAnswers: boolean): void {
  APP_URL = preferredAnswers ? NEW_URL : OLD_URL;
}

/** The page where clients book; empty while it is closed. */
export function bookingLinkFor(base: string, booking?: Partial<BookingSettings> | null): string {
  return booking?.enabled && booking.slug ? `${bare(base)}/agendar/${booking.slug}` : '';
}

export const bookingLink = (booking?: Partial<BookingSettings> | null): string =>
  bookingLinkFor(APP_URL, booking);

type Visit = Pick<Appointment, 'confirmToken'> | null | undefined;

/** Where the client confirms or changes a visit; empty until the backend knows the visit. */
export const confirmLink = (visit: Visit): string => toVisit('c', visit);

export const ratingLink = (visit: Visit): string => toVisit('avaliar', visit);

const toVisit = (page: string, visit: Visit): string =>
  visit?.confirmToken ? `${APP_URL}/${page}/${visit.confirmToken}` : '';
