import type { GiftCard } from '@/lib/cobrancas/vales/records';
import type { Client } from '@/lib/data/records';
import { fold } from '@/lib/format/search';

/** A gift card has the name of its buyer as it was typed: the client of that name, when there is only one. */
export function buyerOf({ buyer }: Pick<GiftCard, 'buyer'>, clients: readonly Client[]): Client | undefined {
  const name = fold(buyer).trim();
  if (!name) return undefined;
  const [found, another] = clients.filter((client) => fold(client.name).trim() === name);
  return another ? undefined : found;
}
