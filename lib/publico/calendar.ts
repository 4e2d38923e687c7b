import { isZone, wallToUtc } from '@/lib/agenda/ics/wallTime';
import type { Day, Time } from '@/lib/format/dates';
import { icsText, icsTime } from '@/supabase/functions/_shared/ics';

/** A visit as a client puts it into a calendar of their own. */
export interface CalendarEvent {
  title: string;
  date: Day;
  time: Time;
  /** An hour when missing or 0. */
  durationMin?: number;
  details?: string;
  location?: string;
  /** Whose clock the time is of, for a video call: without it the time is that on the wall, wherever the calendar is. */
  zone?: string;
  /** The same visit saved again replaces the first. */
  uid?: string;
}

/** Stands after the "@" of every event's identifier. */
export const CALENDAR_UID_DOMAIN = 'agenda.velmora.app';

const TEMPLATE = 'https://calendar.google.com/calendar/render';

/** The page on which Google's calendar takes the event. */
export function googleCalUrl(ev: CalendarEvent): string {
  const query = new URLSearchParams({
    action: 'TEMPLATE',
    text: ev.title,
    dates: `${start(ev)}/${end(ev)}`,
    ...(ev.details && { details: ev.details }),
    ...(ev.location && { location: ev.location }),
  });
  return `${TEMPLATE}?${query.toString()}`;
}

/** The event as a file, which the other calendars read (RFC 5545). */
export function icsEvent(ev: CalendarEvent, now = new Date()): string {
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Velmora//PT-BR',
    'CALSCALE:GREGORIAN',
    'BEGIN:VEVENT',
    `UID:${ev.uid || `${start(ev)}@${CALENDAR_UID_DOMAIN}`}`,
    `DTSTAMP:${now.toISOString().slice(0, 16).replace(/[-:]/g, '')}00Z`,
    `DTSTART:${start(ev)}`,
    `DTEND:${end(ev)}`,
    `SUMMARY:${icsText(ev.title)}`,
    ev.details && `DESCRIPTION:${icsText(ev.details)}`,
    ev.location && `LOCATION:${icsText(ev.location)}`,
    'BEGIN:VALARM',
    'TRIGGER:-PT2H',
    'ACTION:DISPLAY',
    `DESCRIPTION:${icsText(ev.title)}`,
    'END:VALARM',
    'END:VEVENT',
    'END:VCALENDAR',
  ];
  return lines.map((line) => (line ? `${line}\r\n` : '')).join('');
}

const start = (ev: CalendarEvent) => stamp(ev, 0);
const end = (ev: CalendarEvent) => stamp(ev, ev.durationMin || 60);

function stamp(ev: CalendarEvent, plusMinutes: number): string {
  if (!ev.zone || !isZone(ev.zone)) return icsTime(ev, plusMinutes);
  const start = wallToUtc(Date.parse(`${ev.date}T${ev.time}Z`), ev.zone);
  return `${new Date(start + plusMinutes * 60_000).toISOString().slice(0, 16).replace(/[-:]/g, '')}00Z`;
}
