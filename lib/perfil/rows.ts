/*
 * Translates a profile to the backend's row and back. Two maps of names, `FIELDS` and `BOOKING`,
 * serve both directions through `rename`, so a plain field is added in one place. What needs
 * converting is written out by hand after the spread maps. Services and message templates are not
 * handled here: they have tables of their own.
 */
import type { Tables } from '@/lib/database.types';
import { isHex } from '@/lib/theme/colors';

import { bookingOf } from './defaults';
import { mergeStyle, toCloud } from './pageStyleCloud';
import type { BookingSettings, PixSettings, Profile } from './records';
import { fromReferral, toReferral } from './referralColumn';
import { fromVitrine, toVitrine } from './storefront';

export type ProfileRow = Tables<'profiles'>;
type Column = keyof ProfileRow;

/** Fields that travel as they are: their column, and what is sent for an empty one. */
const FIELDS: { [Name in keyof Profile]?: [column: Column, empty: Profile[Name]] } = {
  name: ['name', ''],
  profession: ['profession', ''],
  photo: ['photo', null],
  photoPath: ['photo_path', null],
  bio: ['bio', null],
  city: ['city', null],
  instagram: ['instagram', null],
  address: ['address', null],
  brandColor: ['brand_color', null],
  monthlyGoal: ['monthly_goal', null],
  serviceGoals: ['service_goals', {}],
  timeOff: ['time_off', []],
  rotation: ['rotation', {}],
  googleReviewUrl: ['google_review_url', null],
  survey: ['survey', {}],
  intakeQuestions: ['intake_questions', []],
  forms: ['forms', []],
  loyalty: ['loyalty', {}],
  coupons: ['coupons', []],
  birthdayCoupon: ['birthday_coupon', {}],
};

/**
 * The type demands a column for each booking setting but two, so a new setting doesn't compile
 * until it is named here. `slug` is only ever read, and `hours` must be able to stay unset, so
 * both are handled by hand.
 */
const BOOKING: Record<Exclude<keyof BookingSettings, 'slug' | 'hours'>, Column> = {
  enabled: 'booking_enabled',
  autoConfirm: 'booking_auto_confirm',
  step: 'slot_step',
  noticeHours: 'min_notice_hours',
  daysAhead: 'days_ahead',
  policyText: 'cancel_policy',
  cancelHours: 'cancel_hours',
  feeType: 'noshow_fee_type',
  feeValue: 'noshow_fee_value',
  contactPhone: 'contact_phone',
  depositType: 'deposit_type',
  depositValue: 'deposit_value',
  depositWaiveVisits: 'deposit_waive_visits',
  busyHidePct: 'busy_hide_pct',
  queueEnabled: 'queue_enabled',
  checkinEnabled: 'checkin_enabled',
};

/**
 * Only the first ones, in the order of the list, go into the row.
 */
const MOST_FORMS = 20;

/** The row to send. The booking address and the calendar token are not in it: the backend makes them. */
export function toProfileRow(profile: Profile, userId: string): { [Name in Column]?: unknown } {
  const booking = bookingOf(profile);
  const { brandColor, forms, pix, pageStyle } = profile;
  // The order counts: keys further down replace those from the two maps, so `cancel_policy`,
  // `brand_color` or `forms` end up with their cleaned value. In the first map `||` also swaps ""
  // and 0 for the empty value: a monthly goal of 0 is sent as null. Without a page style its
  // column is left out altogether, so that the upsert doesn't touch what is stored there.
  return {
    ...rename(FIELDS, ([column, empty], name) => [column, profile[name] || empty]),
    ...rename(BOOKING, (column, name) => [column, booking[name]]),
    user_id: userId,
    updated_at: profile.updatedAt,
    onboarded: profile.onboarded,
    timezone: Intl.DateTimeFormat().resolvedOptions().timeZone || 'America/Bahia',
    // Null while nobody has set any: an empty map says that the business never opens.
    working_hours: profile.booking?.hours ?? null,
    cancel_policy: booking.policyText?.trim() || null,
    contact_phone: booking.contactPhone || null,
    deposit_waive_visits: wholeUpTo(100, booking.depositWaiveVisits),
    busy_hide_pct: wholeUpTo(60, booking.busyHidePct),
    brand_color: isHex(brandColor) ? brandColor : null,
    forms: forms?.slice(0, MOST_FORMS) ?? [],
    referral: toReferral(profile.referral),
    vitrine: toVitrine(profile.vitrine),
    pix_key_type: pix?.keyType ?? null,
    pix_key: pix?.key ?? null,
    pix_name: pix?.name ?? null,
    pix_city: pix?.city ?? null,
    ...(pageStyle && { page_style: toCloud(pageStyle) }),
  };
}

/** What the backend has of a profile. `mine` gives the pictures that still wait here for their upload. */
export function fromProfileRow(row: ProfileRow, mine: Profile): Partial<Profile> {
  const { working_hours: hours, pix_key: key } = row;
  // `hours` is absent while its column is null, which keeps "never set" apart from a week without
  // opening periods and lets the next push send null again. The key decides about `pix`: without
  // one the whole is null, even if a name or city is stored.
  return {
    ...rename(FIELDS, ([column], name) => [name, row[column]]),
    onboarded: row.onboarded,
    updatedAt: row.updated_at,
    calendarToken: row.calendar_token,
    booking: {
      ...rename(BOOKING, (column, name) => [name, row[column]]),
      slug: row.booking_slug,
      ...(hours && { hours: hours as BookingSettings['hours'] }),
    },
    referral: fromReferral(row.referral),
    vitrine: fromVitrine(row.vitrine),
    pageStyle: mergeStyle(row.page_style, mine.pageStyle),
    pix: key
      ? {
          keyType: row.pix_key_type as PixSettings['keyType'],
          key,
          name: row.pix_name ?? '',
          city: row.pix_city ?? '',
        }
      : null,
  };
}

/**
 * The callback picks the direction by what it puts first in the pair. With `noticeHours:
 * 'min_notice_hours'` and a value of 2, sending gives `min_notice_hours: 2` and reading gives
 * `noticeHours: 2`.
 */
function rename<Fields extends object>(
  fields: Fields,
  entry: (value: NonNullable<Fields[keyof Fields]>, name: keyof Fields) => [string, unknown],
): Record<string, unknown> {
  const names = Object.keys(fields) as (keyof Fields)[];
  return Object.fromEntries(names.map((name) => entry(fields[name]!, name)));
}

/**
 * Rounds and keeps within 0 and `most`; what is not a number becomes 0. With 60 as the most, 12.6
 * gives 13, 75 gives 60 and -5 gives 0.
 */
const wholeUpTo = (most: number, value: number): number =>
  Math.min(most, Math.max(0, Math.round(value) || 0));
