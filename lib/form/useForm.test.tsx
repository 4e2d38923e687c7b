/*
 * Tries `useForm` through a small form on the screen, from typing to the press on "Salvar". Each
 * test renders `Form` with a stored record and a mocked `save`, then looks at what `save` got,
 * what the fields show and where the cursor is. The presses run inside an async `act`, so that the
 * promise of `submit` has settled before anything is checked.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Pressable, Text, TextInput } from 'react-native';

import { onFault } from '@/lib/data/faults';

import type { FormRead } from './read';
import { useForm } from './useForm';

interface Name {
  name: string;
  city: string;
}

/**
 * Only the name can be wrong; an empty city passes.
 */
const read = (form: Name): FormRead<Name, Name> =>
  form.name ? { value: form } : { errors: { name: 'Informe o nome.' } };

function Form({ stored, save }: { stored: Name; save: (value: Name) => unknown }) {
  const { field, error, submit } = useForm(stored, read);
  const input = (name: keyof Name, label: string) => {
    // `error` is for a field that shows it itself; a bare `TextInput` has no such prop.
    const { error: _, ...props } = field(name);
    return <TextInput {...props} aria-label={label} />;
  };
  // The city stands first, so a cursor in "Nome" shows that the wrong field was sought and not
  // just the first one.
  return (
    <>
      {input('city', 'Cidade')}
      {input('name', 'Nome')}
      <Text>{error}</Text>
      <Pressable onPress={() => void submit(save)}>
        <Text>Salvar</Text>
      </Pressable>
    </>
  );
}

const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
const press = () => act(async () => void fireEvent.click(screen.getByText('Salvar')));

test('what arrives while the form is open is kept, beside what was typed', async () => {
  const save = jest.fn();
  const { rerender } = render(<Form stored={{ name: 'Ana', city: '' }} save={save} />);
  type('Nome', 'Ana Souza');
  // The new city arrives after the name was typed. Only the name lies over the stored record, so
  // both reach `save`.
  rerender(<Form stored={{ name: 'Ana', city: 'Salvador' }} save={save} />);
  await press();
  expect(save).toHaveBeenCalledWith({ name: 'Ana Souza', city: 'Salvador' });
});

test('the first wrong field is marked and gets the cursor; nothing is saved', async () => {
  const save = jest.fn();
  render(<Form stored={{ name: '', city: '' }} save={save} />);
  expect(screen.queryByText('Informe o nome.')).toBeNull();
  await press();
  expect(document.activeElement).toBe(screen.getByLabelText('Nome'));
  expect(screen.getByText('Informe o nome.')).toBeTruthy();
  expect(save).not.toHaveBeenCalled();
});

test('the second tap on "Salvar" finds nothing missing in the form that the first has emptied', async () => {
  const save = jest.fn();
  render(<Form stored={{ name: '', city: '' }} save={save} />);
  type('Nome', 'Bia');
  await press();
  // Comes within `PAUSE` of the first save, when the typed name is gone and `read` would refuse
  // the empty form. `justSaved` ends `submit` before it counts a refusal, so no error shows.
  await press();
  expect(save).toHaveBeenCalledTimes(1);
  expect(screen.getByLabelText('Nome')).toHaveProperty('value', '');
  expect(screen.queryByText('Informe o nome.')).toBeNull();
});

test('a failed save leaves what was typed, and those who run the service hear of it; two presses save once', async () => {
  const failure = new Error('full');
  const noted = jest.fn();
  onFault(noted);
  const save = jest.fn().mockRejectedValue(failure);
  render(<Form stored={{ name: '', city: '' }} save={save} />);
  type('Nome', 'Bia');
  // Both clicks share one `act`, so the second comes while the first save is still pending and
  // `busy` turns it away.
  await act(async () => {
    fireEvent.click(screen.getByText('Salvar'));
    fireEvent.click(screen.getByText('Salvar'));
  });
  expect(save).toHaveBeenCalledTimes(1);
  expect(screen.getByLabelText('Nome')).toHaveProperty('value', 'Bia');
  expect(noted).toHaveBeenCalledWith(failure);
});
