// Plays the month of a household through the app: what was typed, then its statements. Then the figures are compared.
import type { App } from '../app';
import { phones, withoutSwapped, type Fault } from '../phone';
import { cents, dayPlus, money, type Day } from '../records';

import { fileOf, type Line } from './banks';
import { homeOf, type Deed, type Home } from './home';

const MONTH = '2027-03';
/** When it is asked how things stand: all statements are in. */
const ASKED: Day = '2027-04-02';
/** Bills and invoices that are due by then are looked at. */
const SOON: Day = '2027-04-28';

export interface Played {
  faults: Fault[];
  /** Lists that weren't as before once an import was taken back. */
  undone: number;
  entries: any[];
}

export async function homes(app: App) {
  const { parseStatementFile } = await app('lib/extrato/leitura/parseStatementFile');
  const { parseLaunch } = await app('lib/assistant/launch/parseLaunch');
  const { parseTransfer } = await app('lib/assistant/launch/parseTransfer');
  const { billPaidBy } = await app('lib/assistant/launch/billPaidBy');
  const { entryOf } = await app('lib/assistant/entryOf');
  const { incomeOf } = await app('lib/negocio/dinheiro/incomeOf');
  const { spentOf } = await app('lib/negocio/dinheiro/spentOf');
  const { debtsOf } = await app('lib/negocio/dinheiro/debtsOf');
  const { monthSummary } = await app('lib/pessoal/monthSummary');
  const { accountBalance } = await app('lib/pessoal/balances');
  const { dueDays } = await app('lib/pessoal/bills');
  const { cardInvoices, openInvoices } = await app('lib/pessoal/invoices');
  const createPhone = await phones(app);

  return async function play(home: Home, undoes = false): Promise<Played> {
    const { places, deeds, files } = home;
    const { lists, stores, own, wake, money: moneyOn, settle, bring } = createPhone(home);
    wake('2026-12-31');
    const open = places.filter(({ kind }) => kind !== 'cartao');
    for (const { id, name, kind, accountId } of places)
      if (kind !== 'cartao') stores.accounts!.save({ id, name, kind, opening: 0, archived: false });
      else
        stores.cards!.save({
          id,
          name,
          creditLimit: 9000,
          closingDay: 28,
          dueDay: 10,
          accountId,
          archived: false,
        });
    const usual = { phone: '', service: '', avgValue: 0, frequencyDays: 30, notes: '' };
    home.clients.forEach((name, place) => stores.clients!.save({ id: `c${place}`, name, ...usual }));
    const bills = home.bills.filter(({ id }) => deeds.some(({ bill }) => bill === id));
    for (const { day: nextDue, weekly, ...bill } of bills) {
      const recurrence = weekly ? 'semanal' : 'mensal';
      stores.bills!.save({ ...bill, recurrence, nextDue, category: null, remindDays: 2, active: true });
    }

    const visits = new Map(
      deeds.flatMap((deed) => (deed.visits ?? []).map((visit) => [visit.id, { deed, ...visit }] as const)),
    );
    const entered = new Map<string, Deed>();
    const lineOf = new Map<string, { deed: Deed; line: Line }>();

    const type = (deed: Deed, today: Day) => {
      const {
        how,
        day: date,
        amount,
        at,
        label: description,
        category,
        sentence,
        parts,
        inBusiness,
      } = deed.typed!;
      const bill = lists.bills!.find(({ id }) => id === deed.bill);
      const keep = (saved: any) =>
        [saved].flat().forEach(({ id }, part) => {
          entered.set(id, deeds.find((one) => one.id === deed.parts?.[part - 1]) ?? deed);
        });
      if (how === 'by a sentence') {
        const said = { ...lists, today, profile: { services: [] } };
        const move = parseTransfer(sentence, said);
        const launch = parseLaunch(sentence, said);
        // The form begins with the first account, and refuses one move from and to the same.
        const accountId = open[0]!.id;
        if (move?.to && move.to.id !== accountId) {
          const moved = { type: 'transferencia', category: null, accountId, toAccountId: move.to.id };
          const text = { date: today, description: 'Transferência', amount: move.amount };
          return keep(own.addTx({ ...text, ...moved, paid: true, scope: 'pessoal' }));
        }
        if (!launch || move) return;
        const { source } = launch;
        const paid = billPaidBy(launch, said);
        if (paid) return keep(own.payBill(paid, launch.amount, source?.id ?? paid.accountId, launch.date));
        const [account, card] = source?.kind === 'card' ? [null, source.id] : [source?.id ?? accountId, null];
        return keep(own.addTx(entryOf(launch, account, today, card), launch.parts));
      }
      if (bill) return keep(own.payBill(bill, amount, at, date));
      if (inBusiness) return keep(stores.expenses!.save({ date, value: amount, category, description }));
      const isCard = places.find(({ id }) => id === at)?.kind === 'cartao';
      const isMove = category === 'Transferência';
      const isIn = !!deed.counts?.startsWith('in');
      const entry = {
        ...{ date, description, amount, category, billId: null, paid: true },
        type: isMove ? 'transferencia' : isIn ? 'receita' : 'despesa',
        accountId: isCard ? null : at,
        toAccountId: isMove ? (deed.to ?? null) : null,
        cardId: isCard ? at : category === 'Pagamento de fatura' ? deed.to : null,
        scope: deed.counts?.endsWith('negocio') ? 'negocio' : 'pessoal',
      };
      keep(own.addTx(entry, parts));
    };

    let undone = 0;
    const importAll = async (today: Day) => {
      for (const { at, from, to, format } of files.filter(({ on }) => on === today)) {
        const { bank, kind, scope } = places.find(({ id }) => id === at)!;
        const isCard = kind === 'cartao';
        const lines = deeds
          .flatMap((deed) =>
            deed.lines
              .filter((line) => line.at === at)
              .map((line) => ({ deed, line, day: isCard ? deed.day : line.day })),
          )
          .filter(({ day }) => day >= from && day <= to)
          .sort((a, b) => (a.line.day < b.line.day ? -1 : a.line.day > b.line.day ? 1 : 0));
        if (lines.length === 0) continue;
        const file = fileOf(
          bank!,
          isCard,
          format,
          lines.map(({ line }) => line),
        );
        const { rows } = parseStatementFile(new TextEncoder().encode(file.text), file.name);
        if (rows.length !== lines.length)
          throw new Error(`${bank} ${format}: ${rows.length} of ${lines.length} lines were read`);
        rows.forEach((row: any, n: number) => {
          if (row.amount !== lines[n]!.line.amount)
            throw new Error(`${bank} ${format}: ${JSON.stringify(row)} for ${JSON.stringify(lines[n])}`);
          lineOf.set(`${at} ${row.key}`, lines[n]!);
        });
        const where = { accountId: isCard ? null : at, cardId: isCard ? at : null };
        const { undo } = await bring(rows, { ...where, scope, today });
        if (undoes) undone += (await undo()).length;
      }
    };
    for (let today = '2027-01-01'; today <= ASKED; today = dayPlus(today, 1)) {
      wake(today);
      const done = { time: '10:00', service: 'Serviço', status: 'Realizado', payment: 'Pendente' };
      for (const { id, client, price: value, deed } of visits.values())
        if (deed.day === today)
          stores.appointments!.save({ id, clientId: `c${client}`, date: today, value, ...done });
      for (const { id, notedOn } of visits.values())
        if (notedOn === today) settle((pay) => pay({ kind: 'appt', id }, { id: 'resto', on: today }));
      for (const deed of deeds) if (deed.typed?.day === today) type(deed, today);
      await importAll(today);
    }

    // What the app counts, by what happened; then what the paper has is taken away.
    const sums = new Map<string, Map<Deed, number>>();
    const count = (figure: string, deed: Deed | undefined, by: number, of = '') => {
      if (!deed) throw new Error(`nobody knows what ${figure} ${by} is`);
      const key = `${figure}|${of}`;
      const sum = sums.get(key) ?? new Map<Deed, number>();
      sums.set(key, sum.set(deed, cents((sum.get(deed) ?? 0) + by)));
    };
    const known = moneyOn(ASKED);
    const lineFor = ({ importId, accountId, toAccountId, cardId }: any) =>
      [accountId, toAccountId, cardId].map((at) => lineOf.get(`${at} ${importId}`)).find(Boolean);
    const deedOf = (entry: any) => entered.get(entry.id) ?? lineFor(entry)?.deed;
    const { services, ahead, other } = incomeOf(known, MONTH);
    for (const { record, amount } of [...services.rows, ...ahead.rows])
      count('in negocio', visits.get(record.id)!.deed, amount);
    for (const { record, amount } of other.rows) count('in negocio', deedOf(record), amount);
    for (const { id, value } of lists.expenses!) count('out negocio', entered.get(id), value);
    for (const entry of known.txs) {
      const { income, expense } = monthSummary([entry], MONTH, 'pessoal');
      if (income) count('in pessoal', deedOf(entry), income);
      if (expense) count('out pessoal', deedOf(entry), expense);
      const ofShop = spentOf({ txs: [entry], expenses: [] }, MONTH);
      if (ofShop) count('out negocio', deedOf(entry), ofShop);
      for (const { id } of open) {
        const change = accountBalance(id, 0, [entry]);
        if (change) count('accounts', deedOf(entry), change, id);
      }
    }
    for (const { record, amount } of debtsOf(known).rows) count('debts', visits.get(record.id)!.deed, amount);
    for (const bill of lists.bills!) {
      const its = deeds.filter((deed) => deed.bill === bill.id);
      const dues = (nextDue: Day) => dueDays({ ...bill, nextDue }, SOON).length;
      const left =
        dues(bills.find(({ id }) => id === bill.id)!.day) - its.filter(({ isUnpaid }) => !isUnpaid).length;
      count('bills', its.at(-1), cents((dues(bill.nextDue) - left) * bill.amount), bill.id);
    }
    for (const card of lists.cards!) {
      const invoices = cardInvoices(card, lists.txs, ASKED).filter(({ due }: any) => due <= SOON);
      const paid = lists.txs!.filter(({ cardId, accountId }) => cardId === card.id && accountId);
      let left = 0;
      for (const [sign, entries] of [
        [1, invoices.flatMap(({ items }: any) => items)],
        [-1, paid],
      ] as const)
        for (const entry of entries) {
          const by = sign * (entry.type === 'receita' ? -entry.amount : entry.amount);
          left += by;
          count('cards', deedOf(entry), by, card.id);
        }
      const its = deeds.filter(({ from, to }) => from === card.id || to === card.id);
      for (const deed of its) count('cards', deed, deed.to ? deed.amount : -deed.amount, card.id);
      // What was paid too much, or for an invoice that the app never saw, lowers no other.
      const owed = openInvoices([card], lists.txs, ASKED, SOON).reduce(
        (all: number, one: any) => all + one.open,
        0,
      );
      if (left > 0 && owed !== cents(left))
        count(
          'cards',
          its.find(({ to }) => to),
          owed - left,
          card.id,
        );
    }
    for (const deed of deeds) {
      const { counts, amount, day, from, to, visits: its = [], isUnpaid, lines } = deed;
      if (isUnpaid) for (const { price } of its) count('debts', deed, -price);
      if (isUnpaid) continue;
      if (counts && day.startsWith(MONTH)) count(counts, deed, -amount);
      const isPayout = lines.some(({ at, amount: one }) => at === to && one < amount);
      const isOpen = (at?: string) => open.some(({ id }) => id === at);
      if (isOpen(from)) count('accounts', deed, amount, from);
      if (isOpen(to)) count('accounts', deed, isPayout ? -lines[0]!.amount : -amount, to);
    }

    const causeOf = (deed: Deed) => {
      const its = lists.txs!.flatMap((entry) =>
        lineFor(entry)?.deed === deed ? [lineFor(entry)!.line] : [],
      );
      const isTwice = its.some((line, at) => its.indexOf(line) < at);
      return isTwice
        ? 'one line, imported twice'
        : `${deed.what}${deed.typed ? `, typed ${deed.typed.how}` : ''}`;
    };
    const faults: (Fault & { deed: Deed })[] = [...sums].flatMap(([key, sum]) => {
      const [figure = ''] = key.split('|');
      return withoutSwapped([...sum].map(([deed, by]) => ({ deed, by }))).map(({ deed, by }) => {
        const text = `${figure} ${by > 0 ? '+' : ''}${money(by)}: ${causeOf(deed)} of ${dayMonth(deed.day)}`;
        return { cause: causeOf(deed), figure, by, deed, text, twice: 0, lost: 0 };
      });
    });
    // Accounts and cards only follow. What stands in the other area is neither lost nor there twice.
    const wayOf = ({ figure, deed }: (typeof faults)[number]) => {
      const way = /^(in|out|bills|debts)/.exec(figure)?.[0];
      return way && `${way} ${deed.id}`;
    };
    for (const way of new Set(faults.map(wayOf))) {
      if (!way) continue;
      const its = faults.filter((fault) => wayOf(fault) === way);
      const by = cents(its.reduce((all, one) => all + one.by, 0));
      Object.assign(its[0]!, { twice: Math.max(0, by), lost: Math.max(0, -by) });
    }
    return { faults, undone, entries: lists.txs! };
  };
}

