/*
 * Translates the business profile between three forms: the nested one that the app uses, a flat
 * record, and a row of `profiles`. businessOf flattens a profile and profileOf builds it up again,
 * while toRow and fromRow exchange the record with the backend. Both row directions read the same
 * column tables through `rename`, and columns that need more care are written after it, over its
 * results. Services and message templates are no part of the record.
 */
import type { DocumentKind } from '@/lib/data/documents/documentRows';
import type { Stamped } from '@/lib/data/records';
import type { Tables } from '@/lib/database.types';
import { isHex } from '@/lib/theme/colors';

import { bookingOf, DEFAULT_BOOKING, DEFAULT_HOURS, DEFAULT_INTAKE } from './defaults';
import type { OnlyHere } from './onlyHere';
import { mergeStyle, toCloud } from './pageStyleCloud';
import type { BookingSettings, PixSettings, Profile } from './records';
import { fromReferral, toReferral } from './referralColumn';
import { fromVitrine, toVitrine } from './storefront';

type Own = Omit<Profile, 'services' | 'templates' | 'booking' | 'redo' | 'updatedAt'> & BookingSettings;

/** The business itself, its booking settings lying among the others. What was never set is absent. */
export type Business = Stamped & Partial<Own>;

/**
 * Ties the tables below to the database types: a column that doesn't exist there fails to compile.
 */
type Column = keyof Tables<'profiles'>;

/** The column of each field, and what is sent while nothing is in it. */
const FIELDS: Record<
  Exclude<keyof Own, keyof BookingSettings | 'calendarToken' | 'pix'>,
  [column: Column, empty: unknown]
> = {
  onboarded: ['onboarded', false],
  name: ['name', ''],
  profession: ['profession', ''],
  timezone: ['timezone', 'America/Bahia'],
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
  referral: ['referral', {}],
  vitrine: ['vitrine', {}],
  pageStyle: ['page_style', null],
};

/**
 * The slug is left out because it is read-only here: fromRow reads it, toRow never sends it. Any
 * other new booking setting must get a column before this compiles.
 */
