// Everyday facts of money, and each way in which they come into the app.
import { bill, entry, goal, paidVisit, visit } from '../records';

import type { Fact } from './open';

const on = '2027-03-18';
const lights = { bills: [bill('Luz', 180, '2027-03-20')] };
const shared = { bills: [bill('Internet', 100, '2027-03-20', { split: [{ name: 'Lia', share: 50 }] })] };
const rent = { bills: [bill('Aluguel do salão', 1200, '2027-03-20', { scope: 'negocio' })] };
const at = (day: string) => new Date(`${day}T10:00`).getTime();
const owes = { appointments: [visit('Renata Prado', 60, '2027-03-16', { createdAt: at('2027-03-10') })] };
const made = { createdAt: at('2027-03-10'), updatedAt: at('2027-03-10') };
const bought = { ...made, category: 'Mercado', accountId: null, cardId: 'Roxinho' };
const onCard = { txs: [entry('2027-02-20', 'Mercado', 300, bought)] };
const pack = {
  ...made,
  id: 'pack',
  clientId: 'Renata Prado',
  name: 'Pacote',
  sessionsTotal: 5,
  price: 300,
  paid: false,
  expiresOn: null,
};
const member = {
  ...{
    ...made,
    id: 'member',
    clientId: 'Renata Prado',
    planName: 'Clube',
    price: 99,
    sessions: 2,
    billDay: 15,
  },
  ...{ startDate: '2027-03-15', status: 'ativo', payments: [], reminders: [] },
};
const gift = {
  ...{
    ...made,
    id: 'gift',
    code: 'VPABCDEFGH',
    amount: 100,
    buyer: 'Renata Prado',
    soldAt: '2027-03-17',
    expires: null,
  },
  ...{ paid: false, method: null, redemptions: [] },
};
const guardar = {
  goals: [{ ...goal('Reserva', 5000, 0), deposits: [] }],
  rules: [
    {
      ...made,
      id: 'r',
      kind: 'guardar',
      enabled: true,
      match: '',
      goalId: 'Reserva',
      pct: 10,
      category: 'Salário',
    },
  ],
};
const sorts = {
  rules: [
    {
      ...made,
      id: 'r',
      kind: 'categoria',
      enabled: true,
      match: 'cosmeticos bela',
      category: 'Fornecedores',
      scope: 'negocio',
    },
  ],
};

