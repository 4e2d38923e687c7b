/**
 * Calendar files (RFC 5545). The app writes the same ones; this stands here because functions are deployed without the
 * rest of the code.
 */

interface Visit {
  id: string;
  clientId: string;
  /** AAAA-MM-DD and HH:MM. */
  date: string;
  time: string;
  service: string;
  status: string;
  durationMin?: number;
}

/** The visits as other calendars take them, without those that were cancelled. Times are of the given zone. */
export function buildICS(
  visits: Visit[],
  clientById: (id: string) => { name: string } | undefined,
  zone = 'America/Bahia',
  calendarName = 'Velmora',
  now = new Date(),
): string {
  const written = now.toISOString().replace(/[-:]|\.\d+/g, '');
  const event = (visit: Visit) => [
    'BEGIN:VEVENT',
    `UID:${visit.id}@velmora`,
    `DTSTAMP:${written}`,
    `DTSTART;TZID=${zone}:${icsTime(visit)}`,
    `DTEND;TZID=${zone}:${icsTime(visit, visit.durationMin ?? 60)}`,
    `SUMMARY:${icsText(`${clientById(visit.clientId)?.name ?? 'Cliente'} · ${visit.service}`)}`,
    `DESCRIPTION:${icsText(`Status: ${visit.status}`)}`,
    'END:VEVENT',
  ];
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Velmora//Agenda//PT-BR',
    'CALSCALE:GREGORIAN',
    `X-WR-CALNAME:${icsText(calendarName)}`,
    ...visits.filter(({ status }) => status !== 'Cancelado').flatMap(event),
    'END:VCALENDAR',
  ];
  return lines.map((line) => `${line}\r\n`).join('');
}

/** A time as the clock on the wall shows it, some minutes later. */
export function icsTime({ date, time }: Pick<Visit, 'date' | 'time'>, plusMinutes = 0): string {
  const parts = `${date}-${time}`.split(/[-:]/).map((part) => Number(part) || 0);
  const [year = 0, month = 1, day = 1, hours = 0, minutes = 0] = parts;
  // Counted in world time, which skips no hour when a clock is changed.
  const at = new Date(Date.UTC(year, month - 1, day, hours, minutes + plusMinutes));
  return at.toISOString().slice(0, 17).replace(/[-:]/g, '') + '00';
}

/** Some calendars end a line at a lone carriage return too: the name in a booking could add events of its own. */
export const icsText = (text: string): string =>
  text
    .replace(/\\/g, '\\\\')
    .replace(/[;,]/g, '\\$&')
    .replace(/\r\n?|\n/g, '\\n');
