// Bank lines, and what they are taken for. A line is "day/month amount text", of May 2026; an account's name before a
// colon begins another statement.
import type { App } from '../app';
import type { Asking } from '../ask';
import { phones, type Lists } from '../phone';
import {
  account,
  bill,
  card,
  client,
  entry,
  money,
  paidVisit,
  plain,
  sale,
  visit,
  type Day,
} from '../records';

type Question = [about: string, records: Lists, lines: string];

const TODAY = '2026-05-31';
const day = (date: number): Day => `2026-05-${String(date).padStart(2, '0')}`;
const bills = (...list: [name: string, amount: number, due: number][]): Lists => ({
  bills: list.map(([name, amount, due]) => bill(name, amount, day(due))),
});
const owe = (...list: [who: string, amount: number, date: number][]): Lists => ({
  appointments: list.map(([who, amount, date]) => visit(who, amount, day(date))),
});

// prettier-ignore
const BILLS: Question[] = [
  // Bought in a shop, or paid by card at the machine.
  ['Academia by debit card', bills(['Academia', 99.9, 10]), '10/05 -99,90 Compra no débito - SMARTFIT'],
  ['Netflix, dearer than last month', bills(['Netflix', 55.9, 10]), '10/05 -59,90 Compra no débito - NETFLIX.COM'],
  ['Academia, Itaú', bills(['Academia', 99.9, 10]), '10/05 -99,90 RSCCD-SMARTFIT 10/05'],
  ['Luz, and a lamp for the same price', bills(['Luz', 230, 10]), '09/05 -230,00 COMPRA CARTAO CASA DA LUZ\n10/05 -231,40 PAGTO CONTA LUZ ENEL'],
  ['Gás, a bottle', bills(['Gás', 110, 15]), '12/05 -110,00 PIX ENVIADO JOAO GAS'],
  // Paid as bills mostly are.
  ['Conta Vivo', bills(['Conta Vivo', 60, 10]), '10/05 -62,00 PAGTO ELETRON COBRANCA VIVO'],
  ['Conta de luz without a name', bills(['Conta de luz', 180, 10]), '10/05 -190,00 PAGAMENTO DE CONTA'],
  ['Conta de luz, Cemig', bills(['Conta de luz', 180, 10]), '10/05 -195,30 PAGAMENTO CONTA CEMIG'],
  ['Água, Sabesp by direct debit', bills(['Água', 80, 12]), '12/05 -83,15 DEB AUT SABESP'],
  ['Luz, Coelba', bills(['Luz', 240, 15]), '16/05 -247,83 DA  COELBA 00012345678'],
  ['Aluguel to the landlord', bills(['Aluguel', 1200, 5]), '06/05 -1200,00 PIX ENVIADO JOSE PEREIRA'],
  ['Seguro do carro, a little dearer', bills(['Seguro do carro', 200, 15]), '15/05 -205,00 DEB AUT PORTO SEGURO'],
  ['Condomínio', bills(['Condomínio', 380, 10]), '10/05 -380,00 INT PAG TIT 237 COND ED'],
  ['Financiamento', bills(['Parcela do carro', 789.5, 20]), '20/05 -789,50 PAGAMENTO DE BOLETO BV FINANCEIRA'],
  ['Plano de saúde', bills(['Unimed', 412.3, 10]), '10/05 -412,30 PAGTO COBRANCA UNIMED'],
  ['Faculdade', bills(['Faculdade', 650, 7]), '07/05 -650,00 BOLETO PAGO ANHANGUERA EDUCACIONAL'],
  ['Contador', bills(['Contador', 250, 10]), '11/05 -250,00 PIX ENVIADO OLIVEIRA CONTABILIDADE'],
  ['DAS as a bill', bills(['DAS MEI', 86.05, 20]), '20/05 -86,05 PAGAMENTO DAS SIMPLES NACIONAL'],
  ['old debts and the DAS', bills(['Parcelamento DAS', 52, 29], ['DAS MEI', 86.05, 20]), '20/05 -86,05 SIMPLES NACIONAL\n29/05 -52,00 PARCELAMENTO SIMPLES NACIONAL'],
  ['a month late', bills(['Luz', 180, 2]), '28/05 -184,90 PAGTO CONTA LUZ ENEL'],
  ['four weeks of cleaning', { bills: [bill('Faxina', 150, day(4), { recurrence: 'semanal' })] }, '04/05 -150,00 PIX ENVIADO CIDA\n11/05 -150,00 PIX ENVIADO CIDA\n18/05 -150,00 PIX ENVIADO CIDA\n25/05 -150,00 PIX ENVIADO CIDA'],
  // Names and amounts near each other.
  ['Luz at home and at the shop', bills(['Luz', 200, 10], ['Luz do salão', 350, 12]), '12/05 -214,20 ENEL\n12/05 -341,90 ENEL'],
  ['Celular and Internet', bills(['Celular', 65, 10], ['Internet', 120, 10]), '10/05 -67,30 VIVO\n10/05 -121,50 CLARO'],
  ['Aluguel and Condomínio, one agency', bills(['Aluguel', 1200, 5], ['Condomínio', 450, 10]), '06/05 -1210,00 BOLETO IMOBILIARIA CENTRAL\n08/05 -452,00 BOLETO IMOBILIARIA CENTRAL'],
  ['Netflix and Spotify', bills(['Netflix', 39.9, 10], ['Spotify', 34.9, 10]), '10/05 -34,90 SPOTIFY BRASIL\n11/05 -39,90 NETFLIX.COM'],
  ['Escola and Escola de inglês', bills(['Escola', 450, 5], ['Escola de inglês', 230, 5]), '05/05 -230,00 PIX ENVIADO WIZARD IDIOMAS\n05/05 -450,00 PIX ENVIADO COLEGIO ALFA'],
  ['Internet, and a recharge', bills(['Internet', 99.9, 15]), '08/05 -50,00 RECARGA CELULAR TIM\n15/05 -99,90 CLARO NET'],
  ['Celular, and lunch at Oi Lanches', bills(['Celular', 45, 15]), '12/05 -30,00 PIX ENVIADO OI LANCHES'],
  ['Luz, and a shop called Energia', bills(['Luz', 200, 15]), '12/05 -150,00 PIX ENVIADO ENERGIA SUPLEMENTOS\n15/05 -204,10 PAGTO CONTA ENEL'],
  ['Água, and petrol at Águas Claras', bills(['Água', 70, 15]), '12/05 -50,00 POSTO AGUAS CLARAS\n15/05 -72,00 CAESB'],
  // Noted before the statement came.
  ['Luz paid by hand, 180 for 182,35', { bills: [bill('Luz', 180, '2026-06-10')], txs: [entry(day(10), 'Luz', 180, { billId: 'Luz', accountId: 'Itaú' })] }, '10/05 -182,35 CEMIG'],
  ['Aluguel told a week later', { bills: [bill('Aluguel', 900, '2026-06-10')], txs: [entry(day(18), 'Aluguel', 900, { billId: 'Aluguel' })] }, '10/05 -900,00 PIX ENVIADO IMOBILIARIA SOL'],
  ['Água paid, and another one', { bills: [bill('Água', 80, '2026-06-10')], txs: [entry(day(10), 'Água', 80, { billId: 'Água', accountId: 'Itaú' })] }, '10/05 -80,00 CEDAE\n12/05 -60,00 CEDAE'],
  ['DAS noted, with a fine at the bank', { txs: [entry(day(20), 'DAS MEI', 76.9, { category: 'DAS MEI', scope: 'negocio' })] }, '22/05 -78,30 PAGAMENTO DAS SIMPLES NACIONAL'],
];

