import { act, screen } from '@testing-library/react';
import { useState } from 'react';

import { openScreen } from '@/lib/data/testing/openScreen';

import { Offered, useOpenedPriceList } from './Offered';

jest.mock('expo-router', () => ({ useRouter: () => ({}) }));

/**
 * Runs the hook as the real screen would, by being mounted.
 */
function PriceList() {
  useOpenedPriceList();
  return null;
}

function Both() {
  const [inList, open] = useState(false);
  return (
    <>
      <button onClick={() => open(!inList)}>Ir</button>
      {inList ? <PriceList /> : <Offered />}
    </>
  );
}

test('what clients can book stands below the switch until the price list was opened once', async () => {
  const { data, press } = await openScreen(<Both />);
  const lesson = { id: 'mentoria', name: 'Mentoria mensal', price: 350, frequencyDays: 30, durationMin: 60 };
  act(() => data().update({ services: [lesson] }));
  screen.getByText('Mentoria mensal');
  screen.getByText('R$ 350,00');
  // The first press mounts the list, which notes the visit; the second brings Offered back. The
  // service is still in the profile, so only the visit can explain its absence.
  await press('Ir');
  await press('Ir');
  expect(screen.queryByText('Mentoria mensal')).toBeNull();
});
