// npm test: types, lint, tests, and the journeys in a real browser.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { run as runTests } from 'node:test';
import { tap } from 'node:test/reporters';

import { browser, build, install, root, runNode, stop } from './setup.mjs';

install();
process.env.CHROMIUM_PATH = browser();

step('Types');
runNode(['node_modules/expo/bin/cli', 'customize', 'tsconfig.json'], { CI: '1' }); // writes the types of the routes
runNode(['node_modules/typescript/bin/tsc', '--noEmit']);
runNode(['--import', 'tsx', 'backend/src/schemaTypes.ts', '--check']);

step('Lint');
runNode(['node_modules/eslint/bin/eslint.js', '.']);
runNode(['node_modules/prettier/bin/prettier.cjs', '--check', '.']);

step('Tests');
runNode(['node_modules/jest/bin/jest.js']);

step('Journeys');
build();
const journeys = readdirSync(join(root, 'e2e')).filter((file) => file.endsWith('.test.ts'));
let failed = await walk(journeys.map((file) => join(root, 'e2e', file)));
// A browser on a busy machine stumbles now and then. A real fault fails twice, and the first output stays.
if (failed.length > 0 && process.env.CI) {
  step(`Once more: ${failed.join(', ')}`);
  failed = await walk(failed);
}
if (failed.length > 0) stop(`These journeys failed: ${failed.join(', ')}`);

/** Runs journeys, four at a time: each has a browser and a server of its own. Gives the files that failed. */
async function walk(files) {
  const failed = new Set();
  process.env.NODE_OPTIONS = '--import tsx';
  const run = runTests({ files, concurrency: 4 }).on('test:fail', ({ file }) => failed.add(file));
  await pipeline(run.compose(tap), process.stdout, { end: false });
  return [...failed];
}

function step(name) {
  console.log(`\n— ${name}`);
}
