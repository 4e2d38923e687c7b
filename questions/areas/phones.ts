// Two phones of one account that have not met for a while: what both entered is one thing afterwards, and nothing is lost.
import type { Asking } from '../ask';
import { storesOf, type Lists } from '../phone';
import { bill, card, money } from '../records';

const LIGHT = bill('Luz', 180, '2026-12-20');
const RENT = bill('Aluguel', 1200, '2026-12-20', { accountId: 'Itaú' });
const CARD = card('Nubank', 5, 15);

type Act = (phone: any) => unknown;
const invoice =
  (amount: number, account: string, isWhole = true): Act =>
  ({ payInvoice }) =>
    payInvoice(CARD, amount, account, '2026-12', isWhole);
const pays =
  (which: object, amount?: number, account?: string): Act =>
  ({ payBill }) =>
    payBill(which, amount, account);

/** What is done on her phone, then on his. */
const DONE: [about: string, hers: Act[], his: Act[]][] = [
  ['each pays a part of the invoice', [invoice(100, 'Itaú', false)], [invoice(150, 'Nubank', false)]],
  ['both note that the invoice is paid', [invoice(250, 'Itaú')], [invoice(250, 'Itaú')]],
  ['she pays the invoice in two parts', [invoice(100, 'Itaú', false), invoice(150, 'Itaú')], []],
  ['both note that the light is paid', [pays(LIGHT)], [pays(LIGHT)]],
  ['he knows the right amount', [pays(LIGHT)], [pays(LIGHT, 182.35, 'Nubank')]],
  ['she pays the light, he the rent', [pays(LIGHT)], [pays(RENT)]],
  ['a quick second tap', [pays(LIGHT), pays(LIGHT)], []],
];

export async function questions({ app, ask, at }: Asking): Promise<void> {
  const { pessoalOperations } = await app('lib/pessoal/operations');
  at('2026-12-18T10:00');
  for (const [about, ...phones] of DONE)
    await ask('paid on two phones', about, () => {
      const lists = phones.map((acts) => {
        const phone: Lists = {
          txs: [],
          bills: [LIGHT, RENT],
          cards: [CARD],
          goals: [],
          settings: [],
          rules: [],
        };
        const operations = pessoalOperations(storesOf(phone), { now: () => phone, keep: () => undefined });
        for (const act of acts) act(operations);
        return phone;
      });
      const together = new Map(lists.flatMap(({ txs }) => txs!.map((one) => [one.id, one])));
      const paid = [...together.values()].map(({ description, amount, accountId }) =>
        [description, money(amount), accountId].filter(Boolean).join(' '),
      );
      return {
        paid,
        due: lists.map(({ bills }) => bills!.map(({ name, nextDue }) => `${name} ${nextDue}`).join(', ')),
      };
    });
}
