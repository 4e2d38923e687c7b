/*
 * Checks which message the toast carries after `called`, on both sides of the limit up to which an
 * early call still counts for the coming visit.
 */
import { act, renderHook } from '@testing-library/react';

import { visit } from '@/lib/agenda/testing/visit';
import { returnInfo, type ExpectedClient } from '@/lib/clientes/returnInfo';
import type { Client } from '@/lib/data/records';
import { addDays, fmtShort, today } from '@/lib/format/dates';
import { ToastContext } from '@/lib/toast/useToast';

import { useFollowUp } from './useFollowUp';

jest.mock('@/lib/data/records/DataProvider', () => ({
  useOperations: () => ({ saveClient: async () => undefined }),
}));

/** A client who comes every 30 days, and is due in so many. */
function dueIn(days: number): ExpectedClient {
  // With `days` at 3 the last visit lies 27 days back, so a rhythm of 30 days makes the client due
  // 3 days from now.
  const client = { id: 'ana', name: 'Ana Lima', phone: '71999991234', frequencyDays: 30 } as Client;
  const last = visit({ clientId: 'ana', date: addDays(today(), days - 30), status: 'Realizado' });
  return returnInfo([client], [last], today(), [])[0] as ExpectedClient;
}

// Three days ahead the plain message stands. At four it names tomorrow, the first day that is
// again three days before the due one.
test.each([
  [3, 'Marcado como chamado.'],
  [4, `Anotado. Ana fica na lista: para esta volta conta a partir de ${fmtShort(addDays(today(), 1))}.`],
])('called %i days before the day to come back: "%s"', async (days, text) => {
  const show = jest.fn();
  const { result } = renderHook(() => useFollowUp(), {
    wrapper: ({ children }) => <ToastContext value={{ show }}>{children}</ToastContext>,
  });
  await act(async () => result.current.called(dueIn(days)));
  expect(show.mock.calls[0]?.[0]).toBe(text);
});
