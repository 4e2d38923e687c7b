import { uid } from '@/lib/data/ids';
import { stableUuid } from '@/lib/data/stableUuid';

import { bookingOf } from '../defaults';
import { useProfile } from '../ProfileProvider';
import { DEFAULT_TEMPLATES } from '../templates';

import { kitPatch, kitPending } from './kitPatch';
import { presetFor } from './presets';

interface Choice {
  /** Becomes the profession, and its kit is the one taken. */
  profession?: string;
  addServices?: boolean;
}

/** The kit of the profile's profession, and the way to take it up. */
export function useKit() {
  const { profile, update } = useProfile();

  /** Gives the number of things that changed. */
  const apply = ({ profession, addServices }: Choice = {}): number => {
    const next = { ...profile, profession: profession ?? profile.profession };
    const { services, templates, booking, changed } = kitPatch(next, DEFAULT_TEMPLATES, { addServices });
    if (changed === 0 && profession === undefined) return 0;
    const taken = new Set(profile.services.map(({ id }) => id));
    // Two phones that take up the kit at once have one service and not two.
    const idOf = (name: string, id = stableUuid(`kit ${name}`)) => (taken.has(id) ? uid() : id);
    update({
      ...(profession !== undefined && { profession }),
      ...(services.length > 0 && {
        services: [...profile.services, ...services.map((added) => ({ ...added, id: idOf(added.name) }))],
      }),
      ...(Object.keys(templates).length > 0 && { templates: { ...profile.templates, ...templates } }),
      ...(booking && { booking: { ...bookingOf(profile), ...booking } }),
    });
    return changed;
  };

  return { kit: presetFor(profile.profession), pending: kitPending(profile, DEFAULT_TEMPLATES), apply };
}
