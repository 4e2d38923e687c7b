/*
 * Settles one entry of a statement by linking it to a candidate, giving it a category, or turning
 * it into a transfer. `link` reads the lists afresh, works out the changed records and hands them
 * to a single awaited `keep`, so its text comes back only once that has succeeded. The other two
 * write straight to the `txs` store without awaiting anything, and both clear `matchRef`, since
 * the old link no longer fits the new answer. The returned strings are meant for the screen, and
 * for payables `linkedText` picks them.
 */
import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import type { AllRecords } from '@/lib/data/allRecords';
import { stableIds } from '@/lib/data/stableUuid';
import type { AllStores } from '@/lib/data/stores';
import { nothingSettled, settler } from '@/lib/negocio/receber/settle';
import { payBill, paymentText } from '@/lib/pessoal/bills';
import { owedBy } from '@/lib/pessoal/contas/payment';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

import { joinedTransfer } from '../conciliacao/match/joinedTransfer';
import { matchRefOf } from '../conciliacao/match/linkOf';
import type { Payable } from '../conciliacao/match/payableOf';
import { TRANSFER } from '../conciliacao/words/guess';
import { learnedRules } from '../conciliacao/words/learnedRules';

import type { Candidate } from './candidates';

/** What the person says that an entry was. */
export interface Answer {
  /**
   * Empty when the entry had none, as `answerOf` turns null into ''.
   */
  category: string;
  scope: Scope;
  /** Whether like entries are to get the same. */
  learns: boolean;
}

/**
 * Starts the answer from what the entry holds now, with learning switched on until the person says
 * otherwise.
 */
export const answerOf = ({ category, scope }: FinTransaction): Answer => ({
  category: category ?? '',
  scope,
  learns: true,
});

/** Each settles an entry of a statement, and gives what to tell the person. */
export interface ResolveOperations {
  /** Also marks what the entry settled as paid, or neither. Fails when the device did not keep it. */
  link(entry: FinTransaction, to: Candidate): Promise<string>;
  categorize(entry: FinTransaction, answer: Answer): string;
  /** Between accounts of the person, of which the app knows one. */
  markTransfer(entry: FinTransaction): string;
}

/**
 * The lists and rules are fetched inside the methods through `now()` and `rules.current()`, so
 * operations that are held for a while still work on what is there when they are called.
 */
