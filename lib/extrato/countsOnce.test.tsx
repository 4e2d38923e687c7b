/*
 * Checks that a client's money counts once as income, whether it was noted by hand, read from a
 * bank statement or both, and that a debt it pays is no longer owed. A case is a list of steps
 * that make records and receipts, the rows of a statement, and the two sums expected after it is
 * read. The steps run in order on one opened import, and move the clock where the day of a receipt
 * matters. Then the import is undone, and the sums and records must be as they were before it.
 */
import { act } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { clubMember } from '@/lib/cobrancas/testing/records';
import type { Day } from '@/lib/format/dates';
import { sale } from '@/lib/loja/testing/records';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import type { Payment } from '@/lib/negocio/receber/settle';
import { entry } from '@/lib/pessoal/testing/records';

import { openImport } from './testing/openImport';
import { line } from './testing/records';

type Opened = Awaited<ReturnType<typeof openImport>>;
/**
 * The state at one moment. A step is handed a newly read one, so what an earlier step saved is in
 * it.
 */
type App = ReturnType<Opened['app']>;
/** Makes one record, or says what came in for it. */
type Step = (app: App) => Promise<unknown> | void;
/**
 * The day is written as "15/03", and dayOf puts it into 2027.
 */
type Row = [march: string, amount: number, description: string];

/** "15/03" */
const dayOf = (short: string): Day => `2027-${short.slice(3)}-${short.slice(0, 2)}`;
/**
 * A time without a zone is read as local time. Noon keeps the date the same in UTC too, for zones
 * less than twelve hours away, where midnight could slip to the day before or after.
 */
const goTo = (short: string) => jest.setSystemTime(new Date(`${dayOf(short)}T12:00:00`));

const TATIANA = 'Tatiana Moura';
const RENATA = 'Renata Reis';
/**
 * A payer who shares no name with the clients of the cases that use this line, so the match there
 * has to come from amount and day.
 */
const HUSBAND = 'PIX RECEBIDO MARCOS LIMA PRADO';

/**
 * Counts on through the whole file and is not reset, so two visits never get the same id, not even
 * when one case makes five for the same client.
 */
let made = 0;
/**
 * Looks the client up by name before making one, so two visits under one name belong to one
 * client. This needs the state to be up to date, which is why the test settles after each step.
 */
const idOf = async ({ data }: App, name: string) =>
  data.clients.find((one) => one.name === name)?.id ?? (await data.saveClient({ name, phone: '' })).id;
/** "Recebi", by the button of that record. */
const received = async (app: App, payment: Payment, on?: string) => {
  if (!on) return;
  // The payments built here hold no date, so the day of receipt has to come from the clock. It
  // must be set before receive is called.
  goTo(on);
  await app.receive([payment]);
};

const worked =
  (name: string, date: string, value: number): Step =>
  async (app) =>
    app.data.saveAppointments([
      visit({
        sample: false,
        id: `${(made += 1)}`,
        clientId: await idOf(app, name),
        date: dayOf(date),
        value,
        status: 'Realizado',
      }),
    ]);
/** All that was done is marked as received on a day. */
const recebi =
  (on: string): Step =>
  async (app) => {
    // Marks the visits that exist when the step runs. Its place in the list therefore matters:
    // with a visit, recebi and then a second visit, the first is received and the second stays a
    // debt.
    for (const { id } of app.data.appointments) await received(app, { kind: 'appt', id }, on);
  };
const feeOf =
  (name: string, first: string, price: number): Step =>
  async (app) =>
    void app.club.save(clubMember({ clientId: await idOf(app, name), price, startDate: dayOf(first) }));
/**
 * The id is fixed to March 2027 and to the member id that the fixture gives, so it fits a case
 * with one member whose fee falls in that month. The method matters too: after "dinheiro" a bank
 * line of 380 is new money, and 760 came in.
 */
const feePaid =
  (on: string, method: Payment['method']): Step =>
  (app) =>
    received(app, { kind: 'club', id: 'member:2027-03', method }, on);
