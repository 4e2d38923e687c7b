import type { DocumentOperations, Draft } from './documents/documentOperations';
import type { Appointment, Stamped } from './records';
import type { DataOperations } from './records/DataProvider';
import type { AllLists, AllStores } from './stores';

/** A record as it was, and as it is to be. */
export interface Change<T> {
  before: T;
  after: T;
}

/**
 * What changes together, by the names of the lists. Of a `Change` only what differs is written, over the record as it is by
 * then; one that is gone stays gone. Any other record is written whole.
 */
export type Changes = {
  [Name in keyof AllStores]?: readonly (Change<AllLists[Name][number]> | Draft<AllLists[Name][number]>)[];
} & {
  appointments?: readonly Change<Appointment>[];
  /** The ids of what goes. */
  gone?: { [Name in keyof AllStores]?: readonly string[] };
};

export interface AllRecords {
  /** All lists as they are at this moment: what a screen was drawn with may be a change behind. */
  now(): AllLists;
  /**
   * Writes all of it or nothing, whenever the app is closed. Fails when the device did not keep it; the person has been told
   * then. What was read by `now()` in the same breath is still so.
   */
  keep(changes: Changes): Promise<void>;
}

type Visits = Pick<DataOperations, 'current' | 'updateAppointments'>;

export const allRecords = (
  stores: Partial<AllStores>,
  { current, updateAppointments }: Visits,
): AllRecords => ({
  now() {
    const { clients, appointments } = current();
    const documents = Object.entries(stores).map(([name, store]) => [name, store.current()]);
    return { clients, appointments, ...Object.fromEntries(documents) } as AllLists;
  },

  async keep({ appointments = [], gone = {}, ...saved }) {
    const named = new Set([...Object.keys(saved), ...Object.keys(gone)]) as Set<keyof AllStores>;
    const names = [...named].filter((name) => saved[name]?.length || gone[name]?.length);
    // The types can't follow that each list goes to its own store.
    const takeBack = names.map((name) =>
      change(stores[name] as unknown as Store, (saved[name] ?? []) as readonly Kept[], gone[name] ?? []),
    );
    const fields = new Map(appointments.map((visit) => [visit.before.id, fieldsSet(visit)]));
    try {
      // What is changed at one moment is one transaction. Documents show their change before that.
      await updateAppointments([...fields.keys()], ({ id }) => fields.get(id)!);
    } catch (error) {
      for (const back of takeBack) back();
      throw error;
    }
  },
});

/** The same change the other way round. */
export const turn = <T>({ before, after }: Change<T>): Change<T> => ({ before: after, after: before });

/** What a change sets, or takes away again. */
export function fieldsSet<T extends object>({ before, after }: Change<T>): Partial<T> {
  const set: Partial<T> = { ...after };
  for (const name in before)
    if (after[name] === before[name]) delete set[name];
    else set[name] = after[name];
  return set;
}

type Store = DocumentOperations<Stamped>;
type Kept = Change<Stamped> | Draft<Stamped>;

/** Changes documents of one list, and gives what takes that back: they keep the time at which they were made. */
function change(store: Store, kept: readonly Kept[], gone: readonly string[]): () => void {
  const before = new Map(store.current().map((one) => [one.id, one]));
  store.removeMany([...gone]);
  const left = new Set(store.current().map(({ id }) => id));
  const saved = store.saveMany(
    kept.flatMap((one) => {
      if (!('before' in one)) return one;
      const { id } = one.before;
      return left.has(id) ? { ...fieldsSet(one), id } : [];
    }),
  );
  return () => {
    store.removeMany(saved.flatMap(({ id }) => (left.has(id) ? [] : id)));
    store.saveMany(
      saved.flatMap((after) => {
        const { id } = after;
        return left.has(id) ? { ...fieldsSet({ before: after, after: before.get(id)! }), id } : [];
      }),
    );
    for (const id of gone) if (before.has(id)) store.restore(before.get(id)!);
  };
}
