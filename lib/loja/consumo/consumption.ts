import { servicesNamed } from '@/lib/agenda/atendimento/combo';
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment, Content } from '@/lib/data/records';
import { stableUuid } from '@/lib/data/stableUuid';
import { cut } from '@/lib/format/cut';
import type { Day } from '@/lib/format/dates';
import { roundQty } from '@/lib/format/quantity';
import type { StockMove } from '@/lib/loja/records';
import type { Service, ServiceConsumption } from '@/lib/perfil/records';
import { serviceKey, underAllNames } from '@/lib/perfil/serviceKey';

/** A move that all devices make by themselves, under the same id. */
export type ConsumptionMove = Content<StockMove> & { id: string };

const LONGEST_NOTE = 200;

/**
 * What the visits done since `start` have used up, as the price list says it today. Of a service that was given up, or has
 * another product in the place of one, what its visits had used by then, in `stored`, stays used.
 */
export function consumptionMoves(
  visits: readonly Appointment[],
  services: readonly Service[],
  start: Day,
  stored: readonly StockMove[] = [],
): ConsumptionMove[] {
  const usedBy = usageOf(services);
  const before = groupBy(stored.filter(isUse), ({ saleId }) => saleId);
  return visits
    .filter(({ status, date }) => status === 'Realizado' && date >= start)
    .flatMap(({ id: saleId, service, date }): ConsumptionMove[] => {
      const note = cut(`Usado em ${service}`, LONGEST_NOTE);
      const { used, isListed } = usedBy(service);
      const earlier = (before.get(saleId) ?? []).filter((move) => move.note === note);
      if (earlier.length > 0 && (!isListed || isReplaced(earlier, used)))
        return earlier.map((move) => {
          const now = isListed && used.get(move.productId);
          return { ...move, date, ...(now && { qty: -now }) };
        });
      return [...used].map(([productId, qty]) => ({
        id: stableUuid(`consumo|${saleId}|${productId}`),
        productId,
        qty: -qty,
        kind: 'consumo' as const,
        unitCost: null,
        saleId,
        note,
        date,
      }));
    });
}

/** Another brand of dye: the visits before it had used up the old one. */
const isReplaced = (earlier: readonly StockMove[], used: ReadonlyMap<string, number>): boolean =>
  earlier.some(({ productId }) => !used.has(productId)) &&
  [...used.keys()].some((id) => !earlier.some(({ productId }) => productId === id));

/** What to change in the stock so that it holds the wanted moves. What was used before `start` stays as it is. */
export function diffConsumption(
  wanted: readonly ConsumptionMove[],
  moves: readonly StockMove[],
  start: Day,
): { add: ConsumptionMove[]; remove: string[] } {
  const there = new Map(moves.filter(isUse).map((move) => [move.id, move]));
  const ids = new Set(wanted.map(({ id }) => id));
  return {
    add: wanted.filter(({ id, qty, date }) => there.get(id)?.qty !== qty || there.get(id)?.date !== date),
    remove: [...there.values()].flatMap(({ id, date }) => (date >= start && !ids.has(id) ? id : [])),
  };
}

const isUse = ({ kind }: StockMove): boolean => kind === 'consumo';

interface Usage {
  /** How much of each product. */
  used: ReadonlyMap<string, number>;
  /** Whether the price list has all that the text names. */
  isListed: boolean;
}

/** Finds the products that a visit uses, by the text that names its service or several of them. */
function usageOf(services: readonly Service[]): (text: string) => Usage {
  const lists = new Map<string, ServiceConsumption[]>();
  const listed = underAllNames(services);
  for (const { name, consumption = [] } of listed) {
    if (consumption.length > 0 || !lists.has(serviceKey(name))) lists.set(serviceKey(name), consumption);
  }
  return (text) => {
    const names = servicesNamed(text, listed);
    const used = new Map<string, number>();
    for (const { productId, qty } of names.flatMap((name) => lists.get(serviceKey(name)) ?? [])) {
      if (qty > 0) used.set(productId, roundQty((used.get(productId) ?? 0) + qty));
    }
    return { used, isListed: names.every((name) => lists.has(serviceKey(name))) };
  };
}
