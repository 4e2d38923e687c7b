/** A reading of a clock, as the milliseconds that world time has when its clock shows the same. */
export type Wall = number;

const MINUTE = 60_000;
/** No zone changes its clocks twice within it. */
const FORTNIGHT = 14 * 24 * 60 * MINUTE;

/** What the clocks of a zone show at a moment: AAAA-MM-DDTHH:MM. */
export const utcToWall = (moment: number, tz: string): string =>
  new Date(moment + zoneOf(tz).ahead(moment)).toISOString().slice(0, 16);

/** The moment at which the clocks of a zone show a time. */
export function wallToUtc(wall: Wall, tz: string): number {
  const { ahead } = zoneOf(tz);
  let moment = wall;
  // Near a change of the clocks the first guesses fall on its wrong side.
  for (let guess = 0; guess < 3; guess++) moment = wall - ahead(moment);
  return moment;
}

export function isZone(tz: string): boolean {
  try {
    return Boolean(zoneOf(tz));
  } catch {
    return false;
  }
}

export function deviceTz(): string {
  try {
    return Intl.DateTimeFormat().resolvedOptions().timeZone || 'America/Bahia';
  } catch {
    return 'America/Bahia';
  }
}

interface Zone {
  /** How many milliseconds its clocks are ahead of world time. */
  ahead(moment: number): number;
}

const zones = new Map<string, Zone>();

function zoneOf(tz: string): Zone {
  const zone = zones.get(tz) ?? readZone(tz);
  zones.set(tz, zone);
  return zone;
}

/** Phones take long to say what a clock shows, and a calendar asks thousands of times: most answers are kept. */
function readZone(timeZone: string): Zone {
  const number = '2-digit';
  const clock = new Intl.DateTimeFormat('en-US', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: number,
    day: number,
    hour: number,
    minute: number,
  });
  const ask = (moment: number) => {
    const parts = Object.fromEntries(
      clock.formatToParts(moment).map(({ type, value }) => [type, Number(value)]),
    );
    const { year = 0, month = 1, day = 1, hour = 0, minute = 0 } = parts;
    // Some phones call midnight 24 all the same.
    return Date.UTC(year, month - 1, day, hour % 24, minute) - Math.floor(moment / MINUTE) * MINUTE;
  };

  const kept = new Map<number, number>();
  const atStartOf = (fortnight: number) => {
    const answer = kept.get(fortnight) ?? ask(fortnight * FORTNIGHT);
    kept.set(fortnight, answer);
    return answer;
  };
  return {
    ahead(moment) {
      const fortnight = Math.floor(moment / FORTNIGHT);
      const before = atStartOf(fortnight);
      return before === atStartOf(fortnight + 1) ? before : ask(moment);
    },
  };
}
