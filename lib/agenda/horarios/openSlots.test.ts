/*
 * Checks the free times of the coming days and the texts made of them. The slots are computed from
 * one query with a visit at 19:00, while the texts are built from days written out by hand, so the
 * wording doesn't depend on the search.
 */
import { visit } from '../testing/visit';
import { NO_CLASSES } from '../turmas/ownClasses';

import { dayName, offerText, openSlotsByDay, openSlotsMessage } from './openSlots';

/** A Monday. */
const today = '2027-03-08';
const query = {
  appts: [visit({ date: today, time: '19:00', durationMin: 30 })],
  classes: NO_CLASSES,
  hours: { '1': [['09:00', '20:00']], '2': [['09:00', '18:00']] } as Record<string, [string, string][]>,
  durationMin: 30,
  step: 30,
  today,
  days: 3,
  now: '17:10',
  noticeHours: 1,
};

test('today begins after the notice, and a day without room is left out', () => {
  // 17:10 and an hour's notice give 18:10, so the first slot is 18:30; 19:00 is taken and 19:30 is
  // the last before closing. Tuesday stops at the default limit of eight, and Wednesday has no
  // hours.
  const days = openSlotsByDay(query);
  expect(days.map(({ date, slots }) => [date, slots[0], slots.length])).toEqual([
    [today, '18:30', 2],
    ['2027-03-09', '09:00', 8],
  ]);
  expect(openSlotsByDay({ ...query, days: 1, noticeHours: 2 })).toEqual([{ date: today, slots: ['19:30'] }]);
  // 23:30 and an hour would pass midnight; the start is held at 23:59, where nothing fits.
  expect(openSlotsByDay({ ...query, days: 1, now: '23:30' })).toEqual([]);
});

/**
 * Nothing but the day is set, so the optional lines drop out of the message.
 */
const options = { today, discount: 0, link: '', emoji: '', name: '' };
const days = [
  { date: today, slots: ['18:30', '19:30'] },
  { date: '2027-03-12', slots: ['09:00'] },
];

test('the message says what, when and how', () => {
  expect(openSlotsMessage(days, options)).toBe(
    'Tenho horários livres\n• Hoje: 18:30, 19:30\n• Sexta 12/03: 09:00\nMe chama aqui para reservar!',
  );
  const more = { discount: 15, service: 'Corte', link: 'x/agendar/ana', emoji: '💈', name: 'Ana' };
  expect(openSlotsMessage(days.slice(0, 1), { ...options, ...more })).toBe(
    'Horários livres com 15% de desconto no Corte 💈\n• Hoje: 18:30, 19:30\n' +
      'Garanta o seu: x/agendar/ana\n(Desconto válido só nesses horários.)\n— Ana',
  );
  expect(openSlotsMessage([], options)).toBe('');
});

test('one client gets the first day only', () => {
  expect(offerText('Oi Bia!', days[0]!, today, 10)).toBe(
    'Oi Bia!\n\nTenho hoje às 18:30, 19:30 com 10% de desconto.',
  );
  expect(dayName('2027-03-09', today)).toBe('Amanhã');
});
