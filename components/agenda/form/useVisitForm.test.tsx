/*
 * Tests the state of the visit form in two ways: whom a new visit is given to, with the bare hook
 * inside its providers, and what a repeated visit warns of, with the section that draws the
 * warnings. The rotation is replaced for the whole module, so it is on and the turn is Caio's in
 * both.
 */
import { act, renderHook, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { Button } from '@/components/ui';
import { visit } from '@/lib/agenda/testing/visit';
import { AccountContext } from '@/lib/data/account';
import { DataProvider } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { openScreen } from '@/lib/data/testing/openScreen';
import { memoryFile } from '@/lib/data/testing/sql';
import { ProfileProvider } from '@/lib/perfil/ProfileProvider';
import { OWNER } from '@/lib/publico/agenda';

import { useVisitForm } from './useVisitForm';
import { WhenSection } from './WhenSection';

jest.mock('@/lib/agenda/useRotation', () => ({
  useRotation: () => ({ on: true, taker: 'caio' }),
}));

// Without a column the turn decides. `OWNER` becomes null, which is how the form holds the
// professional, and another id is kept as it is, so both overrule the turn.
test.each([
  ['whose turn it is', undefined, 'caio'],
  ['the professional, from the own column', OWNER, null],
  ['a colleague, from theirs', 'bia', 'bia'],
])('a new visit of today is for %s', async (_, column, memberId) => {
  const account = await openAccount('ana', await memoryFile());
  const { result } = renderHook(() => useVisitForm({ memberId: column }), {
    wrapper: ({ children }: PropsWithChildren) => (
      <AccountContext value={account}>
        <ProfileProvider>
          <DataProvider>{children}</DataProvider>
        </ProfileProvider>
      </AccountContext>
    ),
  });
  // Awaits a query inside `act`, so that state updates landing meanwhile are applied before the
  // form is read.
  await act(async () => void (await account.sql.all('select 1')));
  expect(result.current.form.memberId).toBe(memberId);
});

function Weekly() {
  // Repeated weekly from 5 March, the series reaches the 12th, 19th and 26th, which is where the
  // records below are placed.
  const form = useVisitForm({ date: '2027-03-05', time: '10:30' });
  return (
    <>
      <WhenSection {...form} />
      <Button label="Semanal" onPress={() => form.type({ repeat: 'semanal' })} />
    </>
  );
}

test('a series warns of all of its days', async () => {
  const { data, press } = await openScreen(<Weekly />);
  await act(async () => {
    await data().saveClient({ id: 'ana', name: 'Ana', phone: '' });
    // Starts half an hour before the 10:30 of the series and is still going on then, so the two
    // overlap without sharing a start.
    await data().saveAppointment(visit({ date: '2027-03-19', time: '10:00', service: 'Corte' }));
    data().update({ timeOff: [{ id: 'off', start: '2027-03-26', end: '2027-03-28', label: 'Páscoa' }] });
  });
  // Before the repeat is set, only 5 March is looked at, and that day is free.
  expect(screen.queryByRole('alert')).toBeNull();
  await press('Semanal');
  screen.getByText('19/03 às 10:00 · Ana (Corte)');
  screen.getByText('Dia bloqueado: Páscoa (26/03)');
});
