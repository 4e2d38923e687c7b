/*
 * Draws one product as a touchable tile with photo, name, price, stock and the quantity already in
 * the cart. It is memoized and keeps no state, so it is drawn again when a prop changes or when
 * one of its hooks has news.
 */
import { memo } from 'react';
import { Image, View } from 'react-native';

import { Press, T } from '@/components/ui';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import type { Product } from '@/lib/loja/records';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  product: Product;
  /** Null until it is known. */
  stock: number | null;
  /**
   * Colours the line of facts as a warning; the tile can still be touched.
   */
  low: boolean;
  /** How many of it are in the cart. */
  taken: number;
  /** How many tiles stand side by side. */
  columns: number;
  /**
   * Gets the product back, so that one stable function can serve all the tiles and the memo holds.
   */
  onPress: (product: Product) => void;
};

/** One product to sell: each touch adds one. */
export const ProductTile = memo(function ProductTile({
  product,
  stock,
  low,
  taken,
  columns,
  onPress,
}: Props) {
  const { c, sp } = useTheme();
  const money = useMoney();
  const { name, price, photo, unit } = product;
  // Null means not known yet and hides the stock. A stock of 0 becomes the text "0", which is
  // truthy and is therefore shown.
  const left = stock === null ? null : numStr(stock);
  // Parts that don't apply are null or false and get filtered out. When none is left a blank takes
  // their place, so the line keeps its height.
  const facts = [left && `${left} ${unit}`, taken > 0 && `${numStr(taken)} no carrinho`];
  // With 2 columns a tile starts at 47% and may grow to 50%; with 4 it is 22% and 25%. The 3
  // points leave room for the gaps, and the upper limit keeps a lone tile in the last row from
  // stretching across it.
  return (
    <Press
      label={`Adicionar ${name}, ${money(price)}${left ? `, estoque ${left}` : ''}`}
      onPress={() => onPress(product)}
      shrinkTo={0.97}
      style={{
        flexBasis: `${100 / columns - 3}%`,
        flexGrow: 1,
        maxWidth: `${100 / columns}%`,
        padding: sp(12),
        borderRadius: 16,
        borderWidth: 2,
        borderColor: taken > 0 ? c.accentInk : c.border,
        backgroundColor: c.surface,
      }}
    >
      {photo && (
        <Image
          source={{ uri: photo }}
          resizeMode="cover"
          style={{ width: '100%', height: 84, marginBottom: sp(8), borderRadius: 8 }}
        />
      )}
      <T size={14} weight="700" numberOfLines={3}>
        {name}
      </T>
      <View style={{ flexGrow: 1, justifyContent: 'flex-end', marginTop: 4 }}>
        <T weight="800">{money(price)}</T>
        <T size={12} tone={low ? 'warn' : 'muted'}>
          {facts.filter(Boolean).join(' · ') || ' '}
        </T>
      </View>
    </Press>
  );
});
