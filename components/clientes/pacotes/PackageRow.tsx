/*
 * Shows one sold package: how far it is used, what it costs, its payments, and the ways to receive
 * or remove it. The sessions used and the amount due come from the caller, and everything else
 * shown, from the text to the colours, is derived from them and the record.
 */
import { View } from 'react-native';

import { Payments } from '@/components/cobrancas/Payments';
import { Button, IconButton, ProgressBar, T } from '@/components/ui';
import { endText, leftText } from '@/lib/clientes/pacotes/packageText';
import type { Package } from '@/lib/clientes/pacotes/records';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import { partText } from '@/lib/negocio/dinheiro/rowText';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  sold: Package;
  used: number;
  /** What is left to pay, in reais. */
  due: number;
  onReceive: () => void;
  onRemove: () => void;
};

export function PackageRow({ sold, used, due, onReceive, onRemove }: Props) {
  const { name, sessionsTotal } = sold;
  // Session by session, too.
  const paid = due === 0;
  const { c, sp } = useTheme();
  const price = partText(due, sold.price, useMoney());
  // Held at zero when more sessions were used than sold: 11 of 10 leaves 0 and not -1.
  const left = Math.max(0, sessionsTotal - used);
  // With 7 of 10 used, the text gives both numbers and the 3 left. At none left, “Concluído” takes
  // its place.
  const state = left > 0 ? `${used} de ${counted(sessionsTotal, 'usada')} · ${leftText(left)}` : 'Concluído';
  const end = endText(sold, useToday());
  // The name, text and bar are read aloud as one sentence, and the buttons stay outside that group
  // so that a screen reader can still reach them. The text takes the warning tone at exactly one
  // session left, the bar at one or none.
  return (
    <View style={{ gap: sp(10), paddingVertical: sp(10) }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <View
          accessible
          accessibilityRole="text"
          aria-label={`${name}: ${used} de ${counted(sessionsTotal, 'sessão usada', 'sessões usadas')}, ${price}, ${paid ? 'pago' : 'a receber'}`}
          style={{ flex: 1, gap: 6 }}
        >
          <T weight="700">{name}</T>
          <T size={13} tone={left === 1 ? 'warn' : 'muted'}>
            {`${state} · ${price} ${paid ? '(pago)' : '(a receber)'}${end}`}
          </T>
          <ProgressBar value={used / sessionsTotal} color={left <= 1 ? c.warn : c.accentInk} />
        </View>
        <IconButton icon="trash-outline" label={`Excluir ${name}`} onPress={onRemove} />
      </View>
      <Payments of={{ kind: 'package', record: sold }} />
      {!paid && (
        <Button
          small
          variant="success"
          label="Recebi"
          accessibilityLabel={`Recebi o valor de ${name}`}
          onPress={onReceive}
          style={{ alignSelf: 'flex-start' }}
        />
      )}
    </View>
  );
}
