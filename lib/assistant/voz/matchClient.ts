import type { Client } from '@/lib/data/records';

import { spokenText } from './spokenText';

/** The client whom a sentence names, in the words of `spokenText`: at least by the first name. */
export function matchClient(text: string, clients: readonly Client[]): Client | undefined {
  const said = new Set(text.split(' '));
  let best: Client | undefined;
  let most = 0;
  for (const client of clients) {
    const name = nameWords(client);
    if (!name[0] || !said.has(name[0])) continue;
    const count = name.filter((word) => said.has(word)).length;
    const score = count / name.length + count;
    if (score > most) [best, most] = [client, score];
  }
  return best;
}

/** Each client is asked for at each letter typed. */
const known = new WeakMap<Client, string[]>();

function nameWords(client: Client): string[] {
  const before = known.get(client);
  if (before) return before;
  const words = spokenText(client.name)
    .split(' ')
    .filter((word) => word.length > 1);
  known.set(client, words);
  return words;
}
