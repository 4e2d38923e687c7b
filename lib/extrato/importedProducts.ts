import type { Draft } from '@/lib/data/documents/documentOperations';
import { cellOf, headerIn, isShortened } from '@/lib/format/columns';
import { cut } from '@/lib/format/cut';
import { parseMoney } from '@/lib/format/money';
import { readQty } from '@/lib/format/quantity';
import { digits, fold } from '@/lib/format/search';
import { firstStock } from '@/lib/loja/newProduct';
import { UNITS, type Product, type StockMove, type Unit } from '@/lib/loja/records';

import { isSum } from './leitura/headers';
import { hasPrices, isProductHeader, productColumns } from './productColumns';
import { unreadRow, type Unread } from './unread';

/** A product as a spreadsheet has it. */
export interface ImportedProduct {
  name: string;
  /** Reais; the cost is 0 when it is not known. */
  price: number;
  cost: number;
  /** On hand; never below 0. */
  stock: number;
  /** The list says how much there is, be it nothing. */
  isCounted: boolean;
  minStock: number;
  barcode: string | null;
  category: string | null;
  unit: Unit;
}

interface ReadProducts {
  list: ImportedProduct[];
  /** Without a name or price. */
  unread: Unread[];
  /** Barcodes of which the spreadsheet has kept only the beginning. */
  shortened: string[];
}

/** What stands where in rows without titles, as people paste them. */
const UNTITLED = ['Produto', 'Preço', 'Estoque'];

/** The products of a spreadsheet, in which a row may name the columns. */
export function mapProducts(table: string[][]): ReadProducts {
  const [named = -1] = [isProductHeader, hasPrices]
    .map((is) => headerIn(table, is))
    .filter((row) => row >= 0);
  const isUntitled = named < 0 && /\d/.test(table[0]?.[1] ?? '') && moneyIn(table[0]![1]!) !== null;
  const header = isUntitled ? -1 : Math.max(0, named);
  const below = table.slice(header + 1).filter((row) => !isSum(row));
  const titles = isUntitled ? UNTITLED : (table[header] ?? []);
  const columns = productColumns(titles, below, (cell) => moneyIn(cell) !== null);
  const rows = withShared(below, columns);

  const unread: Unread[] = [];
  const list = rows.flatMap((row) => {
    const stock = cellOf(row, columns.stock);
    const soldBy = unitOf(cut(cellOf(row, columns.unit), 6) || unitIn(stock));
    const product = {
      name: cut(cellOf(row, columns.name), 100),
      price: moneyIn(cellOf(row, columns.price)),
      cost: moneyIn(cellOf(row, columns.cost)) ?? 0,
      stock: quantityIn(stock, soldBy),
      isCounted: /\d/.test(stock),
      minStock: quantityIn(cellOf(row, columns.minStock), soldBy),
      barcode: barcodeIn(cellOf(row, columns.barcode)),
      category: cut(cellOf(row, columns.category), 40) || null,
      unit: soldBy,
    };
    const isNamed = product.name.length >= 2;
    if (isNamed && hasPrice(product)) return product;
    unread.push(unreadRow(row, isNamed ? 'sem preço' : 'sem nome'));
    return [];
  });
  return { list, unread, shortened: rows.map((row) => cellOf(row, columns.barcode)).filter(isShortened) };
}

/** Shops write what all sizes and colours of a product share only in the row of the first. */
function withShared(
  rows: string[][],
  { name, price, cost, category, unit, variations }: ReturnType<typeof productColumns>,
): string[][] {
  if (name === undefined) return rows;
  const variationOf = (row: string[]) => [
    ...variations.map((column) => cellOf(row, column)).filter(Boolean),
    ...variationIn(cellOf(row, name)),
  ];
  const isAnother = (row: string[], first: string[]) =>
    !!first[name] &&
    (!row[name] || row[name] === first[name] || variationIn(row[name]).length > 0) &&
    variationOf(row).length > 0;
  let first: string[] = [];
  return rows.flatMap((row, place) => {
    if (!isAnother(row, first)) {
      first = row;
      if (!isAnother(rows[place + 1] ?? [], row)) return [row];
      // Some give a row to what is sold only in sizes, with the stock of all.
      if (variationOf(row).length === 0) return [];
    }
    const whole = [...row];
    whole[name] = [first[name], ...variationOf(row)].join(' · ');
    for (const shared of [price, cost, category, unit])
      if (shared !== undefined) whole[shared] ||= cellOf(first, shared);
    return [whole];
  });
}

/** "Cor:Preto;Tamanho:37", which some write in the place of the name. */
const variationIn = (name: string): string[] =>
  /^(cor|tam(anho)?|numera[cç][aã]o|n[uú]mero|modelo|estampa|sabor|aroma|voltagem) ?:/i.test(name)
    ? name.split(';').flatMap((part) => part.split(':')[1]?.trim() || [])
    : [];

/**
 * The records that they become: what is on hand came in by a first move. So did nothing of what is sold out, which the
 * catalogue would offer without one; but a list that says 0 of everything keeps no stock.
 */
export function stockedProducts(
  imported: readonly ImportedProduct[],
  idOf: (product: ImportedProduct) => string,
): { products: Draft<Product>[]; moves: Draft<StockMove>[] } {
  const keepsStock = imported.some(({ stock }) => stock > 0);
  const both = imported.map((row) => {
    const { stock, isCounted, ...product } = row;
    const id = idOf(row);
    return {
      product: { ...product, id, active: true },
      moves: keepsStock && isCounted ? [firstStock(id, stock, product.cost, 'Estoque importado')] : [],
    };
  });
  return {
    products: both.map(({ product }) => product),
    moves: both.flatMap(({ moves }) => moves),
  };
}

/** "KG" is the shop's "kg"; one that the shop doesn't have stays as it is written. */
const unitOf = (written: string): Unit =>
  UNITS.find((unit) => fold(unit) === fold(written)) ?? (written as Unit);

const hasPrice = <P extends { price: number | null }>(product: P): product is P & { price: number } =>
  product.price !== null && product.price >= 0;

/** Also as programs in English write it: 1,234.50, or "35.00 BRL". */
const moneyIn = (cell: string): number | null =>
  parseMoney(cell.replace(/ ?BRL$/, '').replace(/,(?=.*\.\d\d?$)/g, ''));

/** "12", "12 un" or "2,5 kg". */
const quantityIn = (cell: string, unit: Unit): number =>
  Math.max(0, readQty(cell.replace(/\s*[a-z]+\.?$/i, ''), unit) || 0);

const unitIn = (quantity: string): string =>
  UNITS.find((unit) => new RegExp(`\\d\\s*${unit}$`, 'i').test(quantity)) ?? 'un';

/** Where it was taken for a number, it has decimals. */
function barcodeIn(cell: string): string | null {
  const code = digits(cell.replace(/[.,]0+$/, ''));
  return code.length >= 6 && !isShortened(cell) ? code : null;
}
