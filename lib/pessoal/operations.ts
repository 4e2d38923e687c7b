import type { AllRecords } from '@/lib/data/allRecords';
import type { Draft } from '@/lib/data/documents/documentOperations';
import { saveLive } from '@/lib/data/documents/single';
import { noteFault } from '@/lib/data/faults';
import { uid } from '@/lib/data/ids';
import type { Content } from '@/lib/data/records';
import { stableIds, stableUuid } from '@/lib/data/stableUuid';
import type { AllStores } from '@/lib/data/stores';
import { openedAgain } from '@/lib/extrato/conciliacao/write/openedAgain';
import { isoToBr, today, type Day } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';
import { nothingSettled, turned } from '@/lib/negocio/receber/settle';

import { applyCategoryRules, savingsFor } from './automacoes/rules';
import { dueState, payBill, paymentText, reopened } from './bills';
import { PAY_CARD, SAVED } from './categories';
import { owedBy, sharesOwed } from './contas/payment';
import { isCardPurchase, isNota } from './entries';
import { correctedDeposit, goalSaved } from './goals';
import { installments } from './installments';
import type { FinBill, FinCard, FinGoal, FinSettings, FinTransaction, GoalDeposit } from './records';
import { DEFAULT_SETTINGS } from './settings';

type PessoalStores = Pick<AllStores, 'txs' | 'cards' | 'bills' | 'goals' | 'settings' | 'rules'>;

/** What is done with the money of the household. Amounts are in reais. */
export interface PessoalOperations {
  saveSettings(fields: Partial<Content<FinSettings>>): void;
  /**
   * Saves an entry, after the rules for its category; of a new income, other rules put a part aside. A card purchase is
   * split over `parts` months. Gives what was saved.
   */
  addTx(
    entry: Draft<FinTransaction>,
    parts?: number,
    /**
     * For a category that the person has picked, or that the app itself has set and looks for later, such as "DAS MEI": no
     * rule changes it. `keepScope` is for whose money it is.
     */
    options?: { keepCategory?: boolean; keepScope?: boolean },
  ): FinTransaction[];
  /** Saves an entry that was corrected, and with it what of it lies in goals. */
  correctTx(entry: FinTransaction): void;
  /**
   * Pays the next due date of a bill, today; other amounts and accounts than the usual ones can be given. What others owe of
   * it is noted. Where that date was paid since the person saw the bill, as by the first of two quick taps, it gives that
   * payment.
   */
  payBill(bill: FinBill, amount?: number, accountId?: string | null, day?: Day): FinTransaction;
  /** Takes the payment of a bill back, with what others owed of it: the bill is as it was before. */
  takeBackPayment(bill: FinBill, payment: string): void;
  /** Puts aside what the rules say of a new income. */
  putAside(entry: Pick<FinTransaction, 'id' | 'type' | 'amount' | 'category'>): void;
  /**
   * Deletes an entry: what it had paid is open again, debts as well as a bill whose latest payment it was. Gives the way
   * back.
   */
  removeTx(id: string): () => void;
  /** Pays what is open of an invoice, or only a part of it. */
  payInvoice(
    card: FinCard,
    amount: number,
    accountId: string,
    month: Month,
    isWhole?: boolean,
  ): FinTransaction;
  /**
   * Puts money into a goal, or takes it out with an amount below zero. With an account it leaves that, or comes back to it.
   * Gives the way back.
   */
  deposit(goal: FinGoal, amount: number, accountId: string | null): () => void;
}