const dayMonth = (date: Day) => `${date.slice(8)}/${date.slice(5, 7)}`;

/** Whether every line is in a statement that is still imported, and every place is there. */
const isWhole = ({ deeds, files, places }: Home): boolean =>
  deeds.every(
    ({ lines, from, to, typed, parts = [], day: on }) =>
      parts.every((id) => deeds.some((deed) => deed.id === id)) &&
      [from, to, typed?.at].every((id) => !id || places.some((place) => place.id === id)) &&
      lines.every(({ at, day }) =>
        files.some((file) => file.at === at && [on, day].some((one) => one >= file.from && one <= file.to)),
      ),
  );

type Play = Awaited<ReturnType<typeof homes>>;

/** The same month with as little in it as still shows the cause. */
async function shortest(home: Home, cause: string, play: Play): Promise<Home> {
  const worst = async (one: Home) => {
    const { faults } = await play(one).catch(() => ({ faults: [] }));
    return Math.max(0, ...faults.map((fault) => (fault.cause === cause ? Math.abs(fault.by) : 0)));
  };
  const least = (await worst(home)) / 2;
  if (least === 0) throw new Error(`Nothing is wrong with "${cause}" in this month.`);
  const shows = async (one: Home) => isWhole(one) && (await worst(one)) > least;
  let best = home;
  for (const list of ['deeds', 'files', 'deeds', 'places'] as const)
    for (let size = Math.ceil(best[list].length / 2); size >= 1; size = size > 1 ? Math.ceil(size / 2) : 0)
      for (let place = 0; place < best[list].length;) {
        const left = (best[list] as unknown[]).filter((_, at) => at < place || at >= place + size);
        const less = { ...best, [list]: left };
        if (await shows(less)) best = less;
        else place += size;
      }
  for (const deed of best.deeds) {
    const untyped = best.deeds.map((one) => (one === deed ? { ...one, typed: undefined } : one));
    if (deed.typed && (await shows({ ...best, deeds: untyped }))) best = { ...best, deeds: untyped };
  }
  return best;
}