const packageOf =
  (name: string, price: number, on: string): Step =>
  async (app) => {
    // The clock is set first, since no date is given with the package itself.
    goTo(on);
    app.packages.save(soldPackage({ clientId: await idOf(app, name), price, paid: false }));
  };
/**
 * The id "p" has to be the one that the soldPackage fixture gives, as packageOf sets none. A case
 * can thus hold one package.
 */
const packagePaid =
  (on: string): Step =>
  (app) =>
    received(app, { kind: 'package', id: 'p' }, on);
/** Told to the assistant: a part of what a client owes. */
const told =
  (amount: number, on: string): Step =>
  (app) => {
    goTo(on);
    // Pays towards the first visit of the list, which must have been made by an earlier step. With
    // a visit of 220 and an amount of 110, the other 110 stays open for a later line.
    return app.receive([{ kind: 'appt', id: app.data.appointments[0]!.id, amount }]);
  };
/**
 * Three visits of one last name on one day, 145 together. A line of 145 pays them all; one of 75
 * pays 35 and 40, and leaves 70 owed.
 */
const PRADO = [
  worked('Helena Prado', '15/03', 35),
  worked('Clara Prado', '15/03', 70),
  worked('Neusa Prado', '15/03', 40),
];
const ALICE = 'Alice Albuquerque';
/**
 * The total is part of the id, so two cash sales in one case need different totals, as 700 and 300
 * have. The deposits of 600 and 400 then add nothing to the 1000.
 */
const inCash =
  (total: number): Step =>
  ({ sales }) =>
    void sales.save(
      sale({ id: `cash ${total}`, total, date: dayOf('15/03'), method: 'dinheiro', paid: true }),
    );

/**
 * The usual start: a visit of 150 that was marked as received on its own day. If a line is taken
 * for the same money the income stays 150, otherwise it becomes 300.
 */
const noted = [worked(RENATA, '15/03', 150), recebi('15/03')];
/**
 * Starts on 05/03. Lines of 200 and 180 pay its 380 together, while 200 alone leaves the whole 380
 * owed.
 */
const fee = feeOf(TATIANA, '05/03', 380);

// Faking the date is needed to choose the day of each step. The timers in the list stay real,
// because nothing here moves fake ones forward and whatever waits for them would hang.
beforeEach(() => {
  // Only the date stands still.
  jest.useFakeTimers({
    doNotFake: [
      'nextTick',
      'queueMicrotask',
      'setImmediate',
      'clearImmediate',
      'setTimeout',
      'clearTimeout',
      'setInterval',
      'clearInterval',
      'performance',
      'requestAnimationFrame',
      'cancelAnimationFrame',
      'requestIdleCallback',
      'cancelIdleCallback',
      'hrtime',
    ],
  });
});
afterEach(() => jest.useRealTimers());

