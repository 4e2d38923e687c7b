// Asks one version of the app the questions of an area; `compare.mjs` starts it in the folder of that version.
import { readFileSync, writeFileSync } from 'node:fs';

import { app, calls, takes, type App } from './app';
import { at } from './clock';
import { dice } from './records';

export interface Asking {
  app: App;
  /** Ids and times of records don't count in an answer, nor does the order of its fields. */
  ask(group: string, question: string, answer: () => unknown): Promise<void>;
  /** Where it is known what is right, the answer is how far the app is from it: nothing, or what is wrong. */
  check(group: string, question: string, wrong: () => unknown): Promise<void>;
  at(moment: string): void;
  /** What `keep` of the area gave in the version before. */
  kept: any;
}

const [area, file, earlier] = process.argv.slice(2);
Math.random = dice(1).next;

/** Of what went wrong, what and where. */
const textOf = (error: unknown): string => String(error).split('\n').slice(0, 2).join(' ');

const answers: object[] = [];
const asker = (isKnown: boolean) => async (group: string, question: string, answer: () => unknown) => {
  calls.clear();
  const given = await Promise.resolve()
    .then(answer)
    .then(
      (value) => ({ answer: value ?? null }),
      (error: unknown) => ({ fails: textOf(error) }),
    );
  answers.push({ group, question, isKnown, ...given, calls: [...calls] });
};

async function main(): Promise<void> {
  const { keep, questions } = await import(`./areas/${area}.ts`);
  let [kept, broken]: unknown[] = [];
  try {
    kept = earlier ? JSON.parse(readFileSync(earlier, 'utf8')).kept : await keep?.({ app, at });
    await questions({ app, ask: asker(false), check: asker(true), at, kept } satisfies Asking);
  } catch (error) {
    broken = textOf(error);
  }
  writeFileSync(file!, JSON.stringify({ answers: answers.map(plain), takes, kept, broken }));
}

function plain(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(plain);
  if (typeof value !== 'object' || value === null) return value;
  const fields = Object.entries(value).filter(([name]) => !/^(id|createdAt|updatedAt)$/.test(name));
  return Object.fromEntries(
    fields.sort(([a], [b]) => (a < b ? -1 : 1)).map(([name, field]) => [name, plain(field)]),
  );
}

void main().then(() => process.exit());