const BOOKING: Record<Exclude<keyof BookingSettings, 'slug'>, Column> = {
  enabled: 'booking_enabled',
  autoConfirm: 'booking_auto_confirm',
  hours: 'working_hours',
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
 * These four columns make up one nested object. Without it, toRow sends null in each of them.
 */
const PIX: Record<keyof PixSettings, Column> = {
  keyType: 'pix_key_type',
  key: 'pix_key',
  name: 'pix_name',
  city: 'pix_city',
};

/**
 * Forms past this number are not sent: of 25, the first 20 go.
 */
const MOST_FORMS = 20;

/**
 * The fields in a group depend on one another: a feeValue of 20 says nothing without its feeType.
 */
export const BUSINESS: DocumentKind<Business> = {
  key: 'profile',
  table: 'profiles',
  readOnly: [
    ['slug', 'booking_slug'],
    ['calendarToken', 'calendar_token'],
  ],
  pageKeys: ['slug', 'calendarToken'],
  shape: {
    groups: [
      ['feeType', 'feeValue'],
      ['depositType', 'depositValue'],
      ['photo', 'photoPath'],
    ],
    keys: { coupons: ['code'] },
    tables: ['hours', 'serviceGoals', 'loyalty', 'survey', 'vitrine', 'pageStyle'],
    inside: { rewards: ['name'] },
    unset: { hours: DEFAULT_HOURS, intakeQuestions: DEFAULT_INTAKE },
    steps: { onboarded: [false, true] },
  },

  // For FIELDS any falsy value gives way to the empty one, so a monthlyGoal of 0 is sent as null.
  // BOOKING uses ?? instead, since false and 0 are real choices there. The columns spelled out
  // must stay below both: they replace what `rename` gave for the same column, as when the default
  // hours become null.
  toRow(business) {
    const { pix, pageStyle } = business;
    return {
      ...rename(FIELDS, ([column, empty], name) => [column, business[name] || empty]),
      ...rename(BOOKING, (column, name) => [column, business[name] ?? DEFAULT_BOOKING[name]]),
      // Null while nobody has set any: an empty map says that the business never opens.
      working_hours: business.hours ?? null,
      cancel_policy: business.policyText?.trim() || null,
      contact_phone: business.contactPhone || null,
      deposit_waive_visits: wholeUpTo(100, business.depositWaiveVisits),
      busy_hide_pct: wholeUpTo(60, business.busyHidePct),
      brand_color: isHex(business.brandColor) ? business.brandColor : null,
      forms: business.forms?.slice(0, MOST_FORMS) ?? [],
      referral: toReferral(business.referral),
      vitrine: toVitrine(business.vitrine),
      page_style: pageStyle ? toCloud(pageStyle) : null,
      ...rename(PIX, (column, name) => [column, pix?.[name] ?? null]),
    };
  },

  // Nulls are kept here and dropped later by profileOf. As in toRow, the converted fields come
  // last to replace the raw columns. Without a pix_key the whole `pix` is null, even when the row
  // has a name or city for it.
  fromRow: (row) => ({
    ...rename(FIELDS, ([column], name) => [name, row[column]]),
    ...rename(BOOKING, (column, name) => [name, row[column]]),
    ...rename({ slug: 'booking_slug', calendarToken: 'calendar_token' }, (column, name) => [
      name,
      row[column],
    ]),
    referral: fromReferral(row.referral),
    vitrine: fromVitrine(row.vitrine),
    pageStyle: mergeStyle(row.page_style),
    pix: row.pix_key
      ? (rename(PIX, (column, name) => [name, row[column] ?? '']) as unknown as PixSettings)
      : null,
  }),
};

/**
 * The keys of DEFAULT_BOOKING bring in the slug, which BOOKING lacks. What is not named here, such
 * as `services`, `templates` or `redo`, never enters the record.
 */
const NAMES = [...Object.keys(FIELDS), ...Object.keys(DEFAULT_BOOKING), 'calendarToken', 'pix'];

/** What the record holds of a profile. */
export function businessOf(profile: Profile): Record<string, unknown> {
  // Once finished, the set-up is so for every device.
  const onboarded = profile.onboarded || profile.redo === true;
  // The order matters: `onboarded` has to replace the profile's own value, which is false while
  // `redo` is on.
  const all: Record<string, unknown> = { ...profile, ...bookingOf(profile), onboarded };
  return Object.fromEntries(NAMES.map((name) => [name, all[name]]));
}

/** The profile without its services and texts. */
export function profileOf(
  business: Business | undefined,
  { redo = false, pageStyle }: OnlyHere,
): Partial<Profile> {
  // With no record yet there is nothing to tell; withDefaults can make a whole profile of the
  // empty object.
  if (!business) return {};
  const { id: _id, createdAt: _createdAt, ...fields } = business;
  // A null or undefined left in would be spread over a default and hide it. False, 0 and '' stay,
  // being values that somebody can have set.
  const given = Object.entries(fields).filter(([, value]) => value !== null && value !== undefined);
  // Undoes the flattening of businessOf: `step` goes back under `booking`, `city` stays at the
  // top.
  const isBooking = ([name]: [string, unknown]) => name in DEFAULT_BOOKING;
  const booking = given.filter(isBooking);
  return {
    ...Object.fromEntries(given.filter((field) => !isBooking(field))),
    ...(booking.length > 0 && { booking: Object.fromEntries(booking) }),
    ...(redo && { redo, onboarded: false }),
    pageStyle: mergeStyle(business.pageStyle, pageStyle),
  };
}

/**
 * Builds an object from a table of fields; `entry` gives the key and value of each. For photoPath,
 * toRow makes the key photo_path, and fromRow turns it back into photoPath.
 */
function rename<Fields extends object>(
  fields: Fields,
  entry: (value: NonNullable<Fields[keyof Fields]>, name: keyof Fields) => [string, unknown],
): Record<string, unknown> {
  const names = Object.keys(fields) as (keyof Fields)[];
  return Object.fromEntries(names.map((name) => entry(fields[name]!, name)));
}

/**
 * Rounds and keeps within 0 and `most`: with 60, 12.5 gives 13, 75 gives 60 and -3 gives 0. NaN
 * would pass through min and max, so `|| 0` catches it first.
 */
const wholeUpTo = (most: number, value?: number | null): number =>
  Math.min(most, Math.max(0, Math.round(value ?? 0) || 0));