// prettier-ignore
const CLIENTS: Question[] = [
  ['ten days later', owe(['Ana Souza', 80, 10]), '20/05 80,00 PIX RECEBIDO ANA SOUZA'],
  ['only ANA, of two', owe(['Ana Souza', 80, 10], ['Ana Lima', 80, 10]), '20/05 80,00 PIX RECEBIDO ANA'],
  ['with a tip', owe(['Ana Souza', 80, 10]), '10/05 100,00 PIX RECEBIDO ANA SOUZA'],
  ['ten cents less', owe(['Ana Souza', 80, 10]), '10/05 79,90 PIX RECEBIDO ANA SOUZA'],
  ['her husband, the next day', owe(['Ana Souza', 80, 10]), '11/05 80,00 PIX RECEBIDO MARCOS SOUZA'],
  ['a stranger, two owe as much', owe(['Ana Souza', 80, 10], ['Bruna Reis', 80, 12]), '13/05 80,00 PIX RECEBIDO MARCOS TELES'],
  ['another client, who owes nothing', owe(['Ana Souza', 80, 10]), '10/05 80,00 PIX RECEBIDO BRUNA REIS'],
  ['Dona Rita', owe(['Dona Rita', 60, 10]), '18/05 60,00 PIX RECEBIDO RITA DE CASSIA GOMES'],
  ['Zé is José', owe(['Zé da Padaria', 40, 10]), '11/05 40,00 PIX RECEBIDO JOSE LOPES'],
  // Names that contain each other.
  ['Maria owes 50, Maria Lúcia 80 and pays 50', owe(['Maria', 50, 10], ['Maria Lúcia', 80, 10]), '12/05 50,00 PIX RECEBIDO MARIA LUCIA PINTO'],
  ['the same, then Maria pays', owe(['Maria', 50, 10], ['Maria Lúcia', 80, 10]), '12/05 50,00 PIX RECEBIDO MARIA LUCIA PINTO\n15/05 50,00 PIX RECEBIDO MARIA'],
  ['Ana Souza owes 50, Ana Lima 100 and pays half', owe(['Ana Souza', 50, 10], ['Ana Lima', 100, 8]), '12/05 50,00 PIX RECEBIDO ANA LIMA'],
  ['João Pedro owes, João Carlos pays', owe(['João Pedro Alves', 130, 10]), '20/05 130,00 PIX RECEBIDO JOAO CARLOS DIAS'],
  ['João Pedro, cut short', owe(['João Pedro Alves', 130, 10]), '20/05 130,00 PIX RECEBIDO JOAO P ALVES'],
  ['Rosa owes, Rosângela pays', owe(['Rosa', 50, 10]), '18/05 50,00 PIX RECEBIDO ROSANGELA PINTO'],
  ['Silva owes, José Silva pays', owe(['Silva', 50, 10]), '18/05 50,00 PIX RECEBIDO JOSE SILVA'],
  ['Tatiana, with the day behind', owe(['Tatiana', 50, 10]), '18/05 50,00 PIX TRANSF TATIANA18/05'],
  ['Oliveira & Filhos pay, Oliveira Contabilidade owes', owe(['Oliveira Contabilidade', 400, 10]), '25/05 400,00 TED RECEBIDA OLIVEIRA E FILHOS'],
  ['a company by its own name', owe(['Oliveira Contabilidade', 400, 10]), '25/05 400,00 TED RECEBIDA OLIVEIRA CONTABILIDADE LTDA'],
  // In parts, and several at once.
  ['in two halves', owe(['Carlos Mendes', 150, 10]), '11/05 75,00 PIX RECEBIDO CARLOS MENDES\n20/05 75,00 PIX RECEBIDO CARLOS MENDES'],
  ['two visits at once', owe(['Carlos Mendes', 50, 1], ['Carlos Mendes', 70, 10]), '11/05 120,00 PIX RECEBIDO CARLOS MENDES'],
  ['a mother for three', owe(['Helena Prado', 35, 3], ['Clara Prado', 70, 3], ['Neusa Prado', 40, 3]), '03/05 145,00 PIX TRANSF  HELENA 03/05'],
  ['both pay the same', owe(['Ana Souza', 50, 10], ['Bruna Reis', 50, 10]), '11/05 50,00 PIX RECEBIDO BRUNA REIS\n12/05 50,00 PIX RECEBIDO ANA SOUZA'],
  ['a deposit ahead', { appointments: [visit('Carlos Mendes', 150, day(20), { status: 'Agendado', deposit: 30, depositStatus: 'pendente' })] }, '10/05 30,00 PIX RECEBIDO CARLOS MENDES'],
  ['half told, half at the bank', { appointments: [visit('Carlos Mendes', 220, day(5), { parts: [{ id: 'x', on: day(5), amount: 110 }] })] }, '05/05 110,00 PIX RECEBIDO CARLOS MENDES\n19/05 110,00 PIX RECEBIDO CARLOS MENDES'],
  // Noted as received before.
  ['received, then the line', { appointments: [paidVisit('Carlos Mendes', 50, day(10))] }, '10/05 50,00 PIX RECEBIDO CARLOS MENDES'],
  ['received, and a second cut that nobody noted', { appointments: [paidVisit('Carlos Mendes', 50, day(10))] }, '10/05 50,00 PIX RECEBIDO CARLOS MENDES\n12/05 50,00 PIX RECEBIDO CARLOS MENDES'],
  ['received in cash, a new client pays as much', { appointments: [paidVisit('Carlos Mendes', 50, day(10))] }, '11/05 50,00 PIX RECEBIDO LUANA PRADO'],
  ['given back', { appointments: [paidVisit('Bruna Reis', 80, day(10))] }, '10/05 80,00 PIX RECEBIDO BRUNA REIS\n11/05 -80,00 PIX ENVIADO BRUNA REIS'],
  // Sold at the counter, on credit or ahead.
  ['a sale by Pix', { sales: [sale(null, 38, day(10), 'pix')] }, '10/05 38,00 PIX RECEBIDO LUANA PRADO'],
  ['a sale in cash, a Pix as high', { sales: [sale(null, 38, day(10), 'dinheiro')] }, '10/05 38,00 PIX RECEBIDO LUANA PRADO'],
  ['a sale on credit', { sales: [sale('Bruna Reis', 45, day(1), 'fiado')] }, '21/05 45,00 PIX RECEBIDO BRUNA REIS'],
  ['a package in two parts', { packages: [{ id: 'Pacote', clientId: 'Bruna Reis', name: 'Pacote', sessionsTotal: 5, price: 300, paid: false, expiresOn: null, createdAt: Date.parse('2026-05-05T12:00:00Z'), updatedAt: 1 }] }, '08/05 150,00 PIX RECEBIDO BRUNA REIS\n28/05 150,00 PIX RECEBIDO BRUNA REIS'],
];

