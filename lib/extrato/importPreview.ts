import { formatDayMonth } from '@/lib/clientes/birthday';
import type { Client } from '@/lib/data/records';
import { brl } from '@/lib/format/money';
import { numStr } from '@/lib/format/numbers';
import { parseTable } from '@/lib/format/parseTable';
import { counted } from '@/lib/format/words';
import { asRead } from '@/lib/loja/codes';
import type { Product } from '@/lib/loja/records';

import {
  completedClients,
  dedupeClients,
  mapClients,
  parseVCards,
  type CompletedClient,
  type ImportedClient,
} from './importedClients';
import { mapProducts, type ImportedProduct } from './importedProducts';
import type { Unread } from './unread';

export type ListKind = 'clientes' | 'produtos';

/** What a file or a pasted text holds, the rows that say too little, and numbers that a spreadsheet has shortened. */
type ReadList = { unread: Unread[]; shortened: string[]; source: string } & (
  { kind: 'clientes'; clients: ImportedClient[] } | { kind: 'produtos'; products: ImportedProduct[] }
);

/** What of it is new, and who gets what an earlier list didn't know; `dups` counts the rest. */
export type ImportPreview = ReadList & { completed: CompletedClient[]; dups: number };

/** Null when there is nothing to read. */
export function readList(
  text: string,
  kind: ListKind,
  /** Tell the area code of numbers without one. */
  known: readonly Pick<Client, 'phone'>[] = [],
): ReadList | null {
  if (text.trim() === '') return null;
  if (kind === 'clientes' && /BEGIN:VCARD/i.test(text)) {
    const { list, ...rest } = parseVCards(text, known);
    return { kind, clients: list, ...rest, source: 'contatos (.vcf)' };
  }
  const table = parseTable(text);
  const source = 'planilha';
  if (kind === 'clientes') {
    const { list, ...rest } = mapClients(table, known);
    return { kind, clients: list, ...rest, source };
  }
  const { list, ...rest } = mapProducts(table);
  return { kind, products: list, ...rest, source };
}

/** Leaves out what is registered already, so that a second import doubles nothing. */
export function previewOf(
  read: ReadList,
  clients: readonly Client[],
  products: readonly Product[],
): ImportPreview {
  if (read.kind === 'clientes') {
    const { fresh, dups } = dedupeClients(read.clients, clients);
    const completed = completedClients(read.clients, clients);
    return { ...read, clients: fresh, completed, dups: dups - completed.length };
  }
  const known = new Set(products.map(productKey));
  const fresh = read.products.filter((product) => !known.has(productKey(product)));
  return { ...read, products: fresh, completed: [], dups: read.products.length - fresh.length };
}

const freshIn = (preview: ImportPreview) =>
  preview.kind === 'clientes' ? preview.clients : preview.products;

/** How many records the import makes or completes. */
export const countSaved = (preview: ImportPreview): number =>
  freshIn(preview).length + preview.completed.length;

export function summaryOf(preview: ImportPreview): string {
  const { kind, source, dups, unread, shortened } = preview;
  const skipped = unread.length;
  return [
    outcome(preview, 'novo', ` na ${source}`) || 'Nada novo para importar.',
    dups > 0 && `${counted(dups, 'já cadastrado (ignorado)', 'já cadastrados (ignorados)')}.`,
    skipped > 0 &&
      `${counted(skipped, 'linha')} sem nome${kind === 'produtos' ? ' ou preço' : ''} (${skipped === 1 ? 'ignorada' : 'ignoradas'}).`,
    shortened.length > 0 &&
      `A planilha cortou ${counted(shortened.length, 'número')} (${shortened[0]}): formate a coluna como número e salve de novo.`,
  ]
    .filter(Boolean)
    .join(' ');
}

/** What is told once it has been saved. */
export const savedText = (preview: ImportPreview): string => outcome(preview, 'importado');

/** "1 cliente novo na planilha." */
function outcome(preview: ImportPreview, what: string, from = ''): string {
  const [fresh, completed] = [freshIn(preview).length, preview.completed.length];
  const one = preview.kind.slice(0, -1);
  return [
    fresh > 0 && `${counted(fresh, `${one} ${what}`, `${one}s ${what}s`)}${from}.`,
    completed > 0 && `${counted(completed, 'completado')}.`,
  ]
    .filter(Boolean)
    .join(' ');
}

/** The first of them, as a list shows them. */
export function firstRows(preview: ImportPreview, most: number): { title: string; subtitle: string }[] {
  if (preview.kind === 'clientes') {
    return [...preview.clients, ...preview.completed].slice(0, most).map(({ name, phone, birthday }) => ({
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
  asRead(barcode) || name.toLowerCase();

const joined = (...parts: (string | false | null)[]): string => parts.filter(Boolean).join(' · ');
