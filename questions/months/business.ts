// A month of a small business as a paper book: what really happened, who paid, and what was noted in the app.
import { cents, dayPlus, dice, type Day } from '../records';

import { pixText, type Bank } from './banks';
import { FAMILY, GIVEN, people, type Person } from './people';

export const KINDS = ['salon', 'teacher', 'photographer', 'shop'] as const;

export const START: Day = '2027-02-08';
/** What the statement covers. */
export const FROM: Day = '2027-03-01';
export const TO: Day = '2027-03-31';

/** Something that is sold. */
export interface Thing {
  id: string;
  kind: 'appt' | 'sale' | 'package' | 'club';
  clientId: string | null;
  day: Day;
  price: number;
  /** Of sales at the till. */
  method?: 'pix' | 'dinheiro' | 'debito' | 'credito' | 'fiado';
  /** Month of the club. */
  month?: string;
  memberId?: string;
  /** Nobody entered it. */
  isUnknown?: boolean;
  bookedOn?: Day;
}
export interface Receipt {
  id: string;
  day: Day;
  channel: 'pix' | 'cash' | 'card';
  payer: string;
  pays: { thing: Thing; amount: number }[];
  /** When it was noted in the app; null for never. */
  notedOn: Day | null;
  /** "Recebi" closes the record; a sentence tells of an amount. */
  how: 'recebi' | 'told';
}
export interface Book {
  kind: (typeof KINDS)[number];
  seed: number;
  people: Person[];
  things: Thing[];
  receipts: Receipt[];
  /** Money that is none of the business. */
  others: { day: Day; amount: number; text: string | null; payer?: string }[];
  members: { id: string; clientId: string; price: number; billDay: number }[];
  bank: Bank | 'masked';
  /** One statement, or two that overlap. */
  imports: { on: Day; from: Day; to: Day }[];
}

interface Habits {
  /** How much of what came in is noted. */
  notes: number;
  pix: number;
  cash: number;
  late: number;
}

