/*
 * Reads the source of the screens from disk and holds those that mention `NotBuilt` against the
 * keys of the list.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { NOT_BUILT } from './notBuilt';

const folder = join(__dirname, '../../screens');
const routes = readdirSync(folder, { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tsx'))
  .map((file) => file.replace(/\.tsx$/, ''));

test('all routes stand, and those still to be built are the ones in the list', () => {
  // A screen added or removed has to change this count too.
  expect(routes).toHaveLength(137);
  const plain = routes.filter((route) =>
    readFileSync(join(folder, `${route}.tsx`), 'utf8').includes('NotBuilt'),
  );
  expect(plain.sort()).toEqual(Object.keys(NOT_BUILT).sort());
});
