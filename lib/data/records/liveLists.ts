import { createListeners } from '@/lib/data/listeners';
import { addDays, weekStart, type Day } from '@/lib/format/dates';

import { byDate, byName, withChanges } from './lists';
import type { Changes } from './recordsIn';
import type { Lists, Store } from './store';

import type { Client } from './';

/** The records as the screens see them. */
export interface ShownLists extends Lists {
  clientById(id: string): Client | undefined;
  /** What a client is called, and what stands there for one who was deleted. */
  nameOf(id: string, deleted?: string): string;
}

interface ListState {
  /** Empty, and not ready, until every record was read from the device. */
  all: ShownLists & { ready: boolean };
  /** The same records in the end; until then the days around today, with their clients. */
  agenda: ShownLists & { covers(day: Day): boolean };
}

/** A new list after each change, without reading all others again. */
interface LiveLists {
  state(): ListState;
  /** Calls back after each change, or with null when many were read. Gives the function that ends it. */
  subscribe(listener: (changes: Changes | null) => void): () => void;
  /** Reads everything from the device; the first time, the days around this one come first. */
  load(today: Day): Promise<void>;
}

export function createLiveLists(store: Store): LiveLists {
  const { listen, tell } = createListeners<[Changes | null]>();
  let state: ListState = { all: { ...EMPTY, ready: false }, agenda: { ...EMPTY, covers: () => false } };

  const show = (lists: Lists, changes: Changes | null) => {
    const all = shown(lists, state.all);
    state = { all: { ...all, ready: true }, agenda: { ...all, covers: () => true } };
    tell(changes);
  };
  const showDays = (lists: Lists, covers = state.agenda.covers) => {
    state = { ...state, agenda: { ...shown(lists, state.agenda), covers } };
    tell(null);
  };
  store.onChange((changes) => {
    // What is still to be read has the change in it.
    if (state.all.ready) show(changed(state.all, changes), changes);
    else showDays(changed(state.agenda, changes));
  });

  return {
    state: () => state,
    subscribe: listen,
    async load(today) {
      if (!state.all.ready) {
        // Last week, this one and the next.
        const monday = weekStart(today);
        const [from, to] = [addDays(monday, -7), addDays(monday, 13)];
        showDays(await store.loadDays(from, to), (day) => day >= from && day <= to);
      }
      const meanwhile: Changes[] = [];
      const stop = store.onChange((changes) => meanwhile.push(changes));
      const read = await store.loadAll().finally(stop);
      show(meanwhile.reduce(changed, read), null);
    },
  };
}

const changed = ({ clients, appointments }: Lists, changes: Changes): Lists => ({
  clients: withChanges(clients, changes.clients, byName),
  appointments: withChanges(appointments, changes.appointments, byDate),
});

function shown({ clients, appointments }: Lists, before?: ShownLists): ShownLists {
  if (before?.clients === clients) {
    const { clientById, nameOf } = before;
    return { clients, appointments, clientById, nameOf };
  }
  const byId = new Map(clients.map((client) => [client.id, client]));
  return {
    clients,
    appointments,
    clientById: (id) => byId.get(id),
    nameOf: (id, deleted = 'Cliente') => byId.get(id)?.name ?? deleted,
  };
}

export const EMPTY = shown({ clients: [], appointments: [] });
