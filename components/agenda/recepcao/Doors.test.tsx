/*
 * Follows a queue that is switched on while the business has no name yet. NameQuestion asks for
 * the name, the backend answers with a slug, and Doors shows the link made of it. The backend is
 * replaced by a spy, so nothing leaves the test.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import { NameQuestion } from '@/components/perfil/NameQuestion';
import { useDoors } from '@/lib/agenda/fila/useDoors';
import { backend } from '@/lib/data/sync/backend';
import { setNetFromSync } from '@/lib/data/sync/online';
import { openScreen } from '@/lib/data/testing/openScreen';
import { DEFAULT_BOOKING } from '@/lib/perfil/defaults';

import { Doors } from './Doors';

// Nothing is to come from anywhere for an account that was made just now.
jest.mock('@/lib/conta/firstEntry', () => ({ isNewAccount: async () => true }));

/**
 * useDoors is a hook and needs a component inside the providers that openScreen sets up.
 */
const Shown = () => <Doors doors={useDoors()} />;

test('the queue that a kit has opened gets its link, and the business the name that it is made of', async () => {
  setNetFromSync({ ok: false, offline: true });
  // Only the call for the slug gets a value; other calls get null.
  const answer = (name: string) => ({ data: name === 'ensure_booking_slug' ? 'barbearia-ze' : null });
  jest.spyOn(backend, 'rpc').mockImplementation(((name: string) => Promise.resolve(answer(name))) as never);
  const { data, press } = await openScreen(
    <NameQuestion>
      <Shown />
    </NameQuestion>,
  );
  // Written straight into the profile instead of through the switch, so the question must come
  // from the data and not from a press.
  await act(async () => data().update({ booking: { ...DEFAULT_BOOKING, queueEnabled: true } }));
  const field = await screen.findByLabelText('Seu nome ou o do seu negócio');
  fireEvent.change(field, { target: { value: 'Barbearia Zé' } });
  await press('Continuar');
  // The $ makes the slug the end of the link.
  await screen.findByText(/\/fila\/barbearia-ze$/);
  expect(data().profile).toMatchObject({ name: 'Barbearia Zé', booking: { slug: 'barbearia-ze' } });
});
