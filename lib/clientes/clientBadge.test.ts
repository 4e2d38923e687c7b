/*
 * Holds `clientBadge` to its label and tone for a client who is late, called, booked, due or never
 * here.
 */
import type { Client } from '@/lib/data/records';

import { clientBadge } from './clientBadge';
import type { ExpectedClient } from './returnInfo';

const TODAY = '2027-03-10';
const late = {
  client: {} as Client,
  hasFuture: false,
  seenToday: false,
  due: '2027-03-07',
  daysLeft: -3,
} as ExpectedClient;
/**
 * The call on 8 March comes after the due day, 7 March: the label still counts 3 days, but the
 * tone falls from danger to muted.
 */
const called = { ...late.client, returnContactedAt: new Date(2027, 2, 8).getTime() };

test.each([
  ['late', late, { label: 'Atrasado 3 dias', tone: 'danger' }],
  ['late but called', { ...late, client: called }, { label: 'Atrasado 3 dias', tone: 'muted' }],
  ['late but booked', { ...late, hasFuture: true }, { label: 'Agendado', tone: 'accent' }],
  ['due soon', { ...late, daysLeft: 3 }, { label: 'Velmora em 3 dias', tone: 'warn' }],
  ['due later', { ...late, daysLeft: 4 }, { label: 'Velmora em 4 dias', tone: 'muted' }],
  ['never here', { client: late.client, hasFuture: false, seenToday: false }, null],
])('%s', (_, info, badge) => expect(clientBadge(info, TODAY)).toEqual(badge));
