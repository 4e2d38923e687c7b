// Says how far made-up months are from their paper book; `months.mjs` starts it.
import { parseArgs } from 'node:util';

import { app } from '../app';
import type { Fault } from '../phone';

import { bookOf } from './business';
import { homeOf } from './home';
import { businesses } from './playBusiness';
import { homes, tellHome } from './playHome';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    seed: { type: 'string' },
    cause: { type: 'string' },
    from: { type: 'string', default: '1' },
    count: { type: 'string', default: '300' },
    undo: { type: 'boolean', default: false },
  },
});

async function main(): Promise<void> {
  const isBusiness = positionals.includes('business');
  const [playHome, playBusiness] = [await homes(app), await businesses(app)];
  const play = (seed: number) =>
    isBusiness ? playBusiness(bookOf(seed), values.undo) : playHome(homeOf(seed), values.undo);
  if (values.seed) {
    const seed = Number(values.seed);
    const lines = isBusiness
      ? (await play(seed)).faults.map(({ text }) => text)
      : await tellHome(app, seed, values.cause);
    return console.log(lines.join('\n'));
  }

  const [from, count] = [Number(values.from), Number(values.count)];
  const all: (Fault & { seed: number })[] = [];
  let undone = 0;
  for (let seed = from; seed < from + count; seed += 1) {
    const month = await play(seed).catch((error: Error) => {
      throw new Error(`Month ${seed}: ${error.stack}`);
    });
    all.push(...month.faults.map((fault) => ({ ...fault, seed })));
    undone += month.undone;
  }
  const sum = (list: typeof all, of: (one: Fault) => number) =>
    list.reduce((total, one) => total + of(one), 0);
  const row = (name: string, list: typeof all) => {
    const figures = [({ by }: Fault) => Math.abs(by), ({ twice }: Fault) => twice, ({ lost }: Fault) => lost];
    const means = figures.map((of) => (sum(list, of) / count).toFixed(0).padStart(7));
    const seeds = [...new Set(list.map(({ seed }) => seed))];
    console.log(
      [name.slice(0, 60).padEnd(60), ...means, `${seeds.length}`.padStart(7), `${seeds[0]}`.padStart(7)].join(
        '',
      ),
    );
  };
  console.log(`${'reais a month'.padEnd(60)}    off  twice   lost months   seed`);
  const causes = [...new Set(all.map(({ cause }) => cause))]
    .map((cause) => all.filter((one) => one.cause === cause))
    .sort((a, b) => sum(b, ({ by }) => Math.abs(by)) - sum(a, ({ by }) => Math.abs(by)));
  for (const list of causes.slice(0, 40)) row(list[0]!.cause, list);
  row('all', all);
  if (values.undo) console.log(`${undone} lists were otherwise once an import was taken back`);
}

void main();
