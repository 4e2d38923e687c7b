import type { Draft } from '@/lib/data/documents/documentOperations';
import { cellOf, columnsOf } from '@/lib/format/columns';
import { cut } from '@/lib/format/cut';
import { parseMoney } from '@/lib/format/money';
import { digits, fold } from '@/lib/format/search';
import { firstStock } from '@/lib/loja/newProduct';
import { readQty } from '@/lib/loja/quantity';
import { UNITS, type Product, type StockMove, type Unit } from '@/lib/loja/records';

import { unreadRow, type Unread } from './unread';

/** A product as a spreadsheet has it. */
export interface ImportedProduct {
  name: string;
  /** Reais; the cost is 0 when it is not known. */
  price: number;
  cost: number;
  /** On hand; never below 0. */
  stock: number;
  minStock: number;
  barcode: string | null;
  category: string | null;
  unit: Unit;
}

/** The products of a spreadsheet, whose first row names the columns, and the rows without a name or price. */
export function mapProducts([header = [], ...rows]: string[][]): {
  list: ImportedProduct[];
  unread: Unread[];
} {
  const { first } = columnsOf(header);
  const name = first(/^(nome|produto|descricao|name|item)$/) ?? first(/nome|produto|descri|name/);
  const price = first(/preco|venda|price|valor/, /custo|cost|compra/);
  const cost = first(/custo|cost|compra/);
  const stock = first(/estoque|quantidade|qtd|stock|qty|saldo/, /min/);
  const minStock = first(/min/);
  const barcode = first(/codigo de barras|barcode|ean|gtin/) ?? first(/codigo/);
  const category = first(/categoria|category|grupo|departamento/);
  const unit = first(/^(unidade|un|unit)$/);

  const unread: Unread[] = [];
  const list = rows.flatMap((row) => {
    const soldBy = unitOf(cut(cellOf(row, unit), 6) || 'un');
    const quantityIn = (cell: string): number => Math.max(0, readQty(cell, soldBy) || 0);
    const product = {
      name: cut(cellOf(row, name), 100),
      price: moneyIn(cellOf(row, price)),
      cost: moneyIn(cellOf(row, cost)) ?? 0,
      stock: quantityIn(cellOf(row, stock)),
      minStock: quantityIn(cellOf(row, minStock)),
      barcode: barcodeIn(cellOf(row, barcode)),
      category: cut(cellOf(row, category), 40) || null,
      unit: soldBy,
    };
    const isNamed = product.name.length >= 2;
    if (isNamed && hasPrice(product)) return product;
    unread.push(unreadRow(row, isNamed ? 'sem preço' : 'sem nome'));
    return [];
  });
  return { list, unread };
}

/** The records that they become: what is on hand came in by a first move. */
export function stockedProducts(
  imported: readonly ImportedProduct[],
  idOf: (product: ImportedProduct) => string,
): { products: Draft<Product>[]; moves: Draft<StockMove>[] } {
  const both = imported.map((row) => {
    const { stock, ...product } = row;
    const id = idOf(row);
    return {
      product: { ...product, id, active: true },
      move: firstStock(id, stock, product.cost, 'Estoque importado'),
    };
  });
  return {
    products: both.map(({ product }) => product),
    moves: both.flatMap(({ move }) => (move.qty > 0 ? move : [])),
  };
}

/** "KG" is the shop's "kg"; one that the shop doesn't have stays as it is written. */
const unitOf = (written: string): Unit =>
  UNITS.find((unit) => fold(unit) === fold(written)) ?? (written as Unit);

const hasPrice = <P extends { price: number | null }>(product: P): product is P & { price: number } =>
  product.price !== null && product.price >= 0;

/** Also as programs in English write it: 1,234.50. */
const moneyIn = (cell: string): number | null => parseMoney(cell.replace(/,(?=.*\.\d\d?$)/g, ''));

/** Spreadsheets shorten long codes to 7,89E+12, of which most digits are gone. */
function barcodeIn(cell: string): string | null {
  const code = digits(cell);
  return code.length >= 6 && !/e\+/i.test(cell) ? code : null;
}
