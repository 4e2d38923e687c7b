/*
 * Runs a small screen on a real store over a database in memory, and opens the app again on the
 * same file to see what was kept. The button for a new person names it by the length of the list,
 * so the names shown tell which changes were there when it was pressed.
 */
import { act, fireEvent, screen } from '@testing-library/react';

import type { Stamped } from '@/lib/data/records';
import { openApp } from '@/lib/data/testing/openApp';
import { memoryFile, type MemoryFile } from '@/lib/data/testing/sql';
import { ToastContext } from '@/lib/toast/useToast';

import { kindOf } from './kindOf';
import { createSyncedStore, Stores } from './syncedStore';

interface Person extends Stamped {
  name: string;
}

/**
 * Made while the module loads, since `Stores` opens only the kinds that are registered when it
 * mounts.
 */
const people = createSyncedStore(kindOf<Person>()({ key: 'people', table: 'clients', fields: ['name'] }));

function People() {
  const { items, ready, save, remove } = people.use();
  if (!ready) return <p>Carregando</p>;
  return (
    <>
      <button onClick={() => save({ name: `Ana ${items.length + 1}` })}>Nova</button>
      <button onClick={() => items[0] && remove(items[0].id)}>Excluir</button>
      <output>{items.map(({ name }) => name).join()}</output>
    </>
  );
}

const show = jest.fn();

const open = (file: MemoryFile) =>
  openApp(
    file,
    <ToastContext value={{ show }}>
      <Stores>
        <People />
      </Stores>
    </ToastContext>,
  );

const press = (name: string) => fireEvent.click(screen.getByText(name));
const names = () => screen.getByRole('status').textContent;

test('a screen sees each change at once, and again after the app was closed', async () => {
  const file = await memoryFile();
  const first = await open(file);
  expect(screen.getByText('Carregando')).toBeTruthy();
  await first.settle();
  press('Nova');
  press('Nova');
  expect(names()).toBe('Ana 1,Ana 2');
  press('Excluir');
  expect(names()).toBe('Ana 2');
  await first.settle();
  first.unmount();

  await (await open(file)).settle();
  expect(names()).toBe('Ana 2');
});

test('a change that the device does not keep is told, and can be written again', async () => {
  const file = await memoryFile();
  const first = await open(file);
  await first.settle();
  file.killAfter(0);
  press('Nova');
  // Gives the failed write time to be told; the list keeps the change meanwhile.
  await act(async () => undefined);
  expect(names()).toBe('Ana 1');
  expect(show).toHaveBeenCalledWith('O aparelho não guardou a última alteração.', expect.anything());

  file.killAfter(Infinity);
  // Takes the first toast ever shown, so an earlier test that shows one would break this.
  show.mock.calls[0][1].action.onPress();
  await first.settle();
  first.unmount();
  await (await open(file)).settle();
  expect(names()).toBe('Ana 1');
});

test('what was shown is there again after its tab was killed', async () => {
  const file = await memoryFile();
  const first = await open(file);
  await first.settle();
  press('Nova');
  press('Nova');
  await first.settle();
  press('Excluir');
  press('Nova');
  // Ana 1 is gone and one item is left, so the new name is again 1 + 1: two people called Ana 2.
  expect(names()).toBe('Ana 2,Ana 2');
  // Nothing has settled since the last two presses, yet both must be there when the file is opened
  // again.
  file.killAfter(0);
  await act(async () => undefined);
  first.unmount();
  await (await open(file)).settle();
  expect(names()).toBe('Ana 2,Ana 2');
});
