/*
 * Runs `useDemo` together with the real stores, on an account whose database lives in memory. Each
 * test opens an account, changes data inside `act`, lets it settle and then reads `result.current`
 * afresh, since an earlier result shows an earlier render. The first test loads and clears beside
 * untouched data of the person; the second first edits examples and ties own records to them, and
 * checks what clearing spares.
 */
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';

import { visit } from '@/lib/agenda/testing/visit';
import { AccountContext } from '@/lib/data/account';
import { Stores } from '@/lib/data/documents/syncedStore';
import { DataProvider, useData } from '@/lib/data/records/DataProvider';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { stockMap } from '@/lib/loja/stock';
import { moves, products, sales } from '@/lib/loja/stores';
import { item, sale } from '@/lib/loja/testing/records';
import { accounts, goals, txs } from '@/lib/pessoal/stores';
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
  // One component reads all of it, so that a single `result.current` shows the hook and the stores
  // at the same moment.
  const use = () => ({
    demo: useDemo(),
    data: useData(),
    profile: useProfile(),
    accounts: accounts.use(),
    moves: moves.use(),
    products: products.use(),
    sales: sales.use(),
    txs: txs.use(),
    goals: goals.use(),
  });
  const { result } = renderHook(use, { wrapper });
  // Waiting for a query inside `act` gives work still under way a turn, and has React render what
  // it set before the next check.
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  await settle();
  return { result, settle };
}

test('the example data goes as it came, and what the person made stays', async () => {
  const { result, settle } = await open();
  // The order is: `hasDemo`, clients, visits, services, products, sales, entries, goals. `own` and
  // `full` below follow it.
  const counts = () => {
    const { demo, data, profile, products, sales, txs, goals } = result.current;
    const { clients, appointments } = data;
    const lists: unknown[][] = [clients, appointments, profile.profile.services];
    for (const { items } of [products, sales, txs, goals]) lists.push(items);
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

  // The person's own records plus the examples: 1 + 9 clients, 1 + 7 services, 1 + 6 products and
  // 1 + 9 entries.
  const full = [true, 10, 19, 8, 7, 5, 10, 1];
  // The second round must add nothing: clients and documents are skipped once examples are there,
  // and services whose name is already listed are left out.
  for (let time = 0; time < 2; time++) {
    await act(() => result.current.demo.load());
    await settle();
    expect(counts()).toEqual(full);
  }

  await act(() => result.current.demo.clear());
  await settle();
  expect(counts()).toEqual(own);
});

test('what was real by then stays, with the examples that it hangs on', async () => {
  const { result, settle } = await open();
  await act(() => result.current.demo.load());
  await settle();
  const named = <T extends { name: string }>(list: T[], name: string) =>
    list.find((one) => one.name === name)!;
  await act(async () => {
    const { data, profile, products, sales, accounts, txs } = result.current;
    const [marina, rafael] = ['Marina Duarte', 'Rafael Nogueira'].map((name) => named(data.clients, name).id);
    // Saving under the id of an example changes that client instead of adding one, which makes it
    // the person's own. Both of its example visits are expected to stay with it.
    await data.saveClient({ id: marina!, name: 'Dona Rita' });
    // An example visit that was given to a real client, long ago.
    const { id: clientId } = await data.saveClient({ name: 'Dona Lia', phone: '' });
    const bianca = named(data.clients, 'Bianca Torres').id;
    // Client 9 has two example visits. Only the one given away here should outlive the clearing.
    const given = data.appointments.find((one) => one.clientId === bianca)!;
    await data.updateAppointment(given.id, { clientId });
    // He is an example still, and has come.
    await data.saveAppointment(visit({ id: 'own', clientId: rafael!, payment: 'Pago' }));
    const [coffee, candle] = ['Café especial 250 g', 'Vela aromática'].map((name) =>
      named(products.items, name),
    );
    // The sale names the coffee, so that product must stay although nobody edited it. The candle
    // stays for another reason: its price is no longer the 59.9 it was made with.
    sales.save(sale({ id: 'own', items: [item({ productId: coffee!.id })], total: 10 }));
    products.update(candle!.id, { price: 75 });
    // An entry of the person's own holds on to the wallet, while nothing holds the bank account.
    txs.save(entry({ id: 'own', accountId: named(accounts.items, 'Carteira').id }));
    // The price was 120. The id is still that of an example until `clear` gives the service a new
    // one.
    profile.saveService({ ...named(profile.profile.services, 'Aula de inglês'), price: 150 });
  });
  const stockOf = (name: string) => {
    const { products, moves } = result.current;
    return stockMap(moves.items).get(named(products.items, name).id);
  };
  // Taken before clearing, to compare with later. The example sales go, but the moves of a product
  // that stays must stay too, or its stock would jump.
  const before = stockOf('Café especial 250 g');
  await act(() => result.current.demo.clear());
  await settle();

  const { demo, data, profile, products, sales, txs, goals, accounts } = result.current;
  // `sample` may be missing or false once a client is real; both read as false here.
  expect(data.clients.map(({ name, sample }) => `${name} ${sample ?? false}`).sort()).toEqual([
    'Dona Lia false',
    'Dona Rita false',
    'Rafael Nogueira false',
  ]);
  const visitsOf = (name: string) =>
    data.appointments.filter(({ clientId }) => clientId === named(data.clients, name).id);
  expect(visitsOf('Dona Rita')).toHaveLength(2);
  // The client stays for the sake of the own visit, but the three example visits go.
  expect(visitsOf('Rafael Nogueira')).toMatchObject([{ id: 'own' }]);
  expect(visitsOf('Dona Lia')).toMatchObject([{ sample: false }]);
  // Two of the renamed client, one given away and one of the person's own.
  expect(data.appointments).toHaveLength(4);
  expect(products.items.map(({ name }) => name).sort()).toEqual(['Café especial 250 g', 'Vela aromática']);
  expect(stockOf('Café especial 250 g')).toBe(before);
  expect(accounts.items.map(({ name }) => name)).toEqual(['Carteira']);
  // One sale and one entry. Example entries in the wallet go although the wallet stays: being
  // named keeps a record, naming a kept one does not. The goal was never touched, so it goes.
  expect([...sales.items, ...txs.items, ...goals.items].map(({ id }) => id)).toEqual(['own', 'own']);
  // Open to clients from now on.
  expect(profile.profile.services).toMatchObject([{ name: 'Aula de inglês', price: 150 }]);
  expect(profile.profile.services[0]!.id).not.toMatch(/^demo/);
  expect(demo.hasDemo).toBe(false);
});
