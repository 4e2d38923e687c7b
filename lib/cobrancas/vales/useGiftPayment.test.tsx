import { act, renderHook } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile, type MemoryFile } from '@/lib/data/testing/sql';

import { giftCard } from '../testing/records';

import { giftCards } from './stores';
import { useGiftPayment } from './useGiftPayment';

async function open(file: MemoryFile) {
  const account = await openAccount('ana', file);
  const { result, unmount } = renderHook(
    () => ({ ...useData(), ...useGiftPayment(), cards: giftCards.use() }),
    {
      wrapper: ({ children }) => (
        <AccountContext value={account}>
          <DataProvider>
            <Stores>{children}</Stores>
          </DataProvider>
        </AccountContext>
      ),
    },
  );
  const settle = () => act(async () => void (await account.sql.all('select 1').catch(() => undefined)));
  await settle();
  return { app: () => result.current, settle, unmount };
}

test('whenever the app is killed, card and visit both know of a payment, or neither does', async () => {
  const seen = new Set<string>();
  for (let steps = 0; !seen.has('paid') && steps < 50; steps += 1) {
    const file = await memoryFile();
    const first = await open(file);
    await act(async () => {
      await first.app().saveAppointment(visit({ status: 'Realizado' }));
      first.app().cards.save(giftCard({ expires: null }));
    });
    await first.settle();
    file.killAfter(steps);
    const { appointments, cards, pay } = first.app();
    await act(async () => void (await pay(cards.items[0]!, appointments[0]!).catch(() => undefined)));
    await first.settle();
    first.unmount();

    const { app, unmount } = await open(file);
    const [card, one] = [app().cards.items[0]!, app().appointments[0]!];
    expect(card.redemptions.length > 0).toBe(one.payment === 'Pago');
    seen.add(one.payment === 'Pago' ? 'paid' : 'open');
    unmount();
  }
  expect([...seen]).toEqual(['open', 'paid']);
});
