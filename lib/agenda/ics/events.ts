/** A line of an event: what it says, and how that is to be read. */
export interface Property {
  value: string;
  /** By their names in capitals. */
  params: Record<string, string>;
}

/** By their names in capitals. Only some may stand more than once. */
export type CalendarEvent = Map<string, Property[]>;

/** The events of an iCalendar text (RFC 5545), one after the other. */
export function* calendarEvents(text: string): Generator<CalendarEvent> {
  // A long line goes on in the next one, behind a blank.
  const lines = text
    .replace(/\r\n/g, '\n')
    .replace(/\n[ \t]/g, '')
    .split('\n');
  let event: CalendarEvent | null = null;
  // An alarm inside an event has a start and a duration of its own.
  let nested = 0;
  for (const line of lines) {
    if (!event) {
      if (line === 'BEGIN:VEVENT') event = new Map();
    } else if (line.startsWith('BEGIN:')) {
      nested++;
    } else if (nested > 0) {
      if (line.startsWith('END:')) nested--;
    } else if (line === 'END:VEVENT') {
      yield event;
      event = null;
    } else {
      addLine(event, line);
    }
  }
}

/** Signs between quotes are text: Office 365 names a zone "(UTC-03:00) Brasília". */
const HEAD = /^(?:"[^"]*"|[^":])*(?=:)/;
const PARTS = /(?:"[^"]*"|[^";])+/g;

function addLine(event: CalendarEvent, line: string): void {
  const head = HEAD.exec(line)?.[0];
  if (!head) return;
  const [name = '', ...rest] = head.match(PARTS) ?? [];
  const params = rest.map((param) => {
    const [key = '', value = ''] = param.split('=');
    return [key.toUpperCase(), value.replace(/^"|"$/g, '')];
  });
  const property = { value: line.slice(head.length + 1).trim(), params: Object.fromEntries(params) };
  const key = name.toUpperCase();
  event.set(key, [...(event.get(key) ?? []), property]);
}
