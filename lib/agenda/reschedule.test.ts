/*
 * Checks how a visit is moved: which days and times are offered, which fields change, and what the
 * client is told. The options are worked out from a list that holds the moved visit itself as well
 * as the others, just as an agenda would.
 */
import type { Appointment } from '@/lib/data/records';
import { DEFAULT_HOURS } from '@/lib/perfil/defaults';

import { applyReschedule, rescheduleOptions, rescheduleText } from './reschedule';

/**
 * Has to be a Monday: the closed day that is passed over further down is counted from the real
 * calendar.
 */
const MONDAY = '2027-03-01';
const visit = (id: string, time: string, more: Partial<Appointment> = {}): Appointment => ({
  ...{ id, time, clientId: 'ana', date: MONDAY, service: 'Corte', value: 50 },
  ...{ status: 'Agendado', payment: 'Pendente', createdAt: 1, updatedAt: 1 },
  ...more,
});
const options = (moved: Appointment, others: Appointment[] = [], today = MONDAY, now = '08:00') =>
  rescheduleOptions({ appts: [moved, ...others], hours: DEFAULT_HOURS, step: 60 }, moved, today, now);

// Bia's visit at 09:00 blocks that hour. The one at 11:00 has no `memberId`, so it leaves her
// free, and the moved visit doesn't block its own 10:00.
test('only the own time of the same person is in the way', () => {
  const moved = visit('v', '10:00', { memberId: 'bia' });
  const others = [visit('a', '09:00', { memberId: 'bia' }), visit('b', '11:00')];
  expect(options(moved, others)[0]?.slots).toEqual(['10:00', '11:00', '13:00', '14:00', '15:00', '16:00']);
});

// The 6th is a Saturday, so the 7th, a Sunday, is left out. The seven days are counted without it,
// which is why the list runs to the 13th.
test('today begins now, closed days are passed over, and seven days are enough', () => {
  const days = options(visit('v', '09:00'), [], '2027-03-06', '11:00');
  expect(days[0]).toEqual({ date: '2027-03-06', slots: ['11:00', '12:00'] });
  expect(days.map(({ date }) => date.slice(8))).toEqual(['06', '08', '09', '10', '11', '12', '13']);
});

// `applyReschedule` gives only the changes, laid over the visit here: the value of 50 stays.
// `clientResponse` must become null, or an earlier 'remarcar' would keep the visit among those
// that await an answer.
test('a moved visit is open again, and its client is told with or without a link', () => {
  const moved = {
    ...visit('v', '10:00', { status: 'Confirmado' }),
    ...applyReschedule('2027-03-02', '14:30'),
  };
  expect(moved).toMatchObject({ status: 'Agendado', date: '2027-03-02', value: 50, clientResponse: null });
  const news = 'Olá Ana, tudo bem? Seu horário de Corte foi remarcado para 02/03/2027 às 14:30.';
  expect(rescheduleText('Ana', moved, '')).toBe(`${news} Pode ser?`);
  expect(rescheduleText('Ana', moved, 'https://v/c/1')).toBe(
    `${news}\nConfirme ou peça outro horário aqui: https://v/c/1`,
  );
});
