import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import { listsNow } from '@/lib/data/documents/listsNow';
import type { Appointment } from '@/lib/data/records';
import type { DataOperations } from '@/lib/data/records/DataProvider';
import { stableIds } from '@/lib/data/stableUuid';
import type { AllStores } from '@/lib/data/stores';
import { changeOf, keepTogether, type DocumentChange } from '@/lib/negocio/receber/keepTogether';
import { nothingSettled, settler } from '@/lib/negocio/receber/settle';
import { changesOf, visitsOf, type SettledStores } from '@/lib/negocio/receber/writeSettled';
import { payBill, paymentText } from '@/lib/pessoal/bills';
import type { FinTransaction, Scope } from '@/lib/pessoal/records';

import { joinedTransfer } from '../conciliacao/match/joinedTransfer';
import { matchRefOf } from '../conciliacao/match/linkOf';
import type { Payable } from '../conciliacao/match/payableOf';
import { TRANSFER } from '../conciliacao/words/guess';
import { learnedRules } from '../conciliacao/words/learnedRules';

import type { Candidate } from './candidates';

type Stores = SettledStores & Pick<AllStores, 'txs' | 'bills' | 'rules' | 'batches'>;

/** What the person says that an entry was. */
export interface Answer {
  category: string;
  scope: Scope;
  /** Whether like entries are to get the same. */
  learns: boolean;
}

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

export function resolveOperations(
  stores: Stores,
  updateAppointments: DataOperations['updateAppointments'],
  appointments: readonly Appointment[],
): ResolveOperations {
  const { txs, bills, rules, batches } = stores;
  const keep = (
    documents: DocumentChange[],
    visits: string[] = [],
    fieldsFor: Parameters<typeof updateAppointments>[1] = () => null,
  ) => keepTogether(documents, () => updateAppointments(visits, fieldsFor));
  return {
    async link(entry, candidate) {
      const become = (fields: Partial<FinTransaction>, removed: string[] = []) =>
        changeOf(txs, [{ ...entry, ...fields }], removed);
      switch (candidate.kind) {
        case 'payable': {
          const { record: payable } = candidate;
          const settled = nothingSettled();
          const { pay } = settler({ appointments, ...listsNow(stores) }, settled);
          for (const payment of payable.pays) pay(payment, { id: entry.id, on: entry.date });
          for (const { after } of settled.appointments) Object.assign(after, tookPlace(after));
          const category = payable.kind === 'sale' ? 'Vendas' : 'Serviços';
          const linked = become({
            matchRef: matchRefOf({ ...payable, ids: [payable.id] }),
            category,
            scope: 'negocio',
            note: payable.label,
          });
          await keep([linked, ...changesOf(stores, settled)], ...visitsOf(settled));
          return linkedText(payable);
        }
        case 'bill': {
          const { record: bill } = candidate;
          // The entry is the payment, and gets its id: noted on another phone too, it is one all the same.
          const id = stableIds(txs.current())(paymentText(bill));
          const fields = {
            matchRef: `bill:${bill.id}`,
            billId: bill.id,
            category: bill.category || entry.category,
          };
          const made = batches.current().filter(({ txIds }) => txIds.includes(entry.id));
          await keep([
            changeOf(bills, [payBill(bill, entry.date).next]),
            become({ ...fields, id }, [entry.id]),
            changeOf(
              batches,
              made.map((batch) => ({
                ...batch,
                txIds: batch.txIds.map((one) => (one === entry.id ? id : one)),
              })),
            ),
          ]);
          return 'Conta marcada como paga.';
        }
        case 'transfer': {
          const { id, importId, accountId = null } = candidate.record;
          const joined = joinedTransfer(entry, accountId, importId || id, entry.batchId);
          await keep([become(joined, [id])]);
          return 'Virou transferência entre suas contas.';
        }
      }
    },

    categorize({ id, description }, { category, scope, learns }) {
      txs.update(id, { category, scope, ...UNLINKED });
      if (!learns) return 'Categoria salva.';
      rules.saveMany(learnedRules([{ row: { description }, category, scope }], rules.current()));
      return 'Categoria salva. Próximos parecidos já vêm assim.';
    },

    markTransfer({ id, type, accountId = null }) {
      const way =
        type === 'receita' ? { accountId: null, toAccountId: accountId } : { accountId, toAccountId: null };
      txs.update(id, { type: 'transferencia', category: TRANSFER, ...way, ...UNLINKED });
      return 'Marcado como transferência.';
    },
  };
}

function linkedText({ kind, isReceived, isDeposit, part }: Payable): string {
  if (isReceived) return 'Lançamento ligado ao que já estava recebido.';
  if (part) return 'Parte do pagamento recebida.';
  if (isDeposit) return 'Sinal marcado como recebido.';
  return LINKED[kind];
}

/** What the entry had settled may be gone. */
const UNLINKED = { matchRef: null } as const;

const LINKED: Record<Payable['kind'], string> = {
  appt: 'Recebimento ligado ao atendimento (marcado como pago).',
  sale: 'Venda fiado marcada como paga.',
  package: 'Pacote marcado como pago.',
  gift: 'Vale marcado como pago.',
  club: 'Mês do clube marcado como pago.',
};
