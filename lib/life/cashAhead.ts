import { amountDue } from '@/lib/cobrancas/deposit';
import { pendingCharges } from '@/lib/cobrancas/monthReport';
import { sum } from '@/lib/format/money';
import { projectFlow } from '@/lib/negocio/fluxo/projectFlow';
import { totalBalance } from '@/lib/pessoal/balances';
import { amountOf } from '@/lib/pessoal/entries';

import { attempt } from './attempt';
import type { LifeRecords } from './lifeRecords';
import type { LifeInput } from './records';

/** What clients owe, and whether the cash will last for 30 days. */
export function cashAhead(
  records: LifeRecords,
): Pick<LifeInput, 'receivable' | 'receivableCount' | 'flowMin'> {
  const { accounts, txs, appointments, sales } = records;
  const hasAccount = accounts.some(({ archived }) => !archived);
  const start = hasAccount ? totalBalance(accounts, txs) : 0;
  const flow = attempt(() => projectFlow({ ...records, horizon: 30, start, appts: appointments }));
  const owed = (flow?.items ?? []).filter(({ kind }) => kind === 'receber' || kind === 'fiado');
  const unpaid = [
    ...pendingCharges(appointments).filter((visit) => !visit.sample && amountDue(visit) > 0),
    ...sales.filter(({ paid, canceled, total }) => !paid && !canceled && total > 0),
  ];
  const debtors = new Set(unpaid.flatMap(({ clientId }) => clientId ?? []));
  return {
    receivable: sum(owed.map(amountOf)),
    receivableCount: debtors.size || owed.length,
    // Without an account nobody knows what there is to begin with.
    flowMin: hasAccount && flow && flow.min < 0 ? { date: flow.minDate, balance: flow.min } : null,
  };
}
