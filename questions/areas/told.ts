// What people type of money, of which hardly anything is the payment of something else: each answer is a false alarm, but for
// the few that name what is owed. `node questions/compare.mjs wrong told` lists them.
import type { Asking } from '../ask';
import { account } from '../records';
import { json, sample } from '../samples';
import { recordsOf } from '../trades';

const TODAY = '2027-01-01';
const OWN = {
  despesas:
    'Caixinha do porteiro, Caixinha de som, Investimento em curso, Curso de investimento, Cofre, Guarda-roupa, Invest smart, Taxa do cartão, Anuidade do cartão, Pagamento cartão, Presente da Ana, Corte da Brenda, Almoço com a Lívia, Escola da Bia, Mesada da Rita, Empréstimo pra Carol, Conta do bar, Internet do celular, Luz de natal, Água mineral, Água de coco, Aluguel de cadeira, Aluguel de fantasia, Gás, Netflix da mãe, Aplicativo, Aplicação de unhas, Aplicação de botox, Resgate do carro, Poupança da Bia, Fatura da Vivo, Fatura do celular, Das crianças, Transferência pra mãe, Saque pro mercado',
  receitas:
    'Lívia, Venda pra Lívia, Aluguel recebido, Presente da Lívia, Rifa, Venda de bolo, Aplicação de mechas, Aplicação de unhas, Caixinha, Caixinha da Carol, Gorjeta da Lívia, Rendimento, Reembolso da Lívia, Devolução, Empréstimo da Carol, Resgate de pontos, Investimento da sócia, Vendas no cartão, Repasse, Stone, Salário',
};

export async function questions({ app, check, at }: Asking): Promise<void> {
  const { toldLine, settledBy } = await app('lib/extrato/conciliacao/toldLine');
  const records: any = recordsOf('cabelo');
  at(`${TODAY}T16:30`);
  const accounts = [...records.accounts, account('Poupança', 10, 'poupanca')];
  const context = {
    ...{ packages: [], gifts: [], club: [], cardSales: [], rules: [], ...records, accounts },
    ...{ accountId: accounts[0].id, cardId: null, scope: 'pessoal', today: TODAY, knownKeys: new Set() },
    ...{ ownNames: [records.profile.name], holder: null },
  };
  for (const [way, own] of Object.entries(OWN))
    for (const text of new Set([...saidOf(way), ...own.split(', ')]))
      await check(way, text, async () => {
        const line = await toldLine({ date: TODAY, amount: way === 'receitas' ? 40 : -40, text }, context);
        const settled = settledBy(line, context);
        if (!settled && line.scope !== 'negocio') return [];
        return [settled ?? 'of the business'];
      });
}

/** What `sentences` has of that way. */
function saidOf(way: string): string[] {
  const lists = sample('sentences.txt').toString().split(/^# /m);
  const [, ...lines] =
    lists
      .find((list) => list.startsWith(`${way}\n`))
      ?.trim()
      .split('\n') ?? [];
  const known = json('sentences.json').filter(({ at }: any) => at === way);
  return [...lines, ...known.map(({ said }: any) => said)];
}
