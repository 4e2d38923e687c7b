/*
 * Runs the gift payment hook against a memory database and checks that a card's redemptions and
 * the visit's payment agree. One test stops the file at ever later points and reopens it; the
 * other deletes a paid visit and undoes that.
 */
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
  // With no step allowed the payment is lost, and each round allows one more until it holds. The
  // limit of 50 ends the loop if it never does.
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
    // A payment cut off halfway may reject, which is no failure here: only what the reopened file
    // holds counts.
    await act(async () => void (await pay(cards.items[0]!, appointments[0]!).catch(() => undefined)));
    await first.settle();
    first.unmount();

    const { app, unmount } = await open(file);
    const [card, one] = [app().cards.items[0]!, app().appointments[0]!];
    expect(card.redemptions.length > 0).toBe(one.payment === 'Pago');
    seen.add(one.payment === 'Pago' ? 'paid' : 'open');
    unmount();
  }
  // A set keeps the order of insertion, so this also proves that a round without the payment came
  // first.
  expect([...seen]).toEqual(['open', 'paid']);
});

test('with a deleted visit its card has the balance back, and "Desfazer" brings both as they were', async () => {
  const { app, show } = await open(await memoryFile());
  const paid = visit({ value: 60, payment: 'Pago', giftCardId: 'card', giftAmount: 60 });
  const other = { appointmentId: 'other', date: paid.date, amount: 30 };
  const use = { ...other, appointmentId: paid.id, amount: 60 };
  await act(async () => {
    await app().saveAppointment(paid);
    app().cards.save(giftCard({ redemptions: [use, other] }));
  });
  await act(() => app().deleteAppointment(paid.id, () => app().giveBackWith([paid])));
  expect([app().appointments, app().cards.items[0]!.redemptions]).toEqual([[], [other]]);
  await act(async () => void (await show.mock.lastCall?.[1]?.undo?.()));
  expect(app().appointments).toMatchObject([{ payment: 'Pago', giftCardId: 'card', giftAmount: 60 }]);
  // The undo appends the returned use after those the card has by then, so the order differs from
  // the start.
  expect(app().cards.items[0]!.redemptions).toEqual([other, use]);
});
