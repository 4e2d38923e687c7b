/*
 * Checks what a single told payment settles, by running toldLine and then settledBy or settlesText
 * and comparing the Portuguese words a person reads. One context serves as the base; tests that
 * need another bill, card or payment spread it and replace some lists. Typed text has to name what
 * it pays, while a bank's notice is let through without that, so equal amounts can end
 * differently.
 */
import { client } from '@/lib/clientes/testing/client';
import { giftCard } from '@/lib/cobrancas/testing/records';
import { account } from '@/lib/life/testing/input';
import { payBill } from '@/lib/pessoal/bills';
import { bill, card, entry, invoicePayment, purchase } from '@/lib/pessoal/testing/records';

import { importContext, visit } from '../testing/records';

import { settledBy, settlesText, toldLine, type Told } from './toldLine';

/**
 * Some amounts meet here: 300 is what the card has open, and 50 is both a paid gift card and an
 * unpaid share of a bill, so the wording has to decide.
 */
const context = importContext({
  today: '2027-03-10',
  holder: 'Aurora Campos',
  accounts: [
    account({ id: 'a', name: 'Itaú' }),
    account({ id: 'w', name: 'Carteira', kind: 'carteira' }),
    account({ id: 's', name: 'Poupança', kind: 'poupanca' }),
  ],
  clients: [client({ id: 'ana', name: 'Renata Prado' }), client({ id: 'bia', name: 'Bia Lopes' })],
  appointments: [visit()],
  gifts: [giftCard({ buyer: 'Bia Lopes', amount: 50, paid: true })],
  bills: [
    bill({ id: 'luz', name: 'Luz', amount: 180 }),
    bill({ id: 'agua', name: 'Água', amount: 95 }),
    bill({ id: 'salao', name: 'Aluguel do salão', amount: 1200, scope: 'negocio' }),
  ],
  cards: [card({ name: 'Roxinho' })],
  txs: [
    purchase('2027-02-20', 300),
    entry({ id: 'lia', type: 'receita', amount: 50, paid: false, description: 'Parte de Lia — Internet' }),
  ],
});

const settled = async (amount: number, text: string, isBanks = false, given = context) => {
  const told: Told = { date: '2027-03-10', amount, text, isBanks };
  return settledBy(await toldLine(told, given), given);
};

// Amounts need not be equal: 97.30 still pays the water bill of 95, and 40 pays part of a visit of
// 120. The last row finds nothing although the gift card has that amount and buyer: it is paid
// already, and toldLine refuses such a link.
test.each([
  [-180, 'Luz', 'Conta: Luz'],
  [-97.3, 'Conta de água março', 'Conta: Água'],
  [-1200, 'Aluguel do salão', 'Conta: Aluguel do salão'],
  [-1200, 'Pix aluguel do salão dona Zélia', 'Conta: Aluguel do salão'],
  [-185, 'Luz atrasada', 'Conta: Luz'],
  [-180, 'Luz do apartamento', 'Conta: Luz'],
  [-300, 'Fatura do cartão', 'Fatura: Roxinho'],
  [-100, 'Saque', 'Transferência para Carteira'],
  [-300, 'Guardei na poupança', 'Transferência para Poupança'],
  [-300, 'Transferência para poupança', 'Transferência para Poupança'],
  [120, 'Renata', 'Recebimento de Renata Prado · Corte'],
  [40, 'Corte da Renata', 'Renata Prado · R$ 40,00 de R$ 120,00'],
  [50, 'Lia', 'Parte de Lia'],
  // The same amount alone means nothing, nor do the words of banks.
  [-180, 'Sapato', null],
  [-95, 'Água de coco', null],
  [-95, 'Aluguel de fantasia', null],
  [-300, 'Aplicação de unhas', null],
  [-300, 'Fatura do celular', null],
  [-100, 'Saque pro mercado', null],
  [120, 'Gorjeta da Renata', null],
  [50, 'Bia', null],
])('who types %d, "%s" means %s', async (amount, text, expected) => {
  expect(await settled(amount, text)).toBe(expected);
});

