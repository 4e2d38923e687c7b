import { act, fireEvent, render, screen } from '@testing-library/react';

import { AccountContext } from '@/lib/data/account';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile, type MemoryFile } from '@/lib/data/testing/sql';
import { ToastContext } from '@/lib/toast/useToast';

import { LojaProvider, useLoja } from './LojaProvider';
import { sales } from './stores';
import { item } from './testing/records';

function Counter() {
  const { stock, openSession, openCash, addStock, sell } = useLoja();
  const { ready, items } = sales.use();
  const twoSales = () => {
    for (const qty of [1, 2]) sell({ items: [item({ qty })], discount: 0, method: 'pix' });
  };
  return (
    <>
      <button onClick={() => openCash(100)}>Abrir</button>
      <button onClick={() => addStock('p', 10, 'entrada')}>Entrada</button>
      <button onClick={twoSales}>Vender</button>
      <output>
        {ready && `${stock.get('p')} em estoque, caixa ${openSession?.opening}, `}
        {items.map(({ number, sessionId }) => `nº ${number} ${sessionId === openSession?.id}`).join()}
      </output>
    </>
  );
}

async function open(file: MemoryFile) {
  const account = await openAccount('ana', file);
  const { unmount } = render(
    <ToastContext value={{ show: jest.fn() }}>
      <AccountContext value={account}>
        <LojaProvider>
          <Counter />
        </LojaProvider>
      </AccountContext>
    </ToastContext>,
  );
  const settle = () => act(async () => void (await account.sql.all('select 1')));
  await settle();
  return { settle, unmount };
}

test('what happens at the counter shows at once, and again after the app was closed', async () => {
  const file = await memoryFile();
  const shop = await open(file);
  for (const name of ['Abrir', 'Entrada', 'Vender']) fireEvent.click(screen.getByText(name));
  const shown = '7 em estoque, caixa 100, nº 1 true,nº 2 true';
  expect(screen.getByRole('status').textContent).toBe(shown);
  await shop.settle();
  shop.unmount();

  await open(file);
  expect(screen.getByRole('status').textContent).toBe(shown);
});