export function resolveOperations(
  { txs, rules }: Pick<AllStores, 'txs' | 'rules'>,
  { now, keep }: AllRecords,
): ResolveOperations {
  return {
    async link(entry, candidate) {
      // Read once per call, so the settling, the ids and the batches below are all worked out from
      // the same lists.
      const lists = now();
      switch (candidate.kind) {
        case 'payable': {
          const { record: payable } = candidate;
          // Starts empty and is filled by `pay`: the settler shares this object, and what it
          // collects is what `keep` stores further down.
          const settled = nothingSettled();
          const { pay } = settler(lists, settled);
          // One entry may pay several things at once; each payment gets the id and the day of the
          // entry, not today's date.
          for (const payment of payable.pays) pay(payment, { id: entry.id, on: entry.date });
          // Has to follow the payments, which put the appointments into `settled`, and come before
          // `keep`, because it changes each `after` in place.
          for (const { after } of settled.appointments) Object.assign(after, tookPlace(after));
          // Only a sale counts as "Vendas"; appointments, packages, gift cards and club months are
          // all "Serviços".
          const category = payable.kind === 'sale' ? 'Vendas' : 'Serviços';
          // `ids` stands after the spread so that the reference is made from the payable's own id
          // alone.
          const matchRef = matchRefOf({ ...payable, ids: [payable.id] });
          const says = { matchRef, category, scope: 'negocio', note: payable.label } as const;
          // The entry goes in the same call as the records it paid, so that neither is stored
          // without the other. Its amount, date and account stay as the statement gave them.
          await keep({ ...settled, txs: [{ ...entry, ...says }] });
          return linkedText(payable);
        }
        case 'bill': {
          const { record: bill } = candidate;
          // The entry is the payment, and gets its id: noted on another phone too, it is one all the same.
          const id = stableIds(lists.txs)(paymentText(bill));
          // The category of the bill wins; a bill with an empty one leaves the entry's category as
          // it was.
          const says = {
            matchRef: `bill:${bill.id}`,
            billId: bill.id,
            category: bill.category || entry.category,
          };
          // `id` comes last, so it replaces the one that `entry` brings.
          const payment = { ...entry, ...says, id };
          // The import that made the entry lists it under its old id, and needs the new one to be
          // able to take the entry back.
          const made = lists.batches.filter(({ txIds }) => txIds.includes(entry.id));
          // All of this belongs in one call: the bill moves on, the payment is written under its
          // new id, the batches follow it and the old entry goes. With `txIds` of ['a', 'b'],
          // entry 'b' and new id 'p', the batch ends up with ['a', 'p'], its order unchanged.
          await keep({
            bills: [payBill(bill, entry.date).next],
            txs: [payment, ...owedBy(payment, bill)],
            batches: made.map((batch) => ({
              ...batch,
              txIds: batch.txIds.map((one) => (one === entry.id ? id : one)),
            })),
            gone: { txs: [entry.id] },
          });
          return 'Conta marcada como paga.';
        }
        case 'transfer': {
          // The candidate is itself an entry, the other side of the same movement. Without an
          // `importId`, its own id stands in for it.
          const { id, importId, accountId = null } = candidate.record;
          const joined = joinedTransfer(entry, accountId, importId || id, entry.batchId);
          // Two entries become one: this one stays with the joined fields and the other is
          // removed, so that the movement isn't there twice.
          await keep({ txs: [{ ...entry, ...joined }], gone: { txs: [id] } });
          return 'Virou transferência entre suas contas.';
        }
      }
    },

    categorize({ id, description }, { category, scope, learns }) {
      // Saved before any rule is looked at, so the entry gets its category whether or not
      // something is learned from it.
      txs.update(id, { category, scope, ...UNLINKED });
      if (!learns) return 'Categoria salva.';
      // `learnedRules` works on lines of a file, so the description is wrapped as a `row`. It also
      // gets the current rules, and may find nothing to add.
      const learned = learnedRules([{ row: { description }, category, scope }], rules.current());
      // With nothing to learn, no rule is written and the text makes no promise about later
      // entries.
      if (learned.length === 0) return 'Categoria salva.';
      rules.saveMany(learned);
      return 'Categoria salva. Próximos parecidos já vêm assim.';
    },

    markTransfer({ id, type, accountId = null }) {
      // Money that came in has the known account as its destination, anything else has it as its
      // source; the unknown side is null. A "receita" in account 'a' gives `accountId: null,
      // toAccountId: 'a'`, a "despesa" there gives the reverse.
      const way =
        type === 'receita' ? { accountId: null, toAccountId: accountId } : { accountId, toAccountId: null };
      // This overwrites `type`, after which only the account field that is filled still tells the
      // direction. That is why `way` is worked out from the old type first.
      txs.update(id, { type: 'transferencia', category: TRANSFER, ...way, ...UNLINKED });
      return 'Marcado como transferência.';
    },
  };
}

/**
 * The order of the checks matters, as the first that holds decides: what was received already is
 * reported as such even if it is a deposit, and a partial deposit is told as a part. Only a
 * payment in full gets the text of its kind.
 */
function linkedText({ kind, isReceived, isDeposit, part }: Payable): string {
  if (isReceived) return 'Lançamento ligado ao que já estava recebido.';
  if (part) return 'Parte do pagamento recebida.';
  if (isDeposit) return 'Sinal marcado como recebido.';
  return LINKED[kind];
}

/** What the entry had settled may be gone. */
const UNLINKED = { matchRef: null } as const;

/**
 * Typed as a `Record` over the kinds, so a new kind of payable doesn't compile until it has a text
 * here.
 */
const LINKED: Record<Payable['kind'], string> = {
  appt: 'Recebimento ligado ao atendimento (marcado como pago).',
  sale: 'Venda fiado marcada como paga.',
  package: 'Pacote marcado como pago.',
  gift: 'Vale marcado como pago.',
  club: 'Mês do clube marcado como pago.',
};
