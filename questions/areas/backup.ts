// A backup that the version before has written, read by both: into an empty phone, and into one where work went on.
import type { App } from '../app';
import type { Asking } from '../ask';
import { householdOf, services } from '../household';
import { bill, client, entry, made, sale } from '../records';

const PHONES = [1, 2, 3];

/** What a phone holds, by the names in a backup. */
function contentOf(seed: number) {
  const { appointments, clients, expenses, packages, ...other } = householdOf(seed);
  return {
    ...{ app: 'velmora', version: 3, exportedAt: '2026-12-20T12:00:00.000Z', media: [], counts: {} },
    ...{ clients, appointments, expenses, packages },
    profile: {
      onboarded: true,
      name: 'Studio Aurora',
      profession: 'Cabeleireira',
      monthlyGoal: 4000,
      services,
    },
    stores: {
      ...{ loja_products: other.products, loja_sales: other.sales, loja_moves: other.moves },
      ...{ fin_txs: other.txs, fin_accounts: other.accounts, fin_cards: other.cards, fin_bills: other.bills },
      ...{ fin_budgets: other.budgets, fin_goals: other.goals },
      reminders: [
        { id: 'r', text: 'Comprar tinta', date: '2026-12-21', time: '09:00', done: false, createdAt: 1 },
      ],
    },
  };
}

/** Written down on another phone since. */
const SINCE = {
  ...{ app: 'velmora', version: 3, exportedAt: '2026-12-27T12:00:00.000Z', appointments: [], profile: {} },
  clients: [client('Ana', { notes: 'Alergia' }), client('Nova')],
  stores: { fin_txs: [entry('2026-12-26', 'Gás', 110)] },
};

const pix = (key: string) => ({ keyType: 'email', key, name: 'ANA', city: 'ITU' });
const OLD = { name: 'Studio Velho', pix: pix('velha@a.b'), city: 'Itu', rotation: { order: [null, 'Beto'] } };
const NEW = { name: 'Studio Novo', pix: pix('nova@a.b') };

/** What was noted and set in an account, and the profile of the backup that is joined into it. */
const JOINED: [about: string, lists: object, mine: object, given: object][] = [
  ['a salon with clients', { clients: [client('Ana')] }, NEW, OLD],
  ['a shop without clients', { stores: { loja_sales: [sale(null, 40, '2026-12-01', 'pix')] } }, NEW, OLD],
  ['a household', { stores: { fin_txs: [entry('2026-12-01', 'Gás', 110)] } }, NEW, OLD],
  ['a new account in which the key is set', {}, NEW, OLD],
  ['a new account in which nothing is set', {}, { name: 'Studio Novo' }, OLD],
  ['a new account without a name', {}, {}, OLD],
];

/** Noted after a backup that had nothing of the kind; then it replaces everything. */
const LATER: [about: string, store: string, record: object][] = [
  ['a statement that was imported', 'imp_batches', { ...made, id: 'b', kind: 'extrato', keys: ['line'] }],
  ['a sale', 'loja_sales', sale(null, 40, '2026-12-26', 'pix')],
  ['a bill', 'fin_bills', bill('Luz', 180, '2027-01-10')],
];

export async function keep({ app, at }: Pick<Asking, 'app' | 'at'>): Promise<string[]> {
  at('2026-12-20T12:00');
  const { bring, save } = await phones(app);
  const written: string[] = [];
  for (const seed of PHONES)
    written.push(JSON.stringify(await save(await bring(JSON.stringify(contentOf(seed))))));
  return written;
}

export async function questions({ app, ask, at, kept }: Asking): Promise<void> {
  const { bring, save } = await phones(app);
  at('2026-12-28T12:00');
  for (const [place, text] of kept.entries())
    for (const mode of ['replace', 'merge']) {
      const phone = mode === 'merge' ? await bring(JSON.stringify(SINCE)) : undefined;
      const restored = bring(text, mode, phone).then(save, (error: unknown) => ({ refused: String(error) }));
      const { stores = {}, ...lists }: any = await restored;
      for (const [name, content] of Object.entries({ ...lists, ...stores }))
        if (name !== 'exportedAt')
          await ask(`${mode}: ${name}`, `phone ${place + 1}`, () =>
            Array.isArray(content) ? content.map(told) : content,
          );
    }

  const content = (more: object) => JSON.stringify({ ...SINCE, clients: [], stores: {}, ...more });
  for (const [about, lists, mine, given] of JOINED)
    await ask('whose settings, once joined', about, async () => {
      const phone = await bring(content({ ...lists, profile: mine }));
      await phone.keys.write({ last_sync_ok: '5' });
      const { profile }: any = await save(await bring(content({ profile: given }), 'merge', phone));
      return {
        name: profile.name,
        pix: profile.pix?.key,
        city: profile.city,
        rota: JSON.stringify(profile.rotation?.order),
      };
    });
  for (const [about, store, record] of LATER)
    await ask('what stays of what came later, once replaced', about, async () => {
      const before = JSON.stringify(await save(await bring(content({}))));
      const phone = await bring(content({ stores: { [store]: [record] } }));
      const { stores }: any = await save(await bring(before, 'replace', phone));
      return stores[store]?.length ?? 0;
    });
}

/** In one line, with what says something. */
const told = (record: object): string =>
  Object.entries(record)
    .filter(
      ([name, value]) =>
        !/^(createdAt|updatedAt)$/.test(name) && ![null, undefined, '', false].includes(value),
    )
    .map(([name, value]) => `${name} ${typeof value === 'object' ? JSON.stringify(value) : value}`)
    .sort()
    .join(', ');

async function phones(app: App) {
  // With it come the lists of every kind.
  await app('lib/data/stores');
  const { openAccount } = await app('lib/data/testing/account');
  const { memoryFile } = await app('lib/data/testing/sql');
  const { readBackup, fileOf } = await app('lib/data/backup/readBackup');
  const { checkBackup } = await app('lib/data/backup/checkBackup');
  const { restoreBackup } = await app('lib/data/backup/restoreBackup');
  const { makeFullBackup } = await app('lib/data/backup/makeBackup');

  return {
    save: makeFullBackup,
    async bring(text: string, mode = 'replace', phone?: any) {
      const account = phone ?? (await openAccount('ana', await memoryFile()));
      const { backup, why } = await readBackup(fileOf(text), () => {});
      if (!backup) throw new Error(why);
      await restoreBackup(account, checkBackup(backup) ?? backup, mode);
      return account;
    },
  };
}
