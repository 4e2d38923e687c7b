import { screen } from '@testing-library/react';

import { openVisits } from '@/components/agenda/testing/openVisits';
import { AreasPanel } from '@/components/theme/AreasPanel';
import { keyValue } from '@/native/keyValue';

import { AskTrade } from './AskTrade';

test('who takes up a business after the household is asked for the trade', async () => {
  await keyValue.set('prefs', JSON.stringify({ areas: ['pessoal'] }));
  const { press, data } = await openVisits(
    <>
      <AreasPanel />
      <AskTrade />
    </>,
    jest.fn(),
  );
  expect(screen.queryByText('Qual é o seu trabalho?')).toBeNull();
  await press('Serviços');
  await press('Manicure');
  expect(data().profile.profession).toBe('Manicure');
});
