// npm test: types, lint, tests, and the journeys in a real browser.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';

import { browser, build, install, root, runNode } from './setup.mjs';

install();
const CHROMIUM_PATH = browser();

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
runNode(['--import', 'tsx', '--test', ...journeys.map((file) => `e2e/${file}`)], { CHROMIUM_PATH });

function step(name) {
  console.log(`\n— ${name}`);
}
