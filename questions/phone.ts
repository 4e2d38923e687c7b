// The app on one phone, its lists in memory, and what a person does there.
import type { App } from './app';
import { at } from './clock';
import { cents, type Day } from './records';

export type Lists = Record<string, any[]>;
const LISTS =
  'clients appointments packages gifts club sales expenses accounts bills cards cardSales rules txs batches presets goals settings'.split(
    ' ',
  );

/** Where a statement is brought, and whose money it is. */
export interface Target {
  accountId: string | null;
  cardId: string | null;
  scope: string;
  today: Day;
}

let made = 0;

/** Lists with what the app's stores do with them. */
export function storesOf(lists: Lists) {
  const store = (name: string) => {
    const saveMany = (drafts: any[]): any[] =>
      drafts.map((draft) => {
        const before = lists[name]!.find(({ id }) => id === draft.id);
        const now = Date.now() + (made += 1);
        const after = { createdAt: now, ...before, ...draft, id: draft.id ?? `new ${made}`, updatedAt: now };
        lists[name] = before
          ? lists[name]!.map((one) => (one === before ? after : one))
          : [...lists[name]!, after];
        return after;
      });
    return {
      current: () => lists[name]!,
      saveMany,
      save: (draft: any) => saveMany([draft])[0],
      update: (id: string, fields: any) => saveMany([{ id, ...fields }])[0],
      removeMany: (ids: string[]) => void (lists[name] = lists[name]!.filter(({ id }) => !ids.includes(id))),
    };
  };
  return Object.fromEntries(Object.keys(lists).map((name) => [name, store(name)])) as Record<
    string,
    ReturnType<typeof store>
  >;
}

export type Phone = ReturnType<Awaited<ReturnType<typeof phones>>>;

/** `names` are those of the business and, where the app knows it, of its owner. */
export async function phones(app: App) {
  const { buildPreview } = await app('lib/extrato/conciliacao/preview');
  const { importOperations, keysOf } = await app('lib/extrato/conciliacao/write/importOperations');
  const { batchesAt } = await app('lib/extrato/conciliacao/match/batchesAt');
  const { allRecords } = await app('lib/data/allRecords');
  const { pessoalOperations } = await app('lib/pessoal/operations');
  const { settler, nothingSettled } = await app('lib/negocio/receber/settle');
  const { liveEntries } = await app('lib/negocio/dinheiro/liveEntries');

  return (names: { profile: string; holder: string | null }) => {
    const lists: Lists = Object.fromEntries(LISTS.map((name) => [name, []]));
    const stores = storesOf(lists);
    const visits = {
      current: () => lists,
      updateAppointments: async (ids: string[], fields: any) => {
        const changed = lists.appointments!.filter(({ id }) => ids.includes(id));
        stores.appointments!.saveMany(changed.map((one) => ({ ...one, ...fields(one) })));
      },
    };
    /** What reads and writes several of these lists together. */
    const recordsIn = (all: object) => {
      const together = () => allRecords(all, visits);
      return { now: () => together().now(), keep: (changes: object) => together().keep(changes) };
    };
    // An earlier app takes the visits themselves.
    const operations = (all: object = stores) =>
      importOperations(
        all,
        { ...visits, appointments: lists.appointments!, ...recordsIn(all) },
        keysOf(lists.batches),
      );
    return {
      lists,
      stores,
      recordsIn,
      operations,
      own: pessoalOperations(stores, recordsIn(stores)),
      /** Lets it be noon of that day. */
      wake: (day: Day) => at(`${day}T12:00`),
      /** As a screen knows the money on a day. */
      money: (today: Day): any => ({
        ...lists,
        today,
        areas: ['servicos', 'loja', 'pessoal'],
        appts: lists.appointments,
        txs: liveEntries(lists.txs, lists),
      }),
      /** Notes that something was received: `pay` is the app's own way to do so. */
      settle(act: (pay: (payment: object, money: object) => void) => void) {
        const settled = nothingSettled();
        act(settler({ ...lists, appts: lists.appointments }, settled).pay);
        for (const [name, changes] of Object.entries<{ after: any }[]>(settled))
          stores[name === 'appts' ? 'appointments' : name]!.saveMany(changes.map(({ after }) => after));
      },
      /** Imports a statement as the app proposes it. `undo` takes it back, and gives what was otherwise then. */
      async bring(rows: any[], target: Target) {
        const context = {
          ...{ ...lists, ...target, appts: lists.appointments, existing: lists.txs },
          ...{ knownKeys: keysOf(batchesAt(target, lists.batches, lists.txs)) },
          ...{ ownNames: [names.profile], holder: names.holder },
        };
        const shown: any[] = await buildPreview(rows, context);
        if (!shown.some(({ include }) => include)) return { shown, undo: async () => [] };
        const before = { ...lists };
        const batch = await operations().commitStatement(shown, context, {
          source: 'banco',
          fileName: 'extrato',
        });
        const undo = async () => {
          const after = { ...lists };
          await operations().undo(batch);
          const differ = LISTS.filter(
            (name) => name !== 'batches' && contentOf(before[name]!) !== contentOf(lists[name]!),
          );
          Object.assign(lists, after);
          return differ;
        };
        return { shown, undo };
      },
    };
  };
}

const contentOf = (list: any[]): string => {
  const isThere = (value: unknown) => value !== null && !(Array.isArray(value) && value.length === 0);
  const fields = ({ updatedAt: _, ...one }: any) => Object.entries(one).filter(([, value]) => isThere(value));
  return JSON.stringify(list.map((one) => fields(one).sort()).sort());
};

/** How far a figure is from the paper book: above zero counts twice, or is open though it was paid. */
export interface Fault {
  cause: string;
  figure: string;
  by: number;
  twice: number;
  lost: number;
  text: string;
}

/** Equal amounts stand for each other: the sum is right. */
export function withoutSwapped<One extends { by: number }>(all: readonly One[]): One[] {
  const left: One[] = [];
  for (const one of all) {
    const other = left.findIndex(({ by }) => cents(by + one.by) === 0);
    if (other >= 0) left.splice(other, 1);
    else if (one.by !== 0) left.push(one);
  }
  return left;
}
