import { createListeners } from '@/lib/data/listeners';

import { byDate, byName, withChanges } from './lists';
import type { Changes } from './recordsIn';
import type { Lists, Store } from './store';

export interface ListState extends Lists {
  /** False until the lists were read from the device. */
  ready: boolean;
}

/** The records as the screens see them: a new list after each change, without reading all others again. */
interface LiveLists {
  state(): ListState;
  /** Calls back after each change, or with null when everything was read. Gives the function that ends it. */
  subscribe(listener: (changes: Changes | null) => void): () => void;
  /** Reads everything from the device. */
  load(): Promise<void>;
}

export function createLiveLists(store: Store): LiveLists {
  const { listen, tell } = createListeners<[Changes | null]>();
  let state: ListState = { ready: false, clients: [], appointments: [] };

  const publish = (lists: Lists, changes: Changes | null) => {
    state = { ...lists, ready: true };
    tell(changes);
  };
  store.onChange((changes) => {
    // Before the first reading there is nothing to change, and it will find this.
    if (!state.ready) return;
    const clients = withChanges(state.clients, changes.clients, byName);
    const appointments = withChanges(state.appointments, changes.appointments, byDate);
    publish({ clients, appointments }, changes);
  });

  return {
    state: () => state,
    subscribe: listen,
    load: async () => publish(await store.loadAll(), null),
  };
}
