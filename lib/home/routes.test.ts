import { readdirSync } from 'node:fs';
import { join } from 'node:path';

test('all routes stand', () => {
  const files = readdirSync(join(__dirname, '../../screens'), { recursive: true, encoding: 'utf8' });
  expect(files.filter((file) => file.endsWith('.tsx'))).toHaveLength(138);
});
