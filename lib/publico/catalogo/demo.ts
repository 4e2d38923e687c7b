/*
 * Supplies a ready-made example catalog whose five products are built by one helper that fills in
 * the usual fields.
 */
import type { CatalogProduct, PublicCatalog } from '../answers';

/**
 * `rest` is spread last, so it overrides the defaults: d5 is sold by 'cento' instead of 'un', and
 * d3 is out of stock.
 */
const product = (
  id: string,
  name: string,
  category: string,
  price: number,
  rest?: Partial<CatalogProduct>,
): CatalogProduct => ({ id, name, category, price, unit: 'un', photo: null, in_stock: true, ...rest });

/** What a professional sees before there is a catalog of their own. */
export const DEMO_CATALOG: PublicCatalog = {
  shop: 'Doces da Bia (exemplo)',
  photo: null,
  city: 'Salvador',
  instagram: null,
  whatsapp: '71999990000',
  note: 'Pedidos até 18h. Retirada ou entrega no bairro.',
  products: [
    product('d1', 'Bolo de pote de chocolate', 'Doces', 12),
    product('d2', 'Brigadeiro gourmet', 'Doces', 3.5),
    product('d3', 'Torta de limão (fatia)', 'Doces', 9, { in_stock: false }),
    product('d4', 'Coxinha de frango', 'Salgados', 6),
    product('d5', 'Cento de salgados', 'Salgados', 85, { unit: 'cento' }),
  ],
};
