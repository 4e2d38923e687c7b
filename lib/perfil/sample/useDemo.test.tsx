import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { visit } from '@/lib/agenda/testing/visit';
import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { products, sales } from '@/lib/loja/stores';
import { item, sale } from '@/lib/loja/testing/records';
import { goals, txs } from '@/lib/pessoal/stores';
import { entry } from '@/lib/pessoal/testing/records';

import { ProfileProvider, useProfile } from '../ProfileProvider';

import { useDemo } from './useDemo';

async function open() {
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
  await settle();
  return { result, settle };
}

test('the example data goes as it came, and what the person made stays', async () => {
  const { result, settle } = await open();
  const counts = () => {
    const { demo, data, profile, ...documents } = result.current;
    const { clients, appointments } = data;
    const lists: unknown[][] = [clients, appointments, profile.profile.services];
    for (const { items } of Object.values(documents)) lists.push(items);
    return [demo.hasDemo, ...lists.map(({ length }) => length)];
  };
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

test('what was tried out with examples alone goes with them, and leaves no money behind', async () => {
  const { result, settle } = await open();
  await act(() => result.current.demo.load());
  await settle();
  await act(async () => {
    const { data, products, sales, txs } = result.current;
    const [given, tried] = data.appointments.filter(({ status }) => status === 'Agendado');
    const { id: clientId } = await data.saveClient({ name: 'Dona Rita', phone: '' });
    await data.saveAppointment(visit({ id: 'tried', clientId: tried!.clientId, payment: 'Pago' }));
    // An example visit that was given to a real client, long ago.
    await data.updateAppointment(given!.id, { clientId });
    const [example] = products.items;
    const [own, sample] = [item({ productId: 'own' }), item({ productId: example!.id })];
    sales.save(sale({ id: 'tried', items: [sample], total: 10 }));
    sales.save(sale({ id: 'both', items: [own, sample], total: 20 }));
    txs.save(entry({ id: 'tried', billId: 'demo-bill' }));
    txs.save(entry({ id: 'own' }));
  });
  await act(() => result.current.demo.clear());
  await settle();
  const { data, sales: sold, txs: entries } = result.current;
  expect(data.clients.map(({ name }) => name)).toEqual(['Dona Rita']);
  expect(data.appointments).toMatchObject([{ clientId: data.clients[0]!.id, sample: false }]);
  expect([...sold.items, ...entries.items].map(({ id }) => id)).toEqual(['both', 'own']);
});
