import type { AccountKeys } from '@/lib/data/account';
import { fieldsOf, readJson } from '@/lib/format/json';

import type { Profile } from './records';

/** What only this device has: that the set-up is gone through again, and pictures that wait for their upload. */
export type OnlyHere = Pick<Profile, 'redo' | 'pageStyle'>;

const PROFILE = 'profile';

export const readHere = (keys: AccountKeys): OnlyHere => fieldsOf(readJson(keys.get(PROFILE))) as OnlyHere;

export const entryOf = (here: OnlyHere) => ({ [PROFILE]: JSON.stringify(here) });
