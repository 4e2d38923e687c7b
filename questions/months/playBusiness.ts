// Plays the month of a small business through the app: visits and sales, what was noted as received, then the statements.
import type { App } from '../app';
import { phones, withoutSwapped, type Fault } from '../phone';
import { cents, dayPlus, dice, money, plain, type Day } from '../records';

import { START, statementOf, type Book, type Receipt, type Thing } from './business';

/** When it is asked who owes: booked visits until then were done, months of the club have fallen due. */
const ASKED: Day = '2027-04-10';
const PERIOD = { from: '', to: '9999' };
const NAMES = { appt: 'visit', sale: 'sale', package: 'package', club: 'month of the club' };
const LISTS = { appt: 'appointments', sale: 'sales', package: 'packages', club: 'club' };

export async function businesses(app: App) {
  const { guesser } = await app('lib/extrato/conciliacao/words/guess');
  const { debtsOf } = await app('lib/negocio/dinheiro/debtsOf');
  const { incomeOf } = await app('lib/negocio/dinheiro/incomeOf');
  const { paymentOf } = await app('lib/negocio/receber/settle');
  const { debtsPaidBy } = await app('lib/assistant/launch/debtsPaidBy');
  const { ownAmount, isEarnedOrSpent } = await app('lib/pessoal/entries');
  const createPhone = await phones(app);

  return async function play(book: Book, undoes = false): Promise<{ faults: Fault[]; undone: number }> {
    const r = dice(book.seed + 9_000_000);
    const statement = statementOf(book);
    const {
      lists,
      stores,
      wake,
      money: moneyOn,
      settle,
      bring,
    } = createPhone({
      ...{ profile: 'Studio Aurora', holder: 'Aurora Campos Belo' },
    });
    wake(START);
    stores.accounts!.save({ id: 'a', name: 'Conta', kind: 'corrente', opening: 0, archived: false });
    const usual = { phone: '', service: '', avgValue: 0, frequencyDays: 30, notes: '' };
    for (const { id, name } of book.people) stores.clients!.save({ id, name, ...usual });
    for (const member of book.members) {
      const startDate = `2027-02-${String(member.billDay).padStart(2, '0')}`;
      const plan = { planName: 'Mensalidade', sessions: 0, status: 'ativo', payments: [], reminders: [] };
      stores.club!.save({ ...member, ...plan, startDate });
    }

    const enter = ({ id, kind, clientId, day: date, price, method }: Thing) => {
      if (kind === 'appt') {
        const booked = { time: '10:00', service: 'Serviço', status: 'Agendado', payment: 'Pendente' };
        stores.appointments!.save({ id, clientId, date, value: price, ...booked });
      }
      if (kind === 'sale') {
        const sum = { items: [], subtotal: price, discount: 0, total: price };
        const paid = { method, paid: method !== 'fiado', canceled: false };
        stores.sales!.save({
          id,
          number: lists.sales!.length + 1,
          clientId,
          date,
          time: '10:00',
          ...sum,
          ...paid,
        });
      }
      if (kind === 'package')
        stores.packages!.save({
          id,
          clientId,
          name: 'Pacote',
          sessionsTotal: 3,
          price,
          paid: false,
          expiresOn: null,
        });
    };
    const isOpen = ({ kind, id, memberId, month }: Thing): boolean => {
      const record = lists[LISTS[kind]]!.find((one) => one.id === (memberId ?? id));
      if (kind === 'club') return !record.payments.some((paid: any) => paid.month === month);
      return kind === 'appt' ? record?.payment === 'Pendente' : record?.paid === false;
    };
    const typed: any[] = [];
    /** Tells the assistant of it: that pays what is owed, or is an income of its own. */
    const tell = (
      { channel, id }: Receipt,
      { clientId }: Thing,
      amount: number,
      today: Day,
      place: number,
    ) => {
      const pays = debtsPaidBy({ type: 'receita', clientId, amount, text: 'recebi' }, moneyOn(today));
      if (pays)
        return settle((pay) => {
          for (const { row, amount: paid } of pays)
            pay(paymentOf(row, paid), { id: `${id} ${place}`, on: today });
        });
      const description = book.people.find((one) => one.id === clientId)!.name;
      const entry = {
        ...{ id: `typed ${id} ${place}`, clientId, date: today, description, amount, type: 'receita' },
        ...{
          category: 'Outras receitas',
          accountId: channel === 'pix' ? 'a' : null,
          toAccountId: null,
          cardId: null,
        },
        ...{ billId: null, paid: true, scope: 'negocio', importId: null, installment: null },
      };
      typed.push(stores.txs!.save(entry));
    };
    const note = (receipt: Receipt, today: Day) =>
      receipt.pays.forEach(({ thing, amount }, place) => {
        if (thing.isUnknown || (thing.kind === 'sale' && thing.method !== 'fiado') || !isOpen(thing)) return;
        // Months of the club have buttons of their own, from the first of the month on; half of the people use them.
        const isAhead = thing.kind === 'club' && thing.day > today;
        const canTap = !isAhead || (thing.month === today.slice(0, 7) && r.is(0.5));
        if (receipt.how === 'told' || !canTap) return tell(receipt, thing, amount, today, place);
        const cash = receipt.channel === 'cash' ? 'dinheiro' : 'credito';
        const method = receipt.channel === 'pix' || r.is(0.3) ? 'pix' : cash;
        const month = { kind: 'club', id: `${thing.memberId}:${thing.month}`, method };
        const payment = thing.kind === 'club' ? month : { kind: thing.kind, id: thing.id };
        settle((pay) => pay(payment, { id: 'resto', on: today }));
      });

    let undone = 0;
    for (let today = START; today <= ASKED; today = dayPlus(today, 1)) {
      wake(today);
      const isNow = (day?: Day | null) => !!day && (day === today || (today === START && day < START));
      for (const thing of book.things)
        if (!thing.isUnknown && isNow(thing.bookedOn ?? thing.day)) enter(thing);
      const done = lists.appointments!.filter(({ date, status }) => date <= today && status === 'Agendado');
      stores.appointments!.saveMany(done.map(({ id }) => ({ id, status: 'Realizado' })));
      for (const receipt of book.receipts) if (isNow(receipt.notedOn)) note(receipt, today);
      for (const { from, to } of book.imports.filter(({ on }) => on === today)) {
        const rows = statement.map(({ line }) => line).filter(({ date }) => date >= from && date <= to);
        const { undo } = await bring(rows, { accountId: 'a', cardId: null, scope: 'negocio', today });
        if (undoes) undone += (await undo()).length;
      }
    }

    // What should stand there. Who taps "Recebi" says that all of the price has come, also what was never noted before.
    const isImported = (date: Day) => book.imports.some(({ from, to }) => date >= from && date <= to);
    const isSeen = (receipt: Receipt) =>
      (receipt.notedOn !== null && receipt.notedOn <= ASKED) ||
      statement.some((one) => one.receipt === receipt && isImported(one.line.date));
    const tapped = book.receipts.filter(
      ({ how, notedOn }) => how === 'recebi' && notedOn && notedOn <= ASKED,
    );
    const closed = new Set(tapped.flatMap(({ pays }) => pays.map(({ thing }) => thing)));
    const paidFor = new Map<Thing, number>();
    for (const receipt of book.receipts)
      if (isSeen(receipt) || receipt.pays.some(({ thing }) => closed.has(thing)))
        for (const { thing, amount } of receipt.pays)
          paidFor.set(thing, cents((paidFor.get(thing) ?? 0) + amount));
    // The app has no half months of the club.
    const isHalf = (one: Thing) => one.kind === 'club' && (paidFor.get(one) ?? 0) < one.price;
    for (const one of book.things) if (isHalf(one)) paidFor.delete(one);

    const now = moneyOn(ASKED);
    const { services, ahead, store } = incomeOf(now, PERIOD);
    const received = new Map<string, number>();
    for (const { kind, record, month, amount } of [...services.rows, ...ahead.rows, ...store.rows]) {
      const key = kind === 'club' ? `${record.id}:${month}` : record.id;
      received.set(key, cents((received.get(key) ?? 0) + amount));
    }
    const nameOf = (id: string | null) => book.people.find((one) => one.id === id)?.name ?? 'nobody';
    /** By client: what they paid may stand at another of their records. */
    const found = new Map<string, Fault[]>();
    const compare = (whose: string | null, is: number, should: number, cause: string, text: string) => {
      const by = cents(is - should);
      const key = whose ?? `nobody ${found.size}`;
      const fault = { cause, figure: 'came in', by, twice: Math.max(0, by), lost: Math.max(0, -by), text };
      if (by !== 0) found.set(key, [...(found.get(key) ?? []), fault]);
    };
    for (const one of book.things) {
      if (one.isUnknown) continue;
      const { kind, clientId, day, price, memberId, month } = one;
      const is = received.get(kind === 'club' ? `${memberId}:${month}` : one.id) ?? 0;
      const text = `${NAMES[kind]} of ${day}, ${money(price)}, ${nameOf(clientId)}`;
      compare(clientId, is, Math.min(price, paidFor.get(one) ?? 0), NAMES[kind], text);
    }
    const guess = guesser([], ['studio aurora']);
    const own = new Map<string, number>();
    for (const entry of now.txs)
      if (entry.type === 'receita' && entry.scope === 'negocio' && isEarnedOrSpent(entry))
        own.set(entry.importId ?? entry.id, ownAmount(entry));
    for (const { line, receipt, isPayout } of statement) {
      if (isPayout || line.amount < 0 || !isImported(line.date)) continue;
      const { type, scope } = guess(line.description, line.amount);
      const alone = type === 'transferencia' || scope === 'pessoal' ? 0 : line.amount;
      const fresh = receipt?.pays.filter(({ thing }) => thing.isUnknown || isHalf(thing));
      const should = fresh ? fresh.reduce((all, { amount }) => all + amount, 0) : alone;
      const cause = receipt ? 'line of a client' : 'line of somebody else';
      const text = `line of ${line.date}, ${money(line.amount)}, ${line.description.slice(0, 60)}`;
      compare(receipt?.pays[0]!.thing.clientId ?? null, own.get(line.key) ?? 0, should, cause, text);
    }
    for (const { id, importId, clientId, date, amount } of typed) {
      const is = own.get(importId ?? id) ?? own.get(id) ?? 0;
      compare(
        clientId,
        is,
        0,
        'told to the assistant',
        `told on ${date}, ${money(amount)}, ${nameOf(clientId)}`,
      );
    }
    const wrong = [...found.values()].filter((its) => cents(its.reduce((all, { by }) => all + by, 0)) !== 0);

    const owed = new Map<string, number>();
    const add = (id: string | null, by: number) => id && owed.set(id, cents((owed.get(id) ?? 0) + by));
    for (const row of debtsOf(now).rows) add(row.clientId, row.amount);
    for (const one of book.things) {
      if (one.isUnknown || one.day > ASKED || (one.method && one.method !== 'fiado')) continue;
      add(one.clientId, -Math.max(0, cents(one.price - (paidFor.get(one) ?? 0))));
    }
    const debts = [...owed].flatMap(([id, by]): Fault[] => {
      const cause = by > 0 ? `asked again: ${reasonOf(id)}` : 'not asked';
      const text = `${nameOf(id)} owes ${money(Math.abs(by))} too ${by > 0 ? 'much' : 'little'}`;
      return by === 0 ? [] : [{ cause, figure: 'debts', by, twice: 0, lost: 0, text }];
    });
    return { faults: [...withoutSwapped(wrong.flat()), ...debts], undone };

    /** By the first of their payments that nobody had noted. */
    function reasonOf(id: string): string {
      const who = book.people.find((one) => one.id === id)!;
      for (const { line, receipt } of statement) {
        const thing = receipt?.pays[0]!.thing;
        if (!receipt || !thing || receipt.notedOn || thing.clientId !== id || thing.isUnknown) continue;
        if (thing.kind !== 'club' && line.date < dayPlus(thing.day, -3)) return 'paid more than 3 days ahead';
        if (receipt.payer !== who.legal) return 'somebody else paid, days after';
        const isNamed = plain(line.description).includes(plain(who.name).split(' ')[0]!);
        return isNamed
          ? 'namesakes, parts, or another line took it'
          : 'the line names them otherwise, or not at all';
      }
      return 'told for another debt, or a part';
    }
  };
}
