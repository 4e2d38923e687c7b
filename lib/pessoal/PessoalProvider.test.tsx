/*
 * Runs the personal finance stores in an app that is opened twice on one in-memory database. A
 * small component writes one record to each of six stores and changes a setting, and prints the
 * counts and settings as one line of text. The test reads that line before and after the click,
 * and again after reopening.
 */
import { fireEvent, screen } from '@testing-library/react';

import { Stores } from '@/lib/data/documents/syncedStore';
import { openApp } from '@/lib/data/testing/openApp';
import { memoryFile } from '@/lib/data/testing/sql';

import { PessoalProvider, usePessoal } from './PessoalProvider';
import { accounts, bills, budgets, cards, goals, settingsStore, txs } from './stores';
import { bill, card, entry, goal } from './testing/records';

function Money() {
  const { settings } = usePessoal();
  const stores = {
    accounts: accounts.use(),
    cards: cards.use(),
    txs: txs.use(),
    bills: bills.use(),
    budgets: budgets.use(),
    goals: goals.use(),
  };
  const { save } = settingsStore.use();
  // Spreads the present settings and changes only the DAS value, so the day should still read 20
  // afterwards.
  const fill = () => {
    stores.accounts.save({ name: 'Banco', kind: 'corrente', opening: 0, archived: false });
    stores.cards.save(card());
    stores.txs.save(entry());
    stores.bills.save(bill());
    stores.budgets.save({ category: 'Lazer', amount: 90 });
    stores.goals.save(goal());
    save({ ...settings, dasValue: 80.9 });
  };
  return (
    <>
      <button onClick={fill}>Anotar</button>
      <output>
        {Object.values(stores).map(({ items }) => items.length)} DAS {settings.dasValue} {settings.dasDay}
      </output>
    </>
  );
}

const household = (
  <Stores>
    <PessoalProvider>
      <Money />
    </PessoalProvider>
  </Stores>
);

/**
 * The `output` element has the role status, which is how its line is found.
 */
const shown = () => screen.getByRole('status').textContent;

test('what is written down shows at once, and again after the app was closed', async () => {
  const file = await memoryFile();
  const first = await openApp(file, household);
  await first.settle();
  expect(shown()).toBe('000000 DAS 86.05 20');
  fireEvent.click(screen.getByText('Anotar'));
  // Checked without settling first: the change has to be on the screen right after the click,
  // before any waiting.
  expect(shown()).toBe('111111 DAS 80.9 20');
  await first.settle();
  first.unmount();

  // The same file is opened by a new app, so the ones and the 80.9 can only come from what the
  // first one stored there.
  await (await openApp(file, household)).settle();
  expect(shown()).toBe('111111 DAS 80.9 20');
});
