/*
 * Asks for three lists at once, so that they share one reading, and notes the order in which they
 * arrive. With 4000 documents, `sales` is above the limit of 3000 and is read after the short
 * ones.
 */
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';

import { readDocuments } from './readDocuments';

test('a short list is there before a long one that was asked for first', async () => {
  const { sql } = await openAccount('ana', await memoryFile());
  const insert = `with recursive places(place) as (select 1 union all select place + 1 from places where place < ?2)
    insert into documents (store, id, place, updated_at, data)
      select ?1, place, place, place, json_object('id', cast(place as text), 'updatedAt', place) from places`;
  await sql.run(insert, ['sales', 4000]);
  await sql.run(insert, ['products', 10]);

  const read: string[] = [];
  const lists = ['sales', 'products', 'gifts'].map(async (store) => {
    const { size } = await readDocuments(sql, store);
    read.push(`${size} ${store}`);
  });
  await Promise.all(lists);
  // `products` and `gifts` wait for the same query, so they end in the order in which they were
  // asked for.
  expect(read).toEqual(['10 products', '0 gifts', '4000 sales']);
});
