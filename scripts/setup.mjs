// What every command needs before it can work. Plain Node: nothing is installed yet when it runs.
import { execFileSync, spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import { basename, join } from 'node:path';

export const root = join(import.meta.dirname, '..');
export const port = Number(process.env.PORT || 4610);

const SOURCES = [
  'app.json',
  'babel.config.js',
  'index.ts',
  'index.web.ts',
  'metro.config.js',
  'package-lock.json',
  'scripts/ownCopies.js',
  'scripts/setup.mjs',
  'tsconfig.json',
];
/** What browsers load only when it is used, and what the bundler can't take along: the reading of pictures and PDFs. */
const VENDOR = {
  ocr: [
    'tesseract.js/dist/worker.min.js',
    'tesseract.js-core/tesseract-core-simd-lstm.js',
    'tesseract.js-core/tesseract-core-simd-lstm.wasm',
    '@tesseract.js-data/por/4.0.0_best_int/por.traineddata.gz',
  ],
  pdf: [
    'pdfjs-dist/legacy/build/pdf.worker.min.mjs',
    'pdfjs-dist/wasm/jbig2.wasm',
    'pdfjs-dist/wasm/openjpeg.wasm',
  ],
};
const SOURCE_FOLDERS = [
  'assets',
  'components',
  'lib',
  'native',
  'public',
  'screens',
  'supabase/functions/_shared',
];

/** Ends the command with one sentence for the person who typed it. */
export function stop(sentence) {
  console.error(`\n${sentence}\n`);
  process.exit(1);
}

/** Runs a command, its output shown; stops when it fails. */
export function run(command, args, env = {}) {
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });
  if (error || status !== 0)
    stop(`"${command} ${args.join(' ')}" failed${error ? `: ${error.message}` : '.'}`);
}

export const runNode = (args, env) => run(process.execPath, args, env);

/** Starts a program that goes on beside this command. Whatever ends the command ends it too. */
export function startNode(args, env = {}) {
  const child = spawn(process.execPath, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });
  for (const event of ['SIGINT', 'SIGTERM', 'exit']) process.on(event, () => child.kill());
  return child;
}

/** Installs the packages when they are missing or the lock file has changed. */
export function install() {
  const stamp = join(root, 'node_modules/.velmora');
  const wanted = hash([join(root, 'package-lock.json')]);
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  console.log('Installing packages (about a minute, once)…');
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(stamp, wanted);
}

/** Puts files of packages beside the app. Some web servers send ".mjs" as plain data, which no browser runs. */
export function copyVendor() {
  for (const [name, files] of Object.entries(VENDOR)) {
    const folder = join(root, 'public/vendor', name);
    mkdirSync(folder, { recursive: true });
    for (const file of files)
      copyFileSync(join(root, 'node_modules', file), join(folder, basename(file).replace(/\.mjs$/, '.js')));
  }
}

/** Builds the web app into `dist/` when its sources have changed since the last time. */
export function build() {
  copyVendor();
  const stamp = '.sources';
  const files = [...SOURCES, ...SOURCE_FOLDERS.flatMap(filesBelow)].filter(
    (file) => !/\.test\.tsx?$/.test(file),
  );
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const wanted = hash(files.map((file) => join(root, file))) + JSON.stringify(settings.sort());
  const dist = join(root, 'dist');
  if (existsSync(join(dist, stamp)) && readFileSync(join(dist, stamp), 'utf8') === wanted) return;
  console.log('Building the web app (about a minute, after a change)…');
  // It hides the progress bar, which only a terminal can show.
  const env = process.stdout.isTTY ? {} : { CI: '1' };
  // People have the app as it was until the new one is whole.
  const [fresh, before] = [join(root, '.expo/dist'), join(root, '.expo/before')];
  runNode(['node_modules/expo/bin/cli', 'export', '--platform', 'web', '--output-dir', fresh], env);
  askAhead(fresh);
  writeFileSync(join(fresh, stamp), wanted);
  rmSync(before, { recursive: true, force: true });
  if (existsSync(dist)) renameSync(dist, before);
  renameSync(fresh, dist);
  rmSync(before, { recursive: true, force: true });
}

/** The parts that clients see first, by the beginning of their address. */
const CLIENT_PARTS = {
  agendar: 'BookingPage',
  p: 'StorefrontPage',
  catalogo: 'CatalogoPublico',
  c: 'ClientConfirmScreen',
};

