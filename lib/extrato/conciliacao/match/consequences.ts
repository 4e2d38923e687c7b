import type { Known, Rule } from '@/lib/consequences/records';
import { cut } from '@/lib/format/cut';
import { addDays, fmtShort } from '@/lib/format/dates';
import { liveEntries } from '@/lib/negocio/dinheiro/liveEntries';
import type { Parts } from '@/lib/negocio/dinheiro/parts';
import type { FinTransaction } from '@/lib/pessoal/records';

import { saysWhat } from '../words/reconStatus';

import { matchRefOf } from './linkOf';
import { surestFirst, type Nearness } from './order';
import { payableLinks, type PayableTarget } from './payableLinks';
import { payablesOf } from './payables';
import { knownPeople } from './payers';
import { DAYS_BY_NAME } from './whenPaid';

/** Nobody has said yet what it was, or no more than "recebi 560 da Marlene". */
const isOpen = ({ matchRef, category, importId }: FinTransaction): boolean =>
  !matchRef && (!importId || !saysWhat(category));

/** What somebody said since yesterday to be paid: this is asked at each change of a visit, and of years of them. */
function notedLately({ appointments, sales, packages, club, today }: Known) {
  const yesterday = addDays(today, -1);
  const isNew = ({ parts }: { parts?: Parts }) => !!parts?.some(({ on }) => on >= yesterday);
  return {
    appointments: appointments.filter(isNew),
    sales: sales.filter(isNew),
    packages: packages.filter(isNew),
    club: club.filter(({ payments }) => payments.some(({ paidAt }) => paidAt >= yesterday)),
  };
}

/**
 * Who marks as received what an imported line had brought already says what that line was, where it names the client. Once
 * the payment is taken back, the line stands for itself again. Money for a package is often told before the package is
 * entered: it is that money, too.
 */
export const linesOfPayments: Rule = (known) => {
  const noted = notedLately(known);
  if (!Object.values(noted).some(({ length }) => length > 0)) return {};
  const { clients, txs, today } = known;
  const since = addDays(today, -DAYS_BY_NAME);
  const lines = txs.filter(
    ({ importId, type, scope, date }) =>
      type === 'receita' && date >= since && (importId || (scope === 'negocio' && noted.packages.length > 0)),
  );
  const received = payablesOf({ ...noted, gifts: [], clients, txs: lines, cardSales: [], today })
    .filter(({ isReceived }) => isReceived)
    // Only a name tells here: at the counter, too, anybody may have paid as much.
    .map((payable) => ({ ...payable, isNameless: false }));
  if (lines.length === 0 || received.length === 0) return {};

  const find = payableLinks(received, knownPeople(clients));
  const offers: { line: FinTransaction; target: PayableTarget; near: Nearness }[] = [];
  for (const line of lines) {
    find({ row: { ...line, key: line.id }, type: 'receita' }, (target, near) => {
      if (!target.isUnsure && (line.importId || target.kind === 'package'))
        offers.push({ line, target, near });
    });
  }
  if (offers.length === 0) return {};

  const live = liveEntries(lines, { ...known, expenses: [] });
  const open = new Set(live.filter(isOpen).map(({ id }) => id));
  const taken = new Set<string>();
  const linked = offers
    .sort((a, b) => surestFirst(a.near, b.near))
    .filter(({ line: { id }, target: { ids, slots = ids } }) => {
      const isFree = open.has(id) && ![id, ...slots].some((one) => taken.has(one));
      if (isFree) for (const one of [id, ...slots]) taken.add(one);
      return isFree;
    });
  return {
    changes: {
      txs: linked.map(({ line, target }) => ({
        ...line,
        category: target.becomes.category,
        scope: 'negocio',
        matchRef: matchRefOf(target),
        note: cut(target.label(), 300),
      })),
    },
    told: linked.map(({ line }) => ({
      text: `Já estava no extrato, em ${fmtShort(line.date)}.`,
      joins: true,
    })),
  };
};
