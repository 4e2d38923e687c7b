/*
 * Draws one product with its price and the buttons that change its quantity. While none is in the
 * cart, the row itself can be tapped, which calls `onTake`; after that only the buttons act,
 * through `onStep`. A product out of stock has neither way in and is drawn muted, whatever its
 * `qty`.
 */
import { memo } from 'react';
import { View, type ViewStyle } from 'react-native';

import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { Fill } from '@/components/ui/Fill';
import { SMALLEST } from '@/components/ui/FitText';
import { T } from '@/components/ui/T';
import { widthOf } from '@/components/ui/textWidth';
import { brl } from '@/lib/format/money';
import type { CatalogProduct } from '@/lib/publico/answers';
import { unitOf } from '@/lib/publico/catalogo/cart';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Spot } from '../frame/Spot';

import { Photo } from './Photo';
import { RoundButton } from './RoundButton';

type Props = {
  product: CatalogProduct;
  /** How many are in the cart. */
  qty: number;
  /**
   * The id is an argument so that one function can serve all the rows; `memo` compares props by
   * identity, and a function made for each row would differ every time.
   */
  onStep: (id: string, by: 1 | -1) => void;
  onTake: (id: string) => void;
};

/** Drawn anew only when its own quantity changes: a catalog may be long. */
export const ProductRow = memo(function ProductRow({ product, qty, onStep, onTake }: Props) {
  const { c } = useTheme();
  const { id, name, price, photo, in_stock: inStock } = product;
  const unit = unitOf(product);
  // A unit of 'kg' puts ' / kg' after the price, and an empty one adds nothing. The whole text is
  // also measured below, to find the least width that the price needs.
  const cost = brl(price) + (unit && ` / ${unit}`);
  // The row stops taking taps at the first item, so that a tap that misses the buttons doesn't
  // change the order.
  return (
    <Spot
      onPress={inStock && qty === 0 ? () => onTake(id) : undefined}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        padding: 10,
        borderRadius: 20,
        borderWidth: 1.5,
        borderColor: inStock && qty > 0 ? c.accentInk : c.border,
        backgroundColor: c.surface,
      }}
    >
      <View style={!inStock && FADED}>
        <Photo url={photo} icon="box" side={64} />
      </View>
      <View style={{ flex: 1 }}>
        <T weight="700" tone={inStock ? 'default' : 'muted'}>
          {name}
        </T>
        <View style={[SIDE_BY_SIDE, WRAPPED]}>
          {/* A little smaller it may stand beside the buttons; otherwise they go below it. */}
          <Fill least={SMALLEST * 16 * widthOf(cost)}>
            <T weight="700" tone={inStock ? 'accent' : 'muted'}>
              {cost}
            </T>
          </Fill>
          {inStock && (
            <View style={SIDE_BY_SIDE}>
              {/* Its room is kept, so that "+" stays under the finger; the last "−" adds nothing as it goes. */}
              <Spot onPress={nothing} style={LESS}>
                {qty > 0 && (
                  <DoubleTapGuard style={SIDE_BY_SIDE}>
                    <RoundButton icon="minus" label={`Tirar 1 ${name}`} onPress={() => onStep(id, -1)} />
                    <T weight="800" style={{ width: 26, textAlign: 'center' }}>
                      {String(qty)}
                    </T>
                  </DoubleTapGuard>
                )}
              </Spot>
              <RoundButton filled icon="plus" label={`Adicionar ${name}`} onPress={() => onStep(id, 1)} />
            </View>
          )}
        </View>
        {!inStock && (
          <T size={13} tone="muted">
            Sem estoque agora
          </T>
        )}
      </View>
    </Spot>
  );
});

/**
 * This and the constants below are read only when a row is drawn, by which time the module has run
 * to its end; that is why they can stand after the component.
 */
const SIDE_BY_SIDE: ViewStyle = { flexDirection: 'row', alignItems: 'center', gap: 4 };
/**
 * Where the price and the buttons don't fit on one line, the buttons wrap and keep to the right.
 */
const WRAPPED: ViewStyle = { flexWrap: 'wrap', justifyContent: 'flex-end' };
/**
 * The width is the minus button, the gap and the number: 44 + 4 + 26 = 74. A change to any of
 * these has to be made here as well, or "+" will move when the first item is added.
 */
const LESS: ViewStyle = { width: 74, height: 44 };
/**
 * A handler that does nothing still takes the tap. Without it, a second tap where "−" has just
 * gone would count for the row, which at 0 items takes the product again.
 */
const nothing = () => undefined;

/** The picture alone: faded text would be too pale to read. */
const FADED = { opacity: 0.5 };
