/*
 * Runs the hook against a real profile store and an account kept in memory, and watches the stock
 * while a visit and the consumption of its service change. Each step changes one of the two or
 * both, then `used` lets the delay of the hook pass and reads the quantities.
 */
import { act, renderHook } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { today } from '@/lib/format/dates';
import { moves } from '@/lib/loja/stores';
import { ProfileProvider, useProfile } from '@/lib/perfil/ProfileProvider';
import { createProfileStore } from '@/lib/perfil/profileStore';

import { useConsumptionSync } from './useConsumptionSync';

const SERVICE = { id: 's', name: 'Coloração', price: 90, frequencyDays: 30 };

test('the stock follows the visits and the price list', async () => {
  // These three stay real so that the awaited work of the database can finish while `setTimeout`
  // stands still.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const account = await openAccount('ana', await memoryFile());
  const { keys } = account;
  const profile = createProfileStore(account, () => undefined);
  await profile.load();
  await profile.derive((now) => ({ ...now, onboarded: true, services: [SERVICE] }));
  const booked = visit({ service: 'Coloração', date: today() });
  const done = { ...booked, status: 'Realizado' as const };
  const { result, rerender } = renderHook(
    ({ visits }) => {
      useConsumptionSync(visits, true);
      return { moves: moves.use(), profile: useProfile() };
    },
    {
      initialProps: { visits: [done] },
      wrapper: ({ children }) => (
        <AccountContext value={account}>
          <ProfileProvider>
            <Stores>{children}</Stores>
          </ProfileProvider>
        </AccountContext>
      ),
    },
  );
  // The awaited query gives pending work a turn before the clock moves. 1500 ms is the delay of
  // the hook, so a shorter step would leave its timer waiting.
  const used = async () => {
    await act(async () => void (await account.sql.all('select 1')));
    act(() => jest.advanceTimersByTime(1500));
    return result.current.moves.items.map(({ qty }) => qty);
  };
  const uses = (qty: number) =>
    act(() => {
      const consumption = qty > 0 ? [{ productId: 'dye', qty }] : [];
      result.current.profile.saveService({ ...SERVICE, consumption });
    });

  expect(await used()).toEqual([]);
  // The first day is stored only once some service uses a product, and until then the hook leaves
  // the stock alone.
  expect(keys.get('consumo_since')).toBeNull();
  uses(1);
  expect(await used()).toEqual([-1]);
  // The visit is no longer done, so its move is not wanted and is removed.
  rerender({ visits: [booked as typeof done] });
  expect(await used()).toEqual([]);
  rerender({ visits: [done] });
  uses(2);
  expect(await used()).toEqual([-2]);
  // No service uses anything now, but the hook still remembers its first day and therefore takes
  // back the -2.
  uses(0);
  expect(await used()).toEqual([]);
  jest.useRealTimers();
});
