/*
 * Lists the products under a heading for each category and joins every row to the cart. It keeps
 * no quantities itself: they are read from `cart` by product id, and a product without an entry
 * counts as 0.
 */
import { useMemo } from 'react';
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { CatalogProduct } from '@/lib/publico/answers';
import { groupByCategory } from '@/lib/publico/catalogo/cart';
import type { OrderInMaking } from '@/lib/publico/catalogo/useOrder';

import { ProductRow } from './ProductRow';

type Props = { products: CatalogProduct[]; order: OrderInMaking };

/**
 * `step` and `take` go to the rows as they are. Wrapped in a new function for each row, they would
 * defeat the `memo` of `ProductRow`.
 */
export function Goods({ products, order: { cart, step, take } }: Props) {
  // Depends on the products alone, so a change in the cart doesn't group them again.
  const groups = useMemo(() => groupByCategory(products), [products]);
  return groups.map(([category, goods]) => (
    <View key={category} style={{ gap: 10 }}>
      <T
        size={13}
        weight="800"
        tone="accent"
        heading={2}
        style={{ letterSpacing: 1, textTransform: 'uppercase' }}
      >
        {category}
      </T>
      {goods.map((product) => (
        <ProductRow
          key={product.id}
          product={product}
          qty={cart[product.id] ?? 0}
          onStep={step}
          onTake={take}
        />
      ))}
    </View>
  ));
}