export const FACTS: Fact[] = [
  [
    'an expense of the household: 50, market',
    {},
    {
      Despesa: ({ form }) => form({}, { amount: '50', description: 'Mercado' }),
      assistant: ({ says }) => says('gastei 50 no mercado'),
      spoken: ({ says }) => says('gastei cinquenta reais no mercado'),
      notice: ({ shares }) =>
        shares('Compra no débito aprovada: R$ 50,00 em SUPERMERCADO CENTRAL, 18/03 às 10:12'),
      bank: ({ bank }) => bank('18 -50 COMPRA CARTAO SUPERMERCADO CENTRAL'),
    },
  ],
  [
    'an expense of the business: 80, material',
    {},
    {
      'Despesa, as it stands': ({ form }) => form({}, { amount: '80', description: 'Material do salão' }),
      'Despesa, Negócio': ({ form }) =>
        form({}, { amount: '80', description: 'Material do salão', scope: 'negocio' }),
      'Nova despesa': ({ expense }) => expense({ value: '80', description: 'Material do salão' }),
      assistant: ({ says }) => says('gastei 80 de material do salão'),
      'assistant, short': ({ says }) => says('gastei 80 de material'),
      receipt: ({ receipt }) =>
        receipt('COSMETICOS BELA LTDA\nCNPJ 12.345.678/0001-95\n18/03/2027\nTOTAL R$ 80,00'),
      notice: ({ shares }) =>
        shares('Compra no débito aprovada: R$ 80,00 em COSMETICOS BELA, 18/03 às 10:12'),
      bank: ({ bank }) => bank('18 -80 COMPRA CARTAO COSMETICOS BELA', 'negocio'),
    },
  ],
  [
    'by card in 6 parts: 600',
    {},
    {
      'Despesa, card': ({ form }) => form({}, { amount: '600', description: 'Tênis', source: 'card' }, '6'),
      assistant: ({ says }) => says('comprei um tênis de 600 em 6x no cartão'),
      spoken: ({ says }) => says('comprei um tênis de seiscentos reais em seis vezes no cartão'),
      notice: ({ shares }) =>
        shares('Compra de R$ 600,00 em 6x aprovada no cartão final 1234 em NETSHOES, 18/03'),
      'invoice of the bank': ({ bank }) =>
        bank('18 -100 NETSHOES 01/06', 'pessoal', { accountId: null, cardId: 'Roxinho' }),
    },
    'assistant',
  ],
  [
    'the light is paid, which is noted: 180',
    lights,
    {
      Pagar: ({ paysBill }) => void paysBill('Luz'),
      Despesa: ({ form }) => form({}, { amount: '180', description: 'Luz' }),
      assistant: ({ says }) => says('paguei 180 de luz'),
      'assistant, no amount': ({ says }) => says('paguei a luz'),
      notice: ({ shares }) =>
        shares('Pagamento de boleto de R$ 180,00 para ENEL DISTRIBUICAO realizado em 18/03'),
      bank: ({ bank }) => bank('18 -180 PAGTO CONTA LUZ ENEL'),
    },
  ],
  [
    'a shared bill is paid: 100',
    shared,
    {
      Pagar: ({ paysBill }) => void paysBill('Internet'),
      Despesa: ({ form }) => form({}, { amount: '100', description: 'Internet' }),
      assistant: ({ says }) => says('paguei 100 de internet'),
      bank: ({ bank }) => bank('18 -100 DEB AUT INTERNET VIVO'),
    },
    'Pagar',
  ],
  [
    'the rent of the shop, which is noted: 1200',
    rent,
    {
      Pagar: ({ paysBill }) => void paysBill('Aluguel do salão'),
      'Despesa, as it stands': ({ form }) => form({}, { amount: '1200', description: 'Aluguel do salão' }),
      'Nova despesa': ({ expense }) =>
        expense({ value: '1200', description: 'Aluguel do salão', category: 'Aluguel' }),
      assistant: ({ says }) => says('paguei 1200 do aluguel do salão'),
      bank: ({ bank }) => bank('18 -1200 PIX ENVIADO IMOBILIARIA CENTRAL', 'negocio'),
    },
  ],
  [
    'the rent of the shop, not noted: 1200',
    {},
    {
      'Despesa, as it stands': ({ form }) => form({}, { amount: '1200', description: 'Aluguel do salão' }),
      'Nova despesa': ({ expense }) =>
        expense({ value: '1200', description: 'Aluguel do salão', category: 'Aluguel' }),
      assistant: ({ says }) => says('paguei 1200 do aluguel do salão'),
      bank: ({ bank }) => bank('18 -1200 PIX ENVIADO IMOBILIARIA CENTRAL', 'negocio'),
    },
  ],
  [
    'the internet of the shop, not noted: 99,90',
    {},
    {
      'Nova despesa': ({ expense }) =>
        expense({ value: '99,90', description: 'Internet', category: 'Outros' }),
      bank: ({ bank }) => bank('18 -99.90 DEB AUT VIVO', 'negocio'),
    },
  ],
  [
    'a fee of the bank, not noted: 35',
    {},
    {
      'Nova despesa': ({ expense }) =>
        expense({ value: '35', description: 'Tarifa do banco', category: 'Taxas' }),
      bank: ({ bank }) => bank('18 -35 TARIFA PACOTE DE SERVICOS', 'negocio'),
    },
  ],
  [
    'the monthly tax: 86,05',
    {},
    {
      'Marcar DAS como pago': ({ paysDas }) => void paysDas(),
      'Despesa, as it stands': ({ form }) => form({}, { amount: '86,05', description: 'DAS' }),
      'Nova despesa': ({ expense }) => expense({ value: '86,05', description: 'DAS', category: 'Taxas' }),
      assistant: ({ says }) => says('paguei 86,05 do DAS'),
      notice: ({ shares }) => shares('Pagamento realizado: R$ 86,05 para SIMPLES NACIONAL em 18/03'),
      bank: ({ bank }) => bank('18 -86.05 PAGAMENTO DAS SIMPLES NACIONAL'),
    },
    'Marcar DAS como pago',
  ],
  [
    'the monthly tax, kept as a bill: 86,05',
    { bills: [bill('DAS MEI', 86.05, '2027-03-20', { scope: 'negocio' })] },
    {
      'Marcar DAS como pago': ({ paysDas }) => void paysDas(),
      Pagar: ({ paysBill }) => void paysBill('DAS MEI'),
      'Despesa, as it stands': ({ form }) => form({}, { amount: '86,05', description: 'DAS MEI' }),
      'Nova despesa': ({ expense }) => expense({ value: '86,05', description: 'DAS MEI', category: 'Taxas' }),
      assistant: ({ says }) => says('paguei 86,05 do DAS'),
      bank: ({ bank }) => bank('18 -86.05 PAGAMENTO DAS SIMPLES NACIONAL'),
    },
  ],
  [
    'salary of the household: 2000',
    {},
    {
      Receita: ({ form }) => form({ tipo: 'receita' }, { amount: '2000', description: 'Salário' }),
      assistant: ({ says }) => says('recebi 2000 de salário'),
      notice: ({ shares }) => shares('Seu salário caiu! R$ 2.000,00 creditado em sua conta'),
      bank: ({ bank }) => bank('18 2000 CREDITO DE SALARIO METALURGICA'),
    },
  ],
  [
    'pró-labore: 500',
    {},
    {
      'Lançar pró-labore': ({ form }) => form({ tipo: 'receita', cat: 'Pró-labore' }, { amount: '500' }),
      assistant: ({ says }) => says('recebi 500 de pró-labore'),
      'assistant, taken': ({ says }) => says('tirei 500 de pró-labore'),
      'assistant, out of the till': ({ says }) => says('tirei 500 do caixa pra mim'),
    },
    'Lançar pró-labore',
  ],
  [
    'to own savings: 300',
    {},
    {
      Transferir: ({ form }) => form({ tipo: 'transferencia', para: 'Poupança' }, { amount: '300' }),
      assistant: ({ says }) => says('guardei 300 na poupança'),
      notice: ({ shares }) => shares('Aplicação na poupança de R$ 300,00 realizada em 18/03'),
      voucher: ({ shares }) =>
        shares(
          'Comprovante de Pix\nValor R$ 300,00\nQuem pagou\nNome Aurora Campos\nInstituição Itaú\nQuem recebeu\nNome Aurora Campos\nInstituição Caixa\n18/03/2027',
        ),
      bank: ({ bank }) => bank('18 -300 APLICACAO POUPANCA'),
    },
  ],
  [
    'back from savings: 300',
    {},
    {
      Transferir: ({ form }) =>
        form({ tipo: 'transferencia', de: 'Poupança', para: 'Itaú' }, { amount: '300' }),
      assistant: ({ says }) => says('tirei 300 da poupança'),
      'assistant, resgatei': ({ says }) => says('resgatei 300 da poupança'),
      'assistant, transferi': ({ says }) => says('transferi 300 da poupança pro itaú'),
      notice: ({ shares }) => shares('Resgate da poupança de R$ 300,00 creditado em sua conta em 18/03'),
      bank: ({ bank }) => bank('18 300 RESGATE POUPANCA'),
    },
  ],
  [
    'cash taken out: 100',
    {},
    {
      Transferir: ({ form }) => form({ tipo: 'transferencia', para: 'Carteira' }, { amount: '100' }),
      'Despesa "Saque"': ({ form }) => form({}, { amount: '100', description: 'Saque' }),
      assistant: ({ says }) => says('saquei 100 reais'),
      'assistant, no banco': ({ says }) => says('saquei 100 no caixa eletrônico'),
      'assistant, tirei': ({ says }) => says('tirei 100 do banco'),
      notice: ({ shares }) => shares('Saque de R$ 100,00 realizado no Banco24Horas em 18/03'),
      bank: ({ bank }) => bank('18 -100 SAQUE 24H 05051527'),
    },
    'Transferir',
  ],
  [
    'a loan for the household: 1000',
    {},
    {
      Receita: ({ form }) =>
        form({ tipo: 'receita' }, { amount: '1000', description: 'Empréstimo do banco' }),
      assistant: ({ says }) => says('peguei 1000 emprestado no banco'),
      'assistant, recebi': ({ says }) => says('recebi 1000 de empréstimo'),
      notice: ({ shares }) => shares('Seu empréstimo de R$ 1.000,00 foi creditado em sua conta em 18/03'),
      bank: ({ bank }) => bank('18 1000 CREDITO PESSOAL'),
    },
  ],
  [
    'a loan for the business: 1000',
    {},
    {
      'Receita, Negócio': ({ form }) =>
        form({ tipo: 'receita' }, { amount: '1000', description: 'Empréstimo do banco', scope: 'negocio' }),
      assistant: ({ says }) => says('peguei 1000 emprestado no banco pro salão'),
      'assistant, recebi': ({ says }) => says('recebi 1000 de empréstimo pro salão'),
      bank: ({ bank }) => bank('18 1000 CREDITO PESSOAL', 'negocio'),
    },
  ],
  [
    'a client pays what she owes: 60',
    owes,
    {
      Recebi: ({ receive }) => void receive([{ kind: 'appt', id: 'Renata Prado 2027-03-16' }]),
      assistant: ({ says }) => says('a Renata pagou 60'),
      spoken: ({ says }) => says('recebi sessenta reais da renata'),
      'Receita, as it stands': ({ form }) =>
        form({ tipo: 'receita' }, { amount: '60', description: 'Renata' }),
      'Receita, Negócio': ({ form }) =>
        form({ tipo: 'receita' }, { amount: '60', description: 'Renata', scope: 'negocio' }),
      notice: ({ shares }) => shares('Você recebeu um Pix de R$ 60,00 de RENATA PRADO em 18/03 às 10:12'),
      voucher: ({ shares }) =>
        shares('Comprovante de Pix\nR$ 60,00\nDe\nRenata Prado\nPara\nAurora Campos\n18/03/2027', true),
      'the same notice, to the assistant': ({ says }) =>
        says('Você recebeu um Pix de R$ 60,00 de Renata Prado'),
      bank: ({ bank }) => bank('18 60 PIX RECEBIDO RENATA PRADO', 'negocio'),
      'bank, as household': ({ bank }) => bank('18 60 PIX RECEBIDO RENATA PRADO'),
      'Vender, the service': ({ sells }) =>
        void sells({
          items: [{ productId: 'servico:Corte', name: 'Corte', qty: 1, price: 60, cost: 0 }],
          method: 'pix',
          clientId: 'Renata Prado',
        }),
    },
  ],
  [
    'a part of it: 40 of 60',
    owes,
    {
      assistant: ({ says }) => says('a Renata pagou 40'),
      bank: ({ bank }) => bank('18 40 PIX RECEBIDO RENATA PRADO', 'negocio'),
    },
  ],
  [
    'more than it: 80 for 60',
    owes,
    {
      assistant: ({ says }) => says('a Renata pagou 80'),
      bank: ({ bank }) => bank('18 80 PIX RECEBIDO RENATA PRADO', 'negocio'),
    },
    'assistant',
  ],
  [
    'ahead, for a visit booked on the 25th: 60',
    {
      appointments: [
        visit('Renata Prado', 60, '2027-03-25', { status: 'Agendado', createdAt: at('2027-03-10') }),
      ],
    },
    {
      Recebi: ({ receive }) => void receive([{ kind: 'appt', id: 'Renata Prado 2027-03-25' }]),
      assistant: ({ says }) => says('a Renata pagou 60'),
      'assistant, adiantado': ({ says }) => says('a Renata pagou 60 adiantado'),
      bank: ({ bank }) => bank('18 60 PIX RECEBIDO RENATA PRADO', 'negocio'),
    },
    'Recebi',
  ],
  [
    'the deposit of that visit: 30',
    {
      appointments: [
        visit('Renata Prado', 100, '2027-03-25', {
          status: 'Agendado',
          deposit: 30,
          depositStatus: 'pendente',
          createdAt: at('2027-03-17'),
        }),
      ],
    },
    {
      'Recebi o sinal': ({ receive }) =>
        void receive([{ kind: 'appt', id: 'Renata Prado 2027-03-25', isDeposit: true }]),
      assistant: ({ says }) => says('a Renata pagou 30 de sinal'),
      'assistant, short': ({ says }) => says('a Renata pagou 30'),
      'assistant, o sinal': ({ says }) => says('recebi o sinal de 30 da Renata'),
      bank: ({ bank }) => bank('18 30 PIX RECEBIDO RENATA PRADO', 'negocio'),
    },
  ],
  [
    'the invoice of the card: 300',
    onCard,
    {
      'Pagar in Cartões': ({ own, lists }) => void own.payInvoice(lists.cards[0], 300, 'Itaú', '2027-03'),
      'Despesa "Fatura"': ({ form }) => form({}, { amount: '300', description: 'Fatura do cartão' }),
      assistant: ({ says }) => says('paguei 300 da fatura do cartão'),
      notice: ({ shares }) => shares('Pagamento da fatura do cartão realizado: R$ 300,00 em 18/03'),
      bank: ({ bank }) => bank('18 -300 PAGAMENTO DE FATURA ROXINHO'),
    },
  ],
  [
    'bought by credit card: 50',
    {},
    {
      'Despesa, card': ({ form }) => form({}, { amount: '50', description: 'Farmácia', source: 'card' }),
      assistant: ({ says }) => says('gastei 50 na farmácia no cartão'),
      notice: ({ shares }) =>
        shares('Compra no crédito aprovada: R$ 50,00 em FARMACIA SOL, cartão final 1234'),
      'notice to the assistant': ({ says }) =>
        says('Compra no crédito aprovada: R$ 50,00 em FARMACIA SOL, cartão final 1234'),
      'invoice of the bank': ({ bank }) =>
        bank('18 -50 FARMACIA SOL', 'pessoal', { accountId: null, cardId: 'Roxinho' }),
    },
    'assistant',
  ],
  [
    'a client pays her package: 300',
    { packages: [pack] },
    {
      Recebi: ({ receive }) => void receive([{ kind: 'package', id: 'pack' }]),
      assistant: ({ says }) => says('a Renata pagou 300 do pacote'),
      notice: ({ shares }) => shares('Você recebeu um Pix de R$ 300,00 de RENATA PRADO'),
      bank: ({ bank }) => bank('18 300 PIX RECEBIDO RENATA PRADO', 'negocio'),
    },
  ],
  [
    'a package is sold and paid: 300',
    {},
    {
      'Novo pacote': ({ all }) =>
        void all.packages.save({
          ...pack,
          createdAt: at(on),
          paid: true,
          parts: [{ id: 'resto', on, amount: 300 }],
        }),
      assistant: ({ says }) => says('vendi um pacote de 300 pra Renata'),
      'assistant, recebi': ({ says }) => says('recebi 300 do pacote da Renata'),
      bank: ({ bank }) => bank('18 300 PIX RECEBIDO RENATA PRADO', 'negocio'),
    },
    'Novo pacote',
  ],
  [
    'a month of the club: 99',
    { club: [member] },
    {
      Recebi: ({ receive }) => void receive([{ kind: 'club', id: 'member:2027-03' }]),
      assistant: ({ says }) => says('a Renata pagou a mensalidade de 99'),
      bank: ({ bank }) => bank('18 99 PIX RECEBIDO RENATA PRADO', 'negocio'),
    },
  ],
  [
    'a client owes: 60',
    {},
    {
      'Concluir, not paid': ({ stores }) => void stores.appointments.save(visit('Renata Prado', 60, on)),
      'Vender, fiado': ({ sells }) =>
        void sells({
          items: [{ productId: '', name: 'Corte', qty: 1, price: 60, cost: 0 }],
          method: 'fiado',
          clientId: 'Renata Prado',
        }),
      assistant: ({ says }) => says('a Renata ficou devendo 60'),
    },
    'Vender, fiado',
  ],
  [
    'three shampoos are sold: 135',
    {},
    {
      Vender: ({ sells }) =>
        void sells({
          items: [{ productId: 'Xampu', name: 'Xampu', qty: 3, price: 45, cost: 22.5 }],
          method: 'pix',
        }),
      assistant: ({ says }) => says('vendi 3 xampus por 135'),
      'assistant, each': ({ says }) => says('vendi 3 xampus por 45 cada'),
      notice: ({ shares }) => shares('Você recebeu um Pix de R$ 135,00 de LUANA REIS'),
      bank: ({ bank }) => bank('18 135 PIX RECEBIDO LUANA REIS', 'negocio'),
    },
    'Vender',
  ],
  [
    'three shampoos on credit: 135',
    {},
    {
      'Vender, fiado': ({ sells }) =>
        void sells({
          items: [{ productId: 'Xampu', name: 'Xampu', qty: 3, price: 45, cost: 22.5 }],
          method: 'fiado',
          clientId: 'Renata Prado',
        }),
      assistant: ({ says }) => says('a Renata levou 3 xampus fiado por 135'),
    },
    'Vender, fiado',
  ],
  [
    'a gift card is paid: 100',
    { gifts: [gift] },
    {
      Recebi: ({ receive }) => void receive([{ kind: 'gift', id: 'gift' }]),
      assistant: ({ says }) => says('a Renata pagou 100 do vale presente'),
      bank: ({ bank }) => bank('18 100 PIX RECEBIDO RENATA PRADO', 'negocio'),
    },
  ],
  [
    'a commission is paid: 300',
    {
      team: [
        { ...made, id: 'Beto', name: 'Beto', pctService: 40, pctProduct: 10, active: true, payouts: {} },
      ],
    },
    {
      'Despesa, Negócio': ({ form }) =>
        form({}, { amount: '300', description: 'Comissão do Beto', scope: 'negocio' }),
      'Nova despesa': ({ expense }) =>
        expense({ value: '300', description: 'Comissão do Beto', category: 'Outros' }),
      assistant: ({ says }) => says('paguei 300 de comissão pro Beto'),
      bank: ({ bank }) => bank('18 -300 PIX ENVIADO BETO LIMA', 'negocio'),
    },
  ],
  [
    'goods are bought: 200',
    {},
    {
      'Despesa, Negócio': ({ form }) =>
        form({}, { amount: '200', description: 'Xampus pra revenda', scope: 'negocio' }),
      'Nova despesa': ({ expense }) => expense({ value: '200', description: 'Xampus', category: 'Produtos' }),
      'Estoque, entrada': ({ shop }) => void shop.addStock('Xampu', 10, 'entrada', 20),
      assistant: ({ says }) => says('comprei 10 xampus por 200 pra revender'),
      'assistant, mercadoria': ({ says }) => says('comprei 200 de mercadoria'),
      bank: ({ bank }) => bank('18 -200 PIX ENVIADO DISTRIBUIDORA BELA LTDA', 'negocio'),
    },
    'Despesa, Negócio',
  ],
  [
    'an expense is given back: 45',
    {},
    {
      Receita: ({ form }) => form({ tipo: 'receita' }, { amount: '45', description: 'Reembolso da loja' }),
      'Receita, Negócio': ({ form }) =>
        form(
          { tipo: 'receita' },
          { amount: '45', description: 'Reembolso da distribuidora', scope: 'negocio' },
        ),
      assistant: ({ says }) => says('recebi 45 de reembolso'),
      'assistant, devolveu': ({ says }) => says('a loja me devolveu 45'),
      'assistant, estorno': ({ says }) => says('recebi um estorno de 45'),
      notice: ({ shares }) => shares('Estorno de R$ 45,00 de LOJA SOL creditado na sua conta'),
      bank: ({ bank }) => bank('18 45 ESTORNO LOJA SOL'),
      'bank, Negócio': ({ bank }) => bank('18 45 ESTORNO DISTRIBUIDORA SOL', 'negocio'),
    },
  ],
  [
    'a client gets money back: 60',
    { appointments: [paidVisit('Renata Prado', 60, '2027-03-16')] },
    {
      Desfazer: ({ stores }) =>
        void stores.appointments.update('Renata Prado 2027-03-16', {
          payment: 'Pendente',
          parts: [],
          status: 'Cancelado',
        }),
      assistant: ({ says }) => says('devolvi 60 pra Renata'),
      'assistant, dinheiro': ({ says }) => says('devolvi o dinheiro da Renata, 60 reais'),
      notice: ({ shares }) => shares('Você enviou um Pix de R$ 60,00 para RENATA PRADO'),
      bank: ({ bank }) => bank('18 -60 PIX ENVIADO RENATA PRADO', 'negocio'),
    },
    'Desfazer',
  ],
  [
    'a visit of today, done and paid by two ways: 100',
    { appointments: [visit('Renata Prado', 100, on, { createdAt: at('2027-03-10') })] },
    {
      Recebi: ({ receive }) => void receive([{ kind: 'appt', id: `Renata Prado ${on}` }]),
      assistant: ({ says }) => says('a Renata pagou 50 no pix e 50 em dinheiro'),
      'assistant, twice': async ({ says }) =>
        `${await says('a Renata pagou 50 no pix')}; ${await says('a Renata pagou 50 em dinheiro')}`,
      'Vender, the service': ({ sells }) =>
        void sells({
          items: [{ productId: 'servico:Corte', name: 'Corte', qty: 1, price: 100, cost: 0 }],
          method: 'pix',
          clientId: 'Renata Prado',
        }),
    },
    'Recebi',
  ],
  [
    'a tenth of the salary is put aside by a rule: 2000',
    guardar,
    {
      Receita: ({ form }) => form({ tipo: 'receita' }, { amount: '2000', description: 'Salário' }),
      assistant: ({ says }) => says('recebi 2000 de salário'),
      notice: ({ shares }) => shares('Seu salário caiu! R$ 2.000,00 creditado em sua conta'),
      bank: ({ bank }) => bank('18 2000 CREDITO DE SALARIO METALURGICA'),
    },
    'Receita',
  ],
  [
    'a rule sorts a shop as one of the business: 80',
    sorts,
    {
      Despesa: ({ form }) => form({}, { amount: '80', description: 'Cosméticos Bela' }),
      assistant: ({ says }) => says('gastei 80 na cosméticos bela'),
      notice: ({ shares }) =>
        shares('Compra no débito aprovada: R$ 80,00 em COSMETICOS BELA, 18/03 às 10:12'),
      bank: ({ bank }) => bank('18 -80 COMPRA CARTAO COSMETICOS BELA'),
    },
  ],
  [
    'fuel of the household: 120',
    {},
    {
      Despesa: ({ form }) => form({}, { amount: '120', description: 'Gasolina' }),
      assistant: ({ says }) => says('gastei 120 de gasolina'),
      notice: ({ shares }) => shares('Compra no débito aprovada: R$ 120,00 em POSTO BOA VIAGEM'),
      bank: ({ bank }) => bank('18 -120 COMPRA CARTAO POSTO BOA VIAGEM'),
    },
  ],
];