/** Each of a bill of 120, as banks write them. */
const SUPPLIERS =
  'Luz: ENEL | Luz: CEMIG | Luz: CPFL ENERGIA | Conta de luz: COELBA | Água: SABESP | Água: COPASA | Gás: COMGAS | ' +
  'Internet: CLARO | Internet: VIVO FIBRA | Internet: OI FIBRA | Celular: TIM | Celular: VIVO | Aluguel: IMOBILIARIA SOL | ' +
  'Condomínio: COND ED AURORA | Escola: COLEGIO OBJETIVO | Academia: SMARTFIT | Netflix: NETFLIX.COM | Spotify: SPOTIFY | ' +
  'Plano de saúde: UNIMED | Seguro do carro: PORTO SEGURO | Faculdade: ANHANGUERA | Contador: CONTABILIZEI | Creche: CRECHE TIA LU';
const WAYS = ['Compra no débito - ', 'PAGTO BOLETO ', 'DEB AUT ', 'PIX ENVIADO '];

/** The second sends the money. */
const NAMESAKES =
  'Maria, Maria Lúcia | Ana, Ana Paula | Ana Paula, Ana | Paula, Ana Paula | João, João Pedro | José, José Carlos | ' +
  'Rita, Rita de Cássia | Carla, Carla Mendes | Carlos, Carlos Eduardo | Luiz, Luiz Otávio | Leo, Leonardo | Rosa, Rosana | ' +
  'Maria José, José Maria | Marcos Souza, Marcos Silva | Ana Lima, Ana Lima Souza | Dona Maria, Maria Helena | ' +
  'Fernanda, Fernando | Bia, Beatriz | Camila Rios, Carla Rios | João da Silva, João Silva Santos | Silva, Ana Silva';

