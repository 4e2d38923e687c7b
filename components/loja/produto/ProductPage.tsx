/*
 * Puts the panels of a product together around one form, which `useProductForm` holds and each
 * editing panel receives as `state`. With no `product` the page shows a blank form and a bar to
 * save it. With one, it adds what needs a stored id: attachments, stock moves, their history and
 * deletion.
 */
import { View } from 'react-native';

import { PhotoSection } from '@/components/data/media/PhotoSection';
import { backOr } from '@/components/home/backOr';
import { DeleteButton, Panel, SaveBar, SaveButtons, Screen } from '@/components/ui';
import { useRemove } from '@/lib/data/documents/useRemove';
import { numStr } from '@/lib/format/numbers';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { Product } from '@/lib/loja/records';
import { products } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { MoveHistory } from './MoveHistory';
import { MovePanel } from './MovePanel';
import { PricePanel } from './PricePanel';
import { ProductFields } from './ProductFields';
import { StockFields } from './StockFields';
import { useProductForm } from './useProductForm';

/** Where a product is made or changed. What its stock does is written at once, the rest with the button. */
export function ProductPage({ product, barcode }: { product?: Product; barcode?: string }) {
  const { stock } = useLoja();
  const { sp } = useTheme();
  // `save` is taken out first, so that the panels get the means to edit but not to store.
  const { save, ...state } = useProductForm(product, barcode);
  const { form } = state;
  // Shared by both forms of the page. Attachments wait for a stored product, because they are
  // filed under its id.
  const fields = (
    <>
      <ProductFields state={state} />
      {product && <Attachments productId={product.id} />}
      <PricePanel state={state} />
      <StockFields state={state} isNew={!product} />
    </>
  );
  if (!product) {
    return (
      <Screen
        title="Novo produto"
        back
        bottomPad={24}
        fab={<SaveBar label="Cadastrar produto" onSave={save} />}
      >
        {fields}
      </Screen>
    );
  }
  // The title follows the name as it is typed, and falls back to a plain word while that is empty.
  // The unit in the subtitle comes from the stored product instead, so a newly chosen unit does
  // not show there before it is saved.
  return (
    <Screen
      title={form.name || 'Produto'}
      subtitle={`${numStr(stock.get(product.id) ?? 0)} ${product.unit} em estoque`}
      back
      bottomPad={40}
    >
      {fields}
      <View style={{ marginBottom: sp(20) }}>
        <SaveButtons label="Salvar alterações" onSave={save} />
      </View>
      <MovePanel product={product} />
      <MoveHistory product={product} />
      <DeleteProduct id={product.id} />
    </Screen>
  );
}

const Attachments = ({ productId }: { productId: string }) => (
  <Panel title="Fotos e arquivos do produto">
    <PhotoSection
      ownerType="product"
      ownerId={productId}
      kinds={['foto', 'doc']}
      hint="Mais fotos do produto, ficha técnica ou nota de compra em PDF. Ficam guardadas de forma privada."
    />
  </Panel>
);

/**
 * Removes the product through its store and leaves the page, with the list of products as the
 * place to go if there is no way back.
 */
function DeleteProduct({ id }: { id: string }) {
  const remove = useRemove(products);
  const press = () => {
    // Its moves stay, so that it comes back with its stock.
    remove(id, 'Produto excluído.');
    backOr('/produtos');
  };
  return <DeleteButton label="Excluir produto" onPress={press} />;
}
