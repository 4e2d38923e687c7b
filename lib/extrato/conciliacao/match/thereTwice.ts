import type { Rule } from '@/lib/consequences/records';
import { groupBy } from '@/lib/data/groupBy';
import { fmtShort } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { FinTransaction } from '@/lib/pessoal/records';

import { typedAs } from './typedLinks';

/**
 * One phone may have typed something without a signal while another imported its line: neither could know. Both stay, for
 * only the person can tell, who hears of it once.
 */
export const thereTwice: Rule = ({ accounts }, news) => {
  const fresh = news.txs.flatMap(({ now, was }) => (now && !was ? now : []));
  const typed = fresh.filter(({ importId }) => !importId);
  const lines = fresh.filter(({ importId, matchRef }) => importId && !matchRef);
  if (typed.length === 0 || lines.length === 0) return {};

  const twice = new Map<string, FinTransaction>();
  for (const here of groupBy(lines, ({ accountId, cardId }) => accountId ?? cardId).values()) {
    const { accountId, cardId } = here[0];
    const find = typedAs({ accounts, txs: typed, accountId, cardId: accountId ? null : cardId });
    for (const line of here) {
      const amount = line.type === 'receita' ? line.amount : -line.amount;
      const row = { ...line, amount, key: line.importId! };
      find({ row, type: line.type, category: line.category ?? '' }, ({ ids: [id = ''] }) =>
        twice.set(id, line),
      );
    }
  }
  return {
    told: typed
      .filter(({ id }) => twice.has(id))
      .map(({ id, amount, date, description }) => ({
        area: 'pessoal',
        about: id,
        text: `${brl(amount)} de ${fmtShort(date)} (${description}) pode estar duas vezes: do extrato e digitado.`,
      })),
  };
};