export function bookOf(seed: number): Book {
  const r = dice(seed);
  const kind = KINDS[seed % KINDS.length]!;
  const habits: Habits = {
    notes: r.pick([
      [0.95, 40],
      [0.75, 30],
      [0.4, 20],
      [0.1, 10],
    ]),
    pix: { salon: 0.55, teacher: 0.85, photographer: 0.85, shop: 0.5 }[kind],
    cash: { salon: 0.25, teacher: 0.12, photographer: 0.1, shop: 0.28 }[kind],
    late: r.of([0.05, 0.15, 0.35]),
  };
  const book: Book = {
    kind,
    seed,
    people: people(
      r,
      { salon: r.int(45, 90), teacher: r.int(15, 35), photographer: r.int(25, 45), shop: r.int(30, 60) }[
        kind
      ],
    ),
    things: [],
    receipts: [],
    others: [],
    members: [],
    bank: r.pick<Book['bank']>([
      ['nubank', 30],
      ['itau', 20],
      ['bradesco', 15],
      ['bb', 10],
      ['inter', 10],
      ['caixa', 8],
      ['masked', 7],
    ]),
    imports: r.is(0.65)
      ? [{ on: dayPlus(TO, 1), from: FROM, to: TO }]
      : [
          { on: '2027-03-16', from: FROM, to: '2027-03-15' },
          { on: dayPlus(TO, 1), from: '2027-03-08', to: TO },
        ],
  };
  const channel = (): Receipt['channel'] => {
    const x = r.next();
    return x < habits.pix ? 'pix' : x < habits.pix + habits.cash ? 'cash' : 'card';
  };
  const payerOf = (clientId: string | null): string => {
    const who = book.people.find(({ id }) => id === clientId);
    if (!who) return `${r.of(GIVEN)} ${r.of(FAMILY)} ${r.of(FAMILY)}`;
    return r.pick([
      [who.legal, 80],
      [who.relative, 15],
      [who.company, 5],
    ]);
  };
  /** When it is noted: mostly on the day, else days or weeks later, and now and then a day before the money comes. */
  const noted = (day: Day, how: Receipt['channel']): Day | null => {
    // Cash and cards that nobody notes leave no trace of whom they were from.
    if (how === 'pix' && !r.is(habits.notes)) return null;
    if (r.is(habits.late)) return dayPlus(day, r.is(0.6) ? r.int(1, 4) : r.int(5, 25));
    return r.is(0.04) ? dayPlus(day, -1) : day;
  };
  const later = (on: Day | null, first: Day) => (on && on < first ? first : on);
  let count = 0;
  const thing = (fields: Omit<Thing, 'id'>): Thing => {
    const one = { ...fields, id: `t${(count += 1)}` };
    book.things.push(one);
    return one;
  };
  const receive = (day: Day, pays: Receipt['pays'], more: Partial<Receipt> = {}): void => {
    if (day > TO) return;
    // Nobody pays, and nothing is noted, for what isn't entered yet.
    const entered = pays
      .map(({ thing: { kind: what, bookedOn, day: on } }) => (what === 'club' ? '' : (bookedOn ?? on)))
      .sort()
      .at(-1)!;
    if (day < entered) day = entered;
    const how = more.channel ?? channel();
    const clientId = pays[0]!.thing.clientId;
    book.receipts.push({
      id: `r${(count += 1)}`,
      day,
      channel: how,
      payer: payerOf(clientId),
      pays,
      notedOn: later(noted(day, how), entered),
      how: 'recebi',
      ...more,
    });
  };
  const anyDay = (from = START, to = TO) =>
    dayPlus(from, r.int(0, (Date.parse(to) - Date.parse(from)) / 864e5));
  /** When a visit is paid: on its day, days or weeks later, sometimes before, or not yet. */
  const payVisit = (one: Thing, never = 0.06): void => {
    if (r.is(never)) return;
    const after = r.pick([
      [0, 82],
      [r.int(1, 3), 9],
      [r.int(4, 20), 5],
      [-r.int(1, 6), 4],
    ]);
    const day = dayPlus(one.day, after);
    if (one.price > 150 && r.is(0.12)) {
      const first = cents(Math.round(one.price / 2));
      const channelOf = channel();
      receive(day, [{ thing: one, amount: first }], { how: 'told', channel: channelOf });
      receive(dayPlus(day, r.int(2, 14)), [{ thing: one, amount: cents(one.price - first) }]);
      return;
    }
    receive(day, [{ thing: one, amount: one.price }], after < 0 ? { how: 'told' } : {});
  };
  const someone = () => r.of(book.people).id;

  if (kind === 'salon') {
    const prices = r.of([
      [60, 60, 60, 80, 120, 35],
      [45, 45, 70, 90, 150, 30],
      [50, 50, 50, 50, 100, 180],
    ]);
    for (let place = r.int(70, 220); place > 0; place -= 1) {
      const day = anyDay(START, r.is(0.08) ? dayPlus(TO, 7) : TO);
      const first = thing({
        kind: 'appt',
        clientId: someone(),
        day,
        price: r.of(prices),
        bookedOn: dayPlus(day, -r.int(0, 10)),
      });
      if (r.is(0.05)) {
        // A mother pays for herself and her daughter.
        const second = thing({ ...first, price: r.of(prices) });
        receive(day, [
          { thing: first, amount: first.price },
          { thing: second, amount: second.price },
        ]);
      } else if (day <= TO) payVisit(first);
    }
    for (let place = r.int(0, 25); place > 0; place -= 1) till(r.of([25, 39.9, 60]));
  }
  if (kind === 'teacher') {
    const prices = r.of([[350], [250, 250, 300], [380, 400, 420], [180, 220]]);
    const billDay = r.of([5, 5, 10, 1]);
    for (const { id: clientId } of book.people.slice(0, Math.min(book.people.length - 5, r.int(10, 30)))) {
      const member = {
        id: `m${clientId}`,
        clientId,
        price: r.of(prices),
        billDay: r.is(0.8) ? billDay : r.int(1, 28),
      };
      book.members.push(member);
      const habit = r.pick([
        ['before', 35],
        ['on', 20],
        ['after', 35],
        ['never', 10],
      ]);
      for (const month of ['2027-02', '2027-03', '2027-04']) {
        const due = `${month}-${String(member.billDay).padStart(2, '0')}`;
        const one = thing({
          kind: 'club',
          clientId,
          day: due,
          price: member.price,
          month,
          memberId: member.id,
        });
        if (habit === 'never' || r.is(0.04)) continue;
        const day = dayPlus(due, habit === 'on' ? 0 : habit === 'before' ? -r.int(1, 9) : r.int(1, 12));
        if (r.is(0.1)) {
          const half = cents(Math.round(one.price / 2 / 10) * 10);
          const before = book.receipts.length;
          receive(day, [{ thing: one, amount: half }], { channel: 'pix' });
          receive(dayPlus(day, r.int(1, 8)), [{ thing: one, amount: cents(one.price - half) }], {
            channel: 'pix',
          });
          // Who notes it does so once it is whole.
          const [first, second] = book.receipts.slice(before);
          if (first) first.notedOn = second?.notedOn ?? null;
        } else receive(day, [{ thing: one, amount: one.price }]);
      }
    }
    for (let place = r.int(5, 40); place > 0; place -= 1) {
      const day = anyDay();
      // Members' visits would be their club's.
      payVisit(
        thing({
          kind: 'appt',
          clientId: r.of(book.people.slice(book.members.length - book.people.length)).id,
          day,
          price: r.of([80, 80, 90]),
          bookedOn: dayPlus(day, -5),
        }),
      );
    }
  }
  if (kind === 'photographer') {
    // Hardly anybody marries twice in a month.
    const order = book.people.map(({ id }) => id).sort(() => r.next() - 0.5);
    const someoneElse = () => (r.is(0.9) && order.pop()) || someone();
    for (let place = r.int(12, 30); place > 0; place -= 1) {
      const price = r.of([250, 250, 280, 350, 900, 1500, 4800]);
      const day = anyDay(START, price > 400 ? '2027-05-30' : TO);
      const bookedOn = dayPlus(day, -r.int(5, price > 400 ? 60 : 20));
      const one = thing({ kind: 'appt', clientId: someoneElse(), day, price, bookedOn });
      if (price < 400 && r.is(0.6)) {
        payVisit(one);
        continue;
      }
      const deposit = cents(price * 0.3);
      receive(dayPlus(bookedOn, r.int(0, 3)), [{ thing: one, amount: deposit }], { how: 'told' });
      if (day <= TO && !r.is(0.1))
        receive(
          dayPlus(
            day,
            r.pick([
              [0, 6],
              [r.int(1, 8), 4],
              [-r.int(1, 10), 2],
            ]),
          ),
          [{ thing: one, amount: cents(price - deposit) }],
        );
    }
    for (let place = r.int(1, 5); place > 0; place -= 1) {
      const day = anyDay();
      const one = thing({ kind: 'package', clientId: someone(), day, price: r.of([600, 900]) });
      if (!r.is(0.1))
        receive(
          dayPlus(
            day,
            r.pick([
              [0, 7],
              [r.int(1, 12), 3],
            ]),
          ),
          [{ thing: one, amount: one.price }],
        );
    }
    // School portraits, at the counter.
    if (r.is(0.5))
      for (let place = r.int(15, 45); place > 0; place -= 1) till(60, anyDay('2027-03-08', '2027-03-10'));
  }
  if (kind === 'shop') {
    for (let place = r.int(60, 200); place > 0; place -= 1) {
      if (r.is(0.3)) {
        const day = anyDay();
        const clientId = r.is(0.5) ? r.of(book.people.slice(0, 10)).id : someone();
        const one = thing({
          kind: 'sale',
          clientId,
          day,
          price: r.of([20, 35, 49.9, 60, 75, 89.9, 110, 140]),
          method: 'fiado',
        });
        const before = book.things.filter(
          (other) =>
            other.clientId === clientId &&
            other.method === 'fiado' &&
            other !== one &&
            !book.receipts.some(({ pays }) => pays.some(({ thing: paid }) => paid === other)),
        );
        if (before[0] && r.is(0.5)) {
          const both = [before[0], one];
          const paidOn = dayPlus(both[0]!.day > day ? both[0]!.day : day, r.int(1, 15));
          receive(
            paidOn,
            both.map((paid) => ({ thing: paid, amount: paid.price })),
          );
        } else if (r.is(0.55)) receive(dayPlus(day, r.int(1, 25)), [{ thing: one, amount: one.price }]);
      } else till(r.of([8, 12.5, 20, 25, 35, 49.9, 60, 89.9]));
    }
  }

  /** Sold and paid at the counter, with its method. Some are never entered. */
  function till(price: number, day = anyDay()): void {
    const how = channel();
    const method = how === 'pix' ? 'pix' : how === 'cash' ? 'dinheiro' : r.of(['debito', 'credito'] as const);
    const isUnknown = how === 'pix' && r.is(0.12);
    const one = thing({
      kind: 'sale',
      clientId: r.is(0.15) ? someone() : null,
      day,
      price,
      method,
      isUnknown,
    });
    receive(day, [{ thing: one, amount: price }], { channel: how, notedOn: isUnknown ? null : day });
  }

  // Money that nobody has entered anything for, and money that is none of the business.
  const popular = book.things.map(({ price }) => price).filter((price) => price <= 420);
  for (let place = r.int(1, 7); place > 0; place -= 1) {
    const price = r.is(0.5) && popular.length > 0 ? r.of(popular) : r.int(3, 40) * 10;
    const unknown = thing({ kind: 'sale', clientId: null, day: anyDay(FROM), price, isUnknown: true });
    receive(unknown.day, [{ thing: unknown, amount: price }], { channel: 'pix', notedOn: null });
  }
  const other = (amount: number, text: string | null, payer?: string) =>
    book.others.push({ day: anyDay(FROM), amount, text, payer });
  if (r.is(0.3)) other(r.int(1500, 4000), 'CREDITO DE SALARIO EMPRESA XYZ LTDA');
  if (r.is(0.3)) other(r.of([300, 500, 800]), null, `${r.of(GIVEN)} ${r.of(FAMILY)}`);
  if (r.is(0.4)) other(r.of([100, 200, 350, 500]), 'TED RECEBIDA MESMA TITULARIDADE');
  if (r.is(0.3)) other(r.of([60, 89.9, 120]), 'ESTORNO COMPRA LOJA ONLINE');
  for (let place = r.int(0, 3); place > 0; place -= 1)
    other(
      r.is(0.5) && popular.length > 0 ? r.of(popular) : r.int(2, 15) * 10,
      null,
      `${r.of(GIVEN)} ${r.of(FAMILY)}`,
    );
  return book;
}

