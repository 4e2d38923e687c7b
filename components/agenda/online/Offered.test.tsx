import { act, screen } from '@testing-library/react';
import { useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import Servicos from '@/screens/ajustes/servicos';

import { openVisits } from '../testing/openVisits';

import { Offered } from './Offered';

jest.mock('expo-router', () => ({ useRouter: () => ({}) }));

function Both() {
  const [inList, open] = useState(false);
  return (
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <button onClick={() => open(!inList)}>Ir</button>
      {inList ? <Servicos /> : <Offered />}
    </SafeAreaInsetsContext>
  );
}

test('what clients can book stands below the switch until the price list was opened once', async () => {
  const { data, press } = await openVisits(<Both />, jest.fn());
  const lesson = { id: 'mentoria', name: 'Mentoria mensal', price: 350, frequencyDays: 30, durationMin: 60 };
  act(() => data().update({ services: [lesson] }));
  screen.getByText('Mentoria mensal');
  screen.getByText('R$ 350,00');
  await press('Ir');
  await press('Ir');
  expect(screen.queryByText('Mentoria mensal')).toBeNull();
});
