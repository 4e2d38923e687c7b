/*
 * Opens the stock count inside ReaderRoom once the shop data is ready. Loading, no products and
 * counting exclude one another, so one of the three is shown at a time.
 */
import { StockCount } from '@/components/loja/contagem/StockCount';
import { ReaderRoom } from '@/components/loja/ReaderRoom';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { useLoja } from '@/lib/loja/LojaProvider';
import { products } from '@/lib/loja/stores';

export default function Inventario() {
  const { ready } = useLoja();
  // Also true before the products are read, hence the check of ready beside it in the body; the
  // subtitle is left out meanwhile.
  const isEmpty = products.use().items.length === 0;
  return (
    <ReaderRoom>
      <Screen
        title="Contagem de estoque"
        subtitle={isEmpty ? undefined : 'Conte uma categoria por vez; deixe em branco o que não contou'}
        back
        bottomPad={40}
      >
        {!ready && <SkeletonList />}
        {ready && isEmpty && (
          <EmptyState
            icon="clipboard-outline"
            title="Nenhum produto ainda"
            text="Cadastre produtos para fazer a contagem do estoque."
          />
        )}
        {ready && !isEmpty && <StockCount />}
      </Screen>
    </ReaderRoom>
  );
}
