/*
 * Draws one amount of money as a pressable row. The state decides colour, caption and plus sign,
 * while the kind of record may replace the state's icon; the texts and the target of a press are
 * derived from the row itself.
 */
import { useRouter } from 'expo-router';

import { ListItem, type IconName, type Tone } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import type { MoneyKind, MoneyRow } from '@/lib/negocio/dinheiro/records';
import { hrefOf, nameOf, whatOf } from '@/lib/negocio/dinheiro/rowText';
import type { AreaKey } from '@/lib/theme/colors';

type Props = {
  row: MoneyRow;
  state: MoneyState;
  /** The last one of its panel. */
  last?: boolean;
  showDate?: boolean;
};

/** Whether an amount came in, is owed, or was paid with something else. */
export type MoneyState = keyof typeof LOOKS;

/** One amount, with whom it is of and what for. Pressing it opens what it stands for. */
export function MoneyItem({ row, state, last, showDate = true }: Props) {
  const { push } = useRouter();
  const { clientById } = useData();
  const money = useMoney();
  const look = LOOKS[state];
  // Only visits and sales are asked for a time; for the other kinds it is empty and drops out
  // below.
  const time = row.kind === 'visit' || row.kind === 'sale' ? row.record.time : '';
  // The filter removes a hidden date and an empty time, so no stray space remains. With both gone
  // the result is empty, and the subtitle leaves out its dot too.
  const when = [showDate && relDay(row.date), time].filter(Boolean).join(' ');
  return (
    <ListItem
      title={nameOf(row, clientById)}
      subtitle={[whatOf(row), when].filter(Boolean).join(' · ')}
      icon={ICONS[row.kind] ?? look.icon}
      area={look.area}
      right={`${state === 'Recebido' ? '+ ' : ''}${money(row.amount)}`}
      rightTone={look.tone}
      rightSub={state}
      wrap
      last={last}
      onPress={() => push(hrefOf(row))}
    />
  );
}

/**
 * The keys double as the captions on screen and as the MoneyState type; satisfies checks the
 * values without widening those keys to string.
 */
const LOOKS = {
  Recebido: { icon: 'pago', area: 'financeiro', tone: 'green' },
  Pendente: { icon: 'pendente', area: 'velmoras', tone: 'warn' },
  Clube: { icon: 'pago', area: 'agenda', tone: 'muted' },
  Pacote: { icon: 'pago', area: 'agenda', tone: 'muted' },
  Venda: { icon: 'pago', area: 'agenda', tone: 'muted' },
} satisfies Record<string, { icon: IconName; area: AreaKey; tone: Tone }>;

/**
 * A kind that is not listed keeps the icon of its state. A sale that is Pendente thus shows the
 * cart, still in the warning tone.
 */
const ICONS: Partial<Record<MoneyKind, IconName>> = {
  package: 'albums-outline',
  gift: 'gift-outline',
  club: 'people-outline',
  sale: 'cart-outline',
};
