/*
 * Checks whether a package or a club membership pays for a visit, by what the client has bought
 * and by the services its name mentions. Each question is asked as of 23:00 on `TODAY`.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Package } from '@/lib/clientes/pacotes/records';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { toMillis } from '@/lib/format/dates';

import { whatPays } from './included';

const TODAY = '2027-03-10';
const SERVICES = ['Corte', 'Barba', 'Luzes'].map((name) => ({
  id: name,
  name,
  price: 60,
  frequencyDays: 30,
}));
const sold = (name: string, sessionsTotal = 4): Package => ({
  id: 'p',
  clientId: 'ana',
  name,
  sessionsTotal,
  price: 200,
  paid: true,
  expiresOn: null,
  createdAt: toMillis('2027-03-01', '09:00'),
  updatedAt: 1,
});
const member = (planName: string, services: string | null = null) =>
  ({
    id: 'm',
    clientId: 'ana',
    planName,
    services,
    sessions: 0,
    status: 'ativo',
    startDate: '2027-03-01',
  }) as ClubMember;

// A name without a listed service, such as "Pacote 4 sessões", fits any visit. "Clube 4 barbas" is
// compared without its plural s and fits "Corte + Barba", while "Clube Barba" does not fit "Corte
// + luzes".
test.each<[string, Parameters<typeof whatPays>[0], Package[], ClubMember[], boolean]>([
  ['a session', visit({ date: TODAY, service: 'Corte' }), [sold('Pacote 4 sessões')], [], true],
  ['nothing bought', visit({ date: TODAY, service: 'Corte' }), [], [], false],
  ['another service', visit({ date: TODAY, service: 'Corte + luzes' }), [], [member('Clube Barba')], false],
  [
    'one of its services',
    visit({ date: TODAY, service: 'Corte + Barba' }),
    [],
    [member('Clube 4 barbas')],
    true,
  ],
  [
    'as the plan says',
    visit({ date: TODAY, service: 'Luzes' }),
    [],
    [member('Clube', 'luzes e corte')],
    true,
  ],
  ['paid apart', visit({ date: TODAY, packageId: 'avulso' }), [sold('Pacote')], [], false],
])('%s', (_, booked, packages, club, expected) => {
  const records = { appointments: [booked], packages, club, today: TODAY };
  expect(whatPays(booked, records, SERVICES, toMillis(TODAY, '23:00')) !== null).toBe(expected);
});

// The visit of the 5th has begun and is still unmarked, so it takes nothing from the 12th, which
// gets the only session. The 12th is yet to come and goes before the 19th, which gets none. For
// the 5th itself the later two are left out, so it is covered as well.
test('the last session goes to what takes place first, but not to what nobody marked', () => {
  const [missed, first, second] = ['2027-03-05', '2027-03-12', '2027-03-19'].map((date) =>
    visit({ date, id: date }),
  );
  const appointments = [missed!, first!, second!];
  const records = { appointments, packages: [sold('Pacote', 1)], club: [], today: TODAY };
  const has = (one = first!) => whatPays(one, records, SERVICES, toMillis(TODAY, '23:00')) !== null;
  expect(appointments.map(has)).toEqual([true, true, false]);
});
