// npm test: types, lint, tests, and the journeys in a real browser.
import { spawnSync } from 'node:child_process';
import { existsSync, mkdtempSync, readdirSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { run as runTests } from 'node:test';
import { tap } from 'node:test/reporters';

import { atOnce } from './atOnce.js';
import { browser, build, install, root, runNode, stop } from './setup.mjs';

const JEST = 'node_modules/jest/bin/jest.js';

install();
process.env.CHROMIUM_PATH = browser();

step('1 of 4: types');
await import('./types.mjs');

step('2 of 4: lint and formatting');
runNode(['node_modules/eslint/bin/eslint.js', '.']);
runNode(['node_modules/prettier/bin/prettier.cjs', '--check', '.']);

step('3 of 4: tests, file by file');
const broken = runJest();
// On a busy machine a test may run out of time. A real fault fails twice, and the first output stays.
if (broken.length > 0 && process.env.CI) {
  step(`Once more: ${broken.join(', ')}`);
  runNode([JEST, '--runTestsByPath', ...broken]);
} else if (broken.length > 0) stop(`These tests failed: ${broken.join(', ')}`);

step('4 of 4: journeys in a browser, the longest part');
build();
const journeys = readdirSync(join(root, 'e2e')).filter((file) => file.endsWith('.test.ts'));
let failed = await walk(journeys.map((file) => join(root, 'e2e', file)));
// A browser stumbles there now and then, too.
if (failed.length > 0 && process.env.CI) {
  step(`Once more: ${failed.join(', ')}`);
  failed = await walk(failed);
}
if (failed.length > 0) stop(`These journeys failed: ${failed.join(', ')}`);

/** Runs all tests. Gives the files that failed. */
function runJest() {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-'));
  const results = join(folder, 'results.json');
  const { status } = spawnSync(process.execPath, [JEST, '--json', '--outputFile', results], {
    cwd: root,
    stdio: ['inherit', 'ignore', 'inherit'],
  });
  if (status === 0) return [];
  if (!existsSync(results)) stop('The tests could not be run.');
  const failed = JSON.parse(readFileSync(results, 'utf8')).testResults.filter(
    ({ status }) => status === 'failed',
  );
  return failed.length > 0 ? failed.map(({ name }) => name) : stop('The tests did not end well.');
}

/** Runs journeys, up to four at a time: each has a browser and a server of its own. Gives the files that failed. */
async function walk(files) {
  const failed = new Set();
  process.env.NODE_OPTIONS = '--import tsx';
  const begun = new Set();
  const show = ({ file }) => {
    if (!file || begun.size === begun.add(file).size) return;
    console.error(`${basename(file)}, ${begun.size} of ${files.length}`);
  };
  const run = runTests({ files, concurrency: atOnce(1.5, 4) })
    .on('test:pass', show)
    .on('test:fail', show)
    .on('test:fail', ({ file }) => failed.add(file));
  await pipeline(run.compose(tap), process.stdout, { end: false });
  return [...failed];
}

function step(name) {
  console.log(`\n— ${name}`);
}
