import { answerSettled } from '@/lib/agenda/atendimento/clientResponse';
import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import { isPaidAhead, madeByItself } from '@/lib/agenda/byItself';
import { isFeeCharge } from '@/lib/cobrancas/noShowFee';
import { feeTakenBack, isGiftAbove, withoutGiftRest } from '@/lib/cobrancas/visitPrice';
import { uid } from '@/lib/data/ids';
import { same } from '@/lib/data/same';
import { sharedIds, stableUuid } from '@/lib/data/stableUuid';
import { edited } from '@/lib/data/sync/unsent';
import { phoneKey } from '@/lib/format/e164';
import { fold } from '@/lib/format/search';
import { partsOfVisit } from '@/lib/negocio/dinheiro/partsAlong';

import type { Records } from './recordsIn';
import { LINKLESS } from './rows';
import type { Lists, Store } from './store';

import { TABLES, type Appointment, type Client, type RecordOf, type Stamped, type Table } from './';

/** Takes a change back: only what it had changed, on the records as they are by then. */
export type Undo = () => Promise<void>;

export type NewClient = Pick<Client, 'name' | 'phone'> & Partial<Client>;
type ClientDraft = NewClient | (Partial<Client> & { id: string });
type AppointmentDraft = Omit<Appointment, keyof Stamped> & Partial<Stamped>;
export type AppointmentFields = Partial<Omit<Appointment, keyof Stamped>>;

/** What can be done with clients and appointments. Each ends when the device has kept the change, or fails. */
export interface Operations {
  /** Lays the given fields over the stored client, or makes a new one. */
  saveClient(client: ClientDraft): Promise<Client>;
  saveClients(clients: ClientDraft[]): Promise<Client[]>;
  /** Changes fields by what the client is at that moment: for lists and numbers that another phone may have changed. */
  updateClient(id: string, fieldsFor: (client: Client) => Partial<Client>): Promise<void>;
  /**
   * With the client go its appointments. Null when there was no such client. Documents that are changed in the same breath
   * are kept together with the deletion, or neither is.
   */
  deleteClient(id: string): Promise<Undo | null>;
  /** Stores exactly the given appointment: a field that is left out is gone. */
  saveAppointment(appointment: AppointmentDraft): Promise<Appointment>;
  /** The same for several, such as a series: all are kept or none. */
  saveAppointments(appointments: AppointmentDraft[]): Promise<Appointment[]>;
  /**
   * Changes only these fields, the others being as they are now. A visit that is over is also done once it is paid. Null
   * when nothing changed.
   */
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
  saveDerivedAppointments(changed: readonly Appointment[]): Promise<Appointment[]>;
  /** The same for clients. */
  saveDerivedClients(changed: Client[]): Promise<Client[]>;
  /** Clients who were deleted are there again. They take the time of that deletion plus 1: a later one stays. */
  bringBackClients(gone: readonly Client[]): Promise<void>;
  deleteAppointment(id: string): Promise<Undo | null>;
  /** Adds the demonstration data. */
  loadSample(sample: Lists): Promise<void>;
  /** Removes the example clients and visits. An example stays where a visit of the person's own, or `held`, names it. */
  clearSample(held?: ReadonlySet<string>): Promise<void>;
  /** Takes records as they are, with their ids and times. `replace` removes all others. Gives their number. */
  importAll(lists: Lists, replace: boolean): Promise<number>;
  wipeAll(): Promise<void>;
}

/**
 * What else changes with the status: any other than "Agendado" also answers a request of the online agenda. A visit that
 * a package or the club has paid for is charged by itself once somebody says that it isn't paid.
 */
const alongWith = (before: Appointment, { status, payment, ...given }: AppointmentFields) => ({
  ...(status &&
    status !== 'No-show' &&
    isFeeCharge(before) &&
    // Who took the fee away has said what the visit costs, which may be as much.
    feeTakenBack('noShowFee' in given ? { ...before, priceBeforeFee: given.value ?? before.value } : before)),
  ...answerSettled(before, status),
  ...(status && status !== 'Agendado' && before.pendingApproval && { pendingApproval: false }),
  ...(payment === 'Pendente' && before.payment === 'Pago' && isPaidAhead(before) && madeByItself(before)),
});

