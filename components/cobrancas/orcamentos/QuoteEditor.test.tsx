/*
 * Checks that the quote editor refuses to save while the chosen client's stored phone is not
 * accepted, and that it says why. The same open form is then saved again after the phone is
 * corrected.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import { openScreen } from '@/lib/data/testing/openScreen';

import { QuoteEditor } from './QuoteEditor';

// The editor uses navigation, and no router is mounted in the test.
jest.mock('expo-router', () => ({
  useRouter: () => ({}),
  usePathname: () => '/orcamentos',
  useIsFocused: () => true,
}));

test('a quote that a client’s phone keeps from being saved says so', async () => {
  const onSaved = jest.fn();
  const { data, press, settle } = await openScreen(
    <QuoteEditor clientId="ana" onClose={jest.fn()} onSaved={onSaved} />,
  );
  // Writes to the client's record, because the editor shows no phone field for a chosen client.
  const savePhone = (phone: string) =>
    act(async () => void (await data().saveClient({ id: 'ana', name: 'Ana', phone })));
  await savePhone('99999-1234');
  fireEvent.change(screen.getByLabelText('Item 1'), { target: { value: 'Corte' } });
  await press('Salvar orçamento');
  screen.getByText('WhatsApp com DDD.');

  // Only the phone changes between the two saves, so it alone accounts for the different outcome.
  await savePhone('(71) 99999-1234');
  await press('Salvar orçamento');
  await settle();
  expect(onSaved).toHaveBeenCalledWith(expect.objectContaining({ clientName: 'Ana' }));
});
