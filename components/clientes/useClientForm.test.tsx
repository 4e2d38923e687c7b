/*
 * Checks that saving an open form sends what was typed here and does not write old values over a
 * change from elsewhere.
 */
import { act, renderHook } from '@testing-library/react';

import type { Client } from '@/lib/data/records';

import { useClientForm } from './useClientForm';

const ANA = {
  id: 'ana',
  name: 'Ana Lima',
  phone: '(71) 99999-1234',
  frequencyDays: 45,
} as Client;
/**
 * Jest lifts `jest.mock` above these lines and lets its factory use outer variables whose names
 * begin with `mock`.
 */
const mockStored = new Map<string, Client>();
/**
 * Gives the client back because the form reads the id of what was saved.
 */
const mockSave = jest.fn(async (client: Client) => client);
jest.mock('@/lib/data/records/DataProvider', () => ({
  useData: () => ({ clientById: (id: string) => mockStored.get(id), saveClient: mockSave }),
}));

test.each([
  ['another device changes', { ...ANA, notes: 'Alérgica a amônia' }, { id: 'ana', phone: '(71) 98888-0000' }],
  ['another device deletes', null, { ...ANA, phone: '(71) 98888-0000' }],
])('a form saves its own change to a client that %s meanwhile', async (_, now, saved) => {
  const { result } = renderHook(() => useClientForm({ client: ANA, onClose: () => undefined }));
  // The form is already open with the old client. Typing renders it again, and it then meets the
  // new state of the store.
  if (now) mockStored.set('ana', now);
  else mockStored.clear();
  act(() => result.current.type({ phone: '(71) 98888-0000' }));
  await act(() => result.current.save());
  expect(mockSave).toHaveBeenLastCalledWith(saved);
});