/**
 * Lets a visit ask for what it shows, script and record, together with what all pages share, which names the rest only
 * once it runs. `lib/publico/ask.ts` takes the record from there.
 */
function askAhead(dist) {
  const folder = '_expo/static/js/web';
  const files = readdirSync(join(dist, folder));
  const fileOf = (part) => `/${folder}/${files.find((name) => name.startsWith(`${part}-`))}`;
  const typescript = createRequire(import.meta.url)('tsx/cjs/api');
  const { CLIENT_PAGES } = typescript.require(
    '../supabase/functions/_shared/clientPages.ts',
    import.meta.url,
  );
  const pages = Object.entries(CLIENT_PARTS).map(([page, part]) => [
    page,
    [fileOf(part), ...CLIENT_PAGES[page].asks],
  ]);
  const backend = process.env.EXPO_PUBLIC_BACKEND_URL;
  const key = process.env.EXPO_PUBLIC_BACKEND_KEY;
  // The app, or the page of who isn't signed in, comes after the first picture: a look into the storage would hold that
  // up on a slow phone.
  const script = `<script>{
    const load = (href) =>
      document.head.append(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href }));
    const ask = (procedure, args) => {
      const { backend, key } = { backend: location.origin, key: '', ...window.velmora, ...${JSON.stringify({ backend, key })} };
      const headers = { apikey: key, authorization: 'Bearer ' + key, 'content-type': 'application/json' };
      const waiting = new AbortController();
      const request = { method: 'POST', headers, body: JSON.stringify(args), signal: waiting.signal };
      const answer = fetch(backend + '/rest/v1/rpc/' + procedure, request);
      answer.catch(() => {});
      window.asked = { question: JSON.stringify([procedure, args]), answer, waiting };
    };
    const [, name, id = ''] = location.pathname.split('/');
    const page = ${JSON.stringify(Object.fromEntries(pages))}[name];
    const isKnown = () => Object.keys(localStorage).some((key) => key.startsWith('sb-'));
    if (page && !/[?&]demo=1/.test(location.search)) {
      load(page[0]);
      ask(page[1], { [page[2]]: id });
    } else if (/^\\/(app|login)?$/.test(location.pathname))
      requestAnimationFrame(() => setTimeout(() => load(isKnown() ? '${fileOf('main')}' : '${fileOf('FirstVisit')}')));
  }</script>`;
  const page = join(dist, 'index.html');
  writeFileSync(
    page,
    readFileSync(page, 'utf8').replace('</head>', () => `${script}</head>`),
  );
}

/** The path of a Chromium; installs one when none is found. */
export function browser() {
  const found = findBrowser();
  if (found) return found;
  console.log('Installing a browser for the journeys…');
  if (process.getuid?.() === 0 && onPath('apt-get')) {
    installProgram('chromium');
  } else {
    runNode(['node_modules/playwright-core/cli.js', 'install', 'chromium']);
  }
  return (
    findBrowser() ?? stop('No browser could be installed. Install Chromium and set CHROMIUM_PATH to it.')
  );
}

/** One of Debian's; only root may install it. */
export function installProgram(name) {
  if (process.getuid?.() !== 0) stop(`This needs ${name}. Install it with: apt-get install ${name}`);
  run('apt-get', ['update', '-qq']);
  run('apt-get', ['install', '-y', '-qq', name], { DEBIAN_FRONTEND: 'noninteractive' });
}

function findBrowser() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const named = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
    .map(onPath)
    .find(Boolean);
  if (named) return named;
  const code = "process.stdout.write(require('playwright-core').chromium.executablePath())";
  const own = execFileSync(process.execPath, ['-e', code], { cwd: root, encoding: 'utf8' });
  return existsSync(own) ? own : undefined;
}

function onPath(name) {
  return (process.env.PATH ?? '')
    .split(':')
    .map((folder) => join(folder, name))
    .find(existsSync);
}

function filesBelow(folder) {
  if (!existsSync(join(root, folder))) return [];
  return readdirSync(join(root, folder), { withFileTypes: true }).flatMap((entry) =>
    entry.isDirectory() ? filesBelow(join(folder, entry.name)) : [join(folder, entry.name)],
  );
}

function hash(files) {
  const sum = createHash('sha256');
  for (const file of files.sort()) sum.update(file.slice(root.length)).update(readFileSync(file));
  return sum.digest('hex');
}
