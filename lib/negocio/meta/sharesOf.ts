import { servicesNamed } from '@/lib/agenda/atendimento/combo';
import type { Appointment } from '@/lib/data/records';
import { roundCents, sum } from '@/lib/format/money';
import type { Service } from '@/lib/perfil/records';
import { serviceKey, underAllNames } from '@/lib/perfil/serviceKey';

import { visitMoney } from '../dinheiro/visitMoney';

/**
 * What a visit is worth for each of its services, as it names them. "Corte + Barba" counts for both, and what it costs is
 * shared out as the price list has them. One without a price there gets what the others leave.
 */
export function sharesOf(
  visit: Appointment,
  services: readonly Service[],
): [service: string, amount: number][] {
  const { worth } = visitMoney(visit);
  const listed = underAllNames(services);
  const prices = new Map(listed.map(({ name, price }) => [serviceKey(name), price]));
  const priceOf = (name: string) => prices.get(serviceKey(name)) ?? 0;
  const named = servicesNamed(visit.service, listed);
  const names = named.length > 0 ? named : [visit.service];
  const whole = sum(names.map(priceOf));
  const unpriced = names.filter((name) => !priceOf(name)).length;
  const ofPriced = unpriced > 0 ? Math.min(worth, whole) : worth;
  let left = worth;
  return names.map((name, place) => {
    const price = priceOf(name);
    const share = price ? (ofPriced * price) / whole : (worth - ofPriced) / unpriced;
    const amount = place === names.length - 1 ? left : roundCents(share);
    left = sum([left, -amount]);
    return [name, amount];
  });
}