const purse = [account('Itaú'), account('Carteira', 100, 'carteira')];
const savings = [account('Itaú'), account('Poupança', 500, 'poupanca')];
const banks = [account('Itaú'), account('Nubank', 300)];
const typed = (date: number, to: string) =>
  entry(day(date), 'Guardar', 200, {
    type: 'transferencia',
    category: 'Transferência',
    accountId: 'Itaú',
    toAccountId: to,
  });

// prettier-ignore
const MOVES: Question[] = [
  ['cash taken out', { accounts: purse }, '10/05 -200,00 SAQUE 24H'],
  ['cash taken out, no wallet', {}, '10/05 -200,00 SAQUE 24H'],
  ['cash taken out, noted two days later', { accounts: purse, txs: [typed(12, 'Carteira')] }, '10/05 -200,00 SAQUE 24H'],
  ['cash that was earned, put in', { accounts: purse }, '10/05 900,00 DEPOSITO EM DINHEIRO'],
  ['a tenant pays in cash', { accounts: purse }, '10/05 800,00 DEP DINHEIRO ATM'],
  ['cash taken out and put back', { accounts: purse }, '08/05 -300,00 SAQUE 24H\n10/05 200,00 DEPOSITO EM DINHEIRO'],
  ['put into savings', { accounts: savings }, '10/05 -200,00 APLICACAO POUPANCA'],
  ['put into savings, both statements', { accounts: savings }, '10/05 -200,00 APLICACAO POUPANCA\nPoupança:\n10/05 200,00 APLICACAO'],
  ['the same, savings first', { accounts: savings }, 'Poupança:\n10/05 200,00 DEPOSITO POUPANCA\nItaú:\n10/05 -200,00 APLICACAO POUPANCA'],
  ['savings noted by hand', { accounts: savings, txs: [typed(10, 'Poupança')] }, '10/05 -200,00 APLICACAO POUPANCA'],
  ['in and out again', { accounts: savings }, '10/05 -200,00 APLICACAO POUPANCA\n11/05 200,00 RESGATE POUPANCA\nPoupança:\n10/05 200,00 APLICACAO\n11/05 -200,00 RESGATE'],
  ['money back from a CDB of the bank', { accounts: [...banks, account('XP', 0, 'investimento')] }, '10/05 200,00 RESGATE CDB'],
  ['own Pix to the other bank', { accounts: banks }, '10/05 -200,00 PIX ENVIADO AURORA CAMPOS\nNubank:\n10/05 200,00 Transferência recebida - AURORA CAMPOS'],
  ['the same, and a client pays as much', { accounts: banks }, '10/05 -200,00 PIX ENVIADO AURORA CAMPOS\n11/05 200,00 PIX RECEBIDO BIA LEAL\nNubank:\n10/05 200,00 Transferência recebida - AURORA CAMPOS'],
  ['the husband sends his part', { accounts: banks }, '06/05 1800,00 PIX TRANSF  RUI MOR06/05\nNubank:\n06/05 -1800,00 Transferência enviada pelo Pix - Aurora Campos'],
];