// The bill of 180 is found though the notice never says "Luz". In the fourth row the payee is the
// holder and no account is named, hence the label without a place.
test.each([
  [120, 'Você recebeu um Pix de R$ 120,00 de RENATA PRADO', 'Recebimento de Renata Prado · Corte'],
  [-180, 'Pagamento de boleto de R$ 180,00 para ENEL DISTRIBUICAO', 'Conta: Luz'],
  [-300, 'Aplicação na poupança de R$ 300,00 realizada', 'Transferência para Poupança'],
  [-80, 'Pix enviado AURORA CAMPOS', 'Transferência entre suas contas'],
  [-50, 'Compra no débito aprovada: R$ 50,00 em PADARIA SOL', null],
])('a notice of %d, "%s" means %s', async (amount, text, expected) => {
  expect(await settled(amount, text, true)).toBe(expected);
});

// Of the 500, 300 are open on the card and 200 are left over as spending. Without the purchase
// nothing is open, and settledBy gives null.
test('an invoice is paid up to what is open: the rest was spent', async () => {
  const line = await toldLine({ date: '2027-03-10', amount: -500, text: 'Fatura do cartão' }, context);
  expect(settlesText(line, context)).toContain('R$ 200,00 contam como gasto');
  expect(await settled(-500, 'Fatura do cartão', false, { ...context, txs: [] })).toBeNull();
});

test.each([
  ['Coelba', 'Luz'],
  ['Energia', 'Conta de luz'],
  ['Vivo Fibra', 'Internet'],
])('a bill called "%s" is paid by "%s"', async (name, text) => {
  // The bill of 180 is the only one left and has a new name, so neither its old name nor another
  // bill can explain a hit.
  const bills = [{ ...context.bills[0]!, name }];
  expect(await settled(-180, text, false, { ...context, bills })).toBe(`Conta: ${name}`);
});

// Both names hold the word "Cartão", which therefore decides nothing; the word that only the first
// one has does.
test('of two cards a word of its name says which invoice is paid', async () => {
  const cards = [card({ name: 'Cartão Nubank Roxinho' }), card({ id: 'other', name: 'Cartão C&A' })];
  const paid = await settled(-100, 'Fatura Nubank', false, { ...context, cards });
  expect(paid).toBe('Fatura: Cartão Nubank Roxinho');
});

// toldLine moves a due day that has passed to the told day, here from 2027-02-25 to 2027-03-10,
// before it matches.
test('a bill that is late is paid on any day', async () => {
  const bills = context.bills.map((one) => ({ ...one, nextDue: '2027-02-25' }));
  expect(await settled(-187.3, 'Luz', false, { ...context, bills })).toBe('Conta: Luz');
});

test.each([
  ['2027-03-10', -187.3, 'Luz', false, 'Conta: Luz · já paga'],
  ['2027-03-10', -180, 'Pix enviado JOSE REIS', true, 'Conta: Luz · já paga'],
  ['2027-03-10', -180, 'Sapato', false, null],
  ['2027-04-08', -180, 'Luz', false, 'Conta: Luz'],
])(
  'a bill that somebody of the house has paid, told on %s as %d "%s"',
  async (date, amount, text, isBanks, expected) => {
    // The house holds both the payment and the bill as it stands after it. Told a day later, the
    // line is the payment already noted; told on 2027-04-08, it pays the bill again.
    const { tx, next } = payBill(
      bill({ id: 'luz', name: 'Luz', amount: 180, nextDue: '2027-03-08' }),
      '2027-03-09',
    );
    const house = { ...context, bills: [next], txs: [entry(tx)] };
    const line = await toldLine({ date, amount, text, isBanks }, house);
    expect(settledBy(line, house)).toBe(expected);
    if (expected?.endsWith('já paga')) expect(settlesText(line, house)).toContain('conta uma vez só');
  },
);

test.each([
  [-300, 'Conta: Fatura Roxinho 03/2027 · já paga'],
  // The rest of an invoice is another payment.
  [-120, 'Fatura: Roxinho'],
])('an invoice that somebody of the house has paid, told as %d', async (amount, expected) => {
  const paid = {
    ...invoicePayment(300),
    id: 'paid',
    date: '2027-03-09',
    description: 'Fatura Roxinho 03/2027',
  };
  // The purchase of 900 keeps the card open after the 300 were paid, which the second row needs:
  // settledBy names an invoice only while something is open on it.
  const house = { ...context, txs: [purchase('2027-02-20', 900), paid] };
  expect(await settled(amount, 'Fatura Roxinho', false, house)).toBe(expected);
});
