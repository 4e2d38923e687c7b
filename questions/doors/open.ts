// The app on one phone, with each way in which money is told to it, and the figures of all screens.
import { existsSync } from 'node:fs';

import type { App } from '../app';
import { phones, type Lists } from '../phone';
import * as make from '../records';

const TODAY = '2027-03-18';
const MONTH = '2027-03';
const HOLDER = 'Aurora Campos';
const SETTINGS = {
  meiEnabled: true,
  dasValue: 86.05,
  dasDay: 20,
  meiLimit: 81_000,
  prolaborePct: 50,
  reservePct: 20,
};
const profile = { services: [make.service('Corte', 60), make.service('Escova', 80)] };

/** Who she is, before it happens. */
const world = (more: Lists = {}): Lists => ({
  accounts: [
    make.account('Itaú', 5000),
    make.account('Carteira', 300, 'carteira'),
    make.account('Poupança', 1000, 'poupanca'),
  ],
  cards: [make.card('Roxinho', 25, 5)],
  clients: ['Renata Prado', 'Bruna Lima', 'Tatiana Alves'].map((name) => make.client(name)),
  settings: [{ ...make.made, ...SETTINGS, id: 'mei' }],
  products: [make.product('Xampu', 45)],
  moves: [make.stocked('Xampu', 10, '2027-03-01')],
  ...more,
  appointments: [make.paidVisit('Bruna Lima', 2000, '2027-03-05'), ...(more.appointments ?? [])],
});

export type Door = (use: any) => unknown;
/** What happened, what was in the app before, and the doors. `right` is the one to believe: that of the bank, or the first. */
export type Fact = [fact: string, records: Lists, doors: Record<string, Door>, right?: string];

