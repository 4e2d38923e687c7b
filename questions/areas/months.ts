// Whole months: some of it was typed, then the bank's statement comes. Lines are written as in `bank.ts`. Of the months out of
// fixed seeds the answer is how far the app is from the paper book; `months.mjs` tells more of them.
import type { Asking } from '../ask';
import { bookOf } from '../months/business';
import { homeOf } from '../months/home';
import { businesses } from '../months/playBusiness';
import { homes } from '../months/playHome';
import type { Fault } from '../phone';
import { account, bill, card, client, entry, paidVisit, sale, visit, type Day } from '../records';

import { importer } from './bank';

const COUNT = 30;
const day = (date: number): Day => `2026-05-${String(date).padStart(2, '0')}`;
const people = (names: string) => names.split(', ').map((name) => client(name));

/** Who it is, what they had entered, whose statement it is, and its lines. */
const MONTHS: [about: string, records: Record<string, any[]>, scope: string, lines: string][] = [
  [
    'a couple with two banks',
    {
      accounts: [account('Itaú', 1850), account('Nubank', 3200)],
      bills: [
        bill('Aluguel', 1400, day(5)),
        bill('Condomínio', 380, day(10)),
        bill('Luz', 230, day(15)),
        bill('Empréstimo', 310.5, day(22)),
      ],
      cards: [card('Itaú Visa', 3, 12)],
      txs: [
        entry(day(1), 'Mercado', 186.35, { category: 'Mercado', accountId: 'Itaú' }),
        entry(day(5), 'Salário do Rui', 4200, { type: 'receita', category: 'Salário', accountId: 'Nubank' }),
        entry(day(20), 'Mercado do mês', 412.7, { category: 'Mercado', accountId: 'Nubank' }),
      ],
    },
    'pessoal',
    `01/05 -186,35 RSHOP-SUPERMERCA-01/05
05/05 -1400,00 PIX TRANSF  IMOBILI05/05
05/05 1200,00 PIX TRANSF  RUI MOR05/05
05/05 -150,00 SAQUE 24H 05051527
10/05 -380,00 INT PAG TIT 237 COND ED
12/05 -250,00 FATURA PAGA ITAU VISA
16/05 -247,83 DA  COELBA 00012345678
Nubank:
05/05 4200,00 Transferência Recebida - METALURGICA BAHIA LTDA - 12.345.678/0001-99 - BCO BRADESCO S.A.
05/05 -1200,00 Transferência enviada pelo Pix - Aurora Campos - •••.456.789-•• - ITAÚ UNIBANCO S.A.
05/05 -300,00 Aplicação RDB
20/05 -412,70 Compra no débito - SUPERMERCADO CENTRAL
22/05 -310,50 Pagamento de boleto efetuado - CAIXA ECONOMICA FEDERAL
27/05 -45,00 Compra no débito - PADARIA PAO DOCE`,
  ],
  [
    'a mechanic',
    {
      clients: people(
        'Carlos Diniz, Marcos Tavares, Adriana Lopes, Wagner Cruz, Luciana Reis, Patrícia Gomes, Hélio Bastos, Transportes Rodolog',
      ),
      appointments: [
        visit('Carlos Diniz', 1579.9, day(1)),
        paidVisit('Marcos Tavares', 350, day(2)),
        visit('Adriana Lopes', 407, day(4)),
        visit('Wagner Cruz', 220, day(5), { parts: [{ id: 'told', on: day(5), amount: 110 }] }),
        visit('Luciana Reis', 330, day(9)),
        paidVisit('Patrícia Gomes', 120, day(16)),
        visit('Hélio Bastos', 200, day(19)),
        visit('Transportes Rodolog', 1250, day(20)),
      ],
      bills: [
        bill('Aluguel da oficina', 1200, day(5), { scope: 'negocio' }),
        bill('Aluguel de casa', 900, day(10)),
        bill('DAS MEI', 81.9, day(20), { scope: 'negocio' }),
      ],
      txs: [entry(day(3), 'Peças', 641.8, { category: 'Fornecedores', scope: 'negocio', accountId: 'Itaú' })],
    },
    'negocio',
    `01/05 790,00 PIX TRANSF  CARLOS 01/05
01/05 -430,00 PIX TRANSF  AUTOPEC 01/05
01/05 -80,00 RSHOP-LUBRIMAIS -01/05
03/05 -641,80 PIX TRANSF  DISTRIB 03/05
03/05 350,00 PIX TRANSF  MARCOS  03/05
03/05 774,18 CIELO DEB VISA ELECTRON
04/05 407,00 PIX TRANSF  ADRIANA 04/05
05/05 -1200,00 PIX TRANSF  IMOBILI 05/05
05/05 110,00 PIX TRANSF  WAGNER  05/05
08/05 -250,00 PIX TRANSF  GUINCHO 08/05
10/05 330,00 PIX TRANSF  LUCIANA 10/05
10/05 -900,00 PIX TRANSF  JOSE PR 10/05
16/05 120,00 PIX TRANSF  PATRICI 16/05
18/05 -81,90 PAG DAS SIMPLES NACIONAL
19/05 110,00 PIX TRANSF  WAGNER  19/05
20/05 50,00 PIX TRANSF  HELIO B 20/05
25/05 -312,45 RSHOP-SUPERMERCAD-25/05
26/05 1250,00 TED 237.1234 TRANSPORTES R`,
  ],
  [
    'a small shop',
    {
      clients: people('Marta Siqueira, João Batista, Dona Zuleica, Monique Vaz, Maria, Maria das Dores'),
      sales: [
        sale('Marta Siqueira', 80, day(2), 'fiado'),
        sale('Marta Siqueira', 45.9, day(9), 'fiado'),
        sale('Dona Zuleica', 60, day(4), 'fiado'),
        sale('Maria', 35, day(6), 'fiado'),
        sale('Maria das Dores', 50, day(6), 'fiado'),
        sale(null, 38, day(11), 'pix'),
        sale(null, 120, day(12), 'credito'),
        sale('Monique Vaz', 89.9, day(13), 'pix'),
      ],
    },
    'negocio',
    `11/05 38,00 Transferência recebida pelo Pix - LUANA PRADO - •••.123.456-••
12/05 125,90 Transferência recebida pelo Pix - MARTA NUNES SIQUEIRA - •••.123.456-••
13/05 89,90 Transferência recebida pelo Pix - MONIQUE VAZ - •••.123.456-••
13/05 116,40 REDE VENDAS CREDITO
15/05 30,00 Transferência recebida pelo Pix - ZULEICA LIMA - •••.123.456-••
18/05 35,00 Transferência recebida pelo Pix - MARIA DAS DORES ALVES - •••.123.456-••
20/05 -230,00 Transferência enviada pelo Pix - DISTRIBUIDORA BELA LTDA`,
  ],
];

export async function questions({ app, ask }: Asking): Promise<void> {
  const bring = await importer(app);
  for (const [about, records, scope, lines] of MONTHS)
    await ask('as people live', about, () => bring(records, lines, scope));
  const [playHome, playBusiness] = [await homes(app), await businesses(app)];
  for (let seed = 1; seed <= COUNT; seed += 1) {
    const faults = async (played: Promise<{ faults: Fault[] }>) =>
      (await played).faults.map(({ text }) => text);
    await ask('households, off the paper book', `month ${seed}`, () => faults(playHome(homeOf(seed))));
    await ask('businesses, off the paper book', `month ${seed}`, () => faults(playBusiness(bookOf(seed))));
  }
}
