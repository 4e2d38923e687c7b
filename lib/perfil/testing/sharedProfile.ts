import { mayStand, type Edit, type Story } from '@/lib/data/testing/histories';

import { profileOperations } from '../profileOperations';
import { createProfileStore } from '../profileStore';

/** A business whose name and price list change. The newer change takes the place of the whole profile. */
export function sharedProfile(): Story {
  const edits: Edit[] = [];
  return {
    async open({ account, syncers }) {
      const store = createProfileStore(account, () => undefined);
      const { update, saveService, removeService } = profileOperations(store);
      syncers.registerSyncer('profile', store.sync, { table: 'profiles' });
      const shows = () => {
        const { name, services, onboarded } = store.state().profile;
        return { name, services, onboarded };
      };
      const note = (kept: boolean) => {
        const edit = { value: shows(), at: store.state().profile.updatedAt ?? 0, kept };
        edits.push(edit);
        return edit;
      };
      if (edits.length === 0) {
        update({ onboarded: true, name: 'first' });
        note(true);
      }
      return {
        shows,
        edit(step, random) {
          const [service] = store.state().profile.services;
          const prices = { price: step, frequencyDays: 30, durationMin: 30, consumption: [] };
          if (random(2)) update({ name: `name ${step}` });
          else if (service && random(3) === 0) removeService(service.id);
          else saveService({ id: `${random(4)}`, name: `service ${step}`, ...prices });
          const edit = note(false);
          return async () => void (edit.kept = true);
        },
      };
    },
    check: (shown) => expect(mayStand(edits)).toContainEqual(shown),
  };
}
