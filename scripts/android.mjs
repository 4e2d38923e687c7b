// Proves the Android side without a phone: the app's code compiles and runs, and the generated project says what
// app.json asks for.
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { install, root, runNode, stop } from './setup.mjs';

install();
const expo = 'node_modules/expo/bin/cli';
/**
 * Both exports go into this temporary folder, each under its own name, and are deleted once the
 * journeys have run.
 */
const out = mkdtempSync(join(tmpdir(), 'velmora-android-'));
// Ending in .hbc shows that the export was compiled to bytecode, as the engine on the phone takes
// it.
if (!exportTo('shipped').endsWith('.hbc')) stop('The Android export holds no bytecode.');
/**
 * The same app again as plain JavaScript: the journeys get its path in BUNDLE.
 */
const BUNDLE = exportTo('readable', '--no-bytecode', '--no-minify');

const prebuild = [expo, 'prebuild', '--platform', 'android', '--no-install'];
// The first run starts from an empty android folder, the second goes over its result. A step that
// adds its lines again instead of finding them there shows up as a changed file.
runNode([...prebuild, '--clean'], { CI: '1' });
const generated = projectFiles();
runNode(prebuild, { CI: '1' });
const again = projectFiles();
/**
 * The merged keys hold the names from both runs, so a file that only one of them has counts as
 * changed too: its other side is undefined.
 */
const changed = Object.keys({ ...generated, ...again }).filter((name) => generated[name] !== again[name]);
if (changed.length > 0) stop(`A second prebuild changes ${changed.join(', ')}.`);
const main = join(root, 'android/app/src/main');
const journeys = readdirSync(join(root, 'e2e/phone')).filter((name) => name.endsWith('.test.ts'));
runNode(['--import', 'tsx', '--test', ...journeys.map((name) => `e2e/phone/${name}`)], {
  BUNDLE,
  PROJECT: main,
});
rmSync(out, { recursive: true });

const { expo: app } = JSON.parse(readFileSync(join(root, 'app.json'), 'utf8'));
const manifest = readFileSync(join(main, 'AndroidManifest.xml'), 'utf8');
const strings = readFileSync(join(main, 'res/values/strings.xml'), 'utf8');
const gradle = readFileSync(join(root, 'android/app/build.gradle'), 'utf8');
const linker = 'node_modules/expo-modules-autolinking/bin/expo-modules-autolinking.js';
/**
 * The output is captured, not shown, because the check below searches it for the name of the
 * Kotlin module.
 */
const linked = execFileSync(process.execPath, [linker, 'resolve', '--platform', 'android', '--json'], {
  cwd: root,
  encoding: 'utf8',
});
/**
 * Pairs of a description and whether it was found. The filter keeps those not found, so one run
 * names everything that is lacking and not just the first.
 */
const missing = [
  [`the scheme ${app.scheme}`, manifest.includes(`android:scheme="${app.scheme}"`)],
  ...app.android.permissions.map((name) => [
    `the permission ${name}`,
    manifest.includes(`android.permission.${name}"`),
  ]),
  [`the name ${app.name}`, strings.includes(`>${app.name}</string>`)],
  [`the package ${app.android.package}`, gradle.includes(`applicationId '${app.android.package}'`)],
  ['the widgets', ['Hoje', 'Atalhos'].every((name) => manifest.includes(`.widget.${name}"`))],
  ['what other apps may share', manifest.includes('android.intent.action.SEND"')],
  ['what the app does in Kotlin', linked.includes('br.com.velmora.device.DeviceModule')],
  // Without one Gradle ends at its first step.
  ...readdirSync(join(root, 'modules')).map((name) => [
    `the version of modules/${name}`,
    /defaultConfig \{[^}]*versionName /.test(
      readFileSync(join(root, 'modules', name, 'android/build.gradle'), 'utf8'),
    ),
  ]),
].filter(([, there]) => !there);
// Goes before the check, since stop ends the process and would leave the generated project behind.
// What the check needs was read into memory above.
rmSync(join(root, 'android'), { recursive: true });
if (missing.length > 0)
  stop(`The generated Android project lacks ${missing.map(([what]) => what).join(', ')}.`);
console.log('Android: the app runs; scheme, permissions and names are in the generated project.');

/** What each file of the generated project holds. */
function projectFiles() {
  const folder = join(root, 'android');
  const names = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
  // Latin-1 gives each byte a character of its own, so pictures and other binary files compare
  // exactly. Read as UTF-8, different invalid bytes would become the same replacement character.
  return Object.fromEntries(names.map((name) => [name, readFileSync(name, 'latin1')]));
}

/** Gives the path of the app's code. */
function exportTo(folder, ...options) {
  // A folder for each export, so that the second doesn't mix with the first.
  const target = join(out, folder);
  // The journey puts the backend that it starts in the place of these.
  const settings = {
    EXPO_PUBLIC_BACKEND_URL: 'https://backend.example',
    EXPO_PUBLIC_BACKEND_KEY: 'backend-key',
  };
  runNode([expo, 'export', '--platform', 'android', '--output-dir', target, ...options], {
    CI: '1',
    ...settings,
  });
  const code = join(target, '_expo/static/js/android');
  // Takes the first entry, which counts on the export writing one script into this folder.
  return join(code, readdirSync(code)[0]);
}
