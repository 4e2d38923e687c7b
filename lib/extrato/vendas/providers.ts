import { anyOf } from '@/lib/format/anyOf';

import { norm } from '../leitura/text';

/** Days from a sale until its money comes, where the report doesn't say it. */
export interface Settlement {
  debito: number;
  credito: number;
  /** Pix and cash. */
  pix: number;
}

export interface Provider extends Settlement {
  id: string;
  name: string;
  /** How banks call it, too. */
  words: RegExp;
  /** Found only in the names of its files and above its tables. */
  inReports?: RegExp;
}

export const PROVIDERS: readonly Provider[] = [
  {
    id: 'mercadopago',
    name: 'Mercado Pago',
    words: /mercado ?pago/,
    inReports: /\bmp\b/,
    debito: 0,
    credito: 30,
    pix: 0,
  },
  {
    id: 'pagbank',
    name: 'PagBank',
    words: /pagbank|pagseguro|moderninha/,
    inReports: /identificacao da maquininha/,
    debito: 1,
    credito: 30,
    pix: 0,
  },
  { id: 'stone', name: 'Stone', words: /\b(stone(code)?|ton)\b/, debito: 1, credito: 30, pix: 0 },
  {
    id: 'infinitepay',
    name: 'InfinitePay',
    words: /infinite ?pay|\bcloudwalk\b/,
    debito: 0,
    credito: 0,
    pix: 0,
  },
  { id: 'sumup', name: 'SumUp', words: /sum ?up/, debito: 1, credito: 1, pix: 0 },
  { id: 'cielo', name: 'Cielo', words: /\bcielo/, debito: 1, credito: 30, pix: 0 },
  { id: 'rede', name: 'Rede', words: /\b(use)?rede(card)?\b/, debito: 1, credito: 30, pix: 0 },
  { id: 'getnet', name: 'Getnet', words: /getnet/, debito: 1, credito: 30, pix: 0 },
];

/** Whoever pays out what was sold by card: also those whose reports nobody has asked for. */
export const MACHINES = anyOf([...PROVIDERS.map(({ words }) => words), /safrapay|\b(vero|bin)\b|adyen/]);

/** Stands for a provider that was not recognised. */
export const NO_PROVIDER = 'maquininha';

const USUAL: Settlement = { debito: 1, credito: 30, pix: 0 };

export const providerName = (id?: string | null): string => find(id)?.name ?? 'Maquininha';

export const settlementOf = (id?: string | null): Settlement => find(id) ?? USUAL;

const find = (id?: string | null): Provider | undefined => PROVIDERS.find((provider) => provider.id === id);

/** Whose report it is, by the file's name and its first rows. */
export function detectProvider(fileName: string, table: readonly (readonly string[])[]): string | null {
  const first = table.slice(0, 15).map((row) => row.join(' '));
  const text = norm(`${fileName.replace(/[_-]/g, ' ')} ${first.join(' ')}`);
  return PROVIDERS.find(({ words, inReports }) => words.test(text) || inReports?.test(text))?.id ?? null;
}
