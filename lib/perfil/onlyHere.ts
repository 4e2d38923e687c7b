import type { AccountKeys } from '@/lib/data/account';
import { fieldsOf, readJson } from '@/lib/format/json';

import { withDefaults } from './defaults';
import type { Profile } from './records';

/** What only this device has: that the set-up is gone through again, and pictures that wait for their upload. */
export type OnlyHere = Pick<Profile, 'redo' | 'pageStyle'>;

const PROFILE = 'profile';

/** Beside it, earlier versions kept the whole profile there: that is given once, to be taken over. */
export function readHere(keys: AccountKeys): { here: OnlyHere; earlier: Profile | null } {
  const { redo, pageStyle, ...whole } = fieldsOf(readJson(keys.get(PROFILE))) as Partial<Profile>;
  const here = { redo, pageStyle };
  return { here, earlier: Object.keys(whole).length > 0 ? withDefaults({ ...whole, ...here }) : null };
}

export const entryOf = (here: OnlyHere) => ({ [PROFILE]: JSON.stringify(here) });

/** The times that earlier versions noted beside it are of no use any more. */
export const writeHere = (keys: AccountKeys, here: OnlyHere): Promise<void> =>
  keys.write({ ...entryOf(here), xs_profile: null, xs_profile_settled: null });
