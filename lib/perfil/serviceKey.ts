import { kept } from '@/lib/data/kept';

import type { Service } from './records';

/** Visits name their service in words: so two names are compared. */
export const serviceKey = (name?: string | null): string => (name ?? '').trim().toLowerCase();

/**
 * The price list as visits know it, which keep the name under which they were done: a service stands there once more for
 * each name that it has had, unless another has that name now.
 */
export const underAllNames = kept((services: readonly Service[]): readonly Service[] => {
  const known = new Set(services.map(({ name }) => serviceKey(name)));
  const earlier = services.flatMap((service) =>
    (service.names ?? []).flatMap((name) => {
      const key = serviceKey(name);
      if (known.has(key)) return [];
      known.add(key);
      return { ...service, name };
    }),
  );
  return [...services, ...earlier];
});
