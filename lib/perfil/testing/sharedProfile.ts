/*
 * Describes a random story in which several phones edit one business, and what must hold of the
 * profile they end up with. Each phone that opens gets its own store and operations, while the
 * names given and the ids added or removed are recorded in sets that all of them share. The check
 * compares the profile shown with those sets. It doesn't predict one exact result, since that
 * depends on whose change wins.
 */
import type { Story } from '@/lib/data/testing/histories';

import { BUSINESS } from '../business';
import { partsOf, SERVICES } from '../parts';
import { profileOperations } from '../profileOperations';
import { createProfileStore } from '../profileStore';
import type { Profile } from '../records';

/** What a profile says, whether a setting was never given or is empty. */
export function saysOf(profile: Profile) {
  // Takes the two keyed parts out by their keys and gives each an empty default, so a part that is
  // absent reads the same as one with nothing in it. What remains is the texts.
  const { [BUSINESS.key]: business = {}, [SERVICES.key]: services = {}, ...texts } = partsOf(profile);
  return {
    services,
    texts,
    business: Object.values(business).map((fields) => BUSINESS.toRow(fields as never)),
  };
}

/** A business whose name, price list and coupons change. Whatever one phone adds is there until someone removes it. */
export function sharedProfile(): Story {
  const names = new Set<string>();
  const added = { services: new Set<string>(), coupons: new Set<string>() };
  const removed = new Set<string>();
  return {
    async open({ account, syncers }) {
      const store = createProfileStore(account, () => undefined);
      await store.load();
      store.follow(syncers);
      const { update, saveService, removeService } = profileOperations(store);
      const rename = (name: string) => {
        names.add(name);
        update({ onboarded: true, name });
      };
      // The set is shared, so only a phone that finds no name yet gives the first one; a later
      // phone must not rename a business that exists.
      if (names.size === 0) rename('first');
      return {
        shows: () => saysOf(store.state().profile),
        edit(step, random) {
          const id = `${step}`;
          const { services } = store.state().profile;
          // With an empty list the 1 keeps random from being asked for a number below 0; the
          // service is then undefined, and the branches that need one are passed over.
          const service = services[random(services.length || 1)];
          const prices = { price: step, frequencyDays: 30 };
          if (random(3) === 0) rename(`name ${id}`);
          else if (random(3) === 0) {
            const coupon = { code: id, kind: 'value', amount: step, until: null } as const;
            update(({ coupons = [] }) => ({ coupons: [...coupons, coupon] }));
            // The id counts as added only once the returned function is called, not at the edit
            // itself. Until then the check doesn't demand it.
            return async () => void added.coupons.add(id);
          } else if (service && random(3) === 0) {
            // Noted at once, unlike an addition: from here on the service may be there or not,
            // even if another phone changes its price.
            removed.add(service.id);
            removeService(service.id);
          } else if (service && random(2) === 0) saveService({ ...service, ...prices });
          else {
            saveService({ id, name: `service ${id}`, ...prices });
            return async () => void added.services.add(id);
          }
          return undefined;
        },
      };
    },
    check(shown) {
      const { services, business } = shown as ReturnType<typeof saysOf>;
      const { name, coupons } = business[0] as { name: string; coupons: { code: string }[] };
      // Any name that was ever given will do, as renames replace each other. Coupons and services
      // add up instead, so none may be lost.
      expect([...names]).toContain(name);
      expect(coupons.map(({ code }) => code)).toEqual(expect.arrayContaining([...added.coupons]));
      // If 3 and 5 were added and 3 was removed, only 5 must be there; a 3 that is still shown is
      // no failure.
      const stay = [...added.services].filter((id) => !removed.has(id));
      expect(Object.keys(services)).toEqual(expect.arrayContaining(stay));
    },
  };
}
