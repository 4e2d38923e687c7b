/*
 * Shows a product with its price and barcode beside a stepper for its number of labels. The row
 * keeps no number itself: `count` comes from the parent, and changes go back through the
 * callbacks.
 */
import type { ComponentProps } from 'react';

import { Stepper } from '@/components/loja/Stepper';
import { Ends, T } from '@/components/ui';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import type { Product } from '@/lib/loja/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * The callback types are taken from Stepper, so a change to its signatures shows up here as a type
 * error instead of drifting apart.
 */
type Props = { product: Product; count: number; last: boolean } & Pick<
  ComponentProps<typeof Stepper>,
  'onStep' | 'onType'
>;

/**
 * `steps` holds what is left of the props, `onStep` and `onType`, and is spread onto the Stepper.
 */
export function LabelRow({ product: { name, price, barcode }, count, last, ...steps }: Props) {
  const money = useMoney();
  const { c, sp } = useTheme();
  return (
    <Ends
      least={110}
      end={
        <Stepper
          value={count}
          valueLabel={`${counted(count, 'etiqueta')} de ${name}`}
          lessLabel={`Menos etiquetas de ${name}`}
          moreLabel={`Mais etiquetas de ${name}`}
          above={-1}
          {...steps}
        />
      }
      style={{
        alignItems: 'center',
        paddingVertical: sp(8),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <T size={15} weight="600">
        {name}
      </T>
      <T size={13} tone="muted">
        {`${money(price)} · ${barcode ? `código ${barcode}` : 'sem código (usa um interno)'}`}
      </T>
    </Ends>
  );
}