/** A line of the statement, and what it is. */
export interface Row {
  line: { date: Day; amount: number; description: string; key: string };
  receipt?: Receipt;
  isPayout?: boolean;
}

export function statementOf(book: Book): Row[] {
  const r = dice(book.seed + 7_000_000);
  const rows: Row[] = [];
  // Some banks book a weekend's Pix on Monday.
  const isLate = r.is(0.35);
  const booked = (day: Day) => {
    const weekday = new Date(`${day}T12:00:00Z`).getUTCDay();
    return isLate && weekday === 6 ? dayPlus(day, 2) : isLate && weekday === 0 ? dayPlus(day, 1) : day;
  };
  const add = (day: Day, amount: number, description: string, of: Partial<Row> = {}) => {
    const key = `csv:${book.seed}:${rows.length}`;
    rows.push({ line: { date: booked(day), amount: cents(amount), description, key }, ...of });
  };
  const byCard = new Map<Day, number>();
  for (const receipt of book.receipts) {
    const amount = receipt.pays.reduce((all, one) => all + one.amount, 0);
    const { day, channel, payer } = receipt;
    if (channel === 'pix') add(day, amount, pixText(book.bank, payer, day, r), { receipt });
    if (channel === 'card') byCard.set(day, (byCard.get(day) ?? 0) + amount);
  }
  for (const [day, amount] of byCard)
    add(dayPlus(day, 1), amount * 0.975, 'CIELO VENDAS CARTAO 1043', { isPayout: true });
  for (const { day, amount, text, payer } of book.others)
    add(day, amount, text ?? pixText(book.bank, payer!, day, r));
  for (let left = 15; left > 0; left -= 1) {
    const [day, amount] = [dayPlus(FROM, r.int(0, 30)), r.int(10, 400)];
    add(day, -amount, r.of(['COMPRA CARTAO MERCADO', 'PIX ENVIADO JOSE', 'ENERGIA ELETRICA']));
  }
  return rows.sort((a, b) => (a.line.date < b.line.date ? -1 : a.line.date > b.line.date ? 1 : 0));
}
