/*
 * Holds the form of one product and stores it. `submit` passes on what `readProductForm` makes of
 * the text; the product is then written, and a new one also gets a first stock move.
 */
import { useState } from 'react';

import { backOr } from '@/components/home/backOr';
import { changesOf } from '@/lib/data/changesOf';
import { useForm, type FormState } from '@/lib/form/useForm';
import { firstStock, productIds } from '@/lib/loja/newProduct';
import { formOf, readProductForm, type ProductForm } from '@/lib/loja/productForm';
import type { Product } from '@/lib/loja/records';
import { moves, products } from '@/lib/loja/stores';
import { useToast } from '@/lib/toast/useToast';

export type ProductFormState = Omit<FormState<ProductForm, unknown>, 'submit'>;

/** What is typed about a product, and how it gets onto the shelf. Once saved, its page is left. */
export function useProductForm(
  product?: Product,
  barcode?: string,
): ProductFormState & { save: () => Promise<boolean> } {
  const { items, current, isKnown, save, update } = products.use();
  const stock = moves.use();
  const { show } = useToast();
  // Kept from the first save on, so that two taps make one product.
  const [savedId, setId] = useState(product?.id);
  // Leaves out the product's own record, also after its first save, so that it is not handed over
  // as one of the others.
  const others = items.filter((other) => other.id !== savedId);
  const { submit, ...state } = useForm(formOf(product, barcode), readProductForm(others, product?.barcode));

  const store = () =>
    submit(({ product: typed, initial }) => {
      const id = savedId ?? productIds(isKnown)(typed);
      setId(id);
      // Asked of `current()` and before saving, because the save below would make the answer true.
      const isStored = current().some((other) => other.id === id);
      // An update sends just what differs from the product the page was given.
      if (isStored && product) update(id, changesOf(typed, product));
      else save({ ...typed, id });
      // With 10 typed, a first save adds a move of 10; a repeated one finds the id stored and adds
      // none.
      if (!isStored && !product && initial > 0) {
        stock.save(firstStock(id, initial, typed.cost, 'Estoque inicial'));
      }
      show(product ? 'Produto atualizado.' : 'Produto cadastrado.');
      backOr('/produtos');
    });
  return { ...state, save: store };
}
