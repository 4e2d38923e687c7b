import { formatDayMonth } from '@/lib/clientes/birthday';
import type { Client } from '@/lib/data/records';
import { brl } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { parseTable } from '@/lib/format/parseTable';
import type { Product } from '@/lib/loja/records';

import { dedupeClients, mapClients, parseVCards, type ImportedClient } from './importedClients';
import { mapProducts, type ImportedProduct } from './importedProducts';
import type { Unread } from './unread';

export type ListKind = 'clientes' | 'produtos';

/** What a file or a pasted text holds, and the rows that say too little. */
type ReadList = { unread: Unread[]; source: string } & (
  { kind: 'clientes'; clients: ImportedClient[] } | { kind: 'produtos'; products: ImportedProduct[] }
);

/** What of it is new; `dups` counts the rest. */
export type ImportPreview = ReadList & { dups: number };

/** Null when there is nothing to read. */
export function readList(
  text: string,
  kind: ListKind,
  /** Tell the area code of numbers without one. */
  known: readonly Pick<Client, 'phone'>[] = [],
): ReadList | null {
  if (text.trim() === '') return null;
  if (kind === 'clientes' && /BEGIN:VCARD/i.test(text)) {
    const { list, unread } = parseVCards(text, known);
    return { kind, clients: list, unread, source: 'contatos (.vcf)' };
  }
  const table = parseTable(text);
  const source = 'planilha';
  if (kind === 'clientes') {
    const { list, unread } = mapClients(table, known);
    return { kind, clients: list, unread, source };
  }
  const { list, unread } = mapProducts(table);
  return { kind, products: list, unread, source };
}

/** Leaves out what is registered already, so that a second import doubles nothing. */
export function previewOf(
  read: ReadList,
  clients: readonly Client[],
  products: readonly Product[],
): ImportPreview {
  if (read.kind === 'clientes') {
    const { fresh, dups } = dedupeClients(read.clients, clients);
    return { ...read, clients: fresh, dups };
  }
  const known = new Set(products.map(productKey));
  const fresh = read.products.filter((product) => !known.has(productKey(product)));
  return { ...read, products: fresh, dups: read.products.length - fresh.length };
}

export const countNew = (preview: ImportPreview): number =>
  preview.kind === 'clientes' ? preview.clients.length : preview.products.length;

export function summaryOf(preview: ImportPreview): string {
  const { kind, source, dups, unread } = preview;
  const skipped = unread.length;
  const count = countNew(preview);
  return [
    count > 0 ? `${count} ${kind} novos na ${source}.` : 'Nada novo para importar.',
    dups > 0 && `${dups} já cadastrados (ignorados).`,
    skipped > 0 && `${skipped} linhas sem nome${kind === 'produtos' ? ' ou preço' : ''} (ignoradas).`,
  ]
    .filter(Boolean)
    .join(' ');
}

/** The first new ones, as a list shows them. */
export function firstRows(preview: ImportPreview, most: number): { title: string; subtitle: string }[] {
  if (preview.kind === 'clientes') {
    return preview.clients.slice(0, most).map(({ name, phone, birthday }) => ({
      title: name,
      subtitle: joined(
        phone || 'sem telefone',
        birthday && `aniversário ${formatDayMonth(birthday.slice(-5))}`,
      ),
    }));
  }
  return preview.products.slice(0, most).map(({ name, price, stock, barcode }) => ({
    title: name,
    subtitle: joined(brl(price), stock > 0 && `estoque ${numStr(stock)}`, barcode),
  }));
}

const productKey = ({ barcode, name }: Pick<Product, 'barcode' | 'name'>): string =>
  barcode || name.toLowerCase();

const joined = (...parts: (string | false | null)[]): string => parts.filter(Boolean).join(' · ');
