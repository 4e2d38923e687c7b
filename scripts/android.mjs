// Proves the Android side without a phone: the bundle exports, and the generated project says what app.json asks for.
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { install, root, runNode, stop } from './setup.mjs';

install();
const expo = 'node_modules/expo/bin/cli';
const out = mkdtempSync(join(tmpdir(), 'velmora-android-'));
runNode([expo, 'export', '--platform', 'android', '--output-dir', out], { CI: '1' });
const bundles = readdirSync(join(out, '_expo/static/js/android')).filter((name) => name.endsWith('.hbc'));
rmSync(out, { recursive: true });
if (bundles.length === 0) stop('The Android export holds no bundle.');

runNode([expo, 'prebuild', '--platform', 'android', '--no-install', '--clean'], { CI: '1' });
const { expo: app } = JSON.parse(readFileSync(join(root, 'app.json'), 'utf8'));
const main = join(root, 'android/app/src/main');
const manifest = readFileSync(join(main, 'AndroidManifest.xml'), 'utf8');
const strings = readFileSync(join(main, 'res/values/strings.xml'), 'utf8');
const gradle = readFileSync(join(root, 'android/app/build.gradle'), 'utf8');
const missing = [
  [`the scheme ${app.scheme}`, manifest.includes(`android:scheme="${app.scheme}"`)],
  ...app.android.permissions.map((name) => [
    `the permission ${name}`,
    manifest.includes(`android.permission.${name}"`),
  ]),
  [`the name ${app.name}`, strings.includes(`>${app.name}</string>`)],
  [`the package ${app.android.package}`, gradle.includes(`applicationId '${app.android.package}'`)],
].filter(([, there]) => !there);
rmSync(join(root, 'android'), { recursive: true });
if (missing.length > 0)
  stop(`The generated Android project lacks ${missing.map(([what]) => what).join(', ')}.`);
console.log('Android: the bundle exports; scheme, permissions and names are in the generated project.');
