import { fmtBR } from '@/lib/format/dates';
import { writtenMoney } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { APP_URL } from '@/lib/perfil/publicLinks';

import type { GiftCard } from './records';

/** The page that shows the card to whoever has its code. */
export const giftLink = ({ code }: Pick<GiftCard, 'code'>): string => `${APP_URL}/vale/${code}`;

/** What the recipient gets. `sender` is the business. */
export function giftMessage(card: GiftCard, sender: string): string {
  const { recipient, buyer, service, message, code, expires } = card;
  return [
    `${recipient ? `${firstName(recipient)}, você` : 'Você'} ganhou um vale-presente` +
      `${buyer ? ` de ${firstName(buyer)}` : ''}! 🎁`,
    `${service ? `${service} · ` : ''}Valor: ${writtenMoney(card.amount)}`,
    message && `“${message}”`,
    `Código: ${code}${expires ? ` · válido até ${fmtBR(expires)}` : ''}`,
    `Veja e agende: ${giftLink(card)}`,
    sender,
  ]
    .filter(Boolean)
    .join('\n');
}