const visa = { cards: [card('Nubank', 5, 15)] };
// prettier-ignore
const INVOICES: Question[] = [
  ['an invoice', visa, '15/05 -850,00 PAGAMENTO DE FATURA'],
  ['of Nubank', visa, '15/05 -850,00 PAGTO FATURA CARTAO NUBANK'],
  ['of the month', visa, '15/05 -850,00 PAGAMENTO FATURA DO MES'],
  ['by direct debit', visa, '15/05 -850,00 DEB AUT FATURA CARTAO VISA'],
  ['noted by hand', { ...visa, txs: [entry(day(15), 'Fatura Nubank 05/2026', 850, { category: 'Pagamento de fatura', cardId: 'Nubank', accountId: 'Itaú' })] }, '15/05 -850,00 PAGAMENTO DE FATURA'],
  ['two cards', { cards: [card('Nubank', 5, 15), card('Itaú Visa', 3, 12)] }, '12/05 -250,00 FATURA PAGA ITAU VISA\n15/05 -850,00 PAGAMENTO DE FATURA NUBANK'],
  ['of a phone', visa, '15/05 -59,90 PAGAMENTO FATURA DE CELULAR'],
  ['kept as a bill', { ...visa, ...bills(['Fatura Nubank', 900, 15]) }, '15/05 -850,00 PAGAMENTO DE FATURA NUBANK'],
];

