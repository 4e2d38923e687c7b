// A month of a household with a business as a paper book: what happened, what the banks write of it, what was typed before.
import { cents, dayPlus, dice, type Day } from '../records';

import { BANKS, written, type Act, type Bank, type Format, type Line } from './banks';
import { FAMILY, GIVEN } from './people';

export const FROM: Day = '2027-03-01';
export const TO: Day = '2027-03-31';

export type Scope = 'pessoal' | 'negocio';
/** An account, savings, a wallet or a card. Without a bank it has no statement. */
export interface Place {
  id: string;
  name: string;
  kind: 'corrente' | 'poupanca' | 'investimento' | 'carteira' | 'cartao';
  bank: Bank | null;
  /** Whose money its statement is imported as. */
  scope: Scope;
  /** Of a card: the account that pays it. */
  accountId?: string;
}
export interface Typed {
  how: 'exactly' | 'roughly' | 'on another day' | 'in the wrong account' | 'by a sentence';
  day: Day;
  amount: number;
  at: string | null;
  label: string;
  category: string;
  sentence: string;
  parts?: number;
  /** An expense under "Financeiro". */
  inBusiness?: boolean;
}
/** One thing that happened. */
export interface Deed {
  id: string;
  /** As its errors are called. */
  what: string;
  day: Day;
  amount: number;
  /** What it is on paper: money that came in or went out, or only moved. */
  counts: `${'in' | 'out'} ${Scope}` | null;
  from?: string;
  to?: string;
  /** What statements show of it, each at a place. */
  lines: (Line & { at: string })[];
  typed?: Typed;
  /** The bill that it pays; not its amount when nobody has paid it. */
  bill?: string;
  /** Visits that it pays, each with the day of its "Recebi". */
  visits?: { id: string; client: number; price: number; notedOn: Day | null }[];
  isUnpaid?: boolean;
  /** The later parts of a purchase. */
  parts?: string[];
}
export interface Bill {
  id: string;
  name: string;
  amount: number;
  day: Day;
  weekly: boolean;
  scope: Scope;
  accountId: string;
}
export interface File {
  on: Day;
  at: string;
  from: Day;
  to: Day;
  format: Format;
}
export interface Home {
  /** Of the business, and of its owner where the app knows it. */
  profile: string;
  holder: string | null;
  places: Place[];
  clients: string[];
  bills: Bill[];
  deeds: Deed[];
  files: File[];
}

const SHOPS = [
  ['Mercado', 'Supermercado Central', 'no mercado', 60, 420],
  ['Padaria', 'Padaria Boa', 'na padaria', 8, 45],
  ['Alimentação', 'Restaurante Dois Irmaos', 'no restaurante', 40, 160],
  ['Saúde', 'Farmacia Sao Joao', 'na farmácia', 15, 130],
  ['Combustível', 'Posto Shell Paralela', 'no posto', 50, 250],
  ['Roupas', 'Lojas Renner', 'na Renner', 60, 300],
] as const;
/** Called, usual amount, sender, whose, changes, weekly by Pix. */
const BILLS = [
  ['Luz', 210, 'ENEL DISTRIBUICAO SP', 'pessoal', true, false],
  ['Luz do salão', 340, 'ENEL DISTRIBUICAO SP', 'negocio', true, false],
  ['Internet', 120, 'CLARO SA', 'pessoal', false, false],
  ['Celular', 65, 'VIVO TELEFONICA BRASIL', 'pessoal', true, false],
  ['Água', 80, 'SABESP', 'pessoal', true, false],
  ['Condomínio', 480, 'COND ED PRIMAVERA', 'pessoal', false, false],
  ['Aluguel do salão', 1200, 'IMOBILIARIA SOL LTDA', 'negocio', false, false],
  ['Escola', 650, 'COLEGIO SANTA RITA', 'pessoal', false, false],
  ['Empréstimo', 310.5, 'FINANCEIRA ALFA', 'pessoal', false, false],
  ['Faxina', 150, 'APARECIDA NUNES', 'pessoal', false, true],
] as const;

