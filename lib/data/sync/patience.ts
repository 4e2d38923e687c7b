import { addressOf } from './resilientFetch';

const FILES_AND_FUNCTIONS = /\/(storage|functions)\/v1\//;
const [ONE_MINUTE, FIVE_MINUTES] = [60_000, 300_000];
/** Letters that even a weak signal sends in a millisecond. */
const SLOWEST = 8;

/** How long an answer may take, in milliseconds: whatever else is to be synced waits for it. */
export function patienceFor(request: RequestInfo | URL, options: RequestInit = {}): number {
  if (FILES_AND_FUNCTIONS.test(addressOf(request))) return FIVE_MINUTES;
  const { body } = options;
  return ONE_MINUTE + (typeof body === 'string' ? Math.round(body.length / SLOWEST) : 0);
}