export async function openDoors(app: App) {
  const createPhone = await phones(app);
  const { replyTo } = await app('lib/assistant/replyTo');
  const { entryOf } = await app('lib/assistant/entryOf');
  const { toldLine, settledBy } = await app('lib/extrato/conciliacao/toldLine');
  // An earlier app asks nobody what told money is.
  const hasTold = existsSync('lib/extrato/conciliacao/toldLine.ts');
  const { newForm, toldOf, readEntryForm, parcelsOf, formOf } = await app('lib/pessoal/lancamento/entryForm');
  const { categoriesOf } = await app('lib/pessoal/categories');
  const { categoryGuesser } = await app('lib/pessoal/captura/learner');
  const { suggestFromShared, sortedAsBefore, launchParams } = await app('lib/pessoal/captura/shared');
  const expenseForm = await app('lib/negocio/expenseForm');
  const { paymentOf } = await app('lib/negocio/receber/settle');
  const { wholePayment } = await app('lib/negocio/receber/wholePayment');
  const { lojaOperations } = await app('lib/loja/operations');
  const { visitsSold } = await app('lib/loja/visitsSold');
  const { withCosts } = await app('lib/negocio/dinheiro/spentOf');
  const { dasStatus, dasPayment } = await app('lib/pessoal/mei/das');
  const { monthPay } = await app('lib/pessoal/mei/monthPay');
  const { meiRevenue } = await app('lib/pessoal/mei/revenue');
  const { unifiedMonth } = await app('lib/pessoal/unifiedMonth');
  const { monthSummary } = await app('lib/pessoal/monthSummary');
  const { monthStatement } = await app('lib/negocio/monthStatement');
  const { monthReport } = await app('lib/negocio/relatorios/monthReport');
  const { accountantMonth } = await app('lib/negocio/contador/report');
  const { dre } = await app('lib/negocio/fluxo/dre');
  const { debtsOf } = await app('lib/negocio/dinheiro/debtsOf');
  const { accountBalance } = await app('lib/pessoal/balances');
  const { billsToPay } = await app('lib/pessoal/bills');
  const { openInvoices } = await app('lib/pessoal/invoices');
  const { monthRoom } = await app('lib/life/monthRoom');
  const { stockMap } = await app('lib/loja/stock');
  const { whatFollows } = await app('lib/consequences/whatFollows');
  const { AT_ONCE } = await app('lib/consequences/rules');
  const { newsSince } = await app('lib/consequences/newsSince');
  const { goalSaved } = await app('lib/pessoal/goals');
  const { awaitsDeposit } = await app('lib/cobrancas/deposit');

  const open = (more: Lists) => {
    const phone = createPhone({ profile: 'Studio Aurora', holder: HOLDER });
    const { lists, stores, own, money, bring, settle } = phone;
    for (const name of ['products', 'moves', 'cash', 'team', 'media', 'classGroups', 'budgets', 'trips'])
      lists[name] = [];
    Object.assign(lists, world(more));
    const all = Object.fromEntries(
      Object.keys(lists).map((name) => [name, stores[name] ?? storeOf(lists, name)]),
    );
    phone.wake(TODAY);
    const shop = lojaOperations(all);

    /** What the app does by itself after each change. */
    const follow = (before: Lists) => {
      for (let turn = 0; turn < 3; turn += 1) {
        const known = { ...lists, today: TODAY, team: lists.team, nameOf: (id: string) => id };
        const { changes } = whatFollows(AT_ONCE, known, newsSince(before as any, lists as any));
        if (Object.values<any>(changes).every((one) => !one?.length)) return;
        for (const [name, changed] of Object.entries<any>(changes)) all[name]!.saveMany(changed);
      }
    };

    /** What the form shows as meant is saved so. Older versions ask nobody. */
    const tellAs = async (told: any, accountId: string | null, scope: string, fields: any) => {
      if (!told) return undefined;
      const context = {
        ...{ ...lists, accountId, cardId: null, scope, today: TODAY },
        ...{ knownKeys: new Set(), ownNames: ['Studio Aurora'], holder: HOLDER },
      };
      const line = await toldLine(told, context);
      const text = settledBy(line, context);
      if (!text) return { scope: line.scope };
      await phone.operations(all).enterTold(line, context, fields);
      return text;
    };

    const form = async (prefill: any, typed: any = {}, parcels = '1') => {
      const first = (list: any[]) => list.find(({ archived }) => !archived)?.id ?? '';
      let state = { ...newForm(prefill, TODAY) };
      state = {
        ...state,
        accountId: state.accountId || first(lists.accounts!),
        cardId: first(lists.cards!),
        ...(parcels !== '1' && { parcels }),
      };
      const { scope: blank } = state;
      const { description, ...others } = typed;
      const isPicked = (!!prefill.cat && !prefill.dito) || !!typed.category;
      state = { ...state, ...others };
      if (description !== undefined) {
        state.description = description;
        if (!isPicked && state.type !== 'transferencia') {
          const found = categoryGuesser(lists.txs, state.type)(description);
          if (found && categoriesOf(state.type).includes(found.category)) state.category = found.category;
        }
      }
      const { value, errors } = readEntryForm(state, true);
      if (errors) throw JSON.stringify(errors);
      const { description: name } = value;
      const said = hasTold ? toldOf(state, prefill) : null;
      const meant = await tellAs(said, state.accountId, value.scope, { description: name });
      if (typeof meant === 'string') return meant;
      if (meant && value.scope === blank) value.scope = meant.scope;
      return own.addTx(value, parcelsOf(state), {
        keepCategory: isPicked,
        keepScope: isPicked || value.scope !== blank,
      });
    };

    const receive = (payments: any[], told?: any, on = TODAY) => {
      const whole = told && wholePayment(lists.txs, told, payments);
      if (whole) void phone.recordsIn(all).keep(whole.enter);
      settle((pay) => {
        payments.forEach((payment, n) =>
          pay(payment, {
            id: whole?.id ?? (payment.amount === undefined ? 'resto' : `told ${n}`),
            on,
          } as any),
        );
      });
    };

    const contextNow = () => ({
      ...lists,
      ...{ today: TODAY, now: '15:00', areas: ['servicos', 'loja', 'pessoal'], appts: lists.appointments },
      ...{ txs: money(TODAY).txs, settings: lists.settings![0], monthlyGoal: null, profile },
    });

    /** To the assistant; its main button is tapped. */
    const says = async (text: string): Promise<string> => {
      const reply = replyTo(text, contextNow());
      const { launch, pays, bill, answer } = reply;
      if (!launch) {
        if (answer?.href?.startsWith('/pessoal/lancamento')) {
          const prefill = Object.fromEntries(new URLSearchParams(answer.href.split('?')[1]));
          await form(prefill, {});
          return `form: ${answer.a}`;
        }
        return `nothing entered: ${answer?.a ?? '?'}${answer?.href ? ` → ${answer.href}` : ''}`;
      }
      const account = lists.accounts![0].id;
      if (pays) {
        const payments = pays.map(({ row, amount }: any) =>
          paymentOf(row, amount < row.amount ? amount : undefined),
        );
        const extra = make.cents(launch.amount - pays.reduce((sum: number, one: any) => sum + one.amount, 0));
        receive(
          payments,
          extra > 0 ? entryOf(launch, launch.source?.id ?? null, TODAY) : undefined,
          launch.date,
        );
        return 'pays a debt';
      }
      if (launch.onCredit) {
        const item = { productId: '', name: launch.description, qty: 1, price: launch.amount, cost: 0 };
        shop.sell({
          items: [item],
          discount: 0,
          method: 'fiado',
          clientId: launch.clientId,
          date: launch.date,
        });
        return 'sale on credit';
      }
      if (bill) {
        own.payBill(bill, launch.amount, launch.source?.id ?? bill.accountId ?? account, launch.date);
        return `pays bill ${bill.name}`;
      }
      const card = launch.source?.kind === 'card' ? (launch.source.id ?? lists.cards![0].id) : null;
      own.addTx(entryOf(launch, card ? null : (launch.source?.id ?? account), TODAY, card), launch.parts, {
        keepScope: false,
      });
      return `entry: ${launch.type} ${launch.category} ${launch.scope}`;
    };

    return {
      ...phone,
      own,
      all,
      shop,
      form,
      receive,
      /** Changed where the entries stand. */
      edit(id: string, typed: any) {
        const entry = lists.txs!.find((one) => one.id === id);
        const form = formOf(entry);
        // The form begins with the first account where an entry has none.
        const accountId = form.accountId || lists.accounts![0].id;
        const { value, errors } = readEntryForm({ ...form, accountId, ...typed }, true, entry);
        if (errors) throw JSON.stringify(errors);
        own.correctTx({ ...entry, ...value });
      },
      /** "Nova despesa" in Financeiro. */
      async expense(typed: any) {
        const filled = { ...expenseForm.newForm({}, TODAY), ...typed };
        const { value } = expenseForm.readExpenseForm(filled);
        const told = hasTold ? expenseForm.toldOf(filled) : null;
        const saved = stores.expenses!.save(value);
        await tellAs(told, null, 'negocio', { matchRef: `expense:${saved.id}` });
        return saved;
      },
      /** The same, with the text of a receipt. */
      receipt(text: string) {
        const blank = expenseForm.newForm({}, TODAY);
        const { value } = expenseForm.readExpenseForm({
          ...blank,
          ...expenseForm.fillFrom(text, blank, TODAY),
        });
        return stores.expenses!.save(value);
      },
      says,
      /** A notice or voucher that was shared, saved as it is proposed. */
      async shares(text: string, fromImage = false) {
        const read = suggestFromShared(text, TODAY, { fromImage, ownName: HOLDER });
        const suggestion = sortedAsBefore(read, lists.txs);
        const meant = await form(launchParams(suggestion));
        if (typeof meant === 'string') return meant;
        return `${suggestion.type} ${suggestion.category}: ${suggestion.description}`;
      },
      async bank(lines: string, scope = 'pessoal', target: any = {}) {
        const rows = lines.split('\n').map((line) => {
          const [, date, amount, description] = /^(\d\d) (\S+) (.+)/.exec(line)!;
          return { date: `${MONTH}-${date}`, amount: Number(amount), description, key: line };
        });
        const { shown } = await bring(rows, {
          accountId: 'Itaú',
          cardId: null,
          scope,
          today: TODAY,
          ...target,
        });
        return shown
          .map(({ type, category, scope: whose, match, dup, include }: any) =>
            [!include && 'left out', dup, match ? `[${match.label}]` : `${type} ${category} ${whose}`]
              .filter(Boolean)
              .join(' '),
          )
          .join('; ');
      },
      sells(request: any) {
        const sale = shop.sell({ discount: 0, ...request });
        const { appointments } = visitsSold(sale, { ...lists, today: TODAY });
        stores.appointments!.saveMany(appointments.map(({ after }: any) => after));
        return sale;
      },
      /** "Pagar" in Contas. */
      paysBill(name: string, amount?: number) {
        const bill = lists.bills!.find((one) => one.name === name);
        return own.payBill(bill, amount, lists.accounts![0].id);
      },
      /** "Marcar DAS como pago". */
      paysDas() {
        const { bill, due, value } = dasStatus(lists.settings![0], withCosts(lists), lists.bills, TODAY);
        const account = lists.accounts![0].id;
        if (bill) return own.payBill(bill, value, bill.accountId ?? account);
        return own.addTx(dasPayment(due.slice(0, 7), value, account, lists.txs, TODAY), 1, {
          keepCategory: true,
        });
      },
      figures(): Record<string, unknown> {
        const now = money(TODAY);
        const records = { ...now, month: MONTH, trips: [], meiLimit: SETTINGS.meiLimit };
        const month = unifiedMonth(now, MONTH);
        const { revenue, spent } = monthStatement(now, MONTH);
        const report = monthReport([], now, MONTH);
        const { summary } = accountantMonth(records);
        const das = dasStatus(lists.settings![0], withCosts(now), now.bills, TODAY);
        const categories = monthSummary(now.txs, MONTH, 'pessoal').byCategory;
        return {
          'Início recebido': report.received,
          'a receber no mês': report.pending,
          'Financeiro receita': revenue,
          'Financeiro despesas': spent,
          'Contador receita': summary.revenue,
          'Contador despesas': summary.expenses,
          'Contador resultado': summary.profit,
          'DRE lucro': dre(records).net,
          'Pessoal entradas': month.personalIncome,
          'Pessoal saídas': month.personalExpense,
          Cobranças: debtsOf(now).rows.reduce((all: number, { amount }: any) => all + amount, 0),
          'Posso retirar': monthPay(MONTH, month, lists.settings![0], withCosts(now)).left,
          'MEI no ano': meiRevenue(now, '2027').total,
          'Livre até o fim do mês': monthRoom(now).free,
          'Contas a pagar': billsToPay(now.bills, TODAY).ofMonth,
          'Faturas abertas': openInvoices(now.cards, now.txs, TODAY, '2027-12-31').reduce(
            (all: number, { open: left }: any) => all + left,
            0,
          ),
          DAS: das.paid ? 1 : 0,
          'sinais a receber': lists.appointments!.filter((one) => awaitsDeposit(one)).length,
          'a receber em Pessoal': now.txs
            .filter((one: any) => one.type === 'receita' && !one.paid)
            .reduce((all: number, { amount }: any) => all + amount, 0),
          metas: lists.goals!.reduce((all, one) => all + goalSaved(one), 0),
          'estoque Xampu': stockMap(lists.moves).get('Xampu') ?? 0,
          ...Object.fromEntries(
            lists.accounts!.map(({ id, name, opening }) => [
              `saldo ${name}`,
              accountBalance(id, opening, now.txs),
            ]),
          ),
          ...Object.fromEntries(
            categories.map(({ category, total }: any) => [`orçamento ${category}`, total]),
          ),
        };
      },
      follow,
    };
  };

  /** What one door changes of the figures. */
  return async (records: Lists, door: Door): Promise<Record<string, unknown>> => {
    const phone = open(records);
    const before = phone.figures();
    const lists = { ...phone.lists };
    const said = await door(phone);
    phone.follow(lists);
    const after = phone.figures();
    const names = new Set([...Object.keys(before), ...Object.keys(after)]);
    const changed = [...names].flatMap((name) => {
      const by = make.cents(Number(after[name] ?? 0) - Number(before[name] ?? 0));
      return by ? [[name, by]] : [];
    });
    return { ...(typeof said === 'string' && { said }), ...Object.fromEntries(changed) };
  };
}

function storeOf(lists: Lists, name: string) {
  let n = 0;
  const saveMany = (drafts: any[]) =>
    drafts.map((draft) => {
      const before = lists[name]!.find(({ id }) => id === draft.id);
      const after = {
        createdAt: Date.now() + n,
        ...before,
        ...draft,
        id: draft.id ?? `${name} ${(n += 1)}`,
        updatedAt: Date.now() + n,
      };
      lists[name] = before
        ? lists[name]!.map((one) => (one === before ? after : one))
        : [...lists[name]!, after];
      return after;
    });
  return {
    current: () => lists[name]!,
    saveMany,
    save: (draft: any) => saveMany([draft])[0],
    update: (id: string, fields: any) => saveMany([{ id, ...fields }])[0],
    removeMany: (ids: string[]) => void (lists[name] = lists[name]!.filter(({ id }) => !ids.includes(id))),
  };
}
