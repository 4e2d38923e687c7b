/*
 * Draws one entry as a list row that opens the entry's own screen. LOOKS sets icon, area, sign and
 * tone by type, with two exceptions made in the row: an expense on a card gets the card icon, and
 * a card payment or an entry whose own amount is 0 is muted.
 */
import { useRouter } from 'expo-router';

import { ListItem, type IconName, type Tone } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { isCardPayment, ownAmount, type LiveEntry } from '@/lib/pessoal/entries';
import { aboutEntry, titleOf } from '@/lib/pessoal/entryList';
import type { FinTransaction } from '@/lib/pessoal/records';
import type { AreaKey } from '@/lib/theme/colors';

type Props = { entry: LiveEntry; names: ReadonlyMap<string, string>; last: boolean };

export function EntryRow({ entry, names, last }: Props) {
  const { push } = useRouter();
  const money = useMoney();
  const { icon, area, sign, tone } = LOOKS[entry.type];
  // The sum shown is the full amount in any case: an expense of 50 with an own amount of 0 still
  // reads as minus 50, only muted.
  return (
    <ListItem
      icon={entry.cardId && entry.type === 'despesa' ? 'card-outline' : icon}
      area={area}
      title={titleOf(entry)}
      subtitle={aboutEntry(entry, (id) => names.get(id))}
      right={sign + money(entry.amount)}
      rightTone={isCardPayment(entry) || ownAmount(entry) === 0 ? 'muted' : tone}
      wrap
      last={last}
      onPress={() => push({ pathname: '/pessoal/lancamento/[id]', params: { id: entry.id } })}
    />
  );
}

interface Look {
  icon: IconName;
  area: AreaKey;
  sign: string;
  tone: Tone;
}

/**
 * The signs bring their own trailing space, since they are put directly before the formatted
 * amount.
 */
const LOOKS: Record<FinTransaction['type'], Look> = {
  receita: { icon: 'arrow-down-outline', area: 'financeiro', sign: '+ ', tone: 'green' },
  despesa: { icon: 'arrow-up-outline', area: 'cobrancas', sign: '− ', tone: 'default' },
  transferencia: { icon: 'swap-horizontal-outline', area: 'sistema', sign: '', tone: 'muted' },
};
