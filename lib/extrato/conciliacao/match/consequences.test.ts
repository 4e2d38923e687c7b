/*
 * Runs the payments rule on small sets of records and checks which statement lines it ties to a
 * visit or package through `matchRef`. Today is fixed at 31 March 2027, and the payments are noted
 * that same day, so the rule sees them as new. The last test feeds the joined line to
 * `liveEntries`, which decides whether its link still holds.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { client } from '@/lib/clientes/testing/client';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import type { Known, Lists, News } from '@/lib/consequences/records';
import type { Day } from '@/lib/format/dates';
import { liveEntries } from '@/lib/negocio/dinheiro/liveEntries';
import { entry } from '@/lib/pessoal/testing/records';

import { linesOfPayments } from './consequences';

const NONE = {
  expenses: [],
  packages: [],
  club: [],
  gifts: [],
  sales: [],
  bills: [],
  goals: [],
  classGroups: [],
  media: [],
};
/**
 * Without a part dated yesterday or later the rule returns nothing before it looks at any line.
 * The visit itself is three weeks older than the part.
 */
const paid = visit({
  clientId: 'ana',
  date: '2027-03-10',
  value: 120,
  status: 'Realizado',
  payment: 'Pago',
  parts: [{ id: 'resto', on: '2027-03-31', amount: 120 }],
});
/**
 * The category must not say what the money was for, or the line would count as explained and never
 * be joined.
 */
const lineOf = (description: string, date: Day, amount = 120) =>
  entry({ type: 'receita', category: 'Pix recebido', importId: 'csv:1', description, date, amount });
const after = (lists: Pick<Lists, 'appointments' | 'txs'> & Partial<Lists>) => {
  const known: Known = {
    ...{ ...NONE, clients: [client()], accounts: [], team: new Set<string>() },
    ...{ today: '2027-03-31', nameOf: () => 'Ana' },
    ...lists,
  };
  return linesOfPayments(known, {} as News);
};

// Name, day and amount must all fit. A line three days before the visit of 10 March still joins,
// one four days before does not.
test.each([
  ['PIX RECEBIDO ANA SOUZA', '2027-03-10', 120, true],
  ['PIX TRANSF  ANA 07/03', '2027-03-07', 120, true],
  ['PIX RECEBIDO ANA SOUZA', '2027-03-06', 120, false],
  ['PIX RECEBIDO ANA SOUZA', '2027-03-10', 110, false],
  ['PIX RECEBIDO MARCOS PRADO', '2027-03-10', 120, false],
])('"Recebi" says what an imported line was: %s on %s, %d: %s', (description, date, amount, isJoined) => {
  const txs = [lineOf(description, date, amount)];
  const { changes, told } = after({ appointments: [paid], txs });
  expect(changes?.txs?.map(({ matchRef }) => matchRef) ?? []).toEqual(isJoined ? [`appt:${paid.id}`] : []);
  expect(told ?? []).toHaveLength(isJoined ? 1 : 0);
});

// An entry without `importId` can only join a package, so 120 stays alone although the paid visit
// costs just that.
test.each([
  ['2027-03-20', 300, true],
  ['2027-02-20', 300, false],
  ['2027-03-20', 120, false],
])(
  'who told on %s of %d from a client and then enters her package of 300: one payment: %s',
  (date, amount, isOne) => {
    const told = {
      ...lineOf('Ana', date, amount),
      importId: null,
      category: 'Serviços',
      scope: 'negocio' as const,
    };
    const sold = soldPackage({ parts: [{ id: 'resto', on: '2027-03-31', amount: 300 }] });
    const { changes } = after({ appointments: [paid], packages: [sold], txs: [told] });
    expect(changes?.txs?.map(({ matchRef }) => matchRef) ?? []).toEqual(isOne ? ['package:p'] : []);
  },
);

test('a line whose payment is taken back stands for itself, also when another line pays the visit later', () => {
  const first = lineOf('PIX RECEBIDO ANA SOUZA', '2027-03-10');
  const joined = after({ appointments: [paid], txs: [first] }).changes!.txs!;
  const isFree = (appointments: Lists['appointments'], txs = joined) =>
    !liveEntries(txs, { ...NONE, appointments })[0]!.matchRef;
  expect(isFree([paid])).toBe(false);
  expect(isFree([{ ...paid, payment: 'Pendente', parts: [] }])).toBe(true);
  // The new part carries the id of this second line, so the visit remains paid but no longer by
  // the first.
  const second = { ...first, id: 'second', matchRef: `appt:${paid.id}` };
  const parts = [{ id: 'second', on: '2027-03-20', amount: 120 }];
  expect(isFree([{ ...paid, parts }], [...joined, second])).toBe(true);
});
