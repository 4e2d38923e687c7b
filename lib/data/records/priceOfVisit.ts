import type { Sides } from '@/lib/data/documents/documentRows';

import type { Appointment } from './';

/**
 * One device has changed what is done at a visit, and with it the price; the other has corrected the price of what was to
 * be done before. The new service keeps its own price.
 */
export function priceOfVisit(
  { service }: Appointment,
  { mine, theirs, before }: Sides<Appointment>,
): Partial<Appointment> {
  if (!before || service === before.service || mine.value === theirs.value) return {};
  const [chosen, other] = mine.service === service ? [mine, theirs] : [theirs, mine];
  // Whoever has only given the service another name has said nothing of its price.
  if (chosen.value === before.value && other.service === before.service) return {};
  const { value, noShowFee, priceBeforeFee, coupon, discount } = chosen;
  return { value, noShowFee, priceBeforeFee, coupon, discount };
}
