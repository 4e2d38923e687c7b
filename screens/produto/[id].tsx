import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { ProductPage } from '@/components/loja/produto/ProductPage';
import { Screen, SkeletonList } from '@/components/ui';
import { useIsComing } from '@/lib/data/sync/syncState';
import { useLoja } from '@/lib/loja/LojaProvider';
import { products } from '@/lib/loja/stores';

/** Also the page of a new product: that of any id which no product has. */
export default function Produto() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const isComing = useIsComing(products.use().items, id);
  if (useLoja().ready && !isComing) return <Opened key={id} id={id} />;
  return (
    <Screen title="Produto" back>
      <SkeletonList />
    </Screen>
  );
}

function Opened({ id }: { id: string }) {
  const { barcode } = useLocalSearchParams<{ barcode?: string }>();
  const { items } = products.use();
  const stored = items.find((product) => product.id === id);
  // Deleted on another device meanwhile, it can be saved again as it was.
  const [opened] = useState(stored);
  return <ProductPage product={stored ?? opened} barcode={barcode} />;
}
