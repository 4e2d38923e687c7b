import { columnsOf, isMostly } from '@/lib/format/columns';

/** Whether a row names the columns of a table of products. */
export function isProductHeader(row: readonly string[]): boolean {
  const { ranked } = columnsOf(row);
  return ranked(NAMES, NO_NAME).length > 0 && ranked(PRICES, NO_PRICE).length > 0;
}

/** The same where no title says "product": "Sabor", "Peça". */
export const hasPrices = (row: readonly string[]): boolean =>
  columnsOf(row).ranked(PRICES, NO_PRICE).length > 0 && !row.some((cell) => /\d/.test(cell));

/** Finds the columns of a table of products by their titles, those of names and prices also by what they hold. */
export function productColumns(
  titles: readonly string[],
  rows: readonly (readonly string[])[],
  isMoney: (cell: string) => boolean,
) {
  const { all, first, ranked } = columnsOf(titles);
  const best = (columns: number[], isOfKind: (cell: string) => boolean) =>
    columns.find((column) => isMostly(rows, column, isOfKind)) ?? columns[0];
  const isWord = (cell: string) => /\p{L}/u.test(cell);
  const others = all(NO_NAME).concat(all(UNIT));
  return {
    // "Item" may only count them.
    name:
      best(ranked(NAMES, NO_NAME), isWord) ??
      [...titles.keys()].find((column) => !others.includes(column) && isMostly(rows, column, isWord)),
    price: best(ranked(PRICES, NO_PRICE), isMoney),
    cost: best(all(/custo|cost|compra/, /total|data|ultim/), isMoney),
    stock: best(ranked(STOCKS, NO_STOCK), (cell) => /^-?\d/.test(cell)),
    minStock: first(/\bmin|low stock|estoque baixo/, /preco|price|valor/),
    barcode: ranked([/barras|barcode|\bean|gtin/, /codigo/], /ncm|cest|fornec|embalagem|fabricante|sku/)[0],
    category: first(/categoria|category|grupo|departamento/),
    unit: first(UNIT),
    /** What tells the sizes and colours of a product apart. */
    variations: all(
      /variac|^option|opcao|atributo|^grade|^(tamanho|cor|size|colou?r)$/,
      /nome|name|tipo|type|preco|price|cod|\bid\b/,
    ),
  };
}

const UNIT = /^(un|und|unid|unidade|unit|um|u m)( de medida)?$/;
const NAMES = [
  /^(nome|name)$/,
  /^produto$/,
  /^(descricao|desc|mercadoria|item|title|titulo)$/,
  /nome|produto|descri|name/,
];
/** What else such titles name: "Nome da variação 1", "Código do produto". */
const NO_NAME = /variac|option|opcao|atributo|cod|categ|grupo|marca|tipo|fornec|seo|usuario/;

const PRICES = [
  /(preco|price|^p[cr]?) .*vend|^pv$/,
  /preco|price|^pco/,
  /(valor|vlr?) .*vend|^venda$/,
  /valor|\bvlr?\b|^r\$$/,
];
const NO_PRICE =
  /custo|cost|compra|fornec|supplier|promo|oferta|sale price|compare|total|estoque|stock|variac|option|opcao|atributo|frete|ipi|icms|imposto|tax|descont|atacado|margem|lucro|comiss|min/;

const STOCKS = [
  /^(estoque|est|stock|saldo|quantidade|quant|qtde?)( atual)?$/,
  /estoque|quant|qtd|stock|qty|saldo|inventory/,
];
const NO_STOCK = /min|max|low|baixo|alert|valor|vlr|preco|price|custo|cost|vend|caixa|embalagem|local|data/;
