import { fireEvent, screen } from '@testing-library/react';
import { useState } from 'react';

import { SyncContext } from '@/lib/data/sync/syncState';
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
  <PessoalProvider>
    <Money />
  </PessoalProvider>
);

const shown = () => screen.getByRole('status').textContent;

test('what is written down shows at once, and again after the app was closed', async () => {
  const file = await memoryFile();
  const first = await openApp(file, household);
  await first.settle();
  expect(shown()).toBe('000000 DAS 86.05 20');
  fireEvent.click(screen.getByText('Anotar'));
  expect(shown()).toBe('111111 DAS 80.9 20');
  await first.settle();
  first.unmount();

  await (await openApp(file, household)).settle();
  expect(shown()).toBe('111111 DAS 80.9 20');
});

function Synced() {
  const [at, setAt] = useState(0);
  const lastSync = at > 0 ? { at, ok: false, offline: true, pushed: 0, pulled: 0 } : null;
  return (
    <SyncContext value={{ lastSync, pendingCount: 0, live: 'off', arriving: false }}>
      <button onClick={() => setAt(at + 1)}>Sincronizar</button>
      <PessoalProvider>
        <Bills />
      </PessoalProvider>
    </SyncContext>
  );
}

function Bills() {
  const { items, save } = bills.use();
  const paid = txs.use().items;
  return (
    <>
      <button onClick={() => save(bill({ recurrence: 'unica', nextDue: '2020-03-10', autoPay: true }))}>
        Luz
      </button>
      <output>{`${items.length} ${paid.map(({ date, note }) => `${date} ${note}`).join()}`}</output>
    </>
  );
}

test('a bill pays itself only after a sync, also one without a network', async () => {
  const { settle } = await openApp(await memoryFile(), <Synced />);
  await settle();
  fireEvent.click(screen.getByText('Luz'));
  await settle();
  expect(shown()).toBe('1 ');
  fireEvent.click(screen.getByText('Sincronizar'));
  expect(shown()).toBe('1 2020-03-10 Débito automático');
});