/** One month in words; of a cause, the shortest that shows it. */
export async function tellHome(app: App, seed: number, cause?: string): Promise<string[]> {
  const play = await homes(app);
  const whole = homeOf(seed);
  const home = cause ? await shortest(whole, cause, play) : whole;
  const { faults, entries } = await play(home);
  const nameOf = (id?: string | null) => home.places.find((place) => place.id === id)?.name ?? '-';
  const told = (...parts: unknown[]) => parts.filter(Boolean).join(' ');
  return [
    `"${home.profile}"${home.holder ? `, Pix as "${home.holder}"` : ''}`,
    ...home.places.map(({ name, bank, scope }) => `  ${name}: ${bank ?? 'no statement'}, ${scope}`),
    ...home.deeds.flatMap(({ day, what, bill, amount, isUnpaid, counts, visits = [], typed, lines }) => [
      `${dayMonth(day)} ${what} ${money(amount)}, ${isUnpaid ? 'not paid' : (counts ?? 'only moves')}`,
      bill && `      "${home.bills.find(({ id }) => id === bill)!.name}"`,
      ...visits.map(({ client, price, notedOn }) =>
        told('     ', home.clients[client], price, notedOn && `"Recebi" ${dayMonth(notedOn)}`),
      ),
      typed?.how === 'by a sentence' && `      typed "${typed.sentence}"`,
      typed &&
        typed.how !== 'by a sentence' &&
        `      typed ${typed.how}: ${typed.label} ${money(typed.amount)} at ${nameOf(typed.at)} on ${dayMonth(typed.day)}`,
      ...lines.map((line) =>
        told('     ', `${nameOf(line.at)}:`, dayMonth(line.day), money(line.amount), ...line.text, line.part),
      ),
    ]),
    ...home.files.map(({ on, at, from, to, format }) =>
      told(dayMonth(on), 'imported:', `${nameOf(at)},`, dayMonth(from), 'to', `${dayMonth(to)},`, format),
    ),
    ...entries.map(
      ({ date, type, amount, description, category, scope, accountId, toAccountId, cardId, matchRef }) =>
        told(
          ...[
            'in the app:',
            dayMonth(date),
            type,
            money(amount),
            description.slice(0, 50),
            `[${category}]`,
            scope,
          ],
          ...[
            nameOf(accountId),
            toAccountId && `> ${nameOf(toAccountId)}`,
            cardId && `card ${nameOf(cardId)}`,
          ],
          matchRef && `= ${matchRef.slice(0, 40)}`,
        ),
    ),
    ...faults.map(({ text }) => `WRONG ${text}`),
  ].filter((line): line is string => !!line);
}
