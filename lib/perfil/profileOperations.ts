import { uid } from '@/lib/data/ids';

import type { ProfileStore } from './profileStore';
import type { Profile, Service } from './records';

/** A new service has no id yet. */
export type ServiceDraft = Omit<Service, 'id'> & { id?: string };

export interface ProfileOperations {
  /** Takes the fields to replace, each of them whole. */
  update(patch: Partial<Profile> | ((profile: Profile) => Partial<Profile>)): void;
  /** For what the app changes by itself: it never overrules a person. */
  derive(patch: (profile: Profile) => Partial<Profile>): Promise<void>;
  /** Keeps the place of a known service; a new one goes to the end. */
  saveService(service: ServiceDraft): void;
  removeService(id: string): void;
}

export function profileOperations(store: Pick<ProfileStore, 'change' | 'derive'>): ProfileOperations {
  const update: ProfileOperations['update'] = (patch) =>
    store.change((profile) => ({ ...profile, ...(typeof patch === 'function' ? patch(profile) : patch) }));
  return {
    update,
    derive: (patch) => store.derive((profile) => ({ ...profile, ...patch(profile) })),
    saveService(draft) {
      const service = { ...draft, id: draft.id || uid() };
      update(({ services }) => ({
        services: services.some(({ id }) => id === service.id)
          ? services.map((other) => (other.id === service.id ? renamed(other, service) : other))
          : [...services, service],
      }));
    },
    removeService: (removed) =>
      update(({ services }) => ({ services: services.filter(({ id }) => id !== removed) })),
  };
}

const renamed = (before: Service, service: Service): Service => ({
  ...before,
  ...service,
  ...(before.name !== service.name && {
    names: [...new Set([...(before.names ?? []), before.name, service.name])],
  }),
});
