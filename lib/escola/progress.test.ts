/*
 * Runs the learning progress of two devices of one person against a started test backend, and
 * checks the limits of the levels. The backend is shared by the file, while the sync test creates
 * its own user.
 */
import { startBackend, type TestBackend } from '@/backend/test/backend';
import { saveLive } from '@/lib/data/documents/single';
import { newDevice } from '@/lib/data/testing/devices';
import { openDocuments } from '@/lib/data/testing/documents';

import { levelOf, NEW_PROGRESS, type LearningProgress } from './records';
import { PROGRESS } from './rows';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
}, 60_000);
afterAll(() => backend.stop());

test('two phones that learnt offline keep both, and each lesson its first time', async () => {
  const user = await backend.newUser();
  const phone = async () => openDocuments(await newDevice(backend, user), PROGRESS);
  const [a, b] = [await phone(), await phone()];
  const learn = (on: typeof a, what: Partial<LearningProgress>) => saveLive(on, NEW_PROGRESS, what);
  // The times are small made-up numbers, so the outcome depends on them and not on the order of
  // the calls.
  learn(b, { done: { selic: 11, fgc: 13 }, quizzes: { cdi: { at: 14, ok: true } }, pct: 20 });
  learn(a, { done: { selic: 10, cdi: 12 }, quizzes: { cdi: { at: 12, ok: false } } });
  // `a` goes twice: its first sync comes before `b` has sent anything.
  for (const { sync } of [a, b, a]) await sync();

  // The earlier finish wins, 10 over 11, but the later answer, 14 over 12.
  const joined = { done: { selic: 10, cdi: 12, fgc: 13 }, quizzes: { cdi: { at: 14, ok: true } }, pct: 20 };
  expect(a.current()).toMatchObject([joined]);
  expect(b.current()).toEqual(a.current());
});

test.each([
  [7, 'Semente', 8],
  [8, 'Broto', 14],
  [13, 'Broto', 14],
  [14, 'Árvore', null],
])('%d lessons make a %s', (finished, name, next) => {
  expect(levelOf(finished)).toEqual({ name, next });
});
