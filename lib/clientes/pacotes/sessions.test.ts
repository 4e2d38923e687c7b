/*
 * Checks which visits take a session from a package or give one back, and which packages are
 * offered for renewal. The day and the moment of the sale are fixed, so that each case can lie
 * just before, on or just after a limit. Visits and packages are plain records here; no store
 * takes part.
 */
import { BY_ITSELF } from '@/lib/agenda/byItself';
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';

import { soldPackage } from '../testing/soldPackage';

import type { Package } from './records';
import { endingPackages, packageChanges } from './sessions';

const TODAY = '2027-03-08';
/**
 * 9:00 local time on `TODAY`, as months count from 0. A visit must pass two checks against it: its
 * date may not be before the day of the sale, nor its `updatedAt` before this very moment.
 */
const SOLD = new Date(2027, 2, 8, 9).getTime();

const sold = (fields: Partial<Package> = {}) => soldPackage({ id: 'p1', createdAt: SOLD, ...fields });
/**
 * Last changed in the same millisecond as the sale, which still counts; one millisecond less does
 * not.
 */
const done = (fields: Partial<Appointment> = {}) =>
  visit({ status: 'Realizado', updatedAt: SOLD, ...fields });

/** What each changed visit becomes. */
const changes = (packages: Package[], visits: Appointment[]) =>
  packageChanges(packages, visits, TODAY).map(
    ({ id, packageId, payment }) => `${id} ${packageId} ${payment}`,
  );

// The last day of a package is still good for a session. When a visit is reopened or passes to
// another client, its link goes, but its payment is taken back only if the package was paid:
// otherwise the money was the client's own and 'Pago' stays.
test.each<[string, Package, Appointment, string[]]>([
  ['takes a session and is paid', sold(), done(), ['visit p1 Pago']],
  ['of an unpaid package keeps its payment', sold({ paid: false }), done(), ['visit p1 Pendente']],
  ['of another client takes nothing', sold(), done({ clientId: 'bia' }), []],
  ['that is not done takes nothing', sold(), done({ status: 'Confirmado' }), []],
  ['of the examples takes nothing', sold(), done({ sample: true }), []],
  ['before the day of the sale takes nothing', sold(), done({ date: '2027-03-07' }), []],
  ['done before the sale takes nothing', sold(), done({ updatedAt: SOLD - 1 }), []],
  ['on the last day takes a session', sold({ expiresOn: TODAY }), done(), ['visit p1 Pago']],
  ['comes too late', sold({ expiresOn: '2027-03-07' }), done(), []],
  ['that the club pays for takes nothing', sold(), done({ clubMemberId: 'c' }), []],
  ['with a gift card takes nothing', sold(), done({ giftCardId: 'g' }), []],
  [
    'that is reopened gives back session and payment',
    sold(),
    visit({ packageId: 'p1', payment: 'Pago' }),
    ['visit null Pendente'],
  ],
  [
    'that is reopened keeps what the client had paid',
    sold({ paid: false }),
    visit({ packageId: 'p1', payment: 'Pago', status: 'No-show' }),
    ['visit null Pago'],
  ],
  [
    'that is now of another client gives back session and payment',
    sold(),
    done({ clientId: 'bia', packageId: 'p1', payment: 'Pago' }),
    ['visit null Pendente'],
  ],
  [
    'that was paid in part takes nothing',
    sold(),
    done({ parts: [{ id: 'pix', on: TODAY, amount: 30 }] }),
    [],
  ],
  ['that is charged by itself takes nothing', sold(), done({ packageId: BY_ITSELF }), []],
])('a visit %s', (_, one, a, changed) => {
  expect(changes([one], [a])).toEqual(changed);
});

// 'old' has two sessions and 'before' has used one. The visit at 09:00 gets the last one although
// it is listed after the one at 11:00, which then falls to 'new'. Both were changed at `SOLD + 1`,
// since 'new' was sold only then and pays for nothing earlier.
test('the oldest package comes first, the earliest visit too, and all is well after one pass', () => {
  const packages = [sold({ id: 'new', createdAt: SOLD + 1 }), sold({ id: 'old', sessionsTotal: 2 })];
  const visits = [
    done({ id: 'before', packageId: 'old' }),
    done({ id: 'second', time: '11:00', updatedAt: SOLD + 1 }),
    done({ id: 'first', time: '09:00', updatedAt: SOLD + 1 }),
  ];
  const changed = packageChanges(packages, visits, TODAY);
  expect(changed.map(({ id, packageId }) => [id, packageId])).toEqual([
    ['first', 'old'],
    ['second', 'new'],
  ]);
  // The result is fed back in: a second pass must find nothing to change.
  expect(packageChanges(packages, [visits[0]!, ...changed], TODAY)).toEqual([]);
});

// A sale at time 0 lies before all other dates, so the expiry or the last session decides. 'used'
// expired on 2026-10-01 but had a session on 2027-02-01, which puts it ahead of 'old' with
// 2026-12-10.
test('of ending packages, what moved last comes first', () => {
  const ends = (id: string, expiresOn: string) => sold({ id, expiresOn, createdAt: 0 });
  const packages = [ends('old', '2026-12-10'), ends('used', '2026-10-01'), ends('late', '2027-03-01')];
  const sessions = [done({ packageId: 'used', date: '2027-02-01' })];
  expect(endingPackages(packages, sessions, TODAY).map(({ id }) => id)).toEqual(['late', 'used', 'old']);
});

const session = done({ packageId: 'p1' });
// Seven days from 2027-03-08 is 2027-03-15, which is included; the 16th is not. A package that is
// used up drops out as soon as the client has another one with sessions, here 'p2'.
test.each<[string, Package[], Appointment[], string[]]>([
  ['7 days left', [sold({ expiresOn: '2027-03-15' })], [], ['p1']],
  ['8 days left', [sold({ expiresOn: '2027-03-16' })], [], []],
  ['expired with sessions left', [sold({ expiresOn: '2027-01-01' })], [], ['p1']],
  ['one session left', [sold({ sessionsTotal: 2 })], [session], ['p1']],
  ['used up', [sold({ sessionsTotal: 1 })], [session], ['p1']],
  ['used up and renewed', [sold({ sessionsTotal: 1 }), sold({ id: 'p2' })], [session], []],
])('a package with %s', (_, packages, visits, ending) => {
  expect(endingPackages(packages, visits, TODAY).map(({ id }) => id)).toEqual(ending);
});
