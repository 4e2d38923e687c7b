/*
 * Checks both ways out to a client's calendar, the file and the Google link, with one late visit
 * on New Year's Eve. Its end falls in the next year, so every date part has to roll over.
 */
import { googleCalUrl, icsEvent } from './calendar';

const ev = { title: 'Corte; barba, \\ e mais', date: '2026-12-31', time: '23:30', details: 'a\r\nb' };

test('the file has the local time, an hour where none is given, and escaped texts', () => {
  const lines = icsEvent({ ...ev, durationMin: 0 }, new Date('2026-03-01T12:34:56Z')).split('\r\n');
  // Without a location its line is left out whole, not left blank. The empty string at the end
  // comes from the line break that closes the last line.
  expect(lines).toEqual([
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Velmora//PT-BR',
    'CALSCALE:GREGORIAN',
    'BEGIN:VEVENT',
    expect.stringMatching(/^UID:20261231T233000@./),
    'DTSTAMP:20260301T123400Z',
    'DTSTART:20261231T233000',
    'DTEND:20270101T003000',
    'SUMMARY:Corte\\; barba\\, \\\\ e mais',
    'DESCRIPTION:a\\nb',
    'BEGIN:VALARM',
    'TRIGGER:-PT2H',
    'ACTION:DISPLAY',
    'DESCRIPTION:Corte\\; barba\\, \\\\ e mais',
    'END:VALARM',
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ]);
});

test('a video call is at one moment in all countries', () => {
  const call = { ...ev, zone: 'America/Manaus' };
  // Manaus is four hours behind UTC, so 23:30 becomes 03:30 the next day.
  expect(icsEvent(call)).toContain('DTSTART:20270101T033000Z\r\nDTEND:20270101T043000Z');
  expect(googleCalUrl(call)).toContain('dates=20270101T033000Z%2F20270101T043000Z');
});

test('the link has the same times, and the texts as they are', () => {
  const query = new URL(googleCalUrl({ ...ev, durationMin: 45, location: 'Rua A, 1' })).search;
  // Only URL encoding applies here: the backslash stays single, unlike in the file.
  expect(query).toBe(
    '?action=TEMPLATE&text=Corte%3B+barba%2C+%5C+e+mais&dates=20261231T233000%2F20270101T001500' +
      '&details=a%0D%0Ab&location=Rua+A%2C+1',
  );
});
