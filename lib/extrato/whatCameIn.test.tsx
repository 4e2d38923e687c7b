/*
 * Runs a chain of steps on an opened import screen and checks two totals at the end: what came in
 * over all time and what is still owed. Each step gets the same opened object and changes the
 * app's own data, so the steps of a case build on each other and their order is what is being
 * tested. They find each other's records by fixed ids: visits are '0' and '1', the sale is 's',
 * the package is 'p'. A step that names a record must therefore run after the one that saves it.
 */
import { act } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { soldPackage } from '@/lib/clientes/testing/soldPackage';
import { giftCard } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';
import { addDays, today } from '@/lib/format/dates';
import { sale } from '@/lib/loja/testing/records';
import { debtsOf } from '@/lib/negocio/dinheiro/debtsOf';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { entry } from '@/lib/pessoal/testing/records';

import { openImport } from './testing/openImport';
import { line } from './testing/records';

type Opened = Awaited<ReturnType<typeof openImport>>;
/**
 * Steps get the opened object and call app() anew for each action, since what one call returned
 * may be older than the last change.
 */
type Step = (opened: Opened) => Promise<unknown>;

const ago = (days: number) => addDays(today(), -days);

/**
 * Shared by the whole file and raised for every line, not for every statement. It keeps the keys
 * apart even where two lines have the same amount and day, so that none passes for a line that was
 * read before.
 */
let files = 0;
/** A statement with Pix of Eva, each as [amount, days ago]. */
const pix =
  (...lines: [amount: number, daysAgo: number][]): Step =>
  ({ read }) =>
    read(
      lines.map(([amount, days], place) =>
        line({
          key: `csv:${(files += 1)}:${place}`,
          amount,
          date: ago(days),
          description: 'PIX RECEBIDO EVA LIMA',
        }),
      ),
      'a',
      'negocio',
    );

/**
 * Ids follow the place in the list, and without a date the first visit lies 25 days back, the
 * second 24. The given fields are spread last and can override any of this, as the cases with two
 * visits on one day do.
 */
const owes =
  (...visits: (Partial<Appointment> & { value: number })[]): Step =>
  ({ app }) =>
    act(async () => {
      // Saved first because each visit needs the client's id. The name has to stay the one that
      // pix() writes into its descriptions. Called without visits, this leaves just the client.
      const { id: clientId } = await app().data.saveClient({ name: 'Eva Lima', phone: '' });
      await app().data.saveAppointments(
        visits.map((fields, place) =>
          visit({
            id: `${place}`,
            clientId,
            status: 'Realizado',
            date: ago(25 - place),
            ...fields,
          }),
        ),
      );
    });

/**
 * Reads the visits when the step runs, so it covers whatever owes() saved before it. No amount
 * goes along, unlike in told().
 */
const allReceived: Step = ({ app }) =>
  act(() => app().receive(app().data.appointments.map(({ id }) => ({ kind: 'appt', id }))));
/**
 * The card's price comes from its test record: the case of 135 with a visit of 35 counts on it
 * being 100.
 */
const giftCardSold: Step = ({ app }) =>
  act(async () => void app().gifts.save(giftCard({ paid: false, buyer: 'Eva Lima', soldAt: ago(25) })));
/**
 * Marks visit '0' alone, by changing the visit itself instead of going through receive().
 */
const received: Step = ({ app }) =>
  act(async () => void (await app().data.updateAppointment('0', { payment: 'Pago' })));
const deleted =
  (id: string): Step =>
  ({ app }) =>
    act(() => app().data.deleteAppointment(id));
/** Takes back the newest import. */
const undone: Step = ({ app }) => act(() => app().undo(app().batches.at(-1)!));

/**
 * The total of 140 is what the parts in the cases add up to: 50 and 30 told of, then a last line
 * of 60.
 */
const onCredit: Step = ({ app }) =>
  act(async () => {
    const { id: clientId } = await app().data.saveClient({ name: 'Eva Lima', phone: '' });
    app().sales.save(sale({ id: 's', clientId, total: 140, date: ago(25), method: 'fiado', paid: false }));
  });
const told =
  (amount: number): Step =>
  ({ app }) =>
    act(() => app().receive([{ kind: 'sale', id: 's', amount }]));

/** "A Eva me pagou 700", who owed less. */
const toldMore =
  (amount: number): Step =>
  ({ app }) =>
    act(() => {
      // The entry holds the full amount while the visit is named without one. With 700 for a debt
      // of 600, income is 700 and nothing stays owed, whereas a bare Pix of 700 leaves the 600
      // open.
      const whole = entry({ date: today(), type: 'receita', amount, scope: 'negocio', description: 'Eva' });
      return app().receive([{ kind: 'appt', id: '0' }], { ...whole, id: undefined, accountId: null });
    });

