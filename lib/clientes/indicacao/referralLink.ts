import type { Client } from '@/lib/data/records';
import { writtenMoney } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { fold } from '@/lib/format/search';
import type { Discount } from '@/lib/perfil/areaSettings';

/** A client's own code: ANA3F2, out of the name and the record's id. It stays, and no other client has it. */
export function makeReferralCode(
  { id, name }: Pick<Client, 'id' | 'name'>,
  taken: ReadonlySet<string>,
): string {
  const [first = ''] = name.trim().split(/\s/);
  const prefix = (plain(first).slice(0, 6) || 'CLI').padEnd(3, 'X');
  const key = plain(id);
  for (let end = 3; end <= key.length; end += 1) {
    const code = prefix + key.slice(end - 3, end);
    if (!taken.has(code)) return code;
  }
  let number = 2;
  while (taken.has(prefix + number)) number += 1;
  return prefix + number;
}

const plain = (text: string): string =>
  fold(text)
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '');

/** Where a friend of this client books; empty while the business takes no bookings online. */
export const referralLink = (base: string, slug: string | null | undefined, code: string): string =>
  slug ? `${base}/agendar/${slug}?ref=${encodeURIComponent(code)}` : '';

/** 10%, or R$ 15. */
export const discountText = ({ kind, amount }: Discount): string =>
  kind === 'value' ? writtenMoney(amount) : `${numStr(amount)}%`;

/** What the client forwards to friends. */
export function referralShareText(
  professional: string,
  link: string,
  { kind = 'percent', amount = 0 }: Partial<Discount>,
): string {
  const gain = amount > 0 ? ` e ganhe ${discountText({ kind, amount })} de desconto` : '';
  return `Oi! Indico ${professional || 'meu profissional'}. Agende pelo meu link${gain} no primeiro horário: ${link}`;
}
