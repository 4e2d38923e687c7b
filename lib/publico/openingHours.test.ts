import type { WorkingHours } from '@/lib/perfil/records';

import { hoursLines, openNow, type Opening } from './openingHours';

const HOURS: WorkingHours = {
  1: [
    ['13:00', '18:00'],
    ['09:00', '12:00'],
  ],
  2: [['9:00', '12:00']],
};

test('the week begins on Monday, and a day without whole times is closed', () => {
  const lines = hoursLines(HOURS);
  expect(lines.map(({ day }) => day)).toEqual([1, 2, 3, 4, 5, 6, 0]);
  expect(lines[0]).toEqual({ day: 1, label: 'Segunda', text: '13:00–18:00, 09:00–12:00', open: true });
  expect(lines[1]).toMatchObject({ text: 'Fechado', open: false });
  expect(hoursLines().every(({ open }) => !open)).toBe(true);
});

test.each<[time: string, opening: Opening]>([
  ['08:59', { open: false, next: '09:00' }],
  ['09:00', { open: true, until: '12:00' }],
  ['12:00', { open: false, next: '13:00' }],
  ['18:00', { open: false }],
])('on Monday at %s', (time, opening) =>
  expect(openNow(HOURS, new Date(`2027-01-04T${time}:00`))).toEqual(opening),
);
