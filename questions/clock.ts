// The time that the app finds, in São Paulo: it stands still until it is told another.
const Clock = Date;
let now = 0;

/** "2027-03-18T14:00" */
export const at = (moment: string): void => void (now = new Clock(moment).getTime());

process.env.TZ = 'America/Sao_Paulo';
globalThis.Date = class extends Clock {
  constructor(...given: []) {
    super(...(given.length ? given : ([now] as unknown as [])));
  }
  static override now = () => now;
} as DateConstructor;
at('2027-03-18T14:00');