// prettier-ignore
const PAYOUTS: Question[] = [
  ['a credit card sale, the next day', { sales: [sale(null, 100, day(10), 'credito')] }, '11/05 97,00 CIELO VENDAS CREDITO'],
  ['a day of debit cards', { sales: [sale(null, 40, day(10), 'debito'), sale(null, 60, day(10), 'debito')] }, '11/05 98,00 REDE VENDAS DEBITO'],
  ['a visit paid by card', { appointments: [paidVisit('Ana Souza', 80, day(10))] }, '11/05 78,40 STONE PAGAMENTOS'],
  ['nothing was noted', {}, '11/05 320,15 GETNET ANTECIPACAO'],
  ['a client called Rede', owe(['Rede de Beleza', 200, 10]), '11/05 200,00 PIX RECEBIDO REDE DE BELEZA'],
];

/** What a line is by itself. */
const ALONE = `
PAG FATURA DE AGOSTO | PAGTO FATURA DA LUZ | DEB AUTOM FATURA TIM | GASTOS CARTAO DE CREDITO | INT PAG TIT BANCO 237
PAG BOLETO ENERGISA | PIX ENVIADO NET PRINT GRAFICA | PIX ENVIADO CASA DAS AGUAS | PIX ENVIADO CLARO QUE SIM MODAS
PIX ENVIADO TIM MAIA | PIX ENVIADO LIGHT STUDIO | PIX ENVIADO VIVO SABOR | PIX ENVIADO MARIA DAS GRACAS | PAGTO DAS
PAGAMENTO DAS 01/2027 | DARF | REND PAGO APLIC AUT MAIS | CRED JUROS POUPANCA | RENDIMENTO LIQUIDO | RESG AUT
IOF APLICACAO | JUROS CHEQUE ESPECIAL | TED MESMA TITULARIDADE | Dinheiro guardado | Dinheiro resgatado | CRED PIX
PIX RECEBIDO BRENDA SOUZA | PIX RECEBIDO RENDA EXTRA | TED RECEBIDA EMPREENDIMENTOS LTDA | PIX RECEBIDO DEVOLUCAO MARIA
ESTORNO COMPRA | CASHBACK | REEMBOLSO PLANO | EMPRESTIMO LIBERADO | CREDITO PESSOAL | ANTECIPACAO RECEBIVEIS
CIELO VENDAS | REDE VENDAS DEBITO | STONE PAGAMENTOS | PIX RECEBIDO STONE | PIX RECEBIDO TON SOUZA | MERCADO PAGO
SAQUE | SAQUE CARTAO CREDITO | DEPOSITO EM DINHEIRO | DEP CHEQUE | COMPRA CARTAO CLARO FLEX | COMPRA CARTAO LIGHT
SUPERM SAO JOAO | DROGASIL | IFD*BURGER | PIX ENVIADO IMOBILIARIA SOL | ALUGUEL | CONDOMINIO ED SOL | SANEPAR | SAAE
CEG RIO | PIX ENVIADO RGE SUL | PIX ENVIADO NACIONAL GAS | PIX RECEBIDO ENERGIA | PAGTO ELETRON COBRANCA SABESP
PIX ENVIADO AURORA CAMPOS | PIX RECEBIDO AURORA CAMPOS | CRED SALARIO | FOLHA PAGAMENTO | PIX RECEBIDO INVESTIMENTOS SILVA
BB RENDE FACIL | INVEST FACIL | PAG CARTAO DE CREDITO | TARIFA CARTAO DE CREDITO | ANUIDADE CARTAO | TARIFA PACOTE
UBER *TRIP | 99APP *99APP | POSTO IPIRANGA | SHELL BOX | PADARIA PAO DOCE | ACOUGUE BOI GORDO | HORTIFRUTI | PET SHOP
FARMACIA POPULAR | DENTISTA DR JOAO | ESCOLA ALFA | MAGALU | SHOPEE | MERCADOLIVRE | AMAZON BR | CINEMARK | SPOTIFY
DISTRIBUIDORA BELEZA | AUTOPECAS SILVA | RSHOP-SUPERMERCA-01/11 | INSS | IPVA | IPTU | MULTA DETRAN | SEGURO VIDA`;

