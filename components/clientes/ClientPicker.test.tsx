/*
 * Tests the client picker inside a small form that keeps the chosen id. The data provider is
 * replaced by one array that all tests share and that saving adds to, so the order of the tests
 * counts.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';

import type { Client } from '@/lib/data/records';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { ClientPicker } from './ClientPicker';

/**
 * The phones end in 1210 to 1249, so each client can be told by the number alone.
 */
const mockClients: Client[] = Array.from({ length: 40 }, (_, i) => ({
  id: `${i}`,
  name: `Ana Lima ${i} Souza`,
  phone: `(71) 99999-12${10 + i}`,
})) as Client[];
// Jest lifts this call above the imports and lets the factory use outer variables only if their
// names start with `mock`. The array is read when the hooks run, by which time it is filled.
jest.mock('@/lib/data/records/DataProvider', () => ({
  useData: () => ({ clients: mockClients, clientById: (id: string) => mockClients.find((c) => c.id === id) }),
  useOperations: () => ({
    async saveClient(client: Client) {
      mockClients.push({ ...client, id: 'new' });
      return mockClients.at(-1);
    },
  }),
}));

function Form(props: { without?: string[]; adds?: boolean }) {
  const [value, setValue] = useState('');
  return (
    <ThemeProvider>
      <ClientPicker value={value} onChange={setValue} {...props} />
    </ThemeProvider>
  );
}

test('a client is found by the phone, chosen and changed again', async () => {
  render(<Form />);
  // Waits within `act`, so that state set once the stored values are ready is applied before the
  // checks.
  await act(() => keyValue.ready);
  expect(screen.getAllByRole('button')).toHaveLength(12);

  // 1233 is 1210 + 23, so client 23 alone is left, and the chip needs no more than "Ana Lima".
  fireEvent.change(screen.getByLabelText('Cliente'), { target: { value: '9-1233' } });
  fireEvent.click(screen.getByRole('button', { name: 'Ana Lima' }));
  screen.getByText('Ana Lima 23 Souza');
  fireEvent.click(screen.getByRole('button', { name: 'Trocar' }));
  expect(screen.getByLabelText<HTMLInputElement>('Cliente').value).toBe('');
});

test('those who are there already make room for the others', async () => {
  // 30 of 40 are out and 10 remain, below the limit of 12. Were the list cut to 12 before leaving
  // them out, none would remain.
  render(<Form without={mockClients.slice(0, 30).map(({ id }) => id)} />);
  await act(() => keyValue.ready);
  expect(screen.getAllByRole('button')).toHaveLength(10);
});

test('a shop without clients makes the first one where it sells on credit', async () => {
  // Emptied in place, because the mocked hooks hold this very array. A test after this one would
  // not find the 40 clients.
  mockClients.length = 0;
  render(<Form adds />);
  await act(() => keyValue.ready);
  fireEvent.change(screen.getByLabelText('Cliente'), { target: { value: 'Dora' } });
  // The client is chosen only after the saving has resolved, hence the async `act`.
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Cadastrar "Dora" e escolher' })));
  screen.getByText('Dora');
  screen.getByRole('button', { name: 'Trocar' });
});
