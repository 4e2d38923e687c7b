import { act } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { useData } from '@/lib/data/records/DataProvider';
import { openRecords } from '@/lib/data/testing/openRecords';
import { memoryFile, type MemoryFile } from '@/lib/data/testing/sql';

import { giftCard } from '../testing/records';

import { giftCards } from './stores';
import { useGiftPayment } from './useGiftPayment';

const open = (file: MemoryFile) =>
  openRecords(() => ({ ...useData(), ...useGiftPayment(), cards: giftCards.use() }), file);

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
