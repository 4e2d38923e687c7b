import { servicesIn } from '@/lib/agenda/atendimento/combo';
import type { Appointment } from '@/lib/data/records';
import { roundCents, sum } from '@/lib/format/money';
import type { Service } from '@/lib/perfil/records';
import { serviceKey, underAllNames } from '@/lib/perfil/serviceKey';

import { visitMoney } from '../dinheiro/visitMoney';

/**
 * What a visit is worth for each of its services, by their keys. "Corte + Barba" counts for both, and what it costs is
 * shared out as the price list has them.
 */
export function worthByService(
  visit: Appointment,
  services: readonly Service[],
): ReadonlyMap<string, number> {
  const { worth } = visitMoney(visit);
  const prices = new Map(underAllNames(services).map(({ name, price }) => [serviceKey(name), price]));
  const keys = servicesIn(visit.service, (name) => prices.has(serviceKey(name))).map(serviceKey);
  const listed = sum(keys.map((key) => prices.get(key) ?? 0));
  let left = worth;
  return new Map(
    keys.map((key, place) => {
      const share = listed > 0 ? (prices.get(key) ?? 0) / listed : 1 / keys.length;
      const amount = place === keys.length - 1 ? left : roundCents(worth * share);
      left = sum([left, -amount]);
      return [key, amount];
    }),
  );
}
