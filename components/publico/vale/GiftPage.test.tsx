/*
 * Opens the gift page with a faked `fetch` and checks, for each state of a card, one telling text
 * and the exact list of buttons.
 */
import { render, screen } from '@testing-library/react';

import type { PublicGiftCard } from '@/lib/publico/answers';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import GiftPage from './GiftPage';

/**
 * A card that can be used, with 70 of 100 left; each row of the table changes just the fields it
 * is about.
 */
const GIFT: PublicGiftCard = {
  professional: 'Studio Ana',
  profession: '',
  photo: null,
  amount: 100,
  balance: 70,
  service: null,
  recipient: null,
  buyer: null,
  message: null,
  expires: '2027-03-31',
  expired: false,
  booking_slug: 'studio-ana',
};

async function open(gift: Partial<PublicGiftCard>) {
  global.fetch = jest.fn(() =>
    Promise.resolve({ ok: true, json: () => Promise.resolve({ ...GIFT, ...gift }) }),
  ) as unknown as typeof fetch;
  render(
    <ThemeProvider>
      <GiftPage id="vpabcdefgh" query={{}} />
    </ThemeProvider>,
  );
  // The id is given in small letters, so this waits for the answer and also proves that the code
  // shows in capitals.
  await screen.findByText('VPABCDEFGH');
}

const BOTH = ['Agendar meu horário', 'Copiar código'];

test.each<[string, Partial<PublicGiftCard>, string, string[]]>([
  ['in use', {}, 'Válido até 31/03/2027', BOTH],
  ['without an end', { expires: null }, 'Saldo: R$\u00a070,00', BOTH],
  ['of a business that takes no bookings', { booking_slug: null }, 'Para você', ['Copiar código']],
  ['from somebody', { buyer: 'Bia' }, 'Para você, com carinho de Bia', BOTH],
  ['that is used up and expired', { balance: 0, expired: true }, 'Vale já usado', []],
  ['that expired', { expired: true }, 'Vale vencido em 31/03/2027', []],
])('a card %s', async (_name, gift, text, buttons) => {
  await open(gift);
  screen.getByText(text, { normalizer: (shown) => shown });
  expect(screen.queryAllByRole('button').map((button) => button.textContent)).toEqual(buttons);
});
