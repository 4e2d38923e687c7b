import { feeTakenBack } from '@/lib/cobrancas/noShowFee';
import { uid } from '@/lib/data/ids';

import type { Records } from './recordsIn';
import type { Lists, Store } from './store';

import type { Appointment, Client, RecordOf, Stamped, Table } from './';

/** Takes a change back: only what it had changed, on the records as they are by then. */
export type Undo = () => Promise<void>;

export type NewClient = Pick<Client, 'name' | 'phone'> & Partial<Client>;
type AppointmentDraft = Omit<Appointment, keyof Stamped> & Partial<Stamped>;
export type AppointmentFields = Partial<Omit<Appointment, keyof Stamped>>;

/** What can be done with clients and appointments. Each ends when the device has kept the change, or fails. */
export interface Operations {
  /** Lays the given fields over the stored client, or makes a new one. */
  saveClient(client: NewClient | (Partial<Client> & { id: string })): Promise<Client>;
  saveClients(clients: NewClient[]): Promise<Client[]>;
  /** With the client go its appointments. Null when there was no such client. */
  deleteClient(id: string): Promise<Undo | null>;
  /** Stores exactly the given appointment: a field that is left out is gone. */
  saveAppointment(appointment: AppointmentDraft): Promise<Appointment>;
  /** The same for several, such as a series: all are kept or none. */
  saveAppointments(appointments: AppointmentDraft[]): Promise<Appointment[]>;
  /** Changes only these fields, the others being as they are now. Null when nothing changed. */
  updateAppointment(
    id: string,
    fields: AppointmentFields,
  ): Promise<{ appointment: Appointment; undo: Undo } | null>;
  /**
   * Changes fields of many visits, by what each of them is at that moment; null leaves it alone. Documents that are
   * changed in the same breath are kept together with them, or neither is.
   */
  updateAppointments(
    ids: string[],
    fieldsFor: (appointment: Appointment) => AppointmentFields | null,
  ): Promise<void>;
  /**
   * Saves changed visits that follow from others by themselves. They take the time of the visit plus 1, so that a change
   * by a person, made on another device meanwhile, stays. One that is no longer as it was read is passed over; gives
   * those that were saved. Documents that are changed in the same breath are kept together with them, or neither is.
   */
  saveDerivedAppointments(changed: Appointment[]): Promise<Appointment[]>;
  /** The same for clients. */
  saveDerivedClients(changed: Client[]): Promise<Client[]>;
  deleteAppointment(id: string): Promise<Undo | null>;
  /** Adds the demonstration data. */
  loadSample(sample: Lists): Promise<void>;
  clearSample(): Promise<void>;
  /** Takes records as they are, with their ids and times. `replace` removes all others. Gives their number. */
  importAll(lists: Lists, replace: boolean): Promise<number>;
  wipeAll(): Promise<void>;
}

/** What else changes with the status: any other than "Agendado" also answers a request of the online agenda. */
const alongWith = (before: Appointment, next?: Appointment['status']) => ({
  ...feeTakenBack(before, next),
  ...(next && next !== 'Agendado' && before.pendingApproval && { pendingApproval: false }),
});

const BLANK = { service: '', avgValue: 0, frequencyDays: 30, notes: '' };

