import { debtorsOf, debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { withoutExamples } from '@/lib/negocio/dinheiro/records';
import { projectFlow } from '@/lib/negocio/fluxo/projectFlow';
import { totalBalance } from '@/lib/pessoal/balances';

import { attempt } from './attempt';
import type { LifeRecords } from './lifeRecords';
import type { LifeInput } from './records';

/** What clients owe, and whether the cash will last for 30 days. */
export function cashAhead(
  records: LifeRecords,
): Pick<LifeInput, 'receivable' | 'receivableCount' | 'flowMin'> {
  const { accounts, txs, clients } = records;
  const hasAccount = accounts.some(({ archived }) => !archived);
  const start = hasAccount ? totalBalance(accounts, txs) : 0;
  const flow = attempt(() => projectFlow({ ...records, horizon: 30, start }));
  const debts = attempt(() => debtsOf(withoutExamples(records))) ?? { rows: [], total: 0 };
  return {
    receivable: debts.total,
    receivableCount: debtorsOf(debts, clients).length,
    // Without an account nobody knows what there is to begin with.
    flowMin: hasAccount && flow && flow.min < 0 ? { date: flow.minDate, balance: flow.min } : null,
  };
}
