import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { Stepper } from '@/components/loja/Stepper';
import { T } from '@/components/ui';
import { brl } from '@/lib/format/money';
import type { Product } from '@/lib/loja/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { product: Product; count: number; last: boolean } & Pick<
  ComponentProps<typeof Stepper>,
  'onStep' | 'onType'
>;

export function LabelRow({ product: { name, price, barcode }, count, last, ...steps }: Props) {
  const { c, sp } = useTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        paddingVertical: sp(8),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <View style={{ flex: 1 }}>
        <T size={15} weight="600" numberOfLines={2}>
          {name}
        </T>
        <T size={13} tone="muted">
          {`${brl(price)} · ${barcode ? `código ${barcode}` : 'sem código (usa um interno)'}`}
        </T>
      </View>
      <Stepper
        value={count}
        valueLabel={`${count} etiquetas de ${name}`}
        lessLabel={`Menos etiquetas de ${name}`}
        moreLabel={`Mais etiquetas de ${name}`}
        above={-1}
        {...steps}
      />
    </View>
  );
}
