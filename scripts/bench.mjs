// npm run bench: the measures that we hold ourselves to, each a ratio of two things done in the same run.
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';

import { browser, build, install, root, stop } from './setup.mjs';

install();
build();
const env = { ...process.env, CHROMIUM_PATH: browser() };
const files = readdirSync(join(root, 'bench')).filter((name) => name.endsWith('.bench.ts'));
const missed = files.filter(
  (file) =>
    spawnSync(process.execPath, ['--import', 'tsx', `bench/${file}`], { cwd: root, stdio: 'inherit', env })
      .status !== 0,
);
if (missed.length > 0) stop(`Not all aims were reached: ${missed.join(', ')}.`);