const booked = { status: 'Agendado', deposit: 30, depositStatus: 'pendente', createdAt: at('2027-03-17') };
const PAID_BY_PIX: [what: string, amount: number, records: any][] = [
  ['a deposit', 30, { appointments: [visit('Renata Prado', 100, '2027-03-25', booked)] }],
  ['a gift card', 100, { gifts: [gift] }],
  ['a month of the club', 99, { club: [member] }],
  ['a package', 300, { packages: [pack] }],
];

const last = (lists: any) => lists.txs.at(-1);
/** What is done at one door and taken back or corrected at another, beside what all figures should say then. */
export const BACK: [fact: string, records: any, act: (use: any) => unknown, right: (use: any) => unknown][] =
  [
    [
      'put into a goal by Metas, corrected in the list to 50',
      { goals: [{ ...goal('Viagem', 3000, 0), deposits: [] }] },
      ({ own, lists, edit }) => {
        own.deposit(lists.goals[0], 500, 'Itaú');
        edit(last(lists).id, { amount: '50' });
      },
      ({ own, lists }) => void own.deposit(lists.goals[0], 50, 'Itaú'),
    ],
    [
      'put into a goal by Metas, deleted in the list',
      { goals: [{ ...goal('Viagem', 3000, 0), deposits: [] }] },
      ({ own, lists }) => {
        own.deposit(lists.goals[0], 500, 'Itaú');
        own.removeTx(last(lists).id);
      },
      () => undefined,
    ],
    [
      'salary typed as 20000, a tenth put aside by a rule, corrected to 2000',
      guardar,
      async ({ form, lists, edit }) => {
        const [saved] = await form({ tipo: 'receita' }, { amount: '20000', description: 'Salário' });
        edit(saved.id, { amount: '2000' });
      },
      ({ form }) => form({ tipo: 'receita' }, { amount: '2000', description: 'Salário' }),
    ],
    [
      'told "a Renata pagou 80" for 60, then deleted in the list',
      owes,
      async ({ says, lists, own }) => {
        await says('a Renata pagou 80');
        own.removeTx(last(lists).id);
      },
      () => undefined,
    ],
    [
      'told "a Renata pagou 80" for 60, corrected in the list to 60',
      owes,
      async ({ says, lists, edit }) => {
        await says('a Renata pagou 80');
        edit(last(lists).id, { amount: '60' });
      },
      ({ says }) => says('a Renata pagou 60'),
    ],
    [
      'told "a Renata pagou 80" for 60, corrected in the list to 50',
      owes,
      async ({ says, lists, edit }) => {
        await says('a Renata pagou 80');
        edit(last(lists).id, { amount: '50' });
      },
      ({ says }) => says('a Renata pagou 50'),
    ],
    [
      'the light paid by the assistant, deleted in the list',
      lights,
      async ({ says, lists, own }) => {
        await says('paguei 180 de luz');
        own.removeTx(last(lists).id);
      },
      () => undefined,
    ],
    [
      'the shared internet paid as 200 in Contas, corrected in the list to 100',
      shared,
      ({ paysBill, lists, edit }) => {
        const { id } = paysBill('Internet', 100);
        edit(id, { amount: '80' });
      },
      ({ paysBill }) => void paysBill('Internet', 80),
    ],
    [
      'the tax marked as paid, deleted in the list',
      {},
      ({ paysDas, own, lists }) => {
        paysDas();
        own.removeTx(last(lists).id);
      },
      () => undefined,
    ],
    [
      'the invoice paid in Cartões, deleted in the list',
      onCard,
      ({ own, lists }) => {
        own.payInvoice(lists.cards[0], 300, 'Itaú', '2027-03');
        own.removeTx(last(lists).id);
      },
      () => undefined,
    ],
    [
      'the invoice paid in Cartões, corrected in the list to 200',
      onCard,
      ({ own, lists, edit }) => {
        own.payInvoice(lists.cards[0], 300, 'Itaú', '2027-03');
        edit(last(lists).id, { amount: '200' });
      },
      ({ own, lists }) => void own.payInvoice(lists.cards[0], 200, 'Itaú', '2027-03'),
    ],
    [
      'told as an expense of the household, corrected in the list to one of the business',
      {},
      async ({ says, lists, edit }) => {
        await says('gastei 80 de material');
        edit(last(lists).id, { scope: 'negocio' });
      },
      ({ says }) => says('gastei 80 de material do salão'),
    ],
    [
      'told as an expense, corrected in the list to a transfer into savings',
      {},
      async ({ says, lists, edit }) => {
        await says('gastei 300');
        edit(last(lists).id, { type: 'transferencia', toAccountId: 'Poupança' });
      },
      ({ says }) => says('guardei 300 na poupança'),
    ],
    [
      'paid in Cobranças, then opened again in the agenda',
      owes,
      ({ receive, stores }) => {
        receive([{ kind: 'appt', id: 'Renata Prado 2027-03-16' }]);
        stores.appointments.update('Renata Prado 2027-03-16', { payment: 'Pendente', parts: [] });
      },
      () => undefined,
    ],
    [
      'the line of her payment corrected in the list from 60 to 40',
      owes,
      async ({ bank, lists, edit }) => {
        await bank('18 60 PIX RECEBIDO RENATA PRADO', 'negocio');
        edit(last(lists).id, { amount: '40' });
      },
      ({ bank }) => bank('18 40 PIX RECEBIDO RENATA PRADO', 'negocio'),
    ],
    [
      'the line of her payment deleted in the list',
      owes,
      async ({ bank, lists, own }) => {
        await bank('18 60 PIX RECEBIDO RENATA PRADO', 'negocio');
        own.removeTx(last(lists).id);
      },
      () => undefined,
    ],
    [
      'the line of the light deleted in the list',
      lights,
      async ({ bank, lists, own }) => {
        await bank('18 -180 PAGTO CONTA LUZ ENEL');
        own.removeTx(last(lists).id);
      },
      () => undefined,
    ],
    [
      'an expense of Financeiro, its line deleted in the list',
      {},
      async ({ expense, bank, lists, own }) => {
        await expense({ value: '80', description: 'Material do salão' });
        await bank('18 -80 COMPRA CARTAO COSMETICOS BELA', 'negocio');
        own.removeTx(last(lists).id);
      },
      ({ expense }) => expense({ value: '80', description: 'Material do salão' }),
    ],
    [
      'an expense of Financeiro, its line there, then deleted in Financeiro',
      {},
      async ({ expense, bank, stores }) => {
        const { id } = await expense({ value: '80', description: 'Material do salão' });
        await bank('18 -80 COMPRA CARTAO COSMETICOS BELA', 'negocio');
        stores.expenses.removeMany([id]);
      },
      ({ bank }) => bank('18 -80 COMPRA CARTAO COSMETICOS BELA', 'negocio'),
    ],
    [
      'three shampoos sold on credit by the assistant, paid in Cobranças',
      {},
      async ({ says, receive, lists }) => {
        await says('a Renata levou 3 xampus fiado por 135');
        receive([{ kind: 'sale', id: lists.sales.at(-1).id }]);
      },
      ({ sells }) =>
        void sells({
          items: [{ productId: '', name: 'Xampu', qty: 1, price: 135, cost: 0 }],
          method: 'pix',
          clientId: 'Renata Prado',
        }),
    ],
    [
      'pró-labore by its button, corrected in the list to 300',
      {},
      async ({ form, edit }) => {
        const [saved] = await form(
          { tipo: 'receita', cat: 'Pró-labore' },
          { amount: '500', description: 'Pró-labore março 2027' },
        );
        edit(saved.id, { amount: '300' });
      },
      ({ form }) =>
        form({ tipo: 'receita', cat: 'Pró-labore' }, { amount: '300', description: 'Pró-labore março 2027' }),
    ],
    ...PAID_BY_PIX.map(([what, amount, records]): (typeof BACK)[number] => [
      `the notice that pays ${what}, deleted in the list`,
      records,
      async ({ shares, lists, own }) => {
        await shares(`Você recebeu um Pix de R$ ${amount},00 de RENATA PRADO`);
        own.removeTx(last(lists).id);
      },
      () => undefined,
    ]),
  ];