/** A visit as a person leaves it, with what came in for it. */
function withParts<Visit extends Omit<Appointment, keyof Stamped>>(
  before: Appointment | null,
  given: Visit,
): Visit {
  const isFallen = before && !isGiftAbove(before) && isGiftAbove(given);
  const visit = isFallen ? { ...given, ...withoutGiftRest(given) } : given;
  return {
    ...visit,
    ...(before && before.clientId !== given.clientId && LINKLESS),
    ...partsOfVisit(before ?? { ...visit, payment: 'Pendente' }, visit),
  };
}

/** Whoever gets another name or number is no example any more. */
const isMadeReal = (before: Client | null, { name, phone }: Partial<Client>): boolean =>
  before?.sample === true &&
  ((name !== undefined && name !== before.name) || (phone !== undefined && phone !== before.phone));

const BLANK = { service: '', avgValue: 0, frequencyDays: 30, notes: '' };

export function createOperations(store: Pick<Store, 'change' | 'changeTogether'>): Operations {
  /** Removes the records and gives what brings them back. */
  const remove = async (clients: string[], visits: (records: Records) => Promise<string[]>) => {
    const removed: Lists = { appointments: [], clients: [] };
    await store.changeTogether(async (records) => {
      removed.appointments = await records.remove('appointments', await visits(records));
      removed.clients = await records.remove('clients', clients);
    });
    const undo = () =>
      store.changeTogether(async (records) => {
        await records.restore('clients', removed.clients);
        await records.restore('appointments', removed.appointments);
      });
    return removed.clients.length + removed.appointments.length > 0 ? undo : null;
  };

  /** Saves each of them, as `draft` lays it over the record with its id. */
  const saveEach = <T extends Table, Given extends { id?: string }>(
    table: T,
    given: Given[],
    draft: (one: Given, before: RecordOf[T] | null) => object,
  ): Promise<RecordOf[T][]> => {
    return store.change(async (records) => {
      const idOf = table === 'clients' ? await clientIds(records, given) : uid;
      const drafts = new Map(given.map((one) => [one.id || idOf(one), one]));
      // A new record that lacks something is refused by the database.
      return records.save(
        table,
        [...drafts.keys()],
        (before, id) => ({ ...draft(drafts.get(id)!, before), id }) as RecordOf[T],
      );
    });
  };

  const saveClients = (given: ClientDraft[]): Promise<Client[]> =>
    saveEach('clients', given, (one, before) => {
      const client = isMadeReal(before, one) ? { ...one, sample: false } : one;
      return { ...BLANK, ...before, ...client, createdAt: before?.createdAt };
    });

  const saveAppointments = (given: AppointmentDraft[]): Promise<Appointment[]> =>
    saveEach('appointments', given, (visit, before) => ({
      ...withParts(before, visit),
      createdAt: before?.createdAt,
    }));

  /** Saves what follows from others, unless it is no longer as it was read. */
  const saveDerived = async <T extends Table>(
    table: T,
    changed: readonly RecordOf[T][],
  ): Promise<RecordOf[T][]> => {
    const given = new Map(changed.map((record) => [record.id, record]));
    const saved: RecordOf[T][] = [];
    await store.changeTogether(async (records) => {
      await records.update(table, [...given.keys()], (here, id) => {
        const record = given.get(id)!;
        if (here.record?.updatedAt !== record.updatedAt) return here;
        const at = record.updatedAt + 1;
        saved.push({ ...record, updatedAt: at });
        return edited(here, { record: saved.at(-1)!, at });
      });
    });
    return saved;
  };

  const importAll = async (lists: Lists, replace: boolean): Promise<number> => {
    await store.change(async (records) => {
      for (const table of TABLES) {
        const given = new Set(lists[table].map(({ id }) => id));
        const others = replace ? (await records.ids(table)).filter((id) => !given.has(id)) : [];
        await records.remove(table, others);
        await records.take(table, lists[table]);
      }
    });
    return lists.clients.length + lists.appointments.length;
  };

  return {
    saveClient: async (given) => (await saveClients([given]))[0]!,
    saveClients,

    updateClient: (id, fieldsFor) =>
      store.change(async (records) => {
        await records.save('clients', [id], (before) => before && { ...before, ...fieldsFor(before) });
      }),

    deleteClient: (id) => remove([id], (records) => records.ids('appointments', 'client_id', id)),

    saveAppointment: async (given) => (await saveAppointments([given]))[0]!,
    saveAppointments,

    async updateAppointment(id, given) {
      let before: Appointment | null = null;
      let names: (keyof AppointmentFields)[] = [];
      const [appointment] = await store.change((records) =>
        records.save('appointments', [id], (stored) => {
          if (!stored) return undefined;
          before = stored;
          const fields = { ...(given.payment === 'Pago' && tookPlace({ ...stored, ...given })), ...given };
          const next = withParts(stored, { ...stored, ...alongWith(stored, fields), ...fields });
          names = (Object.keys(next) as typeof names).filter((name) => stored[name] !== next[name]);
          return names.length > 0 ? next : undefined;
        }),
      );
      if (!appointment) return null;
      const undo = async () =>
        void (await store.change((records) =>
          records.save('appointments', [id], (current) => {
            // What someone else changed since then is theirs.
            const mine = names.filter((name) => same(current?.[name], appointment[name]));
            if (!current || mine.length === 0) return undefined;
            const back = Object.fromEntries(mine.map((name) => [name, before?.[name]]));
            return withParts(current, { ...current, ...back });
          }),
        ));
      return { appointment, undo };
    },

    async updateAppointments(ids, fieldsFor) {
      await store.changeTogether(async (records) => {
        await records.save('appointments', ids, (before) => {
          const fields = before && fieldsFor(before);
          if (!fields) return undefined;
          return withParts(before, {
            ...before,
            ...alongWith(before, { status: fields.status }),
            ...fields,
          });
        });
      });
    },

    saveDerivedAppointments: (changed) => saveDerived('appointments', changed),
    saveDerivedClients: (changed) => saveDerived('clients', changed),

    async bringBackClients(gone) {
      const given = new Map(gone.map((client) => [client.id, client]));
      await store.change((records) =>
        records.update('clients', [...given.keys()], (here, id) => {
          if (here.record) return here;
          const at = here.at + 1;
          return edited(here, { record: { ...given.get(id)!, updatedAt: at }, at });
        }),
      );
    },

    deleteAppointment: (id) => remove([], async () => [id]),

    loadSample: async (sample) => void (await importAll(sample, false)),

    clearSample: (held) =>
      store.change(async (records) => {
        const marked = new Set(await records.ids('appointments', 'sample', 1));
        const examples = await records.ids('clients', 'sample', 1);
        const others = new Set(await records.ids('clients'));
        const gone: string[] = [];
        for (const id of examples) {
          others.delete(id);
          const visits = await records.ids('appointments', 'client_id', id);
          if (!held?.has(id) && visits.every((visit) => marked.has(visit))) gone.push(id);
        }
        await records.remove('clients', gone);
        const real = { sample: false };
        await records.save('clients', examples, (client) => client && { ...client, ...real });
        // A visit that was given to a client of the person's own is theirs.
        const given = await records.save('appointments', [...marked], (visit) =>
          visit && others.has(visit.clientId) ? { ...visit, ...real } : undefined,
        );
        for (const { id } of given) marked.delete(id);
        await records.remove('appointments', [...marked]);
      }),

    importAll,
    wipeAll: async () => void (await importAll({ clients: [], appointments: [] }, true)),
  };
}

/** Who is typed on two phones is one client, by name and number. */
async function clientIds(
  records: Records,
  given: Partial<Client>[],
): Promise<(client: Partial<Client>) => string> {
  const textOf = ({ name = '', phone = '' }: Partial<Client>) =>
    phoneKey(phone) && `cliente|${fold(name).trim()}|${phoneKey(phone)}`;
  const wanted = given.flatMap((client) => (client.id ? [] : textOf(client) || [])).map(stableUuid);
  const here = await records.read('clients', wanted);
  const idOf = sharedIds((id) => (here.get(id)?.at ?? 0) !== 0);
  return (client) => idOf(textOf(client));
}
