// Accepted quotes, and the keys by which clients pay.
import { createRequire } from 'node:module';

import type { App } from '../app';
import type { Asking } from '../ask';
import { client, service } from '../records';

const HELENA = client('Helena Prado', { phone: '(71) 99999-1234' });
const ANA = client('Ana Souza', { phone: '(71) 98888-0000' });

/** For whom the quote is, and who is a client already. */
const FOR: [name: string, phone: string | null, clients: object[]][] = [
  ['Pedro', '71999991234', [HELENA]],
  ['Dona Helena', '71999991234', [HELENA, ANA]],
  ['Helena', '71999991234', [ANA]],
  ['Ana Souza', null, [ANA]],
  ['Ana', null, [ANA]],
];
const ITEMS: [title: string | null, items: string[]][] = [
  [null, ['4 × Escova']],
  [null, ['1 × Escova', '1 × Corte']],
  [null, ['2 × Escova', '1 × Escova']],
  [null, ['1 × Maquiagem de noiva']],
  [null, ['1 × Maquiagem', '3 × Maquiagem', '1 × Escova']],
  ['Dia da noiva', ['1 × Escova', '1 × Maquiagem']],
  ['Dia da noiva', ['2 × Escova']],
];
const PRICES = [service('Corte', 50), service('Escova', 60)];

const KEYS: [type: string, typed: string][] = [
  ['cnpj', '11.222.333/0001-81'],
  ['cnpj', 'CNPJ: 11.222.333/0001-81'],
  ['cnpj', 'Pix 11222333000181 Studio Ana'],
  ['cnpj', '12.ABC.345/01DE-35'],
  ['cnpj', 'Meu CNPJ é 12abc34501de35'],
  ['cnpj', '11.222.333/0001-80'],
  ['cpf', 'CPF 529.982.247-25'],
  ['telefone', '+55 (71) 99999-1234'],
  ['telefone', '071 99999 1234'],
  ['email', ' Ana@Studio.com '],
];

export async function questions({ app, ask }: Asking): Promise<void> {
  const clientOf = await quoteClients(app);
  for (const [name, phone, clients] of FOR)
    await ask('for whom an accepted quote is booked', `${name}, ${phone}; ${clients.length} known`, () =>
      clientOf(
        { id: 'q', clientId: null, clientName: name, clientPhone: phone, items: [], total: 80 },
        clients,
      ),
    );
  const { serviceOf } = await app('lib/cobrancas/orcamentos/quotes');
  for (const [title, list] of ITEMS)
    await ask('what an accepted quote is booked as', [title, ...list].filter(Boolean).join(', '), () => {
      const items = list.map((item) => ({ qty: Number(item[0]), desc: item.slice(4), price: 60 }));
      return serviceOf({ title, items }, PRICES);
    });
  const { normalizeKey } = await app('lib/cobrancas/pixKey');
  for (const [type, typed] of KEYS)
    await ask('Pix keys', `${type} "${typed}"`, () => normalizeKey(type, typed));
}

/** Tells who gets the visit of a quote: a client by their name, or somebody new. */
async function quoteClients(app: App) {
  const react = createRequire(`${process.cwd()}/package.json`)('react');
  const { quotes } = await app('lib/cobrancas/orcamentos/stores');
  const { useQuoteClient } = await app('lib/cobrancas/orcamentos/useQuoteClient');
  return async (quote: object, clients: any[]): Promise<string> => {
    const saveClient = async ({ name }: any) => ({ id: `${name}, who is new` });
    // All that it asks of the screen around it.
    react.useContext = () => ({ clients, clientById: () => undefined, saveClient });
    quotes.use = () => ({ update: () => undefined });
    return useQuoteClient()(quote);
  };
}
