/*
 * Holds startOn to 09:00 on other days and early mornings, else to the next half hour, 23:30 at
 * the latest.
 */
import { startOn } from './startOn';

test.each([
  ['2027-03-08', '08:10', '09:00'],
  ['2027-03-08', '13:10', '13:30'],
  ['2027-03-08', '13:30', '13:30'],
  ['2027-03-08', '23:50', '23:30'],
  ['2027-03-09', '13:10', '09:00'],
])('a visit on %s, booked at %s, begins at %s', (date, now, time) => {
  expect(startOn(date, new Date(`2027-03-08T${now}`))).toBe(time);
});
