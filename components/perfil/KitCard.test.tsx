/*
 * Follows the kit card through two trades in a small host that can change the profession and take
 * the card off the screen. The first kit is put away and the second is applied, and the host's
 * output shows how many services the profile then has.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { useState } from 'react';

import { openApp } from '@/lib/data/testing/openApp';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { KitCard } from './KitCard';

/**
 * Jest lifts the mock above the imports and lets its factory use only outside variables whose
 * names start with `mock`. It is read when useRouter is called, by which time it has its value.
 */
const mockPush = jest.fn();
jest.mock('expo-router', () => ({ useRouter: () => ({ push: mockPush }) }));

function Business() {
  const { profile, update } = useProfile();
  const [open, setOpen] = useState(true);
  return (
    <>
      <button onClick={() => update({ profession: 'Manicure' })}>manicure</button>
      <button onClick={() => update({ profession: 'Barbeiro(a)' })}>barber</button>
      <button onClick={() => setOpen(!open)}>home</button>
      <output>{profile.services.length}</output>
      {open && <KitCard />}
    </>
  );
}

test('the kit is offered for each trade until it is put away or taken', async () => {
  const { settle } = await act(async () =>
    openApp(
      await memoryFile(),
      <ThemeProvider>
        <ProfileProvider>
          <Business />
        </ProfileProvider>
      </ThemeProvider>,
    ),
  );
  await settle();
  const press = (name: string) => act(async () => void fireEvent.click(screen.getByText(name)));
  const offered = () => screen.queryByRole('heading')?.textContent;

  expect(offered()).toBeUndefined();
  await press('manicure');
  expect(offered()).toBe('Kit Unhas pronto para usar');
  screen.getByText(/^6 serviços com tempo de velmora, convite/);
  // Two presses of 'home' unmount the card and mount it afresh. Its own state is gone by then, so
  // it stays away only because the answer was stored.
  await press('Agora não');
  await press('home');
  await press('home');
  expect(offered()).toBeUndefined();

  await press('barber');
  expect(offered()).toBe('Kit Barbearia pronto para usar');
  await press('Aplicar kit');
  // An output element has the role 'status', so this reads the number of services after the kit is
  // applied.
  expect([offered(), screen.getByRole('status').textContent]).toEqual([undefined, '6']);
  expect(mockPush).toHaveBeenCalledWith('/ajustes/servicos');
});
