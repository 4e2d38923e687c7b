import { roundCents } from '@/lib/format/money';
import type { StorefrontPackage } from '@/lib/perfil/areaSettings';

import type { PublicService } from './answers';

/** What one session costs, and how many percent less that is than `unit`, the price without the package. */
export function packageDeal(
  { price, sessions }: StorefrontPackage,
  unit = 0,
): { each: number; save: number } {
  const each = roundCents(price / sessions);
  return { each, save: unit > each ? Math.round(100 * (1 - each / unit)) : 0 };
}

/** The price of the service that a package is named after: "10 cortes" of "Corte". */
export function unitPrice(
  { name }: StorefrontPackage,
  services: readonly PublicService[],
): number | undefined {
  const title = name.toLowerCase();
  return services.find((service) => service.price && title.includes(service.name.toLowerCase()))?.price;
}