// The columns are title, steps, rows, income and what is still owed. Many cases stand in pairs on
// both sides of a limit: 150 noted on 15/03 and a line of 18/03 give 150, a line of 19/03 gives
// 300. Where a name and an amount fit too many people, the line is income and pays no debt: with
// six visits of one last name, 145 comes in and all 175 stays owed. Change a limit in the
// matching, and both cases of its pair should be looked at.
test.each<[string, Step[], Row[], number, number]>([
  [
    'a firm that pays after weeks, and names its invoice',
    [
      worked('Padaria Sol', '01/03', 380),
      worked('Escola Mar', '01/03', 380),
      ({ data, entries }) => {
        // Two firms owe 380 each, so the amount cannot tell them apart. The invoice is tied to one
        // visit through its id.
        const { id } = data.appointments.find(({ clientId }) => clientId === data.clients[0]!.id)!;
        const invoice = { description: 'NFS-e nº 47', matchRef: `nota:appt:${id}`, accountId: null };
        entries.save(
          entry({ type: 'receita', scope: 'negocio', amount: 380, date: dayOf('01/03'), ...invoice }),
        );
      },
    ],
    [['31/03', 380, 'TED REF NF 0047']],
    380,
    380,
  ],
  [
    'a name that the bank cut',
    [worked(TATIANA, '15/03', 250), recebi('15/03')],
    [['15/03', 250, 'PIX TRANSF  TATIANA 15/03']],
    250,
    0,
  ],
  ['a husband who paid', noted, [['15/03', 150, HUSBAND]], 150, 0],
  ['a bank that names nobody', noted, [['15/03', 150, 'CRED PIX']], 150, 0],
  ['a weekend later', noted, [['18/03', 150, HUSBAND]], 150, 0],
  ['marked weeks later', [worked(RENATA, '15/03', 150), recebi('30/03')], [['16/03', 150, HUSBAND]], 150, 0],
  ['four days later: new money', noted, [['19/03', 150, HUSBAND]], 300, 0],
  ['before the visit: new money', noted, [['11/03', 150, HUSBAND]], 300, 0],
  ['another amount: new money', noted, [['15/03', 140, HUSBAND]], 290, 0],
  [
    'a client who pays days before her visit',
    [worked(RENATA, '15/03', 150)],
    [['08/03', 150, 'PIX RECEBIDO RENATA REIS']],
    150,
    0,
  ],
  [
    'a part of what was noted, booked a day later',
    noted,
    [['16/03', 100, 'PIX RECEBIDO RENATA REIS']],
    150,
    0,
  ],
  [
    'two that were noted, and a third line',
    [worked(RENATA, '15/03', 60), worked(TATIANA, '15/03', 60), recebi('15/03')],
    [
      ['15/03', 60, 'CRED PIX'],
      ['15/03', 60, 'CRED PIX'],
      ['15/03', 60, 'CRED PIX'],
    ],
    180,
    0,
  ],
  [
    'mother and daughter in one sum',
    [worked(RENATA, '15/03', 60), worked(RENATA, '15/03', 80), recebi('15/03')],
    [['15/03', 140, HUSBAND]],
    140,
    0,
  ],
  [
    'brother and sister in one sum of another name',
    [worked('Alice Nogueira', '15/03', 150), worked('Davi Nogueira', '15/03', 150), recebi('15/03')],
    [['15/03', 300, HUSBAND]],
    300,
    0,
  ],
  [
    'the same, not noted',
    [worked('Alice Nogueira', '15/03', 150), worked('Davi Nogueira', '15/03', 150)],
    [['15/03', 300, HUSBAND]],
    300,
    0,
  ],
  [
    'who is named pays what is theirs',
    [worked(RENATA, '15/03', 60), recebi('15/03'), worked(TATIANA, '15/03', 60)],
    [['15/03', 60, 'PIX RECEBIDO TATIANA MOURA']],
    120,
    0,
  ],
  [
    'who is named pays nothing of others, either',
    [worked(RENATA, '15/03', 60), recebi('15/03'), worked(TATIANA, '15/03', 60)],
    [
      ['15/03', 60, 'PIX RECEBIDO TATIANA MOURA'],
      ['16/03', 60, 'PIX RECEBIDO TATIANA MOURA'],
    ],
    180,
    0,
  ],
  ['cash at the counter has no line', [inCash(60)], [['15/03', 60, HUSBAND]], 120, 0],
  [
    'cash of the counter that is taken to the bank',
    [inCash(700), inCash(300)],
    [
      ['16/03', 600, 'DEPOSITO EM DINHEIRO'],
      ['23/03', 400, 'DEPOSITO EM DINHEIRO'],
    ],
    1000,
    0,
  ],
  [
    'a cut name, weeks later',
    [worked(TATIANA, '05/03', 410)],
    [['30/03', 410, 'PIX TRANSF  TATIANA 30/03']],
    410,
    0,
  ],
  [
    'the one Ana who owes as much',
    [worked('Ana Souza', '05/03', 60), worked('Ana Lima', '05/03', 80)],
    [['15/03', 80, 'PIX RECEBIDO ANA ***']],
    80,
    60,
  ],
  [
    'one of two Anas: nobody knows which',
    [worked('Ana Souza', '05/03', 60), worked('Ana Lima', '05/03', 60)],
    [['15/03', 60, 'PIX RECEBIDO ANA ***']],
    60,
    120,
  ],
  [
    'a debt, and no name for it days later',
    [worked(RENATA, '15/03', 150)],
    [['19/03', 150, HUSBAND]],
    150,
    150,
  ],
  [
    'more than is owed',
    [worked(RENATA, '15/03', 150)],
    [['15/03', 200, 'PIX RECEBIDO RENATA REIS']],
    200,
    150,
  ],
  [
    'an open debt comes before what was noted',
    [worked(RENATA, '15/03', 60), recebi('15/03'), worked(TATIANA, '15/03', 60)],
    [['15/03', 60, HUSBAND]],
    120,
    0,
  ],
  [
    'a fee before its day',
    [feeOf(TATIANA, '04/04', 380)],
    [['30/03', 380, 'PIX RECEBIDO TATIANA MOURA']],
    380,
    0,
  ],
  [
    'a fee in two parts',
    [fee],
    [
      ['04/03', 200, 'PIX RECEBIDO TATIANA MOURA'],
      ['09/03', 180, 'PIX RECEBIDO TATIANA MOURA'],
    ],
    380,
    0,
  ],
  [
    'the same, noted',
    [fee, feePaid('06/03', 'pix')],
    [
      ['02/03', 200, 'PIX RECEBIDO TATIANA MOURA'],
      ['06/03', 180, 'PIX RECEBIDO TATIANA MOURA'],
    ],
    380,
    0,
  ],
  ['a part of a fee pays nothing', [fee], [['04/03', 200, 'PIX RECEBIDO TATIANA MOURA']], 200, 380],
  ['a fee paid in cash has no line', [fee, feePaid('06/03', 'dinheiro')], [['06/03', 380, HUSBAND]], 760, 0],
  ['a package', [packageOf(RENATA, 300, '15/03'), packagePaid('15/03')], [['16/03', 300, HUSBAND]], 300, 0],
  [
    'a visit and a fee in one sum',
    [worked(TATIANA, '04/03', 100), fee],
    [['06/03', 480, 'PIX RECEBIDO TATIANA MOURA']],
    480,
    0,
  ],
  [
    'a rare name that the bank cut',
    [worked('José Bastos Oliveira', '05/03', 180), worked('José Lima', '05/03', 180)],
    [['15/03', 180, 'PIX TRANSF  JOSE BAS15/03']],
    180,
    180,
  ],
  [
    'a half of the one Marcelo who owes as much',
    [worked('Marcelo Prado', '05/03', 600), worked('Marcelo Lima', '05/03', 60)],
    [['15/03', 300, 'PIX TRANSF  MARCELO 15/03']],
    300,
    360,
  ],
  ['a mother for three', PRADO, [['15/03', 145, 'PIX TRANSF  HELENA 15/03']], 145, 0],
  ['the same, noted', [...PRADO, recebi('15/03')], [['15/03', 145, 'PIX TRANSF  HELENA 15/03']], 145, 0],
  ['a mother for one of two', PRADO, [['15/03', 75, 'PIX TRANSF  HELENA 15/03']], 75, 70],
  [
    'more than five of one last name are strangers to each other',
    [...PRADO, ...['Rosa', 'Davi', 'Caio'].map((name) => worked(`${name} Prado`, '14/03', 10))],
    [['15/03', 145, 'PIX TRANSF  HELENA 15/03']],
    145,
    175,
  ],
  [
    'of many visits of one day nobody can tell which were meant',
    [
      ...Array.from({ length: 5 }, () => worked('Helena Prado', '15/03', 10)),
      worked('Clara Prado', '15/03', 70),
    ],
    [['15/03', 80, 'PIX TRANSF  HELENA 15/03']],
    80,
    120,
  ],
  [
    'who has the last name comes before a debt as high',
    [worked('Théo Lins', '15/03', 180), recebi('15/03'), worked(ALICE, '15/03', 180)],
    [['15/03', 180, 'PIX RECEBIDO MARIANA CAVALCANTI LINS']],
    180,
    180,
  ],
  [
    'five visits, paid by a father',
    [1, 3, 8, 10, 15].map((date) => worked(ALICE, `${`${date}`.padStart(2, '0')}/03`, 180)),
    [['17/03', 900, 'PIX RECEBIDO RENATO ALBUQUERQUE FILHO']],
    900,
    0,
  ],
  [
    'a month, paid by a father at its beginning',
    [4, 11, 18, 25].map((date) => worked('Sofia Prado', `${`${date}`.padStart(2, '0')}/03`, 150)),
    [['05/03', 600, 'PIX RECEBIDO CARLOS EDUARDO PRADO']],
    600,
    0,
  ],
  [
    'a half that was told of, and the other',
    [worked('Wagner Cruz', '05/03', 220), told(110, '05/03')],
    [
      ['05/03', 110, 'PIX TRANSF  WAGNER  05/03'],
      ['19/03', 110, 'PIX TRANSF  WAGNER  19/03'],
    ],
    220,
    0,
  ],
  [
    'Maria Lúcia is not Maria',
    [worked('Maria', '15/03', 50), worked('Maria Lúcia', '15/03', 80)],
    [['15/03', 50, 'PIX RECEBIDO MARIA LUCIA PINTO']],
    50,
    80,
  ],
  [
    'Maria Lúcia is not Maria, also where nobody else is called so',
    [worked('Maria', '05/03', 50)],
    [['15/03', 50, 'PIX RECEBIDO MARIA LUCIA PINTO']],
    50,
    50,
  ],
  [
    'a package, typed as paid days later',
    [packageOf(RENATA, 880, '05/03'), packagePaid('05/03')],
    [['01/03', 880, 'PIX RECEBIDO RENATA REIS']],
    880,
    0,
  ],
  [
    'two months of a fee in one sum',
    [feeOf(TATIANA, '05/02', 380)],
    [['06/03', 760, 'PIX RECEBIDO TATIANA MOURA']],
    760,
    0,
  ],
])('%s', async (_, steps, rows, came, owed) => {
  goTo('01/03');
  const opened = await openImport();
  const { app, settle } = opened;
  // One after the other, not at once: a later step reads the clients and visits that an earlier
  // one saved, and the clock is shared.
  for (const step of steps) {
    await act(async () => void (await step(app())));
    await settle();
  }
  // The latest row is of 31/03, so on this day no line of a statement lies in the future.
  goTo('31/03');
  const told = () => {
    // Counted as of 04/04, the day on which the fee of "a fee before its day" starts. The same day
    // is used before and after the import, so a difference comes from the import alone.
    const money = { ...app().money!, today: dayOf('04/04') };
    return { came: incomeOf(money, ALWAYS).total, owed: debtsOf(money).total };
  };
  const records = () => {
    const { data, sales, packages, club } = app();
    const lists = [data.appointments, sales.items, packages.items, club.items];
    // An undo writes records anew, so the time of change is left out. A record without parts is
    // given an empty list, to equal one whose parts were added and taken away again.
    return lists.map((list) => list.map(({ updatedAt: _at, ...record }) => ({ parts: [], ...record })));
  };
  // Taken after the steps and before the statement is read: this is what the undo has to bring
  // back.
  const before = { ...told(), records: records() };

  // The key comes from the place of the row, so three rows alike in day, amount and text are still
  // three lines.
  await opened.read(
    rows.map(([date, amount, description], place) =>
      line({ date: dayOf(date), amount, description, key: `csv:${place}` }),
    ),
    'a',
    'negocio',
  );
  await settle();
  expect(told()).toEqual({ came, owed });
  // One statement was read, so the last batch is the one to take back.
  await act(() => app().undo(app().batches.at(-1)!));
  await settle();
  expect({ ...told(), records: records() }).toEqual(before);
});
