import { uid } from '@/lib/data/ids';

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
    update({
      ...(profession !== undefined && { profession }),
      ...(services.length > 0 && {
        services: [...profile.services, ...services.map((service) => ({ ...service, id: uid() }))],
      }),
      ...(Object.keys(templates).length > 0 && { templates: { ...profile.templates, ...templates } }),
      ...(booking && { booking: { ...bookingOf(profile), ...booking } }),
    });
    return changed;
  };

  return { kit: presetFor(profile.profession), pending: kitPending(profile, DEFAULT_TEMPLATES), apply };
}
