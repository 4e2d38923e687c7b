/*
 * Times two things over generated records: the money figures for 50,000 entries against 5,000, and
 * the preview of 20,000 bank lines. The first part runs while the module loads and reports a
 * ratio, the second awaits buildPreview five times and reports seconds. entriesOf feeds both
 * parts, and its entries span the same sixty months as the visits and bank lines that dayOf
 * places. Nothing is random, so each run works on equal data.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { client } from '@/lib/clientes/testing/client';
import { buildPreview } from '@/lib/extrato/conciliacao/preview';
import { importContext, line } from '@/lib/extrato/testing/records';
import { FAMILY_NAMES, GIVEN_NAMES } from '@/lib/fala/words/names';
import type { Day } from '@/lib/format/dates';
import { ymd } from '@/lib/format/months';
import { totalBalance } from '@/lib/pessoal/balances';
import { cardInvoices, cardUsage } from '@/lib/pessoal/invoices';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import type { FinAccount, FinCard, FinTransaction } from '@/lib/pessoal/records';
import { bill } from '@/lib/pessoal/testing/records';

import { median, report } from './report';

/**
 * The casts let records with only these fields pass as whole ones, so a figure that begins to read
 * another field gets undefined without a compile error. Account '0' has no entries, only its
 * opening: entriesOf gives null, '1' or '2'.
 */
const ACCOUNTS = ['0', '1', '2'].map((id) => ({ id, opening: 100, archived: false })) as FinAccount[];
const CARD = { id: 'c', closingDay: 25, dueDay: 5, creditLimit: 5000 } as FinCard;
const TODAY: Day = '2027-03-05';

/** Five years of entries, every third a purchase on the card. */
const entriesOf = (size: number): FinTransaction[] =>
  Array.from({ length: size }, (_, index) => ({
    id: `${index}`,
    createdAt: 0,
    updatedAt: 0,
    date: ymd(2022, index % 60, (index % 31) + 1),
    description: `${index}`,
    amount: (index % 5000) / 100 + 1,
    type: index % 5 === 0 && index % 3 !== 0 ? 'receita' : 'despesa',
    category: `${index % 20}`,
    accountId: index % 3 === 0 ? null : `${index % 3}`,
    cardId: index % 3 === 0 ? CARD.id : null,
    paid: index % 7 !== 0,
    scope: index % 2 === 0 ? 'pessoal' : 'negocio',
  }));

/** Milliseconds for all that the money screens show of these entries. */
function figures(entries: FinTransaction[]): number {
  // One clock over all four calls, so a slower one shows only in the sum.
  const start = performance.now();
  totalBalance(ACCOUNTS, entries);
  cardInvoices(CARD, entries, TODAY);
  cardUsage(CARD, entries);
  monthSummary(entries, '2026-03');
  return performance.now() - start;
}

const [few, many] = [entriesOf(5000), entriesOf(50_000)];
/**
 * Both sizes take turns within a round, so a slow spell of the machine touches both. The first 10
 * of 60 rounds are dropped as warm-up.
 */
const times = Array.from({ length: 60 }, () => [figures(few), figures(many)] as const).slice(10);
const ratio = median(times.map(([, long]) => long)) / median(times.map(([short]) => short));
report('money figures over 50,000 entries ÷ over 5,000', ratio, 15, 'in line: 10');

/** Five years of a bank's lines, beside what was typed, visits and bills. */
const LINES = 20_000;
const [given, family] = [[...GIVEN_NAMES], [...FAMILY_NAMES]];
const people = Array.from({ length: 300 }, (_, n) =>
  client({ id: `${n}`, name: `${given[n % given.length]} ${family[n % family.length]}` }),
);
/**
 * Spreads the lines evenly over sixty months, about 333 in each: index 10,000 gives month 30 and
 * day 5. Days stop at 28, which every month has.
 */
const dayOf = (index: number): Day => ymd(2022, Math.floor((index / LINES) * 60), (index % 28) + 1);
const context = importContext({
  today: TODAY,
  clients: people,
  txs: entriesOf(LINES / 2),
  bills: [bill({ recurrence: 'semanal', nextDue: dayOf(0) }), bill({ id: 'rent', name: 'Aluguel' })],
  appointments: Array.from({ length: LINES / 4 }, (_, n) =>
    visit({
      ...{ id: `${n}`, clientId: `${n % 300}`, date: dayOf(n * 4), value: 40 + (n % 12) * 10 },
      ...{ status: 'Realizado', payment: n % 9 === 0 ? 'Pendente' : 'Pago' },
    }),
  ),
});
const rows = Array.from({ length: LINES }, (_, n) =>
  n % 3 === 0
    ? line({
        key: `${n}`,
        date: dayOf(n),
        amount: 40 + (n % 12) * 10,
        description: `PIX ${people[n % 300]!.name}`,
      })
    : line({
        key: `${n}`,
        date: dayOf(n),
        amount: -(n % 5000) / 100 - 1,
        description: `COMPRA LOJA ${n % 50}`,
      }),
);
async function previews(): Promise<number[]> {
  const seconds: number[] = [];
  for (let round = 0; round < 5; round += 1) {
    const start = performance.now();
    await buildPreview(rows, context);
    seconds.push((performance.now() - start) / 1000);
  }
  return seconds;
}
// The best of five is the round that other work on the machine disturbed least.
void previews().then((seconds) =>
  report('a preview of 20,000 lines of a bank, in s', Math.min(...seconds), 1.2),
);
