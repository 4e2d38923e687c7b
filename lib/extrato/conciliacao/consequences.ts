import type { Rule } from '@/lib/consequences/records';
import { cut } from '@/lib/format/cut';
import { addDays, fmtShort } from '@/lib/format/dates';
import { liveEntries } from '@/lib/negocio/dinheiro/liveEntries';
import type { FinTransaction } from '@/lib/pessoal/records';

import { payableLinks, type PayableTarget } from './payableLinks';
import { refOf } from './payableOf';
import { payablesOf } from './payables';
import { peopleOf } from './payers';
import { saysWhat } from './reconStatus';
import { DAYS_BY_NAME } from './whenPaid';

/** Nobody has said yet what it was. */
const isOpen = ({ matchRef, category }: FinTransaction): boolean => !matchRef && !saysWhat(category);

/**
 * Who marks as received what an imported line had brought already says what that line was, where it names the client. Once
 * the payment is taken back, the line stands for itself again.
 */
export const linesOfPayments: Rule = (known) => {
  const { clients, appointments: appts, packages, gifts, club, sales, txs, today } = known;
  const since = addDays(today, -DAYS_BY_NAME);
  const imported = txs.filter(({ importId, type, date }) => importId && type === 'receita' && date >= since);
  const lines = liveEntries(imported, { ...known, expenses: [] }).filter(isOpen);
  if (lines.length === 0) return {};

  const records = { appts, packages, gifts, club, sales, clients, existing: txs, cardSales: [], today };
  const received = payablesOf(records, addDays(since, -DAYS_BY_NAME))
    .filter(({ isReceived }) => isReceived)
    // Only a name tells here: at the counter, too, anybody may have paid as much.
    .map((payable) => ({ ...payable, isNameless: false }));
  const find = payableLinks(received, peopleOf(known));
  const offers: { line: FinTransaction; target: PayableTarget; score: number }[] = [];
  for (const line of lines) {
    const row = { ...line, key: line.id };
    find({ row, type: 'receita' }, (target, score) => {
      if (!target.isUnsure) offers.push({ line, target, score });
    });
  }

  const taken = new Set<string>();
  const linked = offers
    .sort((a, b) => b.score - a.score)
    .filter(({ line, target: { ids, slots = ids } }) => {
      const isFree = ![line.id, ...slots].some((one) => taken.has(one));
      if (isFree) for (const one of [line.id, ...slots]) taken.add(one);
      return isFree;
    });
  const stored = new Map(imported.map((line) => [line.id, line]));
  return {
    changes: {
      txs: linked.map(({ line, target }) => ({
        ...stored.get(line.id)!,
        category: target.becomes.category,
        scope: 'negocio',
        matchRef: refOf({ kind: target.kind, id: target.ids[0]! }),
        note: cut(target.label(), 300),
      })),
    },
    told: linked.map(({ line, target }) => ({
      text: `Recebido: é a entrada de ${fmtShort(line.date)} do extrato.`,
      about: target.ids[0],
    })),
  };
};
