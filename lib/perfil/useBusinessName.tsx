import { createContext, useContext } from 'react';

import { useProfile } from './ProfileProvider';

/** Asks how clients know the business. Empty when that was passed over, null when the question was put away. */
export const AskNameContext = createContext<() => Promise<string | null>>(async () => '');

/** Gives the name of the business, and asks for it where there is none: before the first thing that clients get. */
export function useBusinessName(): () => Promise<string | null> {
  const { profile, update } = useProfile();
  const ask = useContext(AskNameContext);
  return async () => {
    if (profile.name) return profile.name;
    const name = await ask();
    if (name) update({ name });
    return name;
  };
}
