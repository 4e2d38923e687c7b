import type { Client } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { useToday } from '@/lib/format/useNow';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { returnInfo, type ReturnInfo } from './returnInfo';

/** When each client is expected back, in the order of the client book. Worked out once for all screens. */
export function useReturnInfo(): ReturnInfo[] {
  const { clients, appointments } = useData();
  const { profile } = useProfile();
  return shared(clients, appointments, useToday(), profile.services);
}

const shared = keepLast((...given: Parameters<typeof returnInfo>) => returnInfo(...given).map(asBefore));

const known = new WeakMap<Client, ReturnInfo>();

/** The same object as last time while nothing is new about a client, whose row then stays as it was drawn. */
function asBefore(info: ReturnInfo): ReturnInfo {
  const before = known.get(info.client);
  if (before && isSame(before, info)) return before;
  known.set(info.client, info);
  return info;
}

function isSame(before: ReturnInfo, info: ReturnInfo): boolean {
  const names = Object.keys(info) as (keyof ReturnInfo)[];
  return names.length === Object.keys(before).length && names.every((name) => before[name] === info[name]);
}

/** The same arguments as last time give the same result, without the work. */
function keepLast<Args extends unknown[], Result>(work: (...args: Args) => Result): typeof work {
  let last: { args: Args; result: Result } | undefined;
  return (...args) => {
    if (!last?.args.every((arg, index) => arg === args[index])) last = { args, result: work(...args) };
    return last.result;
  };
}
