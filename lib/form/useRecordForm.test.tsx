/*
 * Tries which id and which record `useRecordForm` holds on to while saves, resets and changes of
 * the stored record go on around it. The hook runs without a screen, and its `read` accepts every
 * form.
 */
import { act, renderHook } from '@testing-library/react';

import { useRecordForm } from './useRecordForm';

interface Goal {
  id: string;
  name: string;
}

const openForm = (stored?: Goal) =>
  renderHook(
    (props: { stored: Goal | undefined }) =>
      useRecordForm(
        props.stored,
        ({ name }) => ({ name }),
        { name: '' },
        (form) => ({ value: form }),
      ),
    { initialProps: { stored } },
  );

test('a new record that is saved again is the same one, until the form starts anew', async () => {
  const { result } = openForm();
  const saved = new Map<string, Goal>();
  const save = async (name: string) => {
    act(() => result.current.type({ name }));
    // Taken only after the typing has been rendered: an earlier `submit` would still hold the form
    // without the new name.
    const { id, submit } = result.current;
    await act(() => submit((typed) => saved.set(id, { ...typed, id })));
  };
  await save('Férias');
  await save('Férias em família');
  act(() => result.current.reset());
  await save('Carro');
  // Three saves leave two entries: the first two share an id, so the later name replaces the
  // earlier, and `reset` draws a new id for "Carro".
  expect([...saved.values()].map(({ name }) => name)).toEqual(['Férias em família', 'Carro']);
});

test('a record that another device deletes meanwhile is made again', () => {
  const stored = { id: 'a', name: 'Carro' };
  const { result, rerender } = openForm(stored);
  rerender({ stored: undefined });
  expect(result.current).toMatchObject({ id: 'a', edited: stored, value: { name: 'Carro' } });
});
