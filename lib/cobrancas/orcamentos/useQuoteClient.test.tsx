/*
 * Runs the hook in an otherwise empty screen and checks that a shared phone number alone doesn't
 * make two people one client: the name has to fit too.
 */
import { act } from '@testing-library/react';

import { openScreen } from '@/lib/data/testing/openScreen';

import type { Quote } from './records';
import { useQuoteClient } from './useQuoteClient';

test.each([
  ['Pedro', 'Pedro'],
  ['Dona Helena', 'Helena Prado'],
  ['helena p.', 'Helena Prado'],
])('a quote for "%s", who has the number of Helena, is booked for %s', async (clientName, booked) => {
  // A hook can only run inside a component, so the screen hands its function out through this
  // variable.
  let clientOf!: ReturnType<typeof useQuoteClient>;
  const Screen = () => {
    clientOf = useQuoteClient();
    return null;
  };
  const { data } = await openScreen(<Screen />);
  const phone = '71999991234';
  await act(async () => void (await data().saveClient({ name: 'Helena Prado', phone })));
  // Without a `clientId` the hook has to search by name and number.
  const quote = { id: 'q', clientId: null, clientName, clientPhone: phone, items: [], total: 80 };
  const id = await act(() => clientOf(quote as unknown as Quote));
  expect(data().clientById(id)?.name).toBe(booked);
});
