/*
 * Tests paying a visit with a gift card on a rendered screen, from the button to the saved
 * records. `open` saves a client, a completed visit of R$ 120 and two cards; the tests then press
 * what a user would press and read the visit and the card back. Visits come from the data provider
 * and cards from their own store, which `Visits` hands out to the test code.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { useEffect } from 'react';

import { visit } from '@/lib/agenda/testing/visit';
import { giftCard } from '@/lib/cobrancas/testing/records';
import { giftBalance } from '@/lib/cobrancas/vales/balance';
import type { GiftCard } from '@/lib/cobrancas/vales/records';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { useData } from '@/lib/data/records/DataProvider';
import { openScreen } from '@/lib/data/testing/openScreen';
import { addDays, today } from '@/lib/format/dates';

import { GiftRedeem } from './GiftRedeem';

const show = jest.fn();
beforeEach(() => show.mockClear());

/**
 * Filled by the effect in `Visits`, so it can be used only once the screen is open. The effect
 * runs again when the store's value changes, which keeps `items` up to date.
 */
let cards: ReturnType<typeof giftCards.use>;

function Visits() {
  const store = giftCards.use();
  useEffect(() => {
    cards = store;
  }, [store]);
  return useData().appointments.map((a) => <GiftRedeem key={a.id} a={a} />);
}

/**
 * Bia's card is there so that the list has to put Ana's own card first. Both expire 30 days from
 * today, and `fields` is spread last so that a test can set another date.
 */
async function open(fields: Partial<GiftCard> = {}) {
  const opened = await openScreen(<Visits />, show);
  await act(async () => {
    const { id: clientId } = await opened.data().saveClient({ name: 'Ana Lima', phone: '' });
    await opened.data().saveAppointment(visit({ clientId, status: 'Realizado', value: 120 }));
    const expires = addDays(today(), 30);
    cards.save(giftCard({ id: 'other', code: 'VPOTHER222', recipient: 'Bia', expires }));
    cards.save(giftCard({ recipient: 'Ana', expires, ...fields }));
  });
  // A function, so that each call reads the records as they are after the last press and not as
  // they were at opening.
  const saved = () => ({
    visit: opened.data().appointments[0]!,
    card: cards.items.find(({ id }) => id === 'card')!,
  });
  return { ...opened, saved };
}

/** The first card of the list is the client's own. */
const pick = () =>
  act(async () => void fireEvent.click(screen.getAllByRole('button', { name: /Usar vale$/ })[0]!));

// The card pays 100 of the 120: the visit stays 'Pendente' with 20 to pay, and the card drops to
// 0. Undoing clears both gift fields of the visit and brings the balance back to 100.
test('a card pays what it can, and gets it back', async () => {
  const { press, saved } = await open();
  await press('Pagar com vale-presente');
  await pick();
  expect(saved().visit).toMatchObject({ giftCardId: 'card', giftAmount: 100, payment: 'Pendente' });
  expect(giftBalance(saved().card)).toBe(0);
  expect(show).toHaveBeenLastCalledWith(
    'R$ 100,00 pago com o vale VPABCDEFGH. Falta R$ 20,00. Vale usado por completo.',
  );

  screen.getByText(/^Vale-presente VPABCDEFGH: .+ · falta R\$\s20,00$/);
  await press('Desfazer uso do vale');
  expect(saved().visit).toMatchObject({ giftCardId: null, giftAmount: null, payment: 'Pendente' });
  expect(giftBalance(saved().card)).toBe(100);
});

// The first code is one letter short of the card's. The second is whole, but in small letters with
// a hyphen and a space; it must still find the card and so get as far as the expiry message.
test('a code that is wrong or expired changes nothing', async () => {
  const { press, saved } = await open({ expires: '2026-12-31' });
  await press('Pagar com vale-presente');
  const type = (value: string) =>
    fireEvent.change(screen.getByLabelText('Código do vale'), { target: { value } });
  type('vp-abcd efg');
  await press('Usar este vale');
  screen.getByText('Vale não encontrado. Confira o código.');
  type('vp-abcd efgh');
  await press('Usar este vale');
  screen.getByText('Vale vencido em 31/12/2026.');
  // Undefined and not null: the field was never written, whereas undoing a use sets it to null.
  expect(saved().visit.giftCardId).toBeUndefined();
});

// Visit and card have to change together: after a failed save the card still holds its 100, and no
// message may say that it paid.
test('when the visit can’t be saved the card keeps its balance', async () => {
  const { press, saved, file } = await open();
  await press('Pagar com vale-presente');
  // Comes after `open`, whose own records have to be saved before the failure starts.
  file.killAfter(0);
  await pick();
  expect(show).toHaveBeenCalledWith('O aparelho não guardou a alteração. Tente de novo.');
  expect(giftBalance(saved().card)).toBe(100);
  expect(show).not.toHaveBeenCalledWith(expect.stringContaining('pago com o vale'));
});
