/**
 * What speaks for a line and a record being the same money, the surest step first. Within a step the nearer amount comes
 * first, then the nearer day, then what is named first here.
 */
const SUREST_FIRST = [
  // The bank says that the money stayed the person's own.
  ['own move'],
  // Then what is named, for amounts are equal by chance.
  ['noted of its client', 'owed by its client'],
  ['noted, by a part of the name', 'owed, by a part of the name'],
  ['typed, by its name'],
  ['bill, by its name'],
  ['payout, by the name of the machine'],
  ['part of a bill, by the name of who owes it'],
  ['earned, by its name'],
  ['noted of the family', 'owed by the family'],
  // Then what only amount and day speak for. Somebody has typed it for a line that was to come.
  ['typed'],
  ['typed roughly'],
  // Both banks tell of it.
  ['move'],
  ['bill, by its amount'],
  // The counter notes each Pix at once, without a name.
  ['Pix of the counter'],
  // Of all others the day tells more than what they are.
  [
    'open visit',
    'noted',
    'payout',
    'expense of the business',
    'owed',
    'payout of one sale',
    'part of a bill',
  ],
] as const;

export type Sign = (typeof SUREST_FIRST)[number][number];

/** How near a line is to a record that it may be. */
export interface Nearness {
  sign: Sign;
  days: number;
  /** Between their amounts. */
  cents?: number;
}

const PLACES = new Map(
  SUREST_FIRST.flatMap((signs, step) => signs.map((sign, place) => [sign as Sign, { step, place }] as const)),
);

export function surestFirst(a: Nearness, b: Nearness): number {
  const [one, other] = [PLACES.get(a.sign)!, PLACES.get(b.sign)!];
  return (
    one.step - other.step || (a.cents ?? 0) - (b.cents ?? 0) || a.days - b.days || one.place - other.place
  );
}
