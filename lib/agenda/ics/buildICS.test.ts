/*
 * Compares the text of a whole exported calendar line by line, then checks the escaping of line
 * breaks by itself through icsText.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { buildICS, icsText } from '@/supabase/functions/_shared/ics';

test('visits that take place, with their ends after midnight and names as text', () => {
  const visits = [
    visit({ id: 'late', date: '2026-12-31', time: '23:30', durationMin: 90, status: 'No-show' }),
    visit({ id: 'off', status: 'Cancelado' }),
    visit({ id: 'new', clientId: 'gone', service: 'Corte, barba; sobrancelha' }),
  ];
  const text = buildICS(
    visits,
    (id) => (id === 'ana' ? { name: 'Ana\r\nLima \\o/' } : undefined),
    'America/Manaus',
    'Velmora · Studio, Ana',
    new Date('2026-03-01T12:34:56.789Z'),
  );
  // 23:30 plus 90 minutes ends at 01:00 on 1 January, so DTEND moves to 2027. The cancelled visit
  // gives no event, and a client that the lookup doesn't find becomes "Cliente". The empty last
  // entry stands for the line break that ends the text.
  expect(text.split('\r\n')).toEqual([
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Velmora//Agenda//PT-BR',
    'CALSCALE:GREGORIAN',
    'X-WR-CALNAME:Velmora · Studio\\, Ana',
    'BEGIN:VEVENT',
    'UID:late@velmora',
    'DTSTAMP:20260301T123456Z',
    'DTSTART;TZID=America/Manaus:20261231T233000',
    'DTEND;TZID=America/Manaus:20270101T010000',
    'SUMMARY:Ana\\nLima \\\\o/ · Corte',
    'DESCRIPTION:Status: No-show',
    'END:VEVENT',
    'BEGIN:VEVENT',
    'UID:new@velmora',
    'DTSTAMP:20260301T123456Z',
    'DTSTART;TZID=America/Manaus:20270308T100000',
    'DTEND;TZID=America/Manaus:20270308T110000',
    'SUMMARY:Cliente · Corte\\, barba\\; sobrancelha',
    'DESCRIPTION:Status: Agendado',
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ]);
});

test('no kind of line break in a name begins a line of the calendar', () => {
  // CR, CRLF and LF each become one written \n, so END:VEVENT stays inside the value.
  expect(icsText('Ana\rEND:VEVENT\r\nLima\n')).toBe('Ana\\nEND:VEVENT\\nLima\\n');
});