export function pessoalOperations(stores: PessoalStores, { now, keep }: AllRecords): PessoalOperations {
  const { txs, cards, bills, goals, settings, rules } = stores;
  const setDeposits = ({ id, target }: FinGoal, deposits: FinGoal['deposits']) =>
    goals.update(id, { deposits, done: goalSaved({ deposits }) >= target });

  /** A deposit is known by the entry that it belongs to: when that goes, so does the deposit. */
  const depositOf = (
    { id, name, scope }: FinGoal,
    amount: number,
    accountId: string | null,
    depositId: string = uid(),
  ) => {
    const made = { id: depositId, date: today(), amount };
    // As the goal is by then: one income may go into it twice.
    const change = (next: (deposits: FinGoal['deposits']) => FinGoal['deposits']) => {
      const goal = goals.current().find((other) => other.id === id);
      if (!goal) return;
      setDeposits(goal, next(goal.deposits));
    };
    change((deposits) => [...deposits, made]);
    const entry =
      accountId &&
      txs.save({
        ...paidToday(`${amount > 0 ? 'Guardado' : 'Retirado'}: ${name}`, Math.abs(amount), accountId),
        type: amount > 0 ? 'despesa' : 'receita',
        id: made.id,
        category: SAVED,
        scope,
      });
    return () => {
      change((deposits) => deposits.filter((one) => one.id !== made.id));
      if (entry) txs.remove(entry.id);
    };
  };

  const isOf =
    (entries: readonly string[]) =>
    ({ id }: GoalDeposit) =>
      entries.includes(id.split('/', 1)[0]!);

  /** Takes out of the goals what these entries, which are gone, had put into them. Gives the way back. */
  const withdraw = (entries: readonly string[]) => {
    const isOfThem = isOf(entries);
    const saved = goals.current().filter(({ deposits }) => deposits.some(isOfThem));
    for (const goal of saved)
      setDeposits(
        goal,
        goal.deposits.filter((one) => !isOfThem(one)),
      );
    return () => {
      for (const { id, deposits } of saved) {
        const goal = goals.current().find((one) => one.id === id);
        if (goal) setDeposits(goal, [...goal.deposits, ...deposits.filter(isOfThem)]);
      }
    };
  };

  const operations: PessoalOperations = {
    saveSettings: (fields) => saveLive(settings, DEFAULT_SETTINGS, fields),

    addTx({ id = uid(), ...content }, parts = 1, { keepCategory = false, keepScope = keepCategory } = {}) {
      const isNew = !txs.current().some((other) => other.id === id);
      const ruled = applyCategoryRules(content, rules.current());
      const { category, scope } = content;
      const entry = { ...ruled, ...(keepCategory && { category }), ...(keepScope && { scope }) };
      const card = cards.current().find((other) => other.id === entry.cardId);
      const split = isCardPurchase(entry) ? installments(entry, parts, card) : [entry];
      // The ids follow from the first one, so that saving twice makes no second purchase.
      const saved = txs.saveMany(
        split.map((part, place) => ({ ...part, id: place === 0 ? id : stableUuid(`${id}|${place}`) })),
      );
      if (isNew && !isNota(entry)) operations.putAside({ ...entry, id });
      return saved;
    },

    putAside({ id, ...income }) {
      for (const { goal, amount } of savingsFor(income, rules.current(), goals.current()))
        depositOf(goal, amount, null, `${id}/${uid()}`);
    },

    correctTx(entry) {
      const was = txs.current().find(({ id }) => id === entry.id);
      const now = txs.save(entry);
      if (!was || (was.amount === now.amount && was.date === now.date && was.type === now.type)) return;
      const isOfIt = isOf([now.id]);
      for (const goal of goals.current().filter(({ deposits }) => deposits.some(isOfIt)))
        setDeposits(
          goal,
          goal.deposits.map((one) => (isOfIt(one) ? correctedDeposit(one, was, now) : one)),
        );
    },

    payBill(bill, amount, accountId, day = today()) {
      const made = txs.current().find(({ id }) => id === stableUuid(paymentText(bill)));
      const stored = bills.current().find(({ id }) => id === bill.id);
      if (made && stored && !isDueAs(stored, bill)) return made;
      const { tx, next } = payBill(bill, day, amount, accountId);
      bills.update(bill.id, dueState(next));
      const payment = txs.save({ ...tx, id: stableIds(txs.current())(paymentText(bill)) });
      for (const part of owedBy(payment, bill)) operations.addTx(part, 1, { keepCategory: true });
      return payment;
    },

    takeBackPayment(bill, payment) {
      const entries = [payment, ...sharesOwed(payment, txs.current()).map(({ id }) => id)];
      bills.update(bill.id, dueState(bill));
      txs.removeMany(entries);
      withdraw(entries);
    },

    removeTx(id) {
      const entry = txs.current().find((other) => other.id === id);
      const bill = bills.current().find((other) => other.id === entry?.billId);
      const open = entry && bill && reopened(bill, entry, txs.current(), today());
      // Nobody owes a part of what was never paid.
      const gone = open ? [entry, ...sharesOwed(id, txs.current())] : entry ? [entry] : [];
      const opened = entry ? openedAgain(entry, now()) : nothingSettled();
      // Who failed to write has told the person.
      void keep({
        ...opened,
        bills: open ? [{ before: bill, after: { ...bill, ...open } }] : [],
        gone: { txs: gone.map((one) => one.id) },
      }).catch(noteFault);
      const putBack = withdraw(gone.map((one) => one.id));
      return () => {
        putBack();
        gone.forEach((one) => txs.restore(one));
        void keep(turned(opened)).catch(noteFault);
        if (open) bills.update(bill.id, dueState(bill));
      };
    },

    payInvoice: ({ id, name }, amount, accountId, month, isWhole = true) =>
      txs.save({
        // Paid on two phones, it is one payment from whichever account, but two parts of it are two.
        id: stableIds(txs.current())([id, month, ...(isWhole ? [] : [amount, accountId])].join('|')),
        ...paidToday(`Fatura ${name} ${isoToBr(month)}`, amount, accountId),
        category: PAY_CARD,
        cardId: id,
        scope: 'pessoal',
      }),

    deposit: (goal, amount, accountId) => depositOf(goal, amount, accountId),
  };
  return operations;
}

const isDueAs = (bill: FinBill, seen: FinBill) =>
  bill.nextDue === seen.nextDue && bill.active === seen.active;

const paidToday = (description: string, amount: number, accountId: string) =>
  ({ date: today(), description, amount, type: 'despesa', accountId, paid: true }) as const;
