/*
 * Checks which times are offered for a visit that moves, what changes in it once a time is chosen,
 * and the message its client gets. The first tests share one small shop, where "bia" is the only
 * team member and times are an hour apart.
 */
import type { Appointment } from '@/lib/data/records';
import { DEFAULT_HOURS } from '@/lib/perfil/defaults';

import { visit } from '../testing/visit';
import { NO_CLASSES } from '../turmas/ownClasses';

import { applyReschedule, rescheduleOptions, rescheduleText } from './reschedule';

const MONDAY = '2027-03-08';
const options = (moved: Appointment, others: Appointment[] = [], today = MONDAY, now = '08:00') =>
  rescheduleOptions(
    {
      appts: [moved, ...others],
      classes: NO_CLASSES,
      team: new Set(['bia']),
      hours: DEFAULT_HOURS,
      step: 60,
    },
    moved,
    today,
    now,
  );

// The visit at 11:00 has no member and so does not block that hour for "bia", while her own at
// 09:00 does. The old time of the moved visit is free again, as it is left out of the agenda.
test('only the own time of the same person is in the way', () => {
  const moved = visit({ memberId: 'bia' });
  const others = [
    visit({ id: 'hers', time: '09:00', memberId: 'bia' }),
    visit({ id: 'mine', time: '11:00' }),
  ];
  expect(options(moved, others)[0]?.slots).toEqual(['10:00', '11:00', '13:00', '14:00', '15:00', '16:00']);
});

// "caio" is not in the team, so his visit at 09:00 blocks a visit without a member.
test('the visits of someone who has left take the time of the professional', () => {
  const left = visit({ id: 'theirs', time: '09:00', memberId: 'caio' });
  expect(options(visit(), [left])[0]?.slots).toEqual(['10:00', '11:00', '13:00', '14:00', '15:00', '16:00']);
});

// The 6th is a Saturday: it starts at 11:00, the current time, and Sunday the 7th has no free
// times. The search stops at the 13th, the seventh day with any, before its 14 days are used up.
test('today begins now, closed days are passed over, and seven days are enough', () => {
  const days = options(visit({ time: '09:00' }), [], '2027-03-06', '11:00');
  expect(days[0]).toEqual({ date: '2027-03-06', slots: ['11:00', '12:00'] });
  expect(days.map(({ date }) => date.slice(8))).toEqual(['06', '08', '09', '10', '11', '12', '13']);
});

test.each([
  ['is accepted', {}, false],
  ['still waits for its deposit', { deposit: 30, depositStatus: 'informado' }, true],
] as const)('an online request that is moved %s', (_, deposit, waits) => {
  const request = visit({ pendingApproval: true, ...deposit });
  expect(applyReschedule(request, '2027-03-09', '14:30').pendingApproval).toBe(waits);
});

// `applyReschedule` gives only the fields that change, so it is laid over the visit, and the value
// of 50 stays.
test('a moved visit is open again, and its client is told with or without a link', () => {
  const confirmed = visit({ status: 'Confirmado', clientResponse: 'confirmado' });
  const moved = { ...confirmed, ...applyReschedule(confirmed, '2027-03-09', '14:30') };
  expect(moved).toMatchObject({ status: 'Agendado', date: '2027-03-09', value: 50, clientResponse: null });
  const news = 'Olá Ana, tudo bem? Seu horário de Corte foi remarcado para 09/03/2027 às 14:30.';
  expect(rescheduleText('Ana', moved, '')).toBe(`${news} Pode ser?`);
  expect(rescheduleText('Ana', moved, 'https://v/c/1')).toBe(
    `${news}\nConfirme ou peça outro horário aqui: https://v/c/1`,
  );
});
