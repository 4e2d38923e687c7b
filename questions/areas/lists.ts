// Clients and products out of spreadsheets, other programs and address books. The person has one client, whose area code is 71.
import type { Asking } from '../ask';
import { client } from '../records';
import { expectedIn, sample } from '../samples';

type Row = [name: string, ...values: unknown[]];
const FIELDS = { clients: ['phone', 'birthday'], products: ['price', 'barcode', 'stock'] };

const known = [client('Zélia Prado', { phone: '(71) 99911-0000' })];

export async function questions({ app, ask, check }: Asking): Promise<void> {
  const { decodeText } = await app('lib/extrato/bytes');
  const { previewOf, readList } = await app('lib/extrato/importPreview');
  for (const [name, { clients, products }] of expectedIn<{ clients?: Row[]; products?: Row[] }>('lists/')) {
    const [kind, wanted] = clients ? (['clients', clients] as const) : (['products', products!] as const);
    const read = () => {
      const text = decodeText(new Uint8Array(sample(name)));
      return previewOf(readList(text, clients ? 'clientes' : 'produtos', known), known, []);
    };
    await ask('read', name, read);
    await check('not as they are', name, () => {
      const rows: any[] = read()[kind];
      return [
        ...wanted.flatMap(([called, ...values]) => {
          const row = rows.find((one) => one.name === called);
          if (!row) return `missing ${called}`;
          return FIELDS[kind].flatMap((field, place) => {
            const right = [values[place]].flat();
            const isRight = right.some((one) => (one || null) === (row[field] || null));
            return isRight ? [] : `${called}: ${field} ${row[field] || 'none'} for ${right[0] || 'none'}`;
          });
        }),
        ...rows
          .filter((row) => !wanted.some(([called]) => called === row.name))
          .map((row) => `got ${row.name}`),
      ];
    });
  }
}
