// npm run bench: the measures of the design, each a ratio of two things done in the same run.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';

import { browser, build, install, root, runNode } from './setup.mjs';

install();
build();
const CHROMIUM_PATH = browser();
for (const file of readdirSync(join(root, 'bench')).filter((name) => name.endsWith('.bench.ts'))) {
  runNode(['--import', 'tsx', `bench/${file}`], { CHROMIUM_PATH });
}
