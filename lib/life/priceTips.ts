/*
 * Suggests higher prices from the completed, paid visits of the last 90 days. `priceTips` gathers
 * what was charged for each service and `riseFor` decides whether that, or a full agenda, supports
 * a rise.
 */
import { fromDay } from '@/lib/agenda/onDay';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { wholePct } from '@/lib/format/words';
import type { Service } from '@/lib/perfil/records';
import { underAllNames } from '@/lib/perfil/serviceKey';

import type { PriceTip } from './records';

interface PriceQuery {
  services: readonly Service[];
  /** As `useData()` gives them, in order of time. */
  appts: readonly Appointment[];
  today: Day;
  /** How full the agenda was: see `occupancy`. */
  occupancy: number | null;
}

/** Services that could cost more, the largest rise first: two at most. */
export function priceTips({ services, appts, today, occupancy }: PriceQuery): PriceTip[] {
  const recent = fromDay(appts, addDays(today, -90)).filter(
    ({ date, status, value }) => date <= today && status === 'Realizado' && value > 0,
  );
  const named = groupBy(underAllNames(services), ({ id }) => id);
  return services
    .filter(({ price }) => price > 0)
    .flatMap(({ id, name, price }) => {
      // Visits carry the name of a service, not its id, so they are matched by all the names it
      // goes under.
      const names = named.get(id)!.map((one) => one.name);
      const charged = recent.filter(({ service }) => names.includes(service)).map(({ value }) => value);
      const rise = riseFor(price, charged, occupancy ?? 0);
      // Rounded to steps of 5. At a price of 20 and a median of 22 the target of 22 becomes 20,
      // which is no rise, so there is no tip.
      const suggested = rise ? Math.round(rise.target / 5) * 5 : 0;
      return rise && suggested > price
        ? { service: name, current: price, suggested, reason: rise.reason }
        : [];
    })
    .sort((a, b) => b.suggested - b.current - (a.suggested - a.current))
    .slice(0, 2);
}

function riseFor(
  price: number,
  charged: number[],
  occupancy: number,
): { target: number; reason: string } | null {
  if (charged.length < 5) return null;
  // An even count takes the upper of the two middle values. For a price of 100, a median of 120
  // passes 105 and is capped at 115.
  const median = charged.sort((a, b) => a - b)[Math.floor(charged.length / 2)]!;
  if (median >= roundCents(price * 1.05)) {
    return {
      target: Math.min(median, roundCents(price * 1.15)),
      reason: `você já cobra em média R$ ${Math.round(median)}`,
    };
  }
  // An unknown occupancy arrives as 0 and ends here.
  if (occupancy < 0.8 || charged.length < 8) return null;
  return {
    target: roundCents(price * 1.1),
    reason: `agenda ${wholePct(occupancy)}% ocupada e ${charged.length} atendimentos em 90 dias`,
  };
}
