import { useMemo } from 'react';

import { useAgenda } from '@/lib/data/records/DataProvider';
import { timeOf, today } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { team } from '@/lib/loja/stores';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import {
  nextTurn,
  participants,
  takerOf,
  turnQueue,
  type Participant,
  type RotationConfig,
  type TurnEntry,
} from './rotation';

interface Rotation {
  /** There is a team to take turns with. */
  allowed: boolean;
  on: boolean;
  cfg: RotationConfig;
  setCfg(cfg: RotationConfig): void;
  /** In the fixed order. */
  people: Participant[];
  /** In the order of today, as it is now. */
  queue: TurnEntry[];
  next: TurnEntry | null;
  /** The id of whoever takes a client that comes now; the owner's is null. */
  taker: string | null;
  /** The active team. */
  members: Participant[];
}

const OFF: RotationConfig = {};

/** Whose turn it is. `windowMin` is how many minutes before a visit its person counts as busy. */
export function useRotation(windowMin = 30): Rotation {
  const { appointments } = useAgenda();
  const { profile, update } = useProfile();
  const { items } = team.use();
  const { name, rotation: cfg = OFF } = profile;
  const [day, time] = [today(), timeOf(new Date())];

  const members = useMemo(
    () => items.filter(({ active }) => active).map(({ id, name }) => ({ id, name })),
    [items],
  );
  const people = useMemo(
    () => participants(cfg, members, firstName(name) || undefined),
    [cfg, members, name],
  );
  const queue = useMemo(
    () => turnQueue(cfg, people, appointments, day, time, windowMin),
    [cfg, people, appointments, day, time, windowMin],
  );
  const allowed = members.length > 0;
  return {
    allowed,
    on: allowed && cfg.enabled === true,
    cfg,
    setCfg: (rotation) => update({ rotation }),
    people,
    queue,
    next: nextTurn(queue, cfg.mode),
    taker: takerOf(queue, cfg.mode),
    members,
  };
}
