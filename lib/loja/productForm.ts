/*
 * Turns a product into the text of a form and the text back into a product. `formOf` fills the
 * fields, for a new product with defaults; `readProductForm` checks them one after the other and
 * gives either the first error or a draft ready to save. The draft holds numbers and nulls where
 * the form holds text.
 */
import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { parseMoney, parsePrice } from '@/lib/format/money';
import { moneyStr, numStr } from '@/lib/format/numbers';
import { qtyOrNone } from '@/lib/format/quantity';

import { isSameCode, validEan } from './codes';
import type { Product, Unit } from './records';

/** A product as it is typed. */
export interface ProductForm {
  name: string;
  barcode: string;
  sku: string;
  category: string;
  unit: Unit;
  price: string;
  cost: string;
  minStock: string;
  supplierId: string | null;
  /** As a data address. */
  photo: string | null;
  active: boolean;
  /** What there is of a new product. */
  initial: string;
  /** In percent of the price, which `priceForMargin` then gives. */
  targetMargin: string;
}

/**
 * Leaves out `online`, which the backend sets. `initial` stands beside the product because stock
 * is kept as moves, not as a field.
 */
interface ProductDraft {
  product: Omit<Content<Product>, 'online'>;
  initial: number;
}

/**
 * `barcode` fills in only where the product has none, be it null or empty.
 */
export const formOf = (product?: Product, barcode = ''): ProductForm => ({
  name: product?.name ?? '',
  barcode: product?.barcode || barcode,
  sku: product?.sku ?? '',
  category: product?.category ?? '',
  unit: product?.unit ?? 'un',
  price: moneyStr(product?.price),
  cost: moneyStr(product?.cost),
  minStock: numStr(product?.minStock ?? 0),
  supplierId: product?.supplierId ?? null,
  photo: product?.photo ?? null,
  active: product?.active ?? true,
  initial: '',
  targetMargin: '',
});

/**
 * `others` are the products that may not have the same bar code. One that the product has `stored` already stays, wrong
 * or twice there as it may be: it keeps nobody from changing the price.
 */
export const readProductForm =
  (others: readonly Product[], stored?: string | null) =>
  (form: ProductForm): FormRead<ProductForm, ProductDraft> => {
    const [name, barcode, sku, category] = [form.name, form.barcode, form.sku, form.category].map((text) =>
      text.trim(),
    ) as [string, string, string, string];
    const price = parseMoney(form.price);
    if (!name) return { errors: { name: 'Informe o nome do produto.' } };
    if (price === null || price < 0) return { errors: { price: 'Informe um preço de venda válido.' } };
    // An empty cost reads as 0 and is accepted; null means text that is no price, such as
    // "1,234.56".
    const cost = parsePrice(form.cost);
    if (cost === null) return { errors: { cost: 'Confira o custo. Exemplo: 120,50' } };
    const [minStock, initial] = [form.minStock, form.initial].map((text) => qtyOrNone(text, form.unit)) as [
      number,
      number,
    ];
    // Written as a negation so that NaN is refused too: `minStock < 0` would let it pass.
    if (!(minStock >= 0)) return { errors: { minStock: 'Informe uma quantidade válida.' } };
    if (!(initial >= 0)) return { errors: { initial: 'Informe uma quantidade válida.' } };
    // Compared after trimming, so spaces around a stored code do not make it new. Without
    // `stored`, every code counts as new.
    const isNew = barcode !== stored;
    // Only lengths of 8, 12 and 13 digits must have a right check digit. Any other code, such as
    // one with letters or 14 digits, goes straight to the search for duplicates.
    if (isNew && /^(\d{8}|\d{12,13})$/.test(barcode) && !validEan(barcode)) {
      return { errors: { barcode: 'Código de barras com dígito verificador inválido. Confira.' } };
    }
    if (isNew && others.some((other) => isSameCode(other.barcode, barcode))) {
      return { errors: { barcode: 'Já existe um produto com este código de barras.' } };
    }
    const { unit, supplierId, photo, active } = form;
    // Empty texts become null here. `targetMargin` is not passed on, as it only helps to find the
    // price.
    const product = {
      name,
      barcode: barcode || null,
      sku: sku || null,
      category: category || null,
      unit,
      price,
      cost,
      minStock,
      supplierId,
      photo,
      active,
    };
    return { value: { product, initial } };
  };

/**
 * Gives 0 for a cost that cannot be read, so a caller can calculate while someone is still typing.
 */
export const typedCost = ({ cost }: Pick<ProductForm, 'cost'>): number => parsePrice(cost) ?? 0;