export function homeOf(seed: number): Home {
  const r = dice(seed + 40_000_000);
  const family = r.of(FAMILY);
  const person = (last = r.of(FAMILY)) =>
    [r.of(GIVEN), r.is(0.6) ? r.of(FAMILY) : '', last].filter(Boolean).join(' ');
  const [she, he] = [person(family), person(r.is(0.7) ? family : undefined)];
  const call = (name: string) => name.split(' ')[0]!;
  const profile = r.is(0.35) ? 'Studio Aurora' : `${call(she)} ${family}`;
  const home: Home = {
    ...{ profile, holder: r.is(0.5) ? she : null },
    ...{ places: [], clients: [], bills: [], deeds: [], files: [] },
  };
  const { places, deeds, bills, files } = home;

  const bank = () =>
    r.pick<Bank>([
      ['nubank', 32],
      ['itau', 20],
      ['bradesco', 14],
      ['bb', 13],
      ['inter', 13],
      ['caixa', 8],
    ]);
  const open = (id: string, kind: Place['kind'], of: Bank | null, name: string, scope: Scope = 'pessoal') => {
    places.push({ id, kind, bank: of, name, scope });
    return places.at(-1)!;
  };
  const hasShop = r.is(0.3);
  const [hers, his] = [bank(), bank()];
  const nameOf = (of: Bank, who: string) =>
    hers === his || r.is(0.5) ? `${BANKS[of]} ${call(who)}` : BANKS[of];
  open('hers', 'corrente', hers, nameOf(hers, she), hasShop || r.is(0.5) ? 'pessoal' : 'negocio');
  open('his', 'corrente', his, nameOf(his, he));
  if (hasShop) open('shop', 'corrente', bank(), 'Conta do salão', 'negocio');
  const pot = r.of([
    ['poupanca', 'itau', 'Poupança'],
    ['poupanca', null, 'Poupança'],
    ['investimento', null, 'Caixinha'],
    ['investimento', null, 'Reserva'],
  ] as const);
  const savings = r.is(0.5) ? open('savings', pot[0], pot[1], pot[2]) : null;
  const wallet = r.is(0.5) ? open('wallet', 'carteira', null, 'Carteira') : null;
  const cards = [hers, ...(r.is(0.4) ? [his] : [])].map((of, place) => {
    const issuer = of === 'itau' ? 'itau' : 'nubank';
    const roxinho = place === 1 && hers !== 'itau' ? `Roxinho ${call(he)}` : 'Roxinho';
    const card = open(`card${place}`, 'cartao', issuer, issuer === 'itau' ? 'Itaú Visa' : roxinho);
    card.accountId = place === 0 ? 'hers' : 'his';
    return card;
  });
  const at = (id: string) => places.find((place) => place.id === id)!;
  const works = at(hasShop ? 'shop' : 'hers');

  const types = r.of([0.25, 0.5, 0.75]);
  const anyDay = () => dayPlus(FROM, r.int(1, 27));
  const odd = (from: number, to: number) => cents(r.int(from * 100, to * 100) / 100);
  const times = (least: number, most: number, happens: () => void) => {
    for (let left = r.int(least, most); left > 0; left -= 1) happens();
  };
  const line = (where: string, act: Act, who: string, day: Day, amount: number) => ({
    ...{ at: where, day, amount },
    text: at(where).kind === 'cartao' ? ([who] as const) : written(at(where).bank!, act, who, day, r),
  });
  type More = Partial<Deed>;
  const add = (what: string, day: Day, amount: number, counts: Deed['counts'], more: More = {}): Deed => {
    deeds.push({ id: `d${deeds.length}`, what, day, amount, counts, lines: [], ...more });
    return deeds.at(-1)!;
  };
  /** Money goes out to somebody, or comes in; where there is a bank, it shows that. */
  const moves =
    (way: 'in' | 'out') =>
    (where: string, act: Act, who: string, what: string, day: Day, amount: number, more: More = {}) => {
      const deed = add(what, day, amount, `${way} pessoal`, {
        [way === 'in' ? 'to' : 'from']: where,
        ...more,
      });
      if (at(where).bank) deed.lines = [line(where, act, who, day, way === 'in' ? amount : -amount)];
      return deed;
    };
  const [gets, pays] = [moves('in'), moves('out')];

  const money = (amount: number) => amount.toFixed(2).replace('.', ',').replace(',00', '');
  type Telling = Partial<Typed> & { share?: number };
  /** Maybe it was typed when it happened. */
  const maybe = (
    deed: Deed,
    label: string,
    category: string,
    sentence: (amount: string) => string,
    { share = types, ...fields }: Telling = {},
  ) => {
    if (!r.is(share)) return;
    const isSilent = deed.lines.some((one) => at(one.at).bank === 'caixa');
    const how = r.pick<Typed['how']>([
      ['exactly', 50],
      ['roughly', isSilent || Number.isInteger(deed.amount) ? 0 : 12],
      ['on another day', 12],
      ['in the wrong account', 12],
      ['by a sentence', 14],
    ]);
    const where = deed.from ?? deed.to ?? null;
    const others = places.filter(({ kind, id }) => kind === 'corrente' && id !== where && id !== deed.to);
    const step = deed.amount > 60 ? 5 : 1;
    // Nobody says the cents of what was bought, and a sentence seldom says the account.
    const isRounded = how === 'roughly' || (how === 'by a sentence' && !isSilent && r.is(0.5));
    const amount = isRounded ? Math.max(5, Math.round(deed.amount / step) * step) : deed.amount;
    deed.typed = {
      ...{ how, label, category, amount },
      day: how === 'on another day' ? dayPlus(deed.day, r.of([-1, 2, 3, 4])) : deed.day,
      at: how === 'in the wrong account' && others.length > 0 ? r.of(others).id : where,
      sentence: sentence(money(amount)),
      ...fields,
    };
  };
  const exactly = (deed: Deed, label: string, where: string | null, category = label): Typed => ({
    ...{ how: 'exactly', day: deed.day, amount: deed.amount, at: where, label, category, sentence: '' },
  });
  /** Where nobody has told whose money it was, the statement's own area stands. */
  const asTold = (deed: Deed, way: 'in' | 'out', whose: Scope, where: string) => {
    deed.counts = `${way} ${deed.typed ? whose : at(where).scope}`;
  };

  // What comes in.
  const salary = gets(
    'his',
    'salary',
    'METALURGICA BAHIA LTDA',
    'salary',
    dayPlus(FROM, r.int(3, 6)),
    odd(1800, 5200),
  );
  maybe(salary, 'Salário', 'Salário', (said) => `recebi ${said} de salário no ${at('his').name}`);
  if (r.is(0.6)) {
    const amount = r.int(5, 25) * 100;
    const own = add(`pro-labore out of the ${hasShop ? 'shop’s' : 'same'} account`, anyDay(), amount, null);
    if (hasShop) {
      const sent = line('shop', 'out', she, own.day, -amount);
      const sender = profile === 'Studio Aurora' && r.is(0.5) ? 'STUDIO AURORA LTDA' : she;
      Object.assign(own, {
        from: 'shop',
        to: 'hers',
        lines: [sent, line('hers', 'in', sender, own.day, amount)],
      });
    }
    // Typed as an income of the household it is one; else it only moves.
    if (!hasShop || r.is(types))
      Object.assign(own, { typed: exactly(own, 'Pró-labore', 'hers'), counts: 'in pessoal' });
  }
  if (r.is(0.3)) {
    const [day, amount] = [anyDay(), r.int(1, 10) * 50];
    const gift = gets('hers', 'in', person(), 'Pix from somebody of the family', day, amount);
    maybe(gift, 'Presente da mãe', 'Outros', (said) => `recebi ${said} da minha mãe`);
    asTold(gift, 'in', 'pessoal', 'hers');
  }
  if (r.is(0.2)) {
    const loan = gets('his', 'loan', '', 'loan', anyDay(), r.int(2, 12) * 500);
    maybe(
      loan,
      'Empréstimo',
      'Empréstimo ou saque no cartão',
      (said) => `peguei ${said} emprestado no banco`,
    );
  }

  // What only moves.
  times(1, 3, () => {
    const [from, to] = r.is(0.75) ? ['his', 'hers'] : ['hers', 'his'];
    const amount = r.int(2, 18) * 100;
    const [payer, payee] = from === 'his' ? [he, she] : [she, he];
    const move = add('Pix between the couple', anyDay(), amount, null, { from, to });
    move.lines = [line(from!, 'out', payee, move.day, -amount), line(to!, 'in', payer, move.day, amount)];
    const says = (said: string) => `transferi ${said} para o ${at(to!).name}`;
    maybe(move, 'Transferência', 'Transferência', says, { share: types / 2 });
  });
  times(0, 2, () => {
    const isBack = r.is(0.3);
    const where = r.of(['hers', 'his']);
    const [day, amount] = [anyDay(), r.int(1, 10) * 50];
    const ends = isBack ? { to: where, from: savings?.id } : { from: where, to: savings?.id };
    const move = add('savings', day, amount, null, ends);
    move.lines = [line(where, isBack ? 'back' : 'save', '', day, isBack ? amount : -amount)];
    const text = [isBack ? 'TRANSF P/ CONTA CORRENTE' : 'DEPOSITO'] as const;
    if (savings?.bank) move.lines.push({ at: savings.id, day, amount: isBack ? -amount : amount, text });
    if (savings && !isBack)
      maybe(move, 'Guardado', 'Transferência', (said) => `guardei ${said} na ${savings.name}`, {
        share: types / 2,
      });
  });
  times(0, 3, () => {
    const counts = wallet ? null : (`out ${at('hers').scope}` as const);
    const cash = pays('hers', 'cash', '', 'cash withdrawn', anyDay(), r.int(1, 6) * 50, {
      counts,
      to: wallet?.id,
    });
    if (wallet) maybe(cash, 'Saque', 'Transferência', (said) => `saquei ${said}`, { share: types / 2 });
  });

  // What is spent.
  times(8, 22, () => {
    const [category, shop, where, least, most] = r.of(SHOPS);
    const place = r.of(['hers', 'his', ...(wallet ? ['wallet'] : [])]);
    const isCash = place === 'wallet';
    const [day, amount] = [anyDay(), isCash || r.is(0.2) ? r.int(least, most) : odd(least, most)];
    const spent = pays(place, 'debit', shop, 'everyday purchase', day, amount);
    const says = (said: string) => `gastei ${said} ${where}${isCash ? ' em dinheiro' : ''}`;
    maybe(spent, category === 'Roupas' ? 'Renner' : category, category, says, isCash ? { share: 1 } : {});
    // Nobody sees what cash was spent on.
    if (isCash) Object.assign(spent.typed!, { how: 'exactly', amount, day, at: 'wallet' });
    else asTold(spent, 'out', 'pessoal', place);
  });
  times(1, 6, () => {
    const from = r.of(['hers', 'his']);
    const who = person();
    const spent = pays(from, 'out', who, 'Pix to somebody', anyDay(), r.int(2, 30) * 10);
    maybe(spent, call(who), 'Outros', (said) => `paguei ${said} para ${call(who)}`, { share: types / 2 });
    asTold(spent, 'out', 'pessoal', from);
  });
  times(1, 5, () => {
    const supplier = r.of(['Beleza Distribuidora', 'Embalagens Rita', 'Perfumaria Sol']);
    const act = r.is(0.5) ? 'out' : 'debit';
    const [day, amount] = [anyDay(), odd(40, 600)];
    const spent = pays(works.id, act, supplier, 'purchase of the business', day, amount, {
      counts: 'out negocio',
    });
    const inBusiness = r.is(0.5);
    maybe(spent, supplier, 'Fornecedores', (said) => `gastei ${said} em material do salão`, { inBusiness });
    if (!/distribuidora/i.test(spent.lines[0]!.text.join(' '))) asTold(spent, 'out', 'negocio', works.id);
  });
  if (r.is(0.25)) {
    const back = gets('his', 'refund', 'LOJA ONLINE', 'refund of a shop', anyDay(), odd(30, 250));
    maybe(back, 'Reembolso da loja', 'Reembolso', (said) => `recebi ${said} de reembolso da loja`);
  }

  // Bills: some in the app, paid with a button, a sentence, or only at the bank.
  for (const [name, usual, sender, scope, changes, weekly] of BILLS) {
    if (!r.is(scope === 'negocio' ? 0.4 : 0.55)) continue;
    const accountId = scope === 'negocio' ? works.id : r.of(['hers', 'his']);
    const isTogether = name === 'Celular' && bills.at(-1)?.name === 'Internet';
    const first = isTogether ? bills.at(-1)!.day : dayPlus(FROM, r.int(3, weekly ? 7 : 25));
    const bill = { id: `b${bills.length}`, name, amount: usual, day: first, weekly, scope, accountId };
    bills.push(bill);
    for (let due = first; due <= dayPlus(TO, -3); due = dayPlus(due, weekly ? 7 : 40)) {
      const isUnpaid = !weekly && r.is(0.1);
      const isSilent = at(accountId).bank === 'caixa';
      const amount = changes && !isSilent ? cents(usual * (0.8 + r.next() * 0.4)) : usual;
      const late = r.pick([
        [0, 6],
        [-r.int(1, 3), 2],
        [r.int(1, 3), 2],
      ]);
      const what = weekly ? 'weekly cleaner' : changes ? 'bill that changes' : 'bill';
      const more: More = { counts: `out ${scope}`, from: accountId, bill: bill.id, isUnpaid };
      const [day, act] = [dayPlus(due, late), weekly ? 'out' : 'boleto'] as const;
      if (isUnpaid) {
        add(what, day, amount, `out ${scope}`, more);
        continue;
      }
      const its = /^(Luz|Água|Faxina|Internet|Escola)/.test(name) ? 'da' : 'do';
      const paid = pays(accountId, act, sender, what, day, amount, more);
      maybe(paid, name, '', (said) => `paguei ${said} ${its} ${name.toLowerCase()}`);
    }
  }

  // Cards: last month's invoice is paid in March, whole, in parts or with the one before; March's stands open.
  for (const card of cards) {
    const debts = new Map<string, number>();
    const months = ['2027-01', '2027-02', '2027-03'];
    const buy = (first: number) => {
      const [category, shop, where, least, most] = r.of(SHOPS);
      const on = String(r.int(2, 20)).padStart(2, '0');
      const all = r.is(0.25) ? r.of([2, 3, 6, 10]) : 1;
      const part = all > 1 ? r.int(1, all) : 1;
      const amount = odd(least, most);
      const day = `${dayPlus(`${months[first]}-15`, -Math.round((part - 1) * 30.4)).slice(0, 8)}${on}`;
      // Each part stands on the invoice of its month, with the day of the purchase.
      const parts = months
        .slice(first)
        .filter((_, later) => part + later <= all)
        .map((month, later) => {
          debts.set(month, cents((debts.get(month) ?? 0) + amount));
          const named = all > 1 ? { part: `${part + later}/${all}` } : {};
          const lines = [{ at: card.id, day, amount: -amount, text: [shop] as const, ...named }];
          const what = all > 1 ? 'purchase in parts' : 'card purchase';
          return add(what, `${month}-${on}`, amount, 'out pessoal', { from: card.id, lines });
        });
      const [deed, ...others] = parts;
      deed!.parts = others.map(({ id }) => id);
      const says = (said: string) => `gastei ${said} ${where} no cartão ${card.name}`;
      if (part === 1) maybe(deed!, category, category, says, { parts: all, share: types / 1.5 });
      if (deed!.typed && all > 1)
        Object.assign(deed!.typed, {
          how: 'exactly',
          amount: cents(amount * all),
          day: deed!.day,
          at: card.id,
        });
    };
    for (const [first, count] of [r.is(0.2) ? r.int(1, 3) : 0, r.int(2, 5), r.int(3, 9)].entries())
      for (let left = count; left > 0; left -= 1) buy(first);
    if (r.is(0.15))
      gets(
        card.id,
        'refund',
        'Estorno de Loja Online',
        'refund on the card',
        `2027-03-${r.int(10, 20)}`,
        odd(20, 90),
      );
    const owed = cents((debts.get('2027-01') ?? 0) + debts.get('2027-02')!);
    const most = cents(Math.round(owed * 0.6));
    const sums = r.is(0.2) ? [most, cents(owed - most)] : [owed];
    const what =
      sums.length > 1 ? 'invoice paid in parts' : debts.get('2027-01') ? 'invoices, two at once' : 'invoice';
    for (const [place, amount] of sums.entries()) {
      const day = dayPlus(FROM, place > 0 ? 20 : r.int(7, 9));
      const text = [card.bank === 'itau' ? 'PAGAMENTO EFETUADO' : 'Pagamento recebido'] as const;
      const paid = pays(card.accountId!, 'invoice', '', what, day, amount, { counts: null, to: card.id });
      paid.lines.push({ at: card.id, day, amount, text });
      const says = (said: string) => `paguei ${said} da fatura do ${card.name}`;
      maybe(paid, `Fatura ${card.name}`, 'Pagamento de fatura', says, { share: types / 2 });
    }
  }

  // The business: visits, sales by card, a client who pays for her family.
  home.clients = Array.from({ length: r.int(12, 30) }, () => person());
  const prices = r.of([
    [60, 80, 120],
    [45, 70, 90, 150],
    [50, 100, 180],
  ]);
  const noted = (day: Day, share: number) =>
    r.is(share) ? (r.is(0.15) ? dayPlus(day, r.int(1, 3)) : day) : null;
  const visitOf = (client: number, notedOn: Day | null) => ({
    ...{ id: `v${deeds.length}`, client, price: r.of(prices), notedOn },
  });
  const visited = { counts: 'in negocio', to: works.id } as const;
  times(10, 45, () => {
    const day = anyDay();
    const client = r.int(0, home.clients.length - 1);
    const how = r.pick([
      ['pix', 60],
      ['cash', 25],
      ['never', 6],
      ['family', 5],
    ]);
    const notedOn = how === 'cash' ? day : how === 'never' ? null : noted(day, types + 0.2);
    const visits = [visitOf(client, notedOn)];
    if (how === 'family') {
      const surname = home.clients[client]!.split(' ').at(-1);
      times(1, 2, () => {
        home.clients.push(`${r.of(GIVEN)} ${surname}`);
        const other = visitOf(home.clients.length - 1, notedOn);
        visits.push({ ...other, id: `${other.id}.${visits.length}` });
      });
    }
    const amount = visits.reduce((all, { price }) => all + price, 0);
    if (how === 'cash' || how === 'never')
      add('visit', day, amount, 'in negocio', { visits, isUnpaid: how === 'never' });
    else {
      const payer = r.is(0.9) || how === 'family' ? home.clients[client]! : person();
      const what = how === 'family' ? 'client pays for her family' : 'visit paid by Pix';
      gets(works.id, 'in', payer, what, day, amount, { ...visited, visits });
    }
  });
  // Nobody has entered them: only the bank tells of their money. Cash of the same amount, noted on that day, would look alike.
  times(0, 6, () => {
    const [day, amount, counts] = [anyDay(), r.of([40, 110, 130, 200]), `in ${works.scope}` as const];
    gets(works.id, 'in', person(), 'client whom the app doesn’t know', day, amount, { counts });
  });
  if (r.is(0.35))
    times(2, 8, () => {
      const day = anyDay();
      const visits = [visitOf(r.int(0, home.clients.length - 1), day)];
      const amount = visits[0]!.price;
      const paid = add('visit paid by card, and its payout', day, amount, 'in negocio', {
        to: works.id,
        visits,
      });
      paid.lines = [line(works.id, 'payout', '', dayPlus(day, 1), cents(amount * 0.975))];
    });

  // Statements: once, twice, in two formats, or two that overlap; then in any order.
  for (const { id, bank: of, kind } of places) {
    if (!of) continue;
    const format = r.of(['ofx', 'csv'] as const);
    const other = format === 'ofx' ? 'csv' : 'ofx';
    const whole: File = { on: dayPlus(TO, 1), at: id, from: FROM, to: TO, format };
    if (kind === 'cartao') {
      const on = r.is(0.5) ? '2027-03-06' : whole.on;
      files.push({ ...whole, on, from: '2027-01-01', to: '2027-02-28' }, whole);
      continue;
    }
    const half = { ...whole, on: '2027-03-17', to: '2027-03-15' };
    files.push(
      ...r.pick<File[]>([
        [[whole], 55],
        [[whole, { ...whole, format: other }], 15],
        [[whole, whole], 8],
        [[half, { ...whole, from: '2027-03-08' }], 12],
        [[half, { ...whole, format: other }], 10],
      ]),
    );
  }
  const order = new Map(files.map((file) => [file, r.next()]));
  files.sort((a, b) => (a.on === b.on ? order.get(a)! - order.get(b)! : a.on < b.on ? -1 : 1));

  // Traps: equal and near amounts that are not the same thing. 28 % of people eat out on workdays (GfK 2015), 23 % take a ride
  // in a week (Guiabolso 2020), 40 % of payments are in cash (Banco Central 2023), and a person has some 20 Pix a month, 61 %
  // of them below 100 (Banco Central 2022). The rest is guessed.
  const maybeTimes = (share: number, least: number, most: number, happens: () => void) => {
    if (r.is(share)) times(least, most, happens);
  };
  const account = () => r.of(['hers', 'his']);
  const somewhere = () => r.of(['hers', 'his', ...cards.map(({ id }) => id)]);
  type Thing = [what: string, who: string, label: string, category: string];
  const spend = (
    from: string,
    act: Act,
    [what, who, label, category]: Thing,
    day: Day,
    amount: number,
    share = types,
  ) => {
    const isCard = at(from).kind === 'cartao';
    const spent = pays(from, act, who, what, day, amount);
    const says = (said: string) =>
      `gastei ${said} com ${label.toLowerCase()}${isCard ? ` no cartão ${at(from).name}` : ''}`;
    maybe(spent, label, category, says, { share });
    if (!isCard) asTold(spent, 'out', 'pessoal', from);
  };
  /** No statement has it. Mostly it is typed at the account that the form begins with. */
  const noLine = (what: string, day: Day, amount: number, label: string, category: string, from = 'hers') => {
    if (!r.is(types)) return;
    const spent = add(what, day, amount, 'out pessoal', { from });
    spent.typed = exactly(spent, label, from, category);
  };
  const small = () =>
    r.pick([
      [r.int(2, 10) * 5, 61],
      [r.int(10, 20) * 10, 32],
      [r.int(4, 10) * 50, 7],
    ]);

  maybeTimes(0.45, 1, 1, () => {
    const [price, from, hasVoucher] = [r.of([22, 25.9, 28, 32.9]), somewhere(), r.is(0.3)];
    const voucher =
      hasVoucher && r.is(0.5) ? open('voucher', 'corrente', null, 'Vale refeição').id : undefined;
    for (let day = FROM; day < '2027-03-27'; day = dayPlus(day, 1)) {
      const isWorkday = ![0, 6].includes(new Date(`${day}T12:00:00Z`).getUTCDay());
      if (!isWorkday || !r.is(0.6)) continue;
      if (hasVoucher && r.is(0.5)) noLine('lunch, by voucher', day, price, 'Almoço', 'Alimentação', voucher);
      else spend(from, 'debit', ['lunch', 'Restaurante Sabor Caseiro', 'Almoço', 'Alimentação'], day, price);
    }
  });
  maybeTimes(0.4, 1, 5, () => {
    const [day, from, there] = [anyDay(), somewhere(), odd(9, 30)];
    for (const price of [there, r.is(0.2) ? there : cents(there + r.int(-150, 150) / 100)])
      spend(from, 'debit', ['ride', 'Uber Trip', 'Uber', 'Transporte'], day, price);
  });
  maybeTimes(0.35, 2, 6, () =>
    spend(
      account(),
      'debit',
      ['bus card', 'Recarga Bilhete Unico', 'Ônibus', 'Transporte'],
      anyDay(),
      r.of([20, 20, 50]),
    ),
  );
  maybeTimes(0.08, 1, 1, () => {
    const [day, fee, from] = [anyDay(), r.int(8, 20) * 50, account()];
    for (const child of ['Lia', 'Theo'])
      spend(
        from,
        'boleto',
        ['school fee of two children', 'Colegio Sao Jose', `Escola ${child}`, 'Educação'],
        day,
        fee,
      );
  });
  maybeTimes(0.6, 1, 2, () => {
    const [day, price] = [anyDay(), r.of([19.9, 29.9, 49.9, 59.9, 99.9, 50, 100])];
    for (const [shop, label] of [
      ['Lojas Americanas', 'Americanas'],
      ['Magazine Luiza', 'Luiza'],
    ] as const) {
      const [from, on] = [somewhere(), dayPlus(day, -r.int(0, 3))];
      spend(from, 'debit', ['same price elsewhere', shop, label, 'Lazer'], on, price);
    }
  });
  maybeTimes(0.5, 1, 2, () => {
    const [day, amount, from] = [anyDay(), small(), account()];
    for (const who of [person(), person()]) {
      const on = dayPlus(day, -r.int(0, 1));
      spend(from, 'out', ['equal Pix to two people', who, call(who), 'Outros'], on, amount, types / 2);
    }
  });
  const friend = (what: string, who: string, day: Day, amount: number, to = account()) => {
    const got = gets(to, 'in', who, what, day, amount);
    maybe(got, call(who), 'Outros', (said) => `recebi ${said} de ${call(who)}`, { share: types / 2 });
    asTold(got, 'in', 'pessoal', to);
  };
  maybeTimes(1, 2, 12, () => {
    if (!r.is(0.6)) friend('Pix from a friend', person(), anyDay(), small());
    else
      spend(
        account(),
        'out',
        ['Pix to a friend', person(), 'Amigos', 'Outros'],
        anyDay(),
        small(),
        types / 2,
      );
  });
  maybeTimes(0.3, 1, 1, () => {
    const [day, amount, mother] = [anyDay(), r.of([50, 100, 200]), person(family)];
    spend(account(), 'out', ['to the mother and back', mother, 'Mãe', 'Outros'], day, amount, types / 2);
    friend('to the mother and back', mother, dayPlus(day, r.of([0, 0, 1, 3])), amount);
  });
  maybeTimes(wallet ? 0.3 : 0.8, 4, 24, () => {
    const [day, amount] = [anyDay(), r.is(0.5) ? r.int(3, 60) : r.of([10, 20, 20, 30, 40, 50, 50, 100])];
    noLine(
      'cash, typed at the bank',
      day,
      amount,
      r.of(['Feira', 'Lanche', 'Estacionamento', 'Manicure']),
      'Outros',
    );
    if (!r.is(0.05)) return;
    const [from, on] = [somewhere(), dayPlus(day, r.int(0, 2))];
    spend(
      from,
      'debit',
      ['card purchase as high as cash', 'Padaria Boa', 'Padaria', 'Alimentação'],
      on,
      amount,
    );
  });
  // Of another client of that family name there may be a visit, too.
  maybeTimes(0.5, 1, 3, () => {
    const { day, visits } = r.of(deeds.filter((deed) => deed.visits?.length === 1));
    const [amount, counts] = [r.of(prices) + r.of([0, ...prices]), `in ${works.scope}` as const];
    gets(works.id, 'in', home.clients[visits![0]!.client]!, 'client buys something, too', day, amount, {
      counts,
    });
  });
  if (hasShop)
    maybeTimes(0.2, 1, 1, () => {
      const [day, half] = [anyDay(), r.int(3, 12) * 100];
      const own = add('pro-labore in two Pix', day, 2 * half, 'in pessoal', { from: 'shop', to: 'hers' });
      own.lines = [day, dayPlus(day, 1)].flatMap((on) => [
        line('shop', 'out', she, on, -half),
        line('hers', 'in', she, on, half),
      ]);
      own.typed = exactly(own, 'Pró-labore', 'hers');
    });
  maybeTimes(0.5, 1, 2, () => {
    const [client, price, first] = [r.int(0, home.clients.length - 1), r.of(prices), r.int(0, 6)];
    for (let day = dayPlus(FROM, first); day <= '2027-03-28'; day = dayPlus(day, 7)) {
      const visits = [{ id: `v${deeds.length}`, client, price, notedOn: noted(day, types + 0.2) }];
      gets(works.id, 'in', home.clients[client]!, 'client of each week', day, price, { ...visited, visits });
    }
  });
  return home;
}