const packageSold: Step = async (opened) => {
  // With no visits this saves only Eva, whose id the package needs. The id can be read only once
  // this step is done.
  await owes()(opened);
  const { app } = opened;
  const clientId = app().data.clients[0]!.id;
  await act(
    async () => void app().packages.save(soldPackage({ id: 'p', clientId, price: 300, paid: false })),
  );
};
const session: Step = ({ app }) =>
  act(async () => {
    const clientId = app().data.clients[0]!.id;
    // The session is paid by the package and has no parts of its own. So undoing the import must
    // bring back the package's 300 as a debt, and the session may add neither income nor debt.
    const covered = { packageId: 'p', payment: 'Pago' as const, parts: [] };
    await app().data.saveAppointment(visit({ clientId, status: 'Realizado', date: today(), ...covered }));
  });

// Each row has a name, the steps, the income and the debt expected after the last step. Debts of
// 35 and 80 with a Pix of 60 leave 115 - 60 = 55. Where visit '0' of 60 is deleted after a Pix of
// 140, the money stays counted, and a further Pix of 80 makes 220.
test.each<[string, Step[], number, number]>([
  ['a Pix of 300 for 600', [owes({ value: 600 }), pix([300, 20])], 300, 300],
  ['two of them in one statement', [owes({ value: 600 }), pix([300, 20], [300, 10])], 600, 0],
  ['two of them in two statements', [owes({ value: 600 }), pix([300, 20]), pix([300, 10])], 600, 0],
  ['one before "Recebi"', [owes({ value: 600 }), pix([300, 20]), received, pix([300, 10])], 600, 0],
  ['both after "Recebi"', [owes({ value: 600 }), received, pix([300, 20]), pix([300, 10])], 600, 0],
  ['debts of 35 and 20: one Pix of 55', [owes({ value: 35 }, { value: 20 }), pix([55, 20])], 55, 0],
  ['debts of 35 and 80: one Pix of 60', [owes({ value: 35 }, { value: 80 }), pix([60, 20])], 60, 55],
  ['a Pix of 700 for 600', [owes({ value: 600 }), pix([700, 20])], 700, 600],
  ['700 told of, for 600', [owes({ value: 600 }), toldMore(700)], 700, 0],
  ['the same, then its line', [owes({ value: 600 }), toldMore(700), pix([700, 2])], 700, 0],
  ['its line, then 700 told of', [owes({ value: 600 }), pix([700, 2]), toldMore(700)], 700, 0],
  ['the same, undone', [owes({ value: 600 }), toldMore(700), pix([700, 0]), undone], 700, 0],
  ['the same, the visit deleted', [owes({ value: 600 }), toldMore(700), deleted('0')], 700, 0],
  [
    'the line of a deposit that was received',
    [owes({ value: 150, deposit: 30, depositStatus: 'pago' }), pix([30, 0])],
    30,
    120,
  ],
  [
    '"Recebi" 25 days after the visit, then its line',
    [owes({ value: 600 }), received, pix([600, 24])],
    600,
    0,
  ],
  ['the same, with the line of today', [owes({ value: 600 }), received, pix([600, 0])], 600, 0],
  ['a part, "Recebi", the import undone', [owes({ value: 600 }), pix([300, 20]), received, undone], 300, 300],
  [
    'parts that were told of, then their lines and the rest',
    [onCredit, told(50), told(30), pix([50, 12], [30, 6], [60, 2])],
    140,
    0,
  ],
  ['a part that was told of, then its line', [onCredit, told(50), pix([50, 12])], 50, 90],
  [
    'one Pix for two visits that were received, and another as high as one of them',
    [
      owes({ value: 60, date: ago(25) }, { value: 80, date: ago(25) }),
      allReceived,
      pix([140, 24]),
      pix([60, 20]),
    ],
    200,
    0,
  ],
  ...['0', '1'].map((id): [string, Step[], number, number] => [
    `one Pix for two visits that were received, ${id} deleted, and another as high as the other`,
    [
      owes({ value: 60, date: ago(25) }, { value: 80, date: ago(25) }),
      allReceived,
      pix([140, 24]),
      deleted(id),
      pix([id === '0' ? 80 : 60, 20]),
    ],
    id === '0' ? 220 : 200,
    0,
  ]),
  ['a gift card and a visit in one Pix', [owes({ value: 35 }), giftCardSold, pix([135, 20])], 135, 0],
  ['the same, undone', [owes({ value: 35 }), giftCardSold, pix([135, 20]), undone], 0, 135],
  [
    'one Pix for two visits, the first deleted',
    [owes({ value: 35 }, { value: 20 }), pix([55, 20]), deleted('0')],
    55,
    0,
  ],
  [
    'one Pix for two visits, the second deleted',
    [owes({ value: 35 }, { value: 20 }), pix([55, 20]), deleted('1')],
    55,
    0,
  ],
  [
    'a package paid by an import, a session, the import undone',
    [packageSold, pix([300, 0]), session, undone],
    0,
    300,
  ],
])('%s', async (_, steps, came, owed) => {
  const opened = await openImport();
  for (const step of steps) {
    await step(opened);
    // Lets the app come to rest before the next step reads its data; without it a step could act
    // on the state before the last one.
    await opened.settle();
  }
  const money = opened.app().money!;
  // Compares both totals at once, so that a failure shows whether money was counted twice, lost or
  // left as a debt.
  expect({ came: incomeOf(money, ALWAYS).total, owed: debtsOf(money).total }).toEqual({ came, owed });
});
