import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { kindOf } from '@/lib/data/documents/kindOf';

import { columnsOf } from './recordSql';
import { hasStartedAt } from './startedAt';

import type { Appointment, Client, RecordOf, Table } from './';

const CLIENTS = kindOf<Client>()({
  key: 'clients',
  table: 'clients',
  fields: [
    'name',
    'phone',
    'service',
    'avgValue',
    'frequencyDays',
    'notes',
    'sample',
    'birthday',
    'email',
    'source',
    'intake',
    'loyaltyRedeemed',
    'referralCode',
    'referredBy',
    'referralRewards',
    'depositWaived',
    'formAnswers',
    'specialDates',
    'returnContactedAt',
    'returnSnoozeUntil',
    'returnLog',
    'inviteLog',
  ],
  // The client unsubscribes by a link.
  readOnly: ['emailOptOut'],
  always: columnsOf('clients'),
  defaults: {
    name: '',
    phone: '',
    service: '',
    avgValue: 0,
    frequencyDays: 30,
    notes: '',
    sample: false,
    intake: null,
    loyaltyRedeemed: 0,
    referralRewards: [],
    depositWaived: false,
    emailOptOut: false,
    formAnswers: [],
    specialDates: [],
    returnLog: [],
    inviteLog: [],
  },
  shape: {
    groups: [['returnContactedAt', 'returnSnoozeUntil']],
    keys: {
      referralRewards: ['code', 'forClientId'],
      returnLog: ['at', 'kind'],
      inviteLog: ['at', 'kind'],
    },
  },
});

const ALL_OF_A_VISIT = kindOf<Appointment>()({
  key: 'appointments',
  table: 'appointments',
  fields: [
    'clientId',
    'date',
    'time',
    'service',
    'value',
    'status',
    'payment',
    'sample',
    'durationMin',
    'source',
    'pendingApproval',
    'clientResponse',
    'clientMessage',
    'clientNote',
    'packageId',
    'coupon',
    'discount',
    'memberId',
    'noShowFee',
    'priceBeforeFee',
    'deposit',
    'depositStatus',
    'giftCardId',
    'giftAmount',
    'clubMemberId',
    'videoUrl',
    'checkedInAt',
    'startedAt',
    'ratingHidden',
  ],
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
  always: columnsOf('appointments'),
  defaults: {
    clientId: '',
    date: '',
    time: '',
    service: '',
    value: 0,
    status: 'Agendado',
    payment: 'Pendente',
    sample: false,
    durationMin: 60,
    source: 'app',
    pendingApproval: false,
    confirmToken: '',
    discount: 0,
    ratingPublic: false,
    ratingHidden: false,
  },
  shape: {
    groups: [
      ['date', 'time'],
      ['value', 'noShowFee', 'priceBeforeFee'],
      ['payment', 'packageId', 'clubMemberId', 'giftCardId', 'giftAmount'],
      ['coupon', 'discount'],
      ['clientResponse', 'clientMessage'],
    ],
  },
});

const APPOINTMENTS: DocumentKind<Appointment> = {
  ...ALL_OF_A_VISIT,
  toRow(visit) {
    const row: { started_at?: unknown } = ALL_OF_A_VISIT.toRow(visit);
    if (!hasStartedAt()) delete row.started_at;
    return row;
  },
  // Who did not know of it can't have confirmed the visit in spite of it.
  decided: (theirs, before) => (isCalledOff(theirs) && !isCalledOff(before) ? { status: theirs.status } : {}),
};

const isCalledOff = (visit?: Appointment): boolean => visit?.clientResponse === 'cancelado';

/** How clients and visits travel, and are joined. */
export const KINDS: { [T in Table]: DocumentKind<RecordOf[T]> } = {
  clients: CLIENTS,
  appointments: APPOINTMENTS,
};
