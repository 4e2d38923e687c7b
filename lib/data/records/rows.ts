/*
 * Describes how clients and visits travel between the device and the backend, and how differing
 * versions of one record are joined. CLIENT and APPOINTMENT each serve twice: their keys become
 * the written fields, their values the defaults. `kindOf` combines them with the column names from
 * `columnsOf`, and KINDS gives out the result by table. For a visit, `decided` adds what depends
 * on several fields at once, such as the price that belongs to a service.
 */
import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { kindOf } from '@/lib/data/documents/kindOf';
import { paidVisit } from '@/lib/negocio/dinheiro/partsAlong';

import { priceOfVisit } from './priceOfVisit';
import { columnsOf } from './recordSql';
import { saidOfVisit } from './saidOfVisit';

import type { Appointment, Client, RecordOf, Table } from './';

/** The fields that travel both ways, and what stands for an absent one. */
const CLIENT = {
  name: '',
  phone: '',
  service: '',
  avgValue: 0,
  frequencyDays: 30,
  notes: '',
  sample: false,
  birthday: null,
  email: null,
  source: null,
  intake: null,
  loyaltyRedeemed: 0,
  referralCode: null,
  referredBy: null,
  referralRewards: [],
  depositWaived: false,
  formAnswers: [],
  specialDates: [],
  returnContactedAt: null,
  returnSnoozeUntil: null,
  returnLog: [],
  inviteLog: [],
} satisfies Partial<Client>;

/**
 * `startedAt` is undefined, yet `Object.keys` still lists it, so dropping the line would take it
 * out of the written fields. The values for `status`, `payment`, `value` and `service` match what
 * `recordSql` reads for empty columns; change both together.
 */
const APPOINTMENT = {
  clientId: '',
  date: '',
  time: '',
  service: '',
  value: 0,
  status: 'Agendado',
  payment: 'Pendente',
  parts: null,
  sample: false,
  durationMin: 60,
  source: 'app',
  pendingApproval: false,
  clientResponse: null,
  clientMessage: null,
  clientNote: null,
  packageId: null,
  coupon: null,
  discount: 0,
  memberId: null,
  noShowFee: null,
  priceBeforeFee: null,
  deposit: null,
  depositStatus: null,
  giftCardId: null,
  giftAmount: null,
  clubMemberId: null,
  videoUrl: null,
  checkedInAt: null,
  startedAt: undefined,
  ratingHidden: false,
} satisfies Partial<Appointment>;

const namesOf = <Fields extends object>(fields: Fields) => Object.keys(fields) as (keyof Fields & string)[];

/**
 * `emailOptOut` has its default beside the spread: inside CLIENT, `namesOf` would make it a
 * written field too.
 */
const CLIENTS = kindOf<Client>()({
  key: 'clients',
  table: 'clients',
  fields: namesOf(CLIENT),
  // The client unsubscribes by a link.
  readOnly: ['emailOptOut'],
  always: columnsOf('clients'),
  defaults: { ...CLIENT, emailOptOut: false },
  shape: {
    groups: [['returnContactedAt', 'returnSnoozeUntil']],
    counts: ['loyaltyRedeemed'],
    keys: {
      referralRewards: ['code', 'forClientId'],
      returnLog: ['at', 'kind'],
      inviteLog: ['at', 'kind'],
    },
  },
});

/** A visit that was given to another client, until the backend has made another link: the old one is for who had it. */
export const LINKLESS = { confirmToken: undefined, bookedAs: undefined } satisfies Partial<Appointment>;

/**
 * `priceOfVisit` returns the groups of `value` and of `coupon` whole, so a field added to either
 * belongs there too.
 */
const VISITS = kindOf<Appointment>()({
  key: 'appointments',
  table: 'appointments',
  fields: namesOf(APPOINTMENT),
  // Made by the backend, or written by the client on its pages.
  readOnly: [
    'bookedAs',
    'confirmToken',
    'respondedAt',
    'acceptedPolicyAt',
    'depositReportedAt',
    'rating',
    'ratingComment',
    'ratedAt',
    'nps',
    'surveyAnswer',
    'ratingPublic',
  ],
  pageKeys: ['confirmToken'],
  always: columnsOf('appointments'),
  defaults: { ...APPOINTMENT, confirmToken: '', ratingPublic: false },
  shape: {
    groups: [
      ['date', 'time'],
      ['value', 'noShowFee', 'priceBeforeFee'],
      ['payment', 'packageId', 'clubMemberId', 'giftCardId', 'giftAmount'],
      ['coupon', 'discount'],
      ['clientResponse', 'clientMessage'],
    ],
    largest: { parts: 'amount' },
  },
  // Every function gets the same `joined`, and on a shared key the later spread wins. Say a visit
  // cost 50, mine changes the service at 120 and theirs corrects the price to 60: if the joined
  // service is mine, `priceOfVisit` gives 120.
  decided: (joined, sides) => ({
    ...saidOfVisit(joined, sides),
    ...priceOfVisit(joined, sides),
    ...paidVisit(joined, sides),
    ...(joined.clientId !== sides.theirs.clientId && LINKLESS),
  }),
});

/** How clients and visits travel, and are joined. */
export const KINDS: { [T in Table]: DocumentKind<RecordOf[T]> } = {
  clients: CLIENTS,
  appointments: VISITS,
};
