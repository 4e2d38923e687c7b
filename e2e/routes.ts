import { readdirSync } from 'node:fs';
import { join } from 'node:path';

/** The addresses of all screens, without the first slash and with "x" in place of what names a record. */
export const allRoutes = (): string[] =>
  readdirSync(join(__dirname, '../screens'), { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.tsx') && !/_layout|\+/.test(file))
    .map((file) => file.replace('.tsx', ''))
    .map((route) => route.replace('(tabs)/', '').replace(/\[\w+\]/, 'x'));
