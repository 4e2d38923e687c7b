/*
 * Sells a gift card as a device would and looks it up by its code without a login. The steps
 * change one and the same card, from partly used to overspent and expired and then deleted, so
 * their order matters.
 */
import { addDays, today } from '../../lib/format/dates';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness, type Business } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

const find = (p_code: string) => call(backend.client(), 'get_gift_card', { p_code });

/**
 * The fixed id makes later calls update the card, and fields they leave out, such as the code,
 * stay as they were.
 */
const sell = (business: Business, card: object) =>
  business.client
    .from('gift_cards')
    .upsert({ id: 'card', amount: 100, expires: today(), updated_at: Date.now(), ...card })
    .throwOnError();

test('a card is found by its code, however that is written, with what is left of it', async () => {
  const business = await openBusiness(backend);
  // 100 - 29.9 leaves 70.1; the entry whose amount is no number counts for nothing.
  const used = [{ appointmentId: 'v', date: today(), amount: 29.9 }, { amount: 'x' }];
  await sell(business, { code: 'VPABCDEFGH', recipient: 'Ana', redemptions: used });
  const shown = { professional: 'Studio Ana', recipient: 'Ana', booking_slug: business.slug };
  expect(await find('vp-abcd efgh')).toMatchObject({ ...shown, amount: 100, balance: 70.1, expired: false });

  // 130 used of 100 shows a balance of 0, not -30.
  await sell(business, { redemptions: [{ amount: 130 }], expires: addDays(today(), -2) });
  await business.set({ booking_enabled: false });
  expect(await find('VPABCDEFGH')).toMatchObject({ balance: 0, expired: true, booking_slug: null });

  await sell(business, { deleted: true });
  // A deleted card is not found by its full code, nor is anything by a part of one.
  for (const code of ['VPABCDEFGH', 'VPABCDEFG', '']) expect(await find(code)).toBeNull();
});