const KNOWN = [
  'Ana Souza | Ana Lima | Ana | Bruna Reis | Carlos Mendes | Dona Rita | Zé da Padaria | Tatiana | João Pedro Alves | Maria',
  'Maria Lúcia | Silva | Rosa | Oliveira Contabilidade | Helena Prado | Clara Prado | Neusa Prado | Rede de Beleza',
].flatMap((names) => names.split(' | '));
/** Who is saved only where it matters: more names would make others less clear. */
const RARE = ['Ana', 'Rede de Beleza', 'Silva'];

export async function questions({ app, ask }: Asking): Promise<void> {
  const bring = await importer(app);
  const groups = {
    bills: BILLS,
    clients: CLIENTS,
    'own money': MOVES,
    invoices: INVOICES,
    'card machines': PAYOUTS,
  };
  for (const [group, list] of Object.entries(groups)) {
    const scope = list === CLIENTS || list === PAYOUTS ? 'negocio' : 'pessoal';
    for (const [about, records, lines] of list) await ask(group, about, () => bring(records, lines, scope));
  }

  for (const supplier of SUPPLIERS.split(' | '))
    for (const way of WAYS)
      for (const amount of ['120,00', '126,40']) {
        const [name = '', payee] = supplier.split(': ');
        await ask('does it pay a bill of 120', `${name}: ${way}${payee} ${amount}`, async () => {
          const told = await bring(bills([name, 120, 10]), `11/05 -${amount} ${way}${payee}`, 'pessoal');
          return Object.values(told).some((text) => text.includes('[Conta')) ? 'yes' : 'no';
        });
      }
  for (const pair of NAMESAKES.split(' | ')) {
    const [first = '', second = ''] = pair.split(', ');
    const clients = [client(first), client(second)];
    const payer = plain(`${second} Pinto`);
    const situations: [about: string, debts: Lists][] = [
      [`${first} owes 60, ${second} 90`, owe([first, 60, 8], [second, 90, 9])],
      [`${first} and ${second} owe 60`, owe([first, 60, 8], [second, 60, 9])],
      [`only ${first} owes 60`, owe([first, 60, 8])],
    ];
    for (const [about, debts] of situations)
      await ask('whose debt a Pix of 60 pays', `${about}; ${payer} sends it`, async () => {
        const { owed = '' } = await bring(
          { clients, ...debts },
          `14/05 60,00 PIX RECEBIDO ${payer}`,
          'negocio',
        );
        const paid = debts.appointments!.filter(
          ({ clientId, value }) => !owed.split(', ').includes(`${clientId} ${money(value)}`),
        );
        if (paid.length === 0) return 'nobody’s';
        return paid.some(({ clientId }) => clientId === second) ? 'their own' : 'the other one’s';
      });
  }

  const { guesser } = await app('lib/extrato/conciliacao/words/guess');
  const guess = guesser([], ['aurora campos']);
  for (const text of ALONE.trim().split(/ \| |\n/))
    await ask('lines by themselves', text, () =>
      Object.fromEntries(
        [-100, 100].map((amount) => {
          const { type, category, scope } = guess(text, amount);
          return [amount < 0 ? 'out' : 'in', [type, category, scope].filter(Boolean).join(', ')];
        }),
      ),
    );
}

