import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import type { DataOperations } from '@/lib/data/records/DataProvider';
import type { Sale } from '@/lib/loja/records';
import type { AutoRule } from '@/lib/pessoal/automacoes/records';
import { payBill } from '@/lib/pessoal/bills';
import type { FinBill, FinTransaction, Scope } from '@/lib/pessoal/records';

import { TRANSFER } from '../conciliacao/guess';
import { joinedTransfer } from '../conciliacao/joinedTransfer';
import { changeOf, keepTogether, type DocumentChange } from '../conciliacao/keepTogether';
import { learnedRules } from '../conciliacao/learnedRules';

import type { Candidate } from './candidates';

interface Stores {
  txs: DocumentOperations<FinTransaction>;
  sales: DocumentOperations<Sale>;
  bills: DocumentOperations<FinBill>;
  rules: DocumentOperations<AutoRule>;
}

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
  { txs, sales, bills, rules }: Stores,
  updateAppointments: DataOperations['updateAppointments'],
): ResolveOperations {
  const keep = (documents: DocumentChange[], visits: string[] = []) =>
    keepTogether(documents, () => updateAppointments(visits, () => ({ payment: 'Pago' })));

  return {
    async link(entry, candidate) {
      const become = (fields: Partial<FinTransaction>, removed: string[] = []) =>
        changeOf(txs, [{ ...entry, ...fields }], removed);
      const matchRef = `${candidate.kind}:${candidate.record.id}`;
      switch (candidate.kind) {
        case 'appt': {
          const note = `Recebimento de ${candidate.name}`;
          const visit = candidate.record.id;
          await keep([become({ matchRef, category: 'Serviços', scope: 'negocio', note })], [visit]);
          return 'Recebimento ligado ao atendimento (marcado como pago).';
        }
        case 'sale': {
          const sold = changeOf(sales, [{ ...candidate.record, paid: true }]);
          await keep([sold, become({ matchRef, category: 'Vendas', scope: 'negocio' })]);
          return 'Venda fiado marcada como paga.';
        }
        case 'bill': {
          const { record: bill } = candidate;
          // The entry is the payment: it needs no second one.
          const paid = changeOf(bills, [payBill(bill, entry.date).next]);
          await keep([
            paid,
            become({ matchRef, billId: bill.id, category: bill.category || entry.category }),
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
      txs.update(id, { category, scope });
      if (!learns) return 'Categoria salva.';
      rules.saveMany(learnedRules([{ row: { description }, category, scope }], rules.current()));
      return 'Categoria salva. Próximos parecidos já vêm assim.';
    },

    markTransfer({ id, type, accountId = null }) {
      const way =
        type === 'receita' ? { accountId: null, toAccountId: accountId } : { accountId, toAccountId: null };
      txs.update(id, { type: 'transferencia', category: TRANSFER, ...way });
      return 'Marcado como transferência.';
    },
  };
}