export function createOperations(store: Store): Operations {
  /** Removes the records and gives what brings them back. */
  const remove = async (clients: string[], appointments: (records: Records) => Promise<string[]>) => {
    const removed = await store.change(async (records) => {
      const ids = await appointments(records);
      const gone = {
        clients: [...(await records.find('clients', clients)).values()],
        appointments: [...(await records.find('appointments', ids)).values()],
      };
      await records.remove('appointments', ids);
      await records.remove('clients', clients);
      return gone;
    });
    const undo = () =>
      store.change(async (records) => {
        await bringBack(records, 'clients', removed.clients);
        await bringBack(records, 'appointments', removed.appointments);
      });
    return removed.clients.length + removed.appointments.length > 0 ? undo : null;
  };

  const saveAppointments = (given: AppointmentDraft[]): Promise<Appointment[]> =>
    store.change(async (records) => {
      const drafts = given.map((draft) => ({ ...draft, id: draft.id || uid() }));
      const ids = drafts.map(({ id }) => id);
      const stored = await records.find('appointments', ids);
      const timeOf = await records.times('appointments', ids);
      const appointments = drafts.map((draft) => {
        const now = timeOf(draft.id);
        return { ...draft, createdAt: stored.get(draft.id)?.createdAt ?? now, updatedAt: now };
      });
      await records.put('appointments', appointments);
      return appointments;
    });

  const saveDerived = async <T extends Table>(table: T, changed: RecordOf[T][]): Promise<RecordOf[T][]> => {
    let saved: RecordOf[T][] = [];
    await store.changeTogether(async (records) => {
      const stored = await records.find(
        table,
        changed.map(({ id }) => id),
      );
      saved = changed
        .filter(({ id, updatedAt }) => stored.get(id)?.updatedAt === updatedAt)
        .map((record) => ({ ...record, updatedAt: record.updatedAt + 1 }));
      await records.put(table, saved);
    });
    return saved;
  };

  return {
    saveClient: (given) =>
      store.change(async (records) => {
        const id = given.id || uid();
        const stored = (await records.find('clients', [id])).get(id);
        const now = await records.now('clients', id);
        // A new client without a name is refused by the database.
        const client = {
          ...BLANK,
          ...stored,
          ...given,
          id,
          createdAt: stored?.createdAt ?? now,
          updatedAt: now,
        } as Client;
        await records.put('clients', [client]);
        return client;
      }),

    saveClients: (given) =>
      store.change(async (records) => {
        const ids = given.map(({ id }) => id || uid());
        const timeOf = await records.times('clients', ids);
        const clients = given.map((client, index) => {
          const id = ids[index] as string;
          return { ...BLANK, ...client, id, createdAt: timeOf(id), updatedAt: timeOf(id) };
        });
        await records.put('clients', clients);
        return clients;
      }),

    deleteClient: (id) => remove([id], (records) => records.ids('appointments', 'client_id', id)),

    saveAppointment: async (given) => (await saveAppointments([given]))[0] as Appointment,
    saveAppointments,

    async updateAppointment(id, given) {
      const change = await store.change(async (records) => {
        const before = (await records.find('appointments', [id])).get(id);
        if (!before) return null;
        const fields = { ...alongWith(before, given.status), ...given };
        const names = Object.keys(fields) as (keyof AppointmentFields)[];
        if (names.every((name) => before[name] === fields[name])) return null;
        const updatedAt = await records.now('appointments', id);
        const appointment = { ...before, ...fields, updatedAt };
        await records.put('appointments', [appointment]);
        return { before, appointment, names };
      });
      if (!change) return null;
      const { before, appointment, names } = change;
      const undo = () =>
        store.change(async (records) => {
          const current = (await records.find('appointments', [id])).get(id);
          // What someone else changed since then is theirs.
          const mine = names.filter((name) => current?.[name] === appointment[name]);
          if (!current || mine.length === 0) return;
          const old = Object.fromEntries(mine.map((name) => [name, before[name]]));
          const updatedAt = await records.now('appointments', id);
          await records.put('appointments', [{ ...current, ...old, updatedAt }]);
        });
      return { appointment, undo };
    },

    updateAppointments: (ids, fieldsFor) =>
      store.changeTogether(async (records) => {
        const stored = await records.find('appointments', ids);
        const timeOf = await records.times('appointments', ids);
        const changed = [...stored.values()].flatMap((before) => {
          const fields = fieldsFor(before);
          if (!fields) return [];
          const updatedAt = timeOf(before.id);
          return { ...before, ...alongWith(before, fields.status), ...fields, updatedAt };
        });
        await records.put('appointments', changed);
      }),

    saveDerivedAppointments: (changed) => saveDerived('appointments', changed),
    saveDerivedClients: (changed) => saveDerived('clients', changed),

    deleteAppointment: (id) => remove([], async () => [id]),

    loadSample: (sample) =>
      store.change(async (records) => {
        await records.put('clients', sample.clients);
        await records.put('appointments', sample.appointments);
      }),

    clearSample: () =>
      store.change(async (records) => {
        await records.remove('appointments', await records.ids('appointments', 'sample', 1));
        await records.remove('clients', await records.ids('clients', 'sample', 1));
      }),

    async importAll({ clients, appointments }, replace) {
      await store.change(async (records) => {
        if (replace) {
          await removeOthers(records, 'appointments', appointments);
          await removeOthers(records, 'clients', clients);
        }
        await records.put('clients', clients, 'backup');
        await records.put('appointments', appointments, 'backup');
      });
      return clients.length + appointments.length;
    },

    wipeAll: () =>
      store.change(async (records) => {
        await records.remove('appointments', await records.ids('appointments'));
        await records.remove('clients', await records.ids('clients'));
      }),
  };
}

/** Saves deleted records again. One that is there again, because someone else changed it later, stays as it is. */
async function bringBack<T extends Table>(records: Records, table: T, removed: RecordOf[T][]): Promise<void> {
  const ids = removed.map(({ id }) => id);
  const there = await records.find(table, ids);
  const timeOf = await records.times(table, ids);
  const gone = removed.filter(({ id }) => !there.has(id));
  await records.put(
    table,
    gone.map((record) => ({ ...record, updatedAt: timeOf(record.id) })),
    'undo',
  );
}

async function removeOthers(records: Records, table: Table, kept: Stamped[]): Promise<void> {
  const ids = new Set(kept.map(({ id }) => id));
  await records.remove(
    table,
    (await records.ids(table)).filter((id) => !ids.has(id)),
  );
}
