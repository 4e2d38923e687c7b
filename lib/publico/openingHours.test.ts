/*
 * Checks the weekly sign, the state at a given moment and the next opening against one small
 * timetable.
 */
import type { WorkingHours } from '@/lib/perfil/records';

import { hoursLines, openNow, opensAgain, type Opening } from './openingHours';

/**
 * Monday's periods are stored out of order on purpose: the sign keeps that order, while `openNow`
 * and `opensAgain` sort first. Tuesday's '9:00' lacks a digit, so the whole period is dropped and
 * the day counts as closed.
 */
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

// A start belongs to its period and an end does not: 09:00 is open, 12:00 is already closed.
test.each<[time: string, opening: Opening]>([
  ['08:59', { open: false, next: '09:00' }],
  ['09:00', { open: true, until: '12:00' }],
  ['12:00', { open: false, next: '13:00' }],
  ['18:00', { open: false }],
])('on Monday at %s', (time, opening) =>
  expect(openNow({ hours: HOURS, blocked: [] }, new Date(`2027-01-04T${time}:00`))).toEqual(opening),
);

// Only seven days are searched, today included: from Tuesday the 5th they end on the blocked 11th.
test.each([
  ['2027-01-04T08:00', 'às 09:00'],
  ['2027-01-03T08:00', 'amanhã às 09:00'],
  ['2027-01-04T18:00', ''],
  // The Monday after is a day off.
  ['2027-01-05T08:00', ''],
  ['2027-01-12T08:00', 'segunda às 09:00'],
])('at %s it opens "%s"', (moment, text) => {
  const business = { hours: HOURS, blocked: [{ start: '2027-01-11', end: '2027-01-11' }] };
  expect(opensAgain(business, new Date(moment))).toBe(text);
  expect(openNow(business, new Date('2027-01-11T10:00'))).toEqual({ open: false });
});
