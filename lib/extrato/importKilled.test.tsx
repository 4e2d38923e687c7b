/*
 * Checks that a statement is saved or taken back as a whole, even if the app dies midway. Each
 * round sets up a new file, lets it fail after a given number of steps, opens the app again on the
 * same file and looks at what is there. The number grows by one per round until the work gets
 * through.
 */
import { act } from '@testing-library/react';

import { memoryFile } from '@/lib/data/testing/sql';
import { bill } from '@/lib/pessoal/testing/records';

import { openImport } from './testing/openImport';
import { line, sale, visit } from './testing/records';

const LINES = [
  line({ key: 'csv:pix', amount: 120, description: 'PIX RECEBIDO ANA SOUZA' }),
  line({ key: 'csv:luz', amount: -120, date: '2027-03-10', description: 'COELBA LUZ' }),
  line({ key: 'csv:fiado', amount: 50, description: 'DEPOSITO' }),
];

type Opened = Awaited<ReturnType<typeof openImport>>;

/** What of the import is there: all of it has to be, or nothing. */
const there = ({ app }: Opened) => [
  app().batches.some(({ undone }) => !undone),
  app().txs.length === LINES.length,
  app().data.appointments[0]!.payment === 'Pago',
  app().bills.items[0]!.nextDue !== bill().nextDue,
  app().sales.items[0]!.paid,
];

// `seen` keeps the order in which the outcomes came, so the last check also proves that early
// kills leave the old state and a later one the new state.
test.each(['read', 'taken back'])(
  'whenever the app is killed while a statement is %s, it is there with all that it settles, or not at all',
  async (how) => {
    const seen = new Set<boolean>();
    const isTakenBack = how === 'taken back';
    for (let steps = 0; !seen.has(!isTakenBack) && steps < 80; steps += 1) {
      const file = await memoryFile();
      const first = await openImport(file);
      const { app, settle, read, preview } = first;
      await act(async () => {
        const client = await app().data.saveClient({ name: 'Ana Souza', phone: '' });
        await app().data.saveAppointment(visit({ clientId: client.id }));
        app().bills.save(bill());
        app().sales.save(sale());
      });
      if (isTakenBack) await read(LINES);
      await settle();
      const lines = await preview(LINES);
      // Set only after the preparations, so that the steps are spent on the commit or the undo
      // alone.
      file.killAfter(steps);
      await act(async () => {
        const work = isTakenBack
          ? app().undo(app().batches[0]!)
          : app().commitStatement(lines, app().ctxFor('a', 'pessoal'), {});
        // The work may fail because of the kill; what counts is the file it leaves behind.
        await work.catch(() => undefined);
      });
      first.unmount();

      const next = await openImport(file);
      const [isThere] = there(next);
      expect(there(next)).toEqual(Array(5).fill(isThere));
      seen.add(isThere!);
      next.unmount();
    }
    expect([...seen]).toEqual([isTakenBack, !isTakenBack]);
  },
);
