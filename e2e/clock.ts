const start = process.env.CLOCK;

function moveClock(ahead: number) {
  const { now } = Date;
  Date.now = () => now() + ahead;
  globalThis.Date = new Proxy(Date, {
    construct(Real, given, target) {
      return Reflect.construct(Real, given.length > 0 ? given : [Real.now()], target) as Date;
    },
  });
}

/**
 * What a journey, its backend and its phones run first: `CLOCK=2027-03-05T09:00` has them start at that moment in São
 * Paulo, and time goes on from there.
 */
export const SET_CLOCK = start ? `(${String(moveClock)})(${Date.parse(`${start}-03:00`) - Date.now()})` : '';
