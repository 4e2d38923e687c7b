/*
 * Compares the time one changed document takes to be written in a list of 5,000 with the same in a
 * list of 50. Each changeOne fills an account of its own and gives the median of 200 updates. A
 * query awaited after each update tells when the write is through, which holds only while the
 * account runs its statements in order.
 */
import { createDocumentList } from '@/lib/data/documents/documentList';
import { documentOperations } from '@/lib/data/documents/documentOperations';
import type { Stamped } from '@/lib/data/records';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';

import { median, report } from './report';

interface Product extends Stamped {
  name: string;
  photo: string;
}

/** Milliseconds that one changed document takes until the device has it, in a list of that many. */
async function changeOne(size: number): Promise<number> {
  const account = await openAccount('bench', await memoryFile());
  const { sql } = account;
  const list = createDocumentList<Product>(account, 'products', () => undefined);
  await list.load();
  const products = documentOperations(list, account);
  // Every fiftieth document carries it, 1 of 50 and 100 of 5,000, so both lists have the same
  // share. The updated document '1' has none.
  const photo = 'x'.repeat(100_000);
  products.saveMany(
    Array.from({ length: size }, (_, id) => ({
      id: `${id}`,
      name: `${id}`,
      photo: id % 50 === 0 ? photo : '',
    })),
  );
  await sql.all('select 1'); // comes after what is being written

  const times = [];
  for (let round = 1; round <= 200; round += 1) {
    const start = performance.now();
    products.update('1', { name: `${round}` });
    await sql.all('select 1');
    times.push(performance.now() - start);
  }
  return median(times);
}

async function main(): Promise<void> {
  await changeOne(50); // warms up
  const ratio = (await changeOne(5000)) / (await changeOne(50));
  report('one changed document among 5,000, some with photos ÷ among 50', ratio, 3);
}

void main();
