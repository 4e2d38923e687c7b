/*
 * Opens the cash, adds stock and sells through `useLoja`, then opens the app a second time on the
 * same file and expects the same text. The first reading checks the state in memory, the second
 * what was stored.
 */
import { fireEvent, screen } from '@testing-library/react';

import { Stores } from '@/lib/data/documents/syncedStore';
import { openApp } from '@/lib/data/testing/openApp';
import { memoryFile } from '@/lib/data/testing/sql';

import { LojaProvider, useLoja } from './LojaProvider';
import { sales } from './stores';
import { item } from './testing/records';

function Counter() {
  const { ready, stock, openSession, openCash, addStock, sell } = useLoja();
  const { items } = sales.use();
  // Both sales happen in one click with no render between them, so stock and sale numbers must
  // follow from the current records and not from what was last rendered.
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

const shop = (
  <Stores>
    <LojaProvider>
      <Counter />
    </LojaProvider>
  </Stores>
);

test('what happens at the counter shows at once, and again after the app was closed', async () => {
  const file = await memoryFile();
  const first = await openApp(file, shop);
  // The operations fail until the shop was read, so the clicks have to wait for this.
  await first.settle();
  // The order matters: the cash is opened first, so that both sales belong to its session. Stock
  // ends at 10 - 1 - 2 = 7.
  for (const name of ['Abrir', 'Entrada', 'Vender']) fireEvent.click(screen.getByText(name));
  const shown = '7 em estoque, caixa 100, nº 1 true,nº 2 true';
  expect(screen.getByRole('status').textContent).toBe(shown);
  // Gives the writes time to finish before the app goes away.
  await first.settle();
  first.unmount();

  await (await openApp(file, shop)).settle();
  expect(screen.getByRole('status').textContent).toBe(shown);
});
