import { startBackend, type TestBackend, type TestUser } from '@/backend/test/backend';

import { createProgressStore, type ProgressStore } from './progressStore';
import { levelOf, type LearningProgress } from './records';
import { remoteProgress } from './remoteProgress';

let backend: TestBackend;
let user: TestUser;
beforeAll(async () => {
  backend = await startBackend();
}, 60_000);
beforeEach(async () => {
  user = await backend.newUser();
});
afterAll(() => backend.stop());

/** A phone of the user, with what it keeps. */
function phone(entries = new Map<string, string>()) {
  const keys = {
    get: (key: string) => entries.get(key) ?? null,
    set: async (key: string, value: string) => void entries.set(key, value),
  };
  const store = createProgressStore(
    () => keys,
    () => undefined,
  );
  store.setOwner(user.id);
  const remote = remoteProgress(user.client, () => undefined);
  return { store, remote, entries, sync: () => store.sync(user.id, remote) };
}

const learn = (store: ProgressStore, news: Partial<LearningProgress>) => {
  const { done, quizzes, ...rest } = store.load();
  store.save({
    ...rest,
    ...news,
    done: { ...done, ...news.done },
    quizzes: { ...quizzes, ...news.quizzes },
  });
};

const rows = async () => (await user.client.from('edu_progress').select()).data;

test('two phones that learnt offline keep both, and each lesson its first time', async () => {
  const [a, b] = [phone(), phone()];
  learn(a.store, { done: { selic: 10, cdi: 12 }, quizzes: { cdi: { at: 12, ok: false } } });
  learn(b.store, { done: { selic: 11, fgc: 13 }, quizzes: { cdi: { at: 14, ok: true } }, pct: 20 });
  for (const { sync } of [a, b, a]) await sync();

  const joined = {
    done: { selic: 10, cdi: 12, fgc: 13 },
    quizzes: { cdi: { at: 14, ok: true } },
    pct: 20,
  };
  expect(a.store.load()).toMatchObject(joined);
  expect(phone(b.entries).store.load()).toMatchObject(joined);
  expect(await Promise.all([a.sync(), b.sync()])).toEqual([0, 0]);
});

test('a lesson finished while a sync waits for its answer is kept', async () => {
  const [a, b] = [phone(), phone()];
  learn(b.store, { done: { fgc: 13 } });
  await b.sync();
  const { fetch, upsert } = a.remote;
  const slow = {
    fetch: async (id: string) => {
      const answer = await fetch(id);
      learn(a.store, { done: { selic: 10 } });
      return answer;
    },
    upsert: async (id: string, progress: LearningProgress) => {
      learn(a.store, { done: { cdi: 12 } });
      await upsert(id, progress);
    },
  };
  await a.store.sync(user.id, slow, false);
  expect(a.store.load().done).toEqual({ fgc: 13, selic: 10, cdi: 12 });
  await a.store.sync(user.id, a.remote, false);
  expect(await rows()).toMatchObject([{ done: { fgc: 13, selic: 10, cdi: 12 } }]);
});

test('who has learnt nothing yet writes nothing, and nobody sees the progress of another', async () => {
  const { store, sync, entries } = phone();
  expect(await sync()).toBe(0);
  expect(await rows()).toEqual([]);
  learn(store, { done: { selic: 10 } });
  await sync();
  store.setOwner('somebody-else');
  expect(store.load().done).toEqual({});
  user = await backend.newUser();
  expect(await rows()).toEqual([]);
  expect(phone(entries.set(`edu_progress_v1:${user.id}`, '{"done":')).store.load().pct).toBe(10);
});

test.each([
  [7, 'Semente', 8],
  [8, 'Broto', 14],
  [13, 'Broto', 14],
  [14, 'Árvore', null],
])('%d lessons make a %s', (finished, name, next) => {
  expect(levelOf(finished)).toEqual({ name, next });
});