/** Brings statements one after the other, and tells what each line became and how the money stands then. */
export async function importer(app: App) {
  const { incomeOf } = await app('lib/negocio/dinheiro/incomeOf');
  const { debtsOf } = await app('lib/negocio/dinheiro/debtsOf');
  const { accountBalance } = await app('lib/pessoal/balances');
  const { monthSummary } = await app('lib/pessoal/monthSummary');
  const createPhone = await phones(app);

  return async (given: Lists, text: string, scope: string): Promise<Record<string, string>> => {
    const {
      lists,
      money: moneyOn,
      bring,
    } = createPhone({ profile: 'Studio Aurora', holder: 'Aurora Campos' });
    const named = [given.appointments, given.sales, given.packages].flatMap((list) =>
      (list ?? []).map(({ clientId }) => clientId),
    );
    const clients = KNOWN.filter((name) => !RARE.includes(name) || named.includes(name));
    Object.assign(lists, {
      accounts: [account('Itaú')],
      clients: clients.map((name) => client(name)),
      ...given,
    });
    const told: Record<string, string> = {};
    for (const [accountId, rows] of statementsIn(text)) {
      const { shown } = await bring(rows, { accountId, cardId: null, scope, today: TODAY });
      for (const line of shown) told[line.row.key] = meaning(line);
    }
    const now = moneyOn(TODAY);
    const { income, expense } = monthSummary(now.txs, '2026-05', 'pessoal');
    const debts = debtsOf(now).rows.map((row: any) => `${row.clientId} ${money(row.amount)}`);
    const balance = ({ id, opening }: any) => `${id} ${money(accountBalance(id, opening, lists.txs))}`;
    return {
      ...told,
      business: money(incomeOf(now, '2026-05').total),
      earned: money(income),
      spent: money(expense),
      owed: debts.join(', '),
      balances: lists.accounts!.map(balance).join(', '),
    };
  };
}

function meaning({ type, category, scope, match, dup, unsure }: any): string {
  const what = match ? `[${match.label}]` : type === 'transferencia' ? 'own money' : `${category}, ${scope}`;
  return [dup, what, unsure && '?'].filter(Boolean).join(' ');
}

function statementsIn(text: string): [account: string, rows: object[]][] {
  const statements: [string, object[]][] = [['Itaú', []]];
  for (const line of text.split('\n')) {
    const [, date = '', month = '', amount = '', description = ''] =
      /^(\d\d)\/(\d\d) (\S+) (.+)/.exec(line) ?? [];
    if (!date) statements.push([line.replace(':', ''), []]);
    const row = {
      date: `2026-${month}-${date}`,
      amount: Number(amount.replace(',', '.')),
      description,
      key: line,
    };
    if (date) statements.at(-1)![1].push(row);
  }
  return statements.filter(([, rows]) => rows.length > 0);
}
