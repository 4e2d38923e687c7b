import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { products, sales } from '@/lib/loja/stores';
import { goals, txs } from '@/lib/pessoal/stores';

import { ProfileProvider, useProfile } from '../ProfileProvider';

import { useDemo } from './useDemo';

test('the example data goes as it came, and what the person made stays', async () => {
  const account = await openAccount('ana', await memoryFile());
  const wrapper = ({ children }: PropsWithChildren) => (
    <AccountContext value={account}>
      <ProfileProvider>
        <DataProvider>
          <Stores>{children}</Stores>
        </DataProvider>
      </ProfileProvider>
    </AccountContext>
  );
  const use = () => ({
    demo: useDemo(),
    data: useData(),
    profile: useProfile(),
    products: products.use(),
    sales: sales.use(),
    txs: txs.use(),
    goals: goals.use(),
  });
  const { result } = renderHook(use, { wrapper });
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  const counts = () => {
    const { demo, data, profile, ...documents } = result.current;
    const { clients, appointments } = data;
    const lists: unknown[][] = [clients, appointments, profile.profile.services];
    for (const { items } of Object.values(documents)) lists.push(items);
    return [demo.hasDemo, ...lists.map(({ length }) => length)];
  };
  await settle();
  expect(result.current.demo).toMatchObject({ ready: true, hasDemo: false });
  await act(async () => {
    const { data, profile, products, txs } = result.current;
    await data.saveClient({ name: 'Dona Rita', phone: '' });
    profile.saveService({ name: 'Corte', price: 50, frequencyDays: 30 });
    products.save({ name: 'Pente', unit: 'un', price: 5, cost: 2, minStock: 0, active: true });
    txs.save({
      date: '2027-03-05',
      description: 'Feira',
      amount: 30,
      type: 'despesa',
      paid: true,
      scope: 'pessoal',
    });
  });
  await settle();
  const own = [false, 1, 0, 1, 1, 0, 1, 0];
  expect(counts()).toEqual(own);

  const full = [true, 10, 19, 8, 7, 5, 10, 1];
  for (let time = 0; time < 2; time++) {
    await act(() => result.current.demo.load());
    await settle();
    expect(counts()).toEqual(full);
  }

  await act(() => result.current.demo.clear());
  await settle();
  expect(counts()).toEqual(own);
});
