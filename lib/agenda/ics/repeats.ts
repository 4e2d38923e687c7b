import { stepsOf } from './steps';
import { DAY, momentOf, readTime, type EventTime } from './times';
import { wallToUtc } from './wallTime';

/** An event that lasts for years must not keep the phone busy. */
const MOST_STEPS = 800;

/** The moments from `from` to `to` at which an event starts by its repetition rule, and some before them. */
export function occurrences(start: EventTime, rule: string, tz: string, from: number, to: number): number[] {
  const parts: Record<string, string | undefined> = Object.fromEntries(
    rule.split(';').map((part) => part.split('=')),
  );
  const { INTERVAL, COUNT, UNTIL = '' } = parts;
  const first = momentOf(start);
  const steps = stepsOf(start.wall, parts);
  if (!steps) return [first];

  const interval = Math.max(1, parseInt(INTERVAL ?? '', 10) || 1);
  const count = COUNT === undefined ? Infinity : Number(COUNT);
  const end = readTime({ value: UNTIL, params: {} }, tz);
  const last = Math.min(end ? momentOf(end) : Infinity, to);

  // A daily lunch of many years begins to count at the window, two steps ahead of it for changes of the clocks.
  const { length } = steps;
  const canSkip = length && (steps.isEven || count === Infinity);
  const passed = canSkip ? Math.max(0, Math.floor((from - first) / (interval * length)) - 2) : 0;
  // The first week lacks the days before the event.
  const perStep = steps.at(0).times;
  const missing = passed > 0 ? perStep.filter((wall) => wall < start.wall).length : 0;
  let left = count - passed * perStep.length + missing;

  const found: number[] = [];
  for (let step = passed; step < passed + MOST_STEPS && left > 0; step++) {
    const { begin, times } = steps.at(step * interval);
    // No zone is a day ahead of another. Beyond the end of all calendars there is no number to compare with.
    if (!(begin <= last + DAY)) break;
    for (const wall of times) {
      // By the clock on the wall: a meeting at ten stays at ten when its zone changes the clocks.
      const moment = wallToUtc(wall, start.zone);
      if (moment < first || moment > last || left <= 0) continue;
      found.push(moment);
      left--;
    }
  }
  return found;
}
