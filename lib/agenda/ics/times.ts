import type { Property } from './events';
import { isZone, utcToWall, wallToUtc, type Wall } from './wallTime';

/** When something starts or ends, as the calendar has it: on a clock of some zone, or only a day. */
export interface EventTime {
  wall: Wall;
  zone: string;
  allDay: boolean;
}

export const DAY = 24 * 60 * 60_000;

/** A time without a zone, or of one that nobody knows, is on the clock of `tz`. Null when it is no time. */
export function readTime({ value, params }: Property, tz: string): EventTime | null {
  const [match, year, month, day, hour, minute, world] =
    /^(\d{4})(\d\d)(\d\d)(?:T(\d\d)(\d\d)(?:\d\d)?(Z?))?$/.exec(value) ?? [];
  if (!match) return null;
  const allDay = hour === undefined;
  const named = params.TZID && isZone(params.TZID) ? params.TZID : tz;
  return {
    wall: Date.UTC(Number(year), Number(month) - 1, Number(day), Number(hour ?? 0), Number(minute ?? 0)),
    zone: allDay || world ? 'UTC' : named,
    allDay,
  };
}

export const momentOf = ({ wall, zone }: EventTime): number => wallToUtc(wall, zone);

/** The day of a time as an all-day event has it: midnight of world time, by which many calendars mean the day itself. */
export function dayOf({ wall, zone }: EventTime, tz: string): number {
  const isDay = zone !== 'UTC' || wall % DAY === 0;
  return Math.floor((isDay ? wall : Date.parse(`${utcToWall(wall, tz)}Z`)) / DAY) * DAY;
}

const UNITS = [7 * DAY, DAY, DAY / 24, DAY / 24 / 60, 1000];

/** P1DT2H30M; null when it is no duration. */
export function readDuration(text = ''): number | null {
  const [match, ...amounts] =
    /^P(?:(\d+)W)?(?:(\d+)D)?(?:T(?:(\d+)H)?(?:(\d+)M)?(?:(\d+)S)?)?$/.exec(text) ?? [];
  if (!match) return null;
  return amounts.reduce((total, amount, place) => total + Number(amount ?? 0) * UNITS[place]!, 0);
}
