// Asks the app as it was and as it is now the same ordinary questions, and prints each answer that differs.
//   node questions/compare.mjs [COMMIT] [AREA …]
// COMMIT is what was: origin/main when it is left out, or the last commit before today. What is now is the working folder.
// With "wrong" in its place, what is known to be wrong now is listed instead.
// The areas are the files of `areas`. Where one is named, all questions are listed whose answers differ in the same way.
// A difference is no fault by itself: is the new answer the one that a person would want? If it isn't, something broke.
//
// A new question is one more line in the list of its area, or a file in `samples`, as `samples.ts` tells. Below the lists stands
// how the app is asked: where a function has another name now, or takes or gives other things, a line says so, and it is to be
// put right there.
import { execFileSync, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { install, root, stop } from '../scripts/setup.mjs';

import { differences } from './differences.mjs';

/** Out of reach. */
const BACKEND = { EXPO_PUBLIC_BACKEND_URL: 'http://localhost:1', EXPO_PUBLIC_BACKEND_KEY: 'key' };
/** Processes, and what each may take, in MB. */
const [AT_ONCE, MEMORY] = [4, 450];

const known = readdirSync(join(root, 'questions/areas')).map((file) => file.replace('.ts', ''));
const words = process.argv.slice(2);
const named = known.filter((area) => words.includes(area));
const areas = named.length > 0 ? named : known;
const most = named.length > 0 ? Infinity : 3;
const since = words.find((word) => !known.includes(word));

install();
const folder = mkdtempSync(join(tmpdir(), 'velmora-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(1));

const apps = { before: join(folder, 'app'), now: root };
for (const [version, app] of Object.entries(apps))
  writeFileSync(join(folder, `${version}.json`), settingsOf(app));
if (since !== 'wrong') {
  const commit = commitOf(since);
  checkOut(commit, apps.before);
  console.log(`Before: ${git(['log', '-1', '--format=%h %s', commit])}\n`);
}

const results = new Map();
const waiting = [...areas];
const work = async () => {
  for (let area = waiting.shift(); area; area = waiting.shift())
    results.set(area, await (since === 'wrong' ? wrongIn(area) : changedIn(area)));
};
await Promise.all(Array.from({ length: AT_ONCE }, work));

for (const area of areas) {
  const { lines, count, all } = results.get(area);
  if (lines.length > 0) console.log([`${area.toUpperCase()}  ${count} of ${all}`, ...lines, ''].join('\n'));
}
const sum = (name) => areas.reduce((all, area) => all + results.get(area)[name], 0);
const counts = areas.map((area) => `${area} ${results.get(area).count}`).join(', ');
const missing = sum('missing') > 0 ? `; ${sum('missing')} can't be compared` : '';
const are = since === 'wrong' ? 'are wrong' : 'differ';
console.log(`${sum('count')} of ${sum('all')} answers ${are}, in ${sum('ways')} ways (${counts})${missing}`);

function git(args, env) {
  const options = { cwd: root, encoding: 'utf8', env: { ...process.env, ...env }, stdio: 'pipe' };
  return execFileSync('git', args, options).trim();
}

function commitOf(word) {
  const find = (name) => {
    try {
      return git(['rev-parse', '--verify', '--quiet', `${name}^{commit}`]);
    } catch {
      return null;
    }
  };
  const found = word
    ? find(word)
    : (find('origin/main') ?? git(['rev-list', '-1', '--before=midnight', 'HEAD']));
  return found || stop(word ? `"${word}" is no commit, and none of: ${known.join(', ')}.` : 'Name a commit.');
}

/** Beside the project: neither its files nor its index are touched. */
function checkOut(commit, where) {
  const index = { GIT_INDEX_FILE: join(folder, 'index') };
  git(['read-tree', commit], index);
  git(['checkout-index', '--all', `--prefix=${where}/`], index);
  symlinkSync(join(root, 'node_modules'), join(where, 'node_modules'), 'junction');
}

/** For Node, the app is a page: what has a twin for the browser is taken from there. */
function settingsOf(app) {
  const paths = {
    'react-native': [join(app, 'node_modules/react-native-web/dist/index.js')],
    '@/native/*': [join(app, 'native/*.web'), join(app, 'native/*')],
    '@/*': [join(app, '*')],
  };
  return JSON.stringify({ compilerOptions: { jsx: 'react-jsx', paths } });
}

async function changedIn(area) {
  const [before, now] = ['before', 'now'].map((version) => join(folder, `${area}.${version}`));
  const was = await answersOf('before', [area, before]);
  return differences(was, await answersOf('now', [area, now, before]), most);
}

async function wrongIn(area) {
  const is = await answersOf('now', [area, join(folder, area)]);
  const right = is.answers.filter(({ isKnown }) => isKnown).map((one) => ({ ...one, fails: '', answer: [] }));
  const { lines, ...counts } = differences({ answers: right, takes: {} }, is, most);
  return { ...counts, lines: lines.map((line) => line.replace('–  →  ', '')) };
}

async function answersOf(version, [area, file, ...earlier]) {
  const asking = spawn(
    process.execPath,
    [
      `--max-old-space-size=${MEMORY}`,
      '--import',
      'tsx',
      join(root, 'questions/ask.ts'),
      area,
      file,
      ...earlier,
    ],
    {
      cwd: apps[version],
      env: { ...process.env, ...BACKEND, TSX_TSCONFIG_PATH: join(folder, `${version}.json`) },
      stdio: ['ignore', 'ignore', 'pipe'],
    },
  );
  let said = '';
  asking.stderr.on('data', (text) => (said += text));
  const [code] = await once(asking, 'close');
  if (code === 0) return JSON.parse(readFileSync(file, 'utf8'));
  return { answers: [], takes: {}, broken: said.trim().slice(-500) };
}
