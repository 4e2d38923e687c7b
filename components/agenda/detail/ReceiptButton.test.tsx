/*
 * Checks ReceiptButton for visits that are done and paid: which amount goes on the receipt, and
 * when there is no button. shareReceipt is mocked, so the tests read the data handed to it and no
 * PDF is made.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import { openScreen } from '@/lib/data/testing/openScreen';
import { shareReceipt } from '@/lib/impressos/shareReceipts';

import { ReceiptButton } from './ReceiptButton';

jest.mock('@/lib/conta/AuthProvider', () => ({ useAuth: () => ({ user: null }) }));
jest.mock('@/lib/impressos/shareReceipts', () => ({ shareReceipt: jest.fn(async () => null) }));

const PAID = { status: 'Realizado', payment: 'Pago', value: 150 } as const;
const open = (fields: Partial<Appointment>) =>
  openScreen(<ReceiptButton a={visit({ ...PAID, ...fields })} />);

test('a receipt is for the money that came in, beside what a gift card has paid', async () => {
  await open({ giftCardId: 'card', giftAmount: 100 });
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Gerar recibo (PDF)' })));
  // Of the price of 150 the gift card covered 100, so 50 came in as money.
  expect(shareReceipt).toHaveBeenCalledWith(expect.objectContaining({ value: 50, paid: true }));
});

// Each case leaves nothing received. The gift card of 150 equals the whole price, for example, so
// 150 − 150 = 0 and the button returns null.
test.each<Partial<Appointment>>([
  { packageId: 'package' },
  { clubMemberId: 'member' },
  { giftCardId: 'card', giftAmount: 150 },
])('there is none for a visit that was paid with %j', async (fields) => {
  await open(fields);
  expect(screen.queryByRole('button')).toBeNull();
});
